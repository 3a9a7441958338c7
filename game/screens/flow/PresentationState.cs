using Trelvane;
using Trelvane.States;

namespace Wordtug.Screens;

/// <summary>The state of the first start, in which the player chooses a captain.</summary>
public sealed class PresentationState : State
{
    protected override void BecameActive(IState? previousState)
    {
        if (!PresentationManager.TryShowPresentation()) Core.States.SwitchState<MenuState>();
    }
}
