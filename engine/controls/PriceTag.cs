using System.Numerics;

namespace Wordtug.Engine;

/// <summary>
/// Belongs on every button that takes something from the player. It takes no press before its price can have been read
/// where it is, wherever the hand came from, and of a double click only the first. All other buttons only mind a hand
/// that has not moved; see <see cref="Surprise"/>.
/// </summary>
public sealed class PriceTag : FrameBehaviour
{
    private const double SecondsToRead = 0.3, DoubleClickSeconds = 0.5;

    // What a press takes away from above the price is still to be seen for so long.
    private const double SecondsToFade = 0.2;

    // A button may swell under the pointer. In shares of the screen's width.
    private const float Stir = 0.02f;

    private Vector2 place;
    private double readableSince, takenAt = double.NegativeInfinity;
    private bool wasCovered;

    internal bool TakesPress => !IsWorking
        || (GameTime.SeenNow > readableSince + SecondsToRead && GameTime.SeenNow > takenAt + DoubleClickSeconds);

    protected override void OnCreated() => Item.Get<ButtonControl>()?.Clicked += () => takenAt = GameTime.SeenNow;

    protected override void OnActivated() => readableSince = GameTime.SeenNow;

    protected override void OnLateFrame()
    {
        var (centre, touch) = (Sight.CentreOf(Item), Stage.Current.Input.Touch);
        // To look is dear, and what covers a price without disabling it goes by a press.
        if (touch == TouchPhase.Began) wasCovered = !Sight.IsFree(Item);
        var isStill = Item.Get<ButtonControl>() is { IsInteractable: true }
            && Vector2.Distance(centre, place) < Stir * Screen.Width;
        if (!isStill) (place, readableSince) = (centre, GameTime.SeenNow);
        else if (wasCovered && touch != TouchPhase.None) readableSince = GameTime.SeenNow + SecondsToFade;
    }
}
