/*
 * Shows where the search for an opponent stands and passes the player's wishes to the Matchmaker.
 * Buttons go through Press; the Matchmaker's Changed event then leads back to ShowSearch, which
 * swaps choices and search and moves the rival. The subscriptions last from OnWillShow to
 * OnHidden, while captain and language are also refreshed whenever the window is enabled.
 */
using CountryFlag;
using Trelvane;
using Trelvane.UI;
using Wordtug.Play;

namespace Wordtug.Screens;

/// <summary>The duel tab: the player's tug waits for a rival, who is anybody or a friend with the same code.</summary>
public sealed class DuelWindow : StandardWindow, IBackRequestHandler, ISampled
{
    public CaptainsTug tug = null!;
    public RivalShape rival = null!;

    /// <summary>The language of the words.</summary>
    public Image flag = null!;

    public Label language = null!;

    /// <summary>The two ways to an opponent; the search takes their place.</summary>
    public SceneItem choices = null!;

    public RoomCodeField roomCode = null!;
    public SearchPanel search = null!;
    public LastDuel lastDuel = null!;

    private readonly Endings untilHidden = new();

    private static Matchmaker Matchmaker => Matchmaker.Instance;

    public void FindOpponentButton() => Press(Matchmaker.FindOpponent);

    public void JoinButton() => Press(Join);

    public void PlayComputerButton() => Press(Matchmaker.PlayComputer);

    public void CancelButton() => Press(Matchmaker.Cancel);

    public void ProcessBackRequest()
    {
        // Going back during a search only ends the search; the exit popup comes up when none is
        // under way.
        if (Matchmaker.Current == Matchmaker.Phase.Idle) WordsearchUtil.ShowExitGamePopup();
        else Matchmaker.Cancel();
    }

    void ISampled.ShowSample()
    {
        Refresh();
        roomCode.Code = "KELP";
    }

    // Captain and language are chosen in windows above this one.
    protected override void OnEnabled()
    {
        base.OnEnabled();
        Refresh();
    }

    // A duel must not begin beneath another window.
    protected override void OnDisabled()
    {
        base.OnDisabled();
        Matchmaker.Cancel();
    }

    protected override void OnWillShow()
    {
        base.OnWillShow();
        ColorsManager.selectedSet = 0;
        var (matchmaker, protocol) = (Matchmaker, WSNetworking.Instance);
        // Ends what an earlier showing may have left, so that no handler is attached twice and one
        // entered code does not join twice.
        untilHidden.EndAll();
        matchmaker.Changed += ShowSearch;
        protocol.OpponentSeen += rival.ShowCaptain;
        roomCode.Entered += JoinButton;
        // The locals keep the very instances that were subscribed to, so the handlers are removed
        // from the same objects.
        untilHidden.Add(() =>
        {
            matchmaker.Changed -= ShowSearch;
            protocol.OpponentSeen -= rival.ShowCaptain;
            roomCode.Entered -= JoinButton;
        });
        Refresh();
        // Changes that happened while nothing was subscribed are caught up with here.
        ShowSearch();
    }

    protected override void OnHidden()
    {
        base.OnHidden();
        untilHidden.EndAll();
    }

    private static void Press(Action action)
    {
        Core.Audio.PredefinedSounds.ButtonClick.Play();
        action();
    }

    private void Join()
    {
        // Without a code there is no friend to look for, so the field is selected for typing
        // instead.
        if (roomCode.Code.Length > 0) Matchmaker.FindFriend(roomCode.Code);
        else roomCode.Select();
    }

    private void Refresh()
    {
        tug.Show(AvatarsManager.UserAvatar);
        var words = WordsDatabaseParser.currentLanguage;
        language.SetText(words);
        flag.Picture = CountryFlagManager.GetLanguageFlag(words);
    }

    private void ShowSearch()
    {
        var isIdle = Matchmaker.Current == Matchmaker.Phase.Idle;
        // Must run before the switch below, while the old content is still active. When a search
        // starts, choices is active and isIdle is false, so they differ; later phases of the same
        // search compare false with false and leave no image.
        if (IsVisible && choices.IsActive != isIdle) Afterimage.Leave();
        choices.IsActive = isIdle;
        if (isIdle) search.Item.IsActive = false;
        else search.Show(Matchmaker.Current, roomCode.Code);
        if (Matchmaker.IsMeeting) rival.Arrive();
        else rival.Wait(Matchmaker.IsSeeking);
        lastDuel.Show(Matchmaker.Outcome);
    }
}
