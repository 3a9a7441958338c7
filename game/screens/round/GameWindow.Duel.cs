using System.Numerics;
using Wordtug.Cards;
using Wordtug.Play;

namespace Wordtug.Screens;

// What a duel adds to the window. It stays after the duel's end, so that the last shove is seen.
public sealed partial class GameWindow
{
    private const string DuelBarBlueprint = "Duel/Bar", ClashBlueprint = "Duel/Clash", ResultBlueprint = "Duel/Result";

    /// <summary>Holds what lies over the board.</summary>
    public SceneItem boardScene = null!;

    public SceneItem barRope = null!;
    public Plate categorySign = null!;
    public Placement pause = null!;

    private readonly Endings untilNextRound = new();

    /// <summary>None outside a duel.</summary>
    public TugOfWarIndicator? towIndicator { get; private set; }

    /// <summary>Whether the window shows a card's preview, in which the player only watches.</summary>
    public bool isPreview { get; private set; }

    /// <summary>Takes the tray and the pause button away, for which Skip stands in, or gives them back.</summary>
    public void SetPreview(bool enabled)
    {
        isPreview = enabled;
        pause.Item.IsActive = !enabled;
        cardsTray.SetActive(!enabled && GameManager.Instance.currentScenario is BettingEndless { cardsActive: true });
    }

    private TugOfWarIndicator ShowRope()
    {
        ClearForRegatta();
        var bar = towIndicator = BuildForRound<TugOfWarIndicator>(DuelBarBlueprint, barScene);
        untilNextRound.Add(() => towIndicator = null);
        bar.SetInitializedPosition();
        bar.Show();
        GameManager.UntilRoundEnds.Add(TugOfWar.PointScored.Listen(bar.SetIndicator));
        GameManager.UntilRoundEnds.Add(TugOfWar.Shortened.Listen(steps => bar.ReduceBounds(steps, withDelay: true)));
        GameManager.UntilRoundEnds.Add(CardsManager.ScoreMultiplierReset.Listen(bar.HideMultiScoreEffect));
        GameManager.UntilRoundEnds.Add(bar.HideMultiScoreEffect);
        return bar;
    }

    private void ShowDuel(BettingEndless duel)
    {
        var bar = ShowRope();
        duel.ClashBegan += () => ShowClash(duel, bar);
        if (duel is RealtimeDuel race) race.Settled += (point, seconds) => ShowVerdict(race, point, seconds);
        duel.Finished += () => BuildForRound<DuelResult>(ResultBlueprint, boardScene)
            .Show(duel.GameResults.result == DefinedStrings.winResult ? Winner.Player : Winner.Opponent);
    }

    // The tugs are in their places at once.
    private void ShowPreview()
    {
        var bar = ShowRope();
        bar.SetPlayer(Duelist.Player);
        bar.SetOpponent(Duelist.Captain(AvatarsManager.DrawRivalId()));
        bar.Reset();
        SetPreview(true);
        untilNextRound.Add(() => SetPreview(false));
    }

    private void ShowClash(BettingEndless duel, TugOfWarIndicator bar)
    {
        var (player, opponent) = (Duelist.Player, Duelist.OpponentOf(duel));
        BuildForRound<MultiplayerCollision>(ClashBlueprint, boardScene)
            .Between(player, opponent, duel.Scheme).StartFilling();
        bar.SetPlayer(player);
        bar.SetOpponent(opponent);
        GameManager.Steps.After(Wait.RealSeconds(BettingEndless.ClashSeconds), bar.Reset);
    }

    private void ShowVerdict(RealtimeDuel race, PlayerStatus point, float? seconds)
    {
        PlayVerifiedScore(point, seconds);
        if (point == PlayerStatus.Opponent) wordList.SetFoundWord(race.CurrentWord.word, ScoredStatus.Opponent);
    }

    // The regatta's water runs on into the sea, and coral is the opponent's colour alone.
    private void ClearForRegatta()
    {
        const float SignScale = 0.88f, PauseScale = 0.82f;
        var before = (categorySign.Top, categorySign.Bottom, categorySign.Lip);
        var ink = ColorsManager.boardFont;
        (categorySign.Top, categorySign.Bottom, categorySign.Lip) =
            (Color.Mix(ink, Color.White, 0.1f), ink, Color.Mix(ink, Color.Black, 0.35f));
        categorySign.Placement.LocalScale = new Vector3(SignScale);   // between the two names
        pause.LocalScale = new Vector3(PauseScale);   // clear of a captain at the end of the rope
        barRope.IsActive = gradientsManager.wordFoundGradient.Item.IsActive = false;
        untilNextRound.Add(() =>
        {
            (categorySign.Top, categorySign.Bottom, categorySign.Lip) = before;
            categorySign.Placement.LocalScale = pause.LocalScale = Vector3.One;
            barRope.IsActive = gradientsManager.wordFoundGradient.Item.IsActive = true;
        });
    }

    private T BuildForRound<T>(string blueprint, SceneItem place) where T : FrameBehaviour
    {
        var item = Blueprints.Build(blueprint, place)!;
        untilNextRound.Add(item.Destroy);
        return item.Get<T>()!;
    }
}
