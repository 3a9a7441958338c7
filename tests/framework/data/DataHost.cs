using Trelvane;
using Trelvane.Data;

namespace Wordtug.Tests.Framework.Data;

/// <summary>The data service alone in a running framework, which can pause, end and start again.</summary>
internal static class DataHost
{
    public static void Start(string dataNode = """{ "defaultCloudDataContainerKey": "Local" }""") => Assert.That(
        TestCore.Start($$"""{ "data": {{dataNode}} }""", typeof(IDataService), typeof(DataService)), Is.True);

    /// <summary>Begins with nothing stored, and ends with nothing running.</summary>
    public static void Reset()
    {
        Core.Reset();
        Profile.Close();
    }

    public static void Minimise()
    {
        AppEvents.RaisePaused(true);
        AppEvents.RaisePaused(false);
    }

    public static void RunFrames(int count)
    {
        for (var i = 0; i < count; i++) Stage.Current.Frame(0.02);
    }

    public static void RunUntil(Func<bool> isDone) => Assert.That(() =>
    {
        RunFrames(1);
        return isDone();
    }, Is.True.After(RealTime.PatienceMilliseconds, 1));
}
