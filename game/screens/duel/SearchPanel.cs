using Trelvane.Networking;
using Trelvane.UI;
using Wordtug.Play;
using static Wordtug.Play.Matchmaker;

namespace Wordtug.Screens;

/// <summary>Tells on the duel tab how the search for an opponent stands.</summary>
public sealed class SearchPanel : FrameBehaviour
{
    public Label heading = null!, title = null!, explanation = null!, seconds = null!;
    public RopeRing rope = null!;
    public SceneItem dial = null!, versus = null!, startDuel = null!, cancel = null!;

    private int shownSeconds = -1;

    public void Show(Phase phase, string roomCode)
    {
        var (headingKey, titleKey, textKey) = phase switch
        {
            Phase.SeeksAnybody => ("AnyCaptain", "SearchTitle", "SearchText"),
            Phase.SeeksFriend => ("RoomCodeSign", "WaitFriendTitle",
                Networking.relay.IsOwn ? "WaitFriendHereText" : "WaitFriendText"),
            Phase.NoRelay => ("HarbourCaptain", "NoRelayTitle", "NoRelayText"),
            Phase.MeetsComputer => ("HarbourCaptain", "OpponentFound", "ComputerFoundText"),
            _ => (null, "OpponentFound", "OpponentFoundText"),
        };
        if (headingKey is not null) heading.SetText(headingKey, roomCode);   // a player comes under the search's own
        title.SetText(titleKey);
        explanation.SetText(textKey);
        dial.IsActive = phase is Phase.SeeksAnybody or Phase.SeeksFriend;
        startDuel.IsActive = phase == Phase.NoRelay;
        cancel.IsActive = dial.IsActive || startDuel.IsActive;
        if (cancel.IsActive) versus.IsActive = false;
        else versus.SpringUp();
        Item.IsActive = true;
        OnFrame();
    }

    protected override void OnFrame()
    {
        if (!dial.IsActive) return;
        var search = Matchmaker.Instance;
        rope.Value = search.SecondsLeft / search.SearchSeconds;
        var left = (int)Math.Ceiling(search.SecondsLeft);
        if (left != shownSeconds) seconds.SetNumber(shownSeconds = left);
    }
}
