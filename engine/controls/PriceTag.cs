using System.Numerics;

namespace Wordtug.Engine;

/// <summary>
/// Belongs on every button that takes something from the player, be it the time for an advert. It takes no press before
/// its price can have been read where it is, wherever the hand came from, and of a double click only the first. All
/// other buttons only mind a hand that has not moved; see <see cref="Surprise"/>.
/// </summary>
public sealed class PriceTag : FrameBehaviour
{
    // What glides by is read only once it rests.
    private const double SecondsToRead = 0.3, SecondsToFollow = 0.35;

    // So long a second press may belong to the first, and what that took away from above the price is still fading.
    private const double SecondsAfterPress = 0.55;

    // A button may swell under the pointer, and what creeps to its rest can be read: a price may move by this share of
    // the screen's width in so many seconds.
    private const float Stir = 0.02f;
    private const double SecondsToStir = 0.175;

    /// <summary>Where the price is written, if that part of the button can be covered alone.</summary>
    public SceneItem? written;

    private Vector2 place;
    private double placedAt, readableAt;
    private bool wasCovered;

    internal bool TakesPress =>
        !IsWorking || (GameTime.SeenNow > readableAt && (written is null || Sight.IsFree(Item, written)));

    protected override void OnActivated()
    {
        Wait(SecondsToRead);
        // A click that only brings the window forward buys nothing.
        void OnFocusChanged(bool hasFocus) => Wait(SecondsToRead);
        AppEvents.FocusChanged += OnFocusChanged;
        UntilDeactivated.Add(() => AppEvents.FocusChanged -= OnFocusChanged);
    }

    protected override void OnLateFrame()
    {
        var (centre, input, button) = (Sight.CentreOf(Item), Stage.Current.Input, Item.Get<ButtonControl>());
        if (input.Touch == TouchPhase.Began)
        {
            // To look is dear, and what covers a price without disabling it goes by a press, or has taken all input.
            wasCovered = !Sight.IsFree(Item);
            if (button?.State == ControlState.Pressed) Wait(SecondsAfterPress);
        }
        if (wasCovered && input.Touch != TouchPhase.None) Wait(SecondsAfterPress);
        if (input.IsTaken || button is not { IsInteractable: true }) Wait(SecondsToRead);
        var hasStirred = Vector2.Distance(centre, place) >= Stir * Screen.Width;
        if (hasStirred) Wait(SecondsToFollow);
        if (hasStirred || GameTime.SeenNow > placedAt + SecondsToStir) (place, placedAt) = (centre, GameTime.SeenNow);
    }

    private void Wait(double seconds) => readableAt = Math.Max(readableAt, GameTime.SeenNow + seconds);
}
