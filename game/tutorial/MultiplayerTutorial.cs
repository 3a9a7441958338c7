using System.Numerics;
using Trelvane;
using Wordtug.Play;
using Wordtug.Progression;
using Wordtug.Screens;

namespace Wordtug.Tutorials;

/// <summary>Explains duels on their tab, before there is a rival who would have to wait.</summary>
public sealed class MultiplayerTutorial() : ModeTutorial("Multiplayer", stepKind: null, skipKind: "multiplayer")
{
    private const float RankSeconds = 1.5f, RankPunch = 0.3f;

    public static MultiplayerTutorial Instance => Stage.Current.Own<MultiplayerTutorial>();

    public static bool IsFinished => Instance.IsDone;

    protected override IReadOnlyList<TutorialStep> Steps => WSResourcesManager.tutorialConfig.multiplayerTutorialSteps;

    protected override bool IsInPlace(TutorialStep step) =>
        GameManager.Instance.IsBetweenRounds && IsInFront(Core.UI.GetWindow<DuelWindow>());

    protected override void Behave()
    {
        AdditionalCanvas.Instance.SetSkipButtonActive(false);
        if (stepIndex < 4 && Core.UI.GetWindow<DuelWindow>() is { } tab)
        {
            // Between the two tugs.
            var (middle, tug) = (Owl.MiddleOf(tab.Placement), Owl.MiddleOf(tab.tug.Placement));
            Cheese.SetHole(() => middle() with { Y = tug().Y }, 0.25f);
        }
        else if (Core.UI.GetWindow<TopHud>() is { } top)
        {
            Owl.Highlight(top.profileImage.Placement, 0.07f);
            Owl.UntilStepEnds.Add(top.RefreshProfileInfo);
            LerpLevel(top, isRaised: true);
        }
    }

    // The player's level rises by one and falls back, again and again.
    private static void LerpLevel(TopHud top, bool isRaised) => Owl.After(RankSeconds, () =>
    {
        top.RefreshProfileInfo();
        if (isRaised)
        {
            top.rankLabel.SetNumber(GameSave.levelsCompleted.Count + 2);
            top.rankLabel.Item.Parent?.Placement.PunchScale(new Vector3(RankPunch), 0.5f, vibrato: 4);
        }
        LerpLevel(top, !isRaised);
    });
}
