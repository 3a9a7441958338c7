namespace Wordtug.Play;

// How a round stands still and goes on.
public sealed partial class GameManager
{
    /// <summary>The round stands still, by a pause or because its time is out.</summary>
    public static ISignal<Action> RoundPaused => Now.RoundPaused;

    public static ISignal<Action> RoundResumed => Now.RoundResumed;

    /// <summary>Another player does not wait.</summary>
    public bool CanPause => currentScenario?.currentMultiplayerMode != MultiplayerMode.RealTime;

    /// <summary>The pause of a question to the player; every other cause uses <see cref="HoldPause"/>.</summary>
    public void PauseGame() => Now.AskedPause.IsHolding |= currentStatus is GameStatus.Playing or GameStatus.Paused;

    public void ResumeGame() => Now.AskedPause.IsHolding = false;

    /// <summary>Pauses a running round. It goes on when the last cause of its pause has ended.</summary>
    public static IDisposable HoldPause() => Now.Pauses.Hold();

    /// <summary>Loses the round but keeps its board, in case the player buys more time.</summary>
    public void RunOutOfTime()
    {
        if (currentStatus != GameStatus.Playing || currentScenario is not { } scenario) return;
        Timer.StopTimer();
        Halt(GameStatus.OutOfTime);
        Now.RoundLost.Listeners?.Invoke(scenario);
    }

    /// <summary>Goes on with a round that was out of time.</summary>
    public void ContinueGame()
    {
        if (currentStatus == GameStatus.OutOfTime) GoOn();
    }

    private void BeginPause()
    {
        if (currentStatus == GameStatus.Playing && CanPause) Halt(GameStatus.Paused);
    }

    private void EndPause()
    {
        if (currentStatus == GameStatus.Paused) GoOn();
    }

    private void Halt(GameStatus status)
    {
        (currentStatus, Steps.IsHeld, Timer.isPaused) = (status, true, true);
        starBlink?.Pause();
        Now.RoundPaused.Listeners?.Invoke();
    }

    private void GoOn()
    {
        (currentStatus, Steps.IsHeld, Timer.isPaused) = (GameStatus.Playing, false, false);
        starBlink?.Resume();
        Now.RoundResumed.Listeners?.Invoke();
    }
}
