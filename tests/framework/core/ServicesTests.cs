/*
 * Checks how the framework orders, chooses, starts and stops its services. The tests hand small
 * nested service classes to TestCore.Start, which answers true, false, or null while the start is
 * still going on. The classes write "+Name" and "-Name" into the shared list as they start and
 * stop, and the tests compare that list or its length. Attributes on the classes carry the
 * dependencies and the failure rules under test.
 */
using Trelvane;

namespace Wordtug.Tests.Framework;

public sealed class ServicesTests
{
    private static readonly List<string> seen = [];

    [SetUp]
    public void SetUp() => seen.Clear();

    [Test]
    public void Services_start_after_those_they_need_and_stop_in_reverse()
    {
        // The services are given in the reverse of the needed order, so the right order can come
        // from their attributes alone. Null means that the start still waits for Middle.
        Assert.That(TestCore.Start("{}", typeof(Last), typeof(Middle), typeof(First)), Is.Null);
        TestCore.Run(3);   // the middle one takes a frame
        Assert.That(Core.IsInitialized, Is.True);
        Core.ShutDown();
        TestCore.Run(3);
        Assert.That(seen, Is.EqualTo(["+First", "+Middle", "+Last", "-Last", "-Middle", "-First"]));
        Assert.That(Core.IsInitialized, Is.False);
    }

    [Test]
    public void What_cannot_be_installed_fails_the_start_and_another_start_may_follow()
    {
        // Three ways to fail: a needed service is absent, two services need one another, and a
        // constructor throws.
        Assert.That(TestCore.Start("{}", typeof(Middle)), Is.False);
        Assert.That(TestCore.Start("{}", typeof(Hen), typeof(Egg)), Is.False);
        Assert.That(TestCore.Start("{}", typeof(Stillborn)), Is.False);
        Assert.That(Core.IsInitializing, Is.False);
        bool? again = null;
        // Goes past TestCore.Start and its Core.Reset, so it shows that a failed start by itself
        // leaves the framework ready for another.
        Core.Initialize(Core.Config, [typeof(First)], result => again = result);
        Assert.That(again, Is.True);
    }

    [TestCase("Other", false)]
    [TestCase("Broken", true)]
    public void A_vital_service_that_fails_stops_the_start_unless_it_is_dispensable(string dispensable, bool expected)
    {
        // The one plus sign in the text ends the class prefix, so the replacement completes the
        // name to "ServicesTests+Broken" or "ServicesTests+Other".
        var config = """
            {"servicesFacade":{"ignoredInitializationFailureTypes":["Wordtug.Tests.Framework.ServicesTests+"]}}
            """.Replace("+", "+" + dispensable);
        Assert.That(TestCore.Start(config, typeof(Broken)), Is.EqualTo(expected));
    }

    [Test]
    public void The_configuration_chooses_the_class_behind_a_key()
    {
        TestCore.Start("{}", typeof(IChosen), typeof(Usual), typeof(Special));
        Assert.That(Core.GetService<IChosen>(), Is.TypeOf<Usual>());
        // The first start had no "choice" entry and took the default named in the attribute of
        // IChosen; this entry overrides it.
        TestCore.Start("""{"choice":"Wordtug.Tests.Framework.ServicesTests+Special"}""",
            typeof(IChosen), typeof(Usual), typeof(Special));
        Assert.That(Core.GetService<IChosen>(), Is.TypeOf<Special>());
    }

    [Test]
    public void Services_wait_for_the_remote_configuration_where_they_shall()
    {
        const string config = """
            {"servicesFacade":{"waitForRemoteConfig":WAITS,
                "remoteConfigHandlerTypeName":"Wordtug.Tests.Framework.ServicesTests+Slow"}}
            """;
        Assert.That(TestCore.Start(config.Replace("WAITS", "false"), typeof(First)), Is.True);
        Assert.That(TestCore.Start(config.Replace("WAITS", "true"), typeof(First)), Is.Null);
        // The one note stems from the earlier start without waiting; First has not started a
        // second time yet.
        Assert.That((Core.IsInitializing, seen.Count), Is.EqualTo((true, 1)));
        Slow.Arrived!();
        Slow.Arrived!();   // a second answer starts nothing
        Assert.That((Core.IsInitialized, seen.Count), Is.EqualTo((true, 2)));
    }

    private sealed class Slow : IRemoteConfigHandler
    {
        /// <summary>
        /// Keeps the callback of the latest start, so the test decides when the remote
        /// configuration arrives.
        /// </summary>
        public static Action? Arrived { get; private set; }

        public void Initialize(Action finished) => Arrived = finished;

        public void Deinitialize(Action finished) => finished();
    }

    private abstract class Noted : CoreService
    {
        /// <summary>
        /// GetType gives the derived class, so First notes "+First" without code of its own.
        /// </summary>
        protected override void Initialize() => seen.Add("+" + GetType().Name);

        protected override void Deinitialize() => seen.Add("-" + GetType().Name);
    }

    [RequiredServices]
    private sealed class First : Noted;

    [RequiredServices(typeof(First))]
    private sealed class Middle : AsyncCoreService
    {
        protected override void Initialize(Action<bool> finished)
        {
            seen.Add("+Middle");
            // Finishing through the frame host rather than directly is what keeps the start open
            // beyond the call.
            Core.FrameBehaviourHost.InvokeAfter(() => finished(true), 0);
        }

        protected override void Deinitialize(Action finished)
        {
            seen.Add("-Middle");
            finished();
        }
    }

    /// <summary>
    /// Declares an order and not a need, in contrast to the attribute on Middle.
    /// </summary>
    [InitializeAfterServices(typeof(Middle))]
    private sealed class Last : Noted;

    [RequiredServices(typeof(Egg))]
    private sealed class Hen : Noted;

    [RequiredServices(typeof(Hen))]
    private sealed class Egg : Noted;

    /// <summary>
    /// Can be created but throws while initializing. The flag makes that failure end the whole
    /// start, unless the configuration lists the class as ignored.
    /// </summary>
    [RequiredServices]
    [ServiceInitializationConfiguration(FailCoreInitializationOnServiceInitializationFail = true)]
    private sealed class Broken : Noted
    {
        protected override void Initialize() => throw new InvalidOperationException("expected");
    }

    [RequiredServices]
    private sealed class Stillborn : Noted
    {
        public Stillborn() => throw new InvalidOperationException("expected");
    }

    [ServiceTypeKey("choice", "Wordtug.Tests.Framework.ServicesTests+Usual")]
    private interface IChosen : ICoreService;

    [RequiredServices]
    private sealed class Usual : Noted, IChosen;

    [RequiredServices]
    private sealed class Special : Noted, IChosen;
}
