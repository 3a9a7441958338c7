using Trelvane;
using Trelvane.UI;

namespace Wordtug.Screens;

/// <summary>Welcomes a new player, who chooses a captain. There is no way around it.</summary>
public sealed class ChooseAvatarWindow : ModalWindow, IBackRequestHandler
{
    public SceneItem captains = null!;
    public Button confirmButton = null!;

    public override int RenderLayer => 5;

    public void ProcessBackRequest() { }   // the tug needs a captain

    public void ConfirmButton()
    {
        Core.Audio.PredefinedSounds.ButtonClick.Play();
        Hide();
        PresentationManager.IsPresentationFinished = true;
        Core.States.SwitchState<MenuState>();
    }

    protected override void Initialize()
    {
        base.Initialize();
        foreach (var avatar in AvatarsManager.OwnedAvatars)
            if (Blueprints.Build("Blueprints/AvatarItem", captains)?.Get<AvatarItemPanel>() is { } panel)
                panel.Set(avatar.id, Refresh);
    }

    protected override void OnWillShow()
    {
        base.OnWillShow();
        Refresh();
    }

    private void Refresh() => confirmButton.Item.IsActive = AvatarsManager.ChosenAvatarId.Length > 0;
}
