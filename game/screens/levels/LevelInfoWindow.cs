using System.Collections;
using Game.Utils.CurrencyAnimation;
using Trelvane;
using Trelvane.UI;
using Wordtug.Play;
using Wordtug.Progression;
using Wordtug.Services;
using Wordtug.Tutorials;

namespace Wordtug.Screens;

/// <summary>The window of one level: before it, after it was won, and after its time ran out.</summary>
public sealed partial class LevelInfoWindow : ModalWindow, IBackRequestHandler, IUnfolding, ISampled
{
    private const float PaySeconds = 0.7f, LiftDelay = 0.9f, FarewellSeconds = 2;

    public LevelIntro intro = null!;
    public LevelWin goodJob = null!;
    public LevelFail ooops = null!;
    public LevelBoss bossParent = null!;
    public Button playButton = null!, continueButton = null!;
    public Label playButtonText = null!, continueButtonText = null!;

    /// <summary>All that close the window.</summary>
    public List<Button> closeButtons = null!;

    /// <summary>Holds all buttons.</summary>
    public CanvasGroup panels = null!;

    /// <summary>The items that offer adverts; they are hidden once the player has bought "no ads".</summary>
    public List<SceneItem> adObject = null!;

    private State state;
    private bool isBossFight, watchedAd, isPaying;
    private int multipliedReward;

    public enum State
    {
        Intro = 0,
        Win = 1,
        Fail = 2,
    }

    public override int HierarchyPower => 5;

    public bool IsUnfolding => state != State.Intro && !isBossFight
        && (isPaying || (panels.interactable && !continueButton.Item.IsActive));

    public string CurrentLevelID { get; private set; } = "";

    /// <summary>What it is worth to skip the level's boss. It is not shown: a boss takes only a video.</summary>
    public int bribeCostValue { get; private set; }

    // Only stars that the level did not have before pay.
    private static int CoinsWon => GameManager.Instance.currentScenario?.GameResults.coinsReceived ?? 0;

    public void SetLevelInfo(string levelId, State newState)
    {
        (CurrentLevelID, state, watchedAd, isPaying) = (levelId, newState, false, false);
        var node = StoryPathConfig.Instance.GetStoryPathNode(levelId);
        GameSave.currentLevel = StoryPathConfig.Instance.GetLevel(levelId);
        ColorsManager.SetGameColor(node.worldID);
        ColorsManager.SetMapColor(node.worldID);
        isBossFight = node.level.levelType == LevelType.BossFight;
        intro.Item.IsActive = state == State.Intro && !isBossFight;
        goodJob.Item.IsActive = state == State.Win && !isBossFight;
        bossParent.Item.IsActive = isBossFight && state != State.Fail;
        ooops.Item.IsActive = state == State.Fail;
        levelJump.IsActive = state == State.Intro && WSResourcesManager.config.isTestModeEnabled;
        foreach (var hint in adObject) hint.IsActive = !GameSave.NoAdsBought;
        var number = node.PlayedNumber;
        if (state == State.Fail) ooops.Show(node.level, number);
        else if (isBossFight) bossParent.Show(node.level, number, state == State.Win);
        else if (state == State.Win)
            goodJob.Prepare(number, node.NodeData.stars, CoinsWon, node.NodeData.RevealedStars);
        else intro.Show(node.level, number, node.NodeData.stars);
        bribeCostValue = node.level.bribeValue * (GameSave.GetWorldRepetition(node.worldID) + 1);
        SetInfoBkgSizeForClassicRewards(firstEnter: state == State.Intro);
    }

    /// <summary>Lays out the main button for the way into a level, or for what follows its end.</summary>
    public void SetInfoBkgSizeForClassicRewards(bool firstEnter)
    {
        playButton.Item.IsActive = firstEnter || bossParent.Item.IsActive;
        // Who hurried here must see what begins; "Open" only leads on.
        playButton.secondsToSee = firstEnter ? Button.UsualSecondsToSee : continueButton.secondsToSee;
        playButtonText.SetText(firstEnter ? "LabelPlay" : "LabelOpen");
        continueButtonText.SetText(state == State.Win ? "continueText" : "RetryLabel");
    }

    /// <summary>Shows that the time of the current level has run out.</summary>
    public void ShowFail()
    {
        Vibrations.Vibrate(HapticTypes.Failure);
        if (StoryPathConfig.Instance.selectedLevel is { } level) SetLevelInfo(level.levelId, State.Fail);
        Show();
    }

    public void ProcessBackRequest() { }   // the player must decide

    void ISampled.ShowSample()
    {
        WordsDatabaseParser.LoadDatabase(WordsDatabaseParser.currentLocaleLanguage);
        Item.IsActive = false;   // it comes up anew in the colours of that world
        SetLevelInfo("World1-Level5", State.Intro);
        Item.IsActive = true;
    }

    /// <summary>Lets the player leave the window, or keeps them in it.</summary>
    public void EnableBackButtons(bool enabled)
    {
        foreach (var button in closeButtons) button.Interactable = enabled;
    }

    public void EnableInput(bool enabled) => panels.interactable = enabled;

    /// <summary>Handles the main button: starts the level, restarts it, or collects what was won.</summary>
    public void StartLevel()
    {
        if (isBossFight && StoryPathConfig.Instance.GetStoryPathNode(CurrentLevelID).CanBeCompleted)
        {
            CloseButton();
            return;
        }
        Core.Audio.PredefinedSounds.ButtonClick.Play();
        if (state == State.Win)
        {
            goodJob.StopOffering();
            if (goodJob.baseReward > 0) Pay(goodJob.baseReward);
            else Leave();
            return;
        }
        GameSave.lastSagaLevelID = CurrentLevelID;
        EnableInput(false);
        if (GameState.GameStateActive) ReturnToBoard();   // otherwise it hides as soon as there is one
        StoryPathConfig.Instance.LoadLevel(GameSave.currentLevel!);
        TutorialBehaviours.PostTutorialAction?.Invoke(UIManager.ActiveTab.Saga, false);
    }

    public void CloseButton()
    {
        Core.Audio.PredefinedSounds.ButtonClick.Play();
        Leave();
    }

    public void DoubleRewards()
    {
        if (!goodJob.doubleRewardActive) return;
        goodJob.StopOffering();
        AskForVideo("double_rewards", earned: () =>
            multipliedReward = OwedRewards.Multiply(goodJob.baseReward, goodJob.flags.Multiplier));
    }

    public void FailExtraTimeButton() => AskForVideo("extra_time", earned: OwedRewards.OweForVideo);

    protected override void OnWillShow()
    {
        base.OnWillShow();
        EnableInput(true);
        continueButton.Item.IsActive = false;
        Core.UI.GetWindow<TopHud>()?.Show();
    }

    protected override void OnShown()
    {
        base.OnShown();
        if (bossParent.Item.IsActive) return;
        if (state == State.Win) StartRoutine(goodJob.StarsCoroutine());
        if (state != State.Intro) StartRoutine(ShowContinue());
    }

    protected override void OnHidden()
    {
        base.OnHidden();
        EnableBackButtons(true);
    }

    private void AskForVideo(string placement, Action earned)
    {
        Core.Audio.PredefinedSounds.ButtonClick.Play();
        EnableInput(false);
        WSResourcesManager.qvSdkWrapper.ShowVideo(placement, result =>
        {
            if (result == QvSdkWrapper.AdvertisementResult.Finished) VideoAdWatched();
            else VideoAdFailed();
        }, earned);
    }

    private void VideoAdWatched()
    {
        watchedAd = true;
        if (state == State.Fail) PlayOn();
        else Pay(multipliedReward);
    }

    private void VideoAdFailed()
    {
        EnableInput(true);
        if (state == State.Win) goodJob.OfferAgain();
        continueButton.Item.SpringUp();   // its moment may have passed meanwhile
        Core.UI.PredefinedWindows.MessageDialog?.Show("WarningLabel", "videoAdIsCurrentlyUnavailable", ["ok"]);
    }

    private void PlayOn()
    {
        OwedRewards.SettleVideo();
        ReturnToBoard();
        var round = GameManager.Instance.currentScenario;
        if (round is Classic level) level.RealStart();
        else if (round is TimeChallengeEndless challenge) challenge.CustomRealStart();
    }

    private void ReturnToBoard()
    {
        Core.UI.GetWindow<TopHud>()?.Hide();
        Hide();
    }

    private void Pay(int coins)
    {
        isPaying = true;
        EnableInput(false);
        continueButton.Item.ShrinkAway();
        goodJob.doubleRewardsButton.Item.ShrinkAway();
        goodJob.regularRewardText.SetNumber(coins);   // a video may have multiplied them
        CurrencyAnimationController.Instance?.Play(goodJob.regularRewardText.Placement.Position, coins);
        goodJob.LiftOff(LiftDelay);
        Core.FrameBehaviourHost.InvokeAfterRealtime(OwedRewards.PayAll, PaySeconds);
        Core.FrameBehaviourHost.InvokeAfterRealtime(Leave, FarewellSeconds);
    }

    private void Leave()
    {
        if (state == State.Intro && !GameState.GameStateActive)
            Hide();   // no round has ended
        else
            Core.FrameBehaviourHost.StartRoutine(LeaveRound());
    }

    // The next level's intro needs this window, so it must be gone before the menu comes.
    private IEnumerator LeaveRound()
    {
        EnableInput(false);
        Core.UI.GetWindow<SagaWindow>()?.Cover();
        yield return null;   // to build the map is enough for one frame
        OpenChestWindow.ShowOwed();   // over this window, or the map would flash up between the two
        Hide(() => AfterLevel.TryShowAfterLevelBehaviour(watchedAd));
    }

    private IEnumerator ShowContinue()
    {
        yield return Wait.Seconds(state == State.Win && goodJob.baseReward > 0 ? 4 : 2);
        // While a video is asked for, the answer decides.
        if (panels.interactable) continueButton.Item.SpringUp();
    }
}
