using System.Threading;
using NUnit.Framework.Interfaces;

[assembly: Wordtug.Tests.Alone]
[assembly: SetUICulture("en")]   // a new player gets the language of the machine

namespace Wordtug.Tests;

/// <summary>
/// Starts every test as the first of its process. How many processors a machine has decides which tests share one, and
/// none may lean on what another left behind.
/// </summary>
[AttributeUsage(AttributeTargets.Assembly)]
public sealed class AloneAttribute : Attribute, ITestAction
{
    public ActionTargets Targets => ActionTargets.Test;

    public void BeforeTest(ITest test)
    {
        if (TestGame.IsRunning) return;   // the class has begun one game for all of its tests
        Stage.Begin();
        SynchronizationContext.SetSynchronizationContext(null);   // or a test that awaits would wait for a frame
        Trelvane.Core.Reset();
        Screen.FitInto(1080, 1920);
    }

    public void AfterTest(ITest test)
    {
        if (!TestGame.IsRunning) Profile.Close();   // a temporary folder goes with its test
    }
}
