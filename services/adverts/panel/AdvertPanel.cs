using System.Globalization;
using Trelvane.UI;
using Wordtug.Services.Outside;

namespace Wordtug.Services.Adverts;

/// <summary>Our own advert on the whole screen. Behind it game time and sound stand still.</summary>
public sealed class AdvertPanel : FrameBehaviour, IKeyPress, ISampled
{
    private const string Blueprint = "Adverts/AdvertPanel";

    public Button view = null!, close = null!, collect = null!;
    public SceneItem reward = null!, waiting = null!;
    public ProgressRing rewardRing = null!, waitingRing = null!;
    public Label rewardLine = null!, waitingNumber = null!;

    private Action<AdvertEnd>? ended;
    private Action? watched;
    private AdvertKind kind;
    private AdvertOutcome outcome;
    private float lengthSeconds, shownSeconds;
    private int? secondsLeft;

    private bool IsWatched => shownSeconds >= lengthSeconds;

    private bool CanBeClosed => IsWatched || kind == AdvertKind.Video;

    /// <summary>
    /// Shows an advert as the settings of the outside world say, and tells its end once, in a later frame.
    /// </summary>
    /// <param name="clicked">The player clicked on the picture.</param>
    /// <param name="watched">The countdown is over; the panel stays until the player closes it.</param>
    /// <returns>Whether the panel is on the screen now.</returns>
    public static bool Show(
        AdvertKind kind, Action<AdvertEnd> ended, Action? clicked = null, Action? watched = null)
    {
        var settings = OutsideWorld.Current.Settings;
        if (settings.Adverts is AdvertOutcome.Fail or AdvertOutcome.NoFill)
        {
            Later.NextFrame(() => ended(AdvertEnd.Failed));
            return false;
        }
        var panel = TopLayer.Open<AdvertPanel>(Blueprint);
        (panel.kind, panel.outcome, panel.ended, panel.watched) = (kind, settings.Adverts, ended, watched);
        panel.lengthSeconds = kind == AdvertKind.Video ? settings.VideoSeconds : settings.InterstitialSeconds;
        panel.view.Clicked += clicked;
        panel.ShowCountdown();
        return true;
    }

    public void OnKeyPress(KeyPress press)
    {
        if (press.Key == Key.Escape) Close();
    }

    public void ShowSample() => (lengthSeconds, shownSeconds) = (5, 1.2f);

    protected override void OnCreated()
    {
        close.Clicked += Close;
        collect.Clicked += Close;
    }

    protected override void OnActivated() => UntilDeactivated.Add(GameTime.Suspend());

    protected override void OnFrame()
    {
        shownSeconds += GameTime.RealDelta;
        ShowCountdown();
        if (IsWatched)
        {
            watched?.Invoke();
            watched = null;
        }
        var closesItself = outcome switch
        {
            AdvertOutcome.Manual => false,
            AdvertOutcome.Cancel => shownSeconds >= lengthSeconds / 2,
            _ => IsWatched,
        };
        if (closesItself) Close();
    }

    private void ShowCountdown()
    {
        rewardRing.Value = waitingRing.Value = IsWatched ? 1 : shownSeconds / lengthSeconds;
        var left = (int)MathF.Ceiling(Math.Max(0, lengthSeconds - shownSeconds));
        if (left == secondsLeft) return;
        secondsLeft = left;
        var number = left.ToString(CultureInfo.InvariantCulture);
        if (IsWatched) rewardLine.SetText("AdvertRewardReady");
        else rewardLine.SetText("AdvertRewardIn", number);
        waitingNumber.SetTextDirectly(number);
        reward.IsActive = kind == AdvertKind.Video;
        waiting.IsActive = !CanBeClosed;
        close.Item.IsActive = CanBeClosed;
        collect.Item.IsActive = IsWatched;
    }

    private void Close()
    {
        if (!CanBeClosed || IsDestroyed) return;
        Afterimage.Leave();
        Item.Destroy();
        ended?.Invoke(IsWatched ? AdvertEnd.Watched : AdvertEnd.Cancelled);
    }
}
