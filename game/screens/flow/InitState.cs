/*
 * Picks the first screen once the save can be used: a damaged save is put to the player first, an
 * initialized cloud container leads on at once, and otherwise an event does so later.
 */
using Trelvane;
using Trelvane.States;

namespace Wordtug.Screens;

/// <summary>Waits for the saved data, then leads a new player to the captains and everybody else to the menu.</summary>
public sealed class InitState : State
{
    private readonly Endings untilInactive = new();

    public static void DataOnContainerInitializationSucceeded(string container)
    {
        // The event names its container; one for another container must not end the wait.
        if (container == Core.Data.DefaultCloudContainerKey) LoadNextState();
    }

    public static void LoadNextState()
    {
        if (PresentationManager.IsPresentationFinished) Core.States.SwitchState<MenuState>();
        else Core.States.SwitchState<PresentationState>();
    }

    protected override void BecameActive(IState? previousState)
    {
        if (DamagedSave.IsDamaged) DamagedSave.Ask(goOn: LoadNextState);
        else if (Core.Data.IsContainerInitialized(Core.Data.DefaultCloudContainerKey)) LoadNextState();
        else
        {
            Core.Data.ContainerInitializationSucceeded += DataOnContainerInitializationSucceeded;
            // Unsubscribes on leaving, or a later initialization could switch the state again.
            untilInactive.Add(
                () => Core.Data.ContainerInitializationSucceeded -= DataOnContainerInitializationSucceeded);
        }
    }

    protected override void BecameInactive(IState? nextState) => untilInactive.EndAll();
}
