using System.Collections;
using Trelvane;
using Wordtug.Play;
using Wordtug.Progression;

namespace Wordtug.Screens;

// What is new is stored as seen before its animation begins, so nothing depends on the animation's end.
public sealed partial class WorldNode
{
    private const float RevealDelay = 1, StarDelay = 0.2f, StarPause = 0.6f;

    // The steps of a first win, each counted from the one before.
    private const float TellingDelay = 0.1f, LookDelay = 0.4f, SettlingSeconds = 0.5f, InterstitialDelay = 3.4f;

    private bool isRefreshing, isCompleting;

    /// <summary>A star has landed, or the boss has fallen asleep.</summary>
    public event Action? Revealed;

    public event Action? StarLanded;

    /// <summary>A level's first win is being shown; tells the coming state and the level.</summary>
    public static ISignal<Action<NodeState, string>> OnNodeStateChanged => StateChanged;

    /// <summary>True for the first second in which the map shows a level's first win.</summary>
    public static bool isAnyNodeCompleting =>
        Core.UI.GetWindow<SagaWindow>()?.currentWorld?.nodes.Any(static node => node.isCompleting) == true;

    public bool IsRevealing => isRefreshing || isCompleting;

    public int StarsToLand { get; private set; }

    private static Signal<Action<NodeState, string>> StateChanged => Stage.Current.Own<News>().StateChanged;

    /// <summary>Reveals a win and the stars that the map has not shown yet.</summary>
    public void RefreshNode()
    {
        node.TryComplete();
        if (!isRefreshing && node.NodeData is var data && data.Stars > data.RevealedStars)
            steps.Start(ShowStarsCoroutine(data.Stars));
    }

    /// <summary>Lets the stars land that are missing to this number.</summary>
    public IEnumerator ShowStarsCoroutine(int earned)
    {
        var shown = node.NodeData.RevealedStars;
        node.Change(stored => (stored.RevealedStars, stored.isRewardReceived) = (earned, true));
        var hasStars = !IsBoss || node.level.ItemReward == "";
        (isRefreshing, StarsToLand) = (true, hasStars ? earned - shown : 0);
        yield return Wait.RealSeconds(RevealDelay);
        for (var star = shown; star < earned; star++)
        {
            yield return Wait.Seconds(StarDelay);
            if (hasStars) Land(star);
            if (!IsBoss) yield return Wait.Seconds(StarPause);
        }
        if (earned == GameConstants.MAX_STARS) yield return CrossFadeColorFinishedNode();
        isRefreshing = false;
    }

    public IEnumerator CrossFadeColorFinishedNode()
    {
        Core.Audio.Play("levelCheck");
        if (IsBoss) yield return boss.GiveUp(HasPortal);
        else stars.Cheer();
        SetImageState(NodeState.Finished);
        Revealed?.Invoke();
    }

    protected override void OnCompleted() => steps.Start(Complete());

    private void Land(int star)
    {
        Core.Audio.Play($"star{star}");
        if (!IsBoss) stars.Reveal(star);   // a boss's stars pay nothing, so nothing flies
        StarsToLand--;
        StarLanded?.Invoke();
        Revealed?.Invoke();
    }

    private IEnumerator Complete()
    {
        isCompleting = true;
        yield return Wait.Seconds(TellingDelay);
        StateChanged.Listeners?.Invoke(NodeState.Completed, nodeID);
        buoy.Sink(LookDelay);
        yield return Wait.Seconds(LookDelay);
        SetImageState(NodeState.Completed);
        buoy.SpringUp();
        yield return Wait.Seconds(SettlingSeconds);
        isCompleting = false;
        yield return Wait.Seconds(InterstitialDelay);
        if (!IsBoss && Tutorial.IsFinished && Core.States.CurrentState is MenuState)
            Core.Adverts.Interstitials.Show("GAME");
    }

    private sealed class News
    {
        public readonly Signal<Action<NodeState, string>> StateChanged = new();
    }
}
