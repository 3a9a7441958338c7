using System.Numerics;
using Trelvane;
using Wordtug.Cards;
using Wordtug.Play;
using Wordtug.Screens;

namespace Wordtug.Tutorials;

/// <summary>Explains duels on their tab, before there is a rival who would have to wait.</summary>
public sealed class MultiplayerTutorial()
    : ModeTutorial<MultiplayerTutorial>("Multiplayer", stepKind: null, skipKind: "multiplayer")
{
    private const int CardsStep = 3, RankStep = 4;
    private const float RestSeconds = 1, FillSeconds = 2, FullShare = 0.95f, RankPunch = 0.3f;

    // The captains' caps rise above their tugs.
    private const float CapMargin = 56;

    protected override IReadOnlyList<TutorialStep> Steps => WSResourcesManager.tutorialConfig.multiplayerTutorialSteps;

    protected override bool IsInPlace(TutorialStep step) =>
        GameManager.Instance.IsBetweenRounds && IsInFront(Core.UI.GetWindow<DuelWindow>());

    // Whoever owns no card has none to take along.
    protected override TutorialStep? TakeStep()
    {
        if (stepIndex == CardsStep - 1 && PlayerCards.AvailableCardsCount == 0) stepIndex++;
        return base.TakeStep();
    }

    protected override string? TextInPlaceOf(TutorialStep step) =>
        stepIndex == CardsStep && PlayerCards.currentCards.All(card => card is null) ? "NoCardsOnDeck" : null;

    protected override void Behave()
    {
        AdditionalCanvas.Instance.SetSkipButtonActive(false);
        if (stepIndex == CardsStep)
        {
            Hud.RemoveHoles();
            Hud.Frame(MainHud.Current.inventory.Placement, margin: -12);
            Free(MainHud.Current.inventory);
        }
        else if (stepIndex < RankStep && Core.UI.GetWindow<DuelWindow>() is { } duel)
        {
            Hud.Frame(duel.tug.Placement, CapMargin);
            Hud.Frame(duel.rival.tug.Placement, CapMargin, hole: 1);
        }
        else if (Core.UI.GetWindow<TopHud>() is { } top)
        {
            Hud.RemoveHoles();
            Hud.Frame(top.playerProfileButtonSceneItem.Placement, margin: 18);
            var (currentExp, loop) = (top.progressBar.Value, new RoutineGroup());
            LerpLevel(top, loop);
            Owl.UntilStepEnds.Add(() => loop.After(Wait.RealSeconds(RestSeconds), () =>
            {
                loop.Dispose();
                top.progressBar.StopTweens();
                top.progressBar.Value = currentExp;
                top.RefreshProfileInfo();
            }));
        }
    }

    // Whoever reads where to pick cards may go there at once; the rest of the bar stays shut.
    private static void Free(TabButton tab)
    {
        Cheese.EnableHudsBlockers(false);
        CheeseWindow.OnBackgroundPressed += Open;
        Owl.UntilStepEnds.Add(() => CheeseWindow.OnBackgroundPressed -= Open);

        void Open()
        {
            var place = tab.Item.GetAbove<Canvas>()!.ScreenToWorld(Stage.Current.Input.TouchPosition);
            if (tab.Placement.Rect.Contains(tab.Placement.ToLocal(place).AsVector2())) tab.Press();
        }
    }

    // The ring around the captain fills and the level rises by one, again and again.
    private static void LerpLevel(TopHud top, RoutineGroup loop) => loop.After(Wait.RealSeconds(RestSeconds), () =>
    {
        top.RefreshProfileInfo();
        Motion.Number(0, FullShare, FillSeconds, share => top.progressBar.Value = share).OwnedBy(top.progressBar)
            .Then(() =>
            {
                top.progressBar.Value = 0;
                top.rankLabel.SetNumber(TopHud.Rank + 1);
                top.rankLabel.Item.Parent?.Placement.PunchScale(new Vector3(RankPunch), 0.5f, vibrato: 4);
                LerpLevel(top, loop);
            });
    });
}
