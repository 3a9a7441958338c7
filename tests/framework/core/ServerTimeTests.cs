/*
 * Checks the server time module against clocks the tests move by hand. Begin puts a replaceable
 * device clock in place and End takes it away again, while Start brings up a fresh framework whose
 * configuration names the class that asks for the time. Moody is such a class and shares the
 * static counters with the test that uses it, so those are reset before a test runs.
 */
using System.Globalization;
using Trelvane;
using Trelvane.ServerTime;

namespace Wordtug.Tests.Framework;

public sealed class ServerTimeTests
{
    private static readonly DateTimeOffset noon = new(2026, 3, 1, 12, 0, 0, TimeSpan.Zero);

    /// <summary>
    /// Static because the framework creates Moody from its type name and hands it no test instance.
    /// </summary>
    private static int asked, failuresLeft;

    private DateTimeOffset now;
    private IDisposable clock = null!;

    [SetUp]
    public void Begin()
    {
        now = noon;
        // The lambda reads the field anew at each call, so a test moves the device clock by
        // assigning now.
        clock = DeviceClock.Replace(() => now);
        (asked, failuresLeft) = (0, 0);
    }

    [TearDown]
    public void End() => clock.Dispose();

    [Test]
    public void The_time_of_the_device_is_there_at_once_and_goes_on_whatever_its_clock_is_set_to()
    {
        var seconds = 100.0;
        // Replaced before the start, because the start already receives the time and must measure
        // from 100.
        using var steady = SteadyClock.Replace(() => seconds);
        var time = Start("""{"requestProcessor": "Trelvane.ServerTime.DeviceClockTimeRequest"}""");
        Assert.That((time.WasReceived, time.Current), Is.EqualTo((true, noon.UtcDateTime)));

        (now, seconds) = (noon.AddDays(3), 3700);
        // The device clock jumped three days, but the steady one went from 100 to 3700, so 3600
        // seconds are added.
        Assert.That(time.Current, Is.EqualTo(noon.UtcDateTime.AddHours(1)));
    }

    [Test]
    public void The_start_asks_until_there_is_an_answer_and_a_refresh_gives_up()
    {
        failuresLeft = 3;
        var time = Start("""
            {"requestProcessor": "Wordtug.Tests.Framework.ServerTimeTests+Moody", "startupRetryInterval": 1}
            """);
        Assert.That((time.WasReceived, time.Current), Is.EqualTo((false, DateTime.MinValue)));
        TestCore.Run(50);
        // Three failures and one success make four requests.
        Assert.That((time.WasReceived, asked), Is.EqualTo((true, 4)));

        (asked, failuresLeft) = (0, 9);
        var (failed, refused) = (0, 0);
        time.RefreshDateTimeFromServer(failure: () => failed++);
        time.RefreshDateTimeFromServer(failure: () => refused++);
        // The second refresh is turned down at once because the first is still under way.
        Assert.That((failed, refused), Is.EqualTo((0, 1)));
        TestCore.Run(20);
        Assert.That((asked, failed, refused), Is.EqualTo((2, 1, 1)));
    }

    [TestCase("2026-03-01T12:00:00Z")]
    [TestCase("2026-03-01T13:00:00+01:00")]
    [TestCase("Sun, 01 Mar 2026 12:00:00 GMT")]
    [TestCase("\"03/01/2026 12:00:00\"")]
    public void A_servers_date_is_read_alike_everywhere(string text)
    {
        // These cultures differ in date order and, for ar-SA and th-TH, in their default calendar.
        foreach (var culture in (string[])["en-US", "de-DE", "ar-SA", "th-TH"])
            Assert.That(MotorWebRequestTimeRequest.Parse(text, CultureInfo.GetCultureInfo(culture)),
                Is.EqualTo(noon.UtcDateTime));
    }

    [Test]
    public void The_steady_clock_of_the_system_runs() =>
        Assert.That(() => SteadyClock.Seconds,
            Is.GreaterThan(SteadyClock.Seconds).After(RealTime.PatienceMilliseconds, 1));

    [Test]
    public void A_minimised_minute_counts()
    {
        using var host = new HeadlessHost(() => { });
        var time = Start("""{"requestProcessor": "Trelvane.ServerTime.DeviceClockTimeRequest"}""");
        host.Minimise();
        for (var i = 0; i < 3600; i++) host.Step();
        host.Restore();

        Assert.That(time.SecondsSinceTimeReceived, Is.EqualTo(60).Within(0.01));
    }

    private static ServerDateTime Start(string node)
    {
        TestCore.Start($$"""{"core_time": {{node}}}""", typeof(ServerDateTimeService));
        return Core.GetModule<ServerDateTime>()!;
    }

    private sealed class Moody : ITimeRequest
    {
        public bool IsCompleted => true;

        /// <summary>
        /// Decided once, at creation: with failuresLeft at 3, the first three instances fail and
        /// the fourth succeeds. A retry therefore needs a new instance.
        /// </summary>
        public bool Success { get; } = failuresLeft-- <= 0;

        public DateTime ReceivedDate => DeviceClock.UtcNow;

        public bool Send()
        {
            asked++;
            return true;
        }
    }
}
