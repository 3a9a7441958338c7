namespace Wordtug.Engine;

/// <summary>
/// The whole game without window or waiting: time passes only when a frame is stepped, on the device's clock too.
/// </summary>
public sealed class HeadlessHost : Host
{
    public const double FrameSeconds = 1 / 60.0;

    private readonly IDisposable clock, steadyClock;
    private double now;

    public HeadlessHost(Action startGame, (int Width, int Height)? size = null) : base(startGame)
    {
        var (width, height) = size ?? (1080, 1920);
        Screen.FitInto(width, height);
        var start = new DateTimeOffset(DeviceClock.LocalNow);
        clock = DeviceClock.Replace(() => start.AddSeconds(now));
        steadyClock = SteadyClock.Replace(() => now);
    }

    public override double Now => now;

    public override bool IsRealTime => false;

    protected override ScreenDisplay Display { get; } = new HiddenDisplay();

    public override void Minimise() => AppEvents.RaisePaused(true);

    public override void Restore() => AppEvents.RaisePaused(false);

    public override void Resize(int width, int height) => Screen.FitInto(width, height);

    /// <summary>Does one frame; while the program sleeps none is done, only time passes.</summary>
    public void Step()
    {
        now += FrameSeconds;
        if (!AppEvents.IsAsleep) RunFrame(FrameSeconds);
    }

    public override void Run()
    {
        Begin();
        while (!AppEvents.IsQuitRequested && Driver?.Invoke() == true)
            Step();
        End();
    }

    public override void Dispose()
    {
        clock.Dispose();
        steadyClock.Dispose();
        base.Dispose();
    }
}
