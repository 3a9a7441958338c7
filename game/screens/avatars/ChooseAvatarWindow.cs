using System.Collections;
using System.Numerics;
using Trelvane;
using Trelvane.UI;
using Wordtug.Play;

namespace Wordtug.Screens;

/// <summary>Welcomes a new player, who chooses a captain. There is no way around it.</summary>
public sealed class ChooseAvatarWindow : ModalWindow, IBackRequestHandler
{
    private const float RisingSeconds = 0.25f, SettlingSeconds = 0.5f, TurningSeconds = 0.2f;

    // A captain this far from the middle of the screen is fetched from the other side of the tug.
    private const float Aside = 40;

    public AvatarSegmentPanel avatarSegment = null!;
    public Button confirmButton = null!;

    /// <summary>The instruction that is shown until a captain is chosen.</summary>
    public SceneItem advice = null!;

    /// <summary>How far the second captain swims ahead, so that they do not form a line.</summary>
    public float aheadOfTheOthers = 30;

    public CaptainsTug tug = null!;
    public Towline towline = null!;

    /// <summary>The tug with its line and with what the captain says. It turns its stern to whom it fetches.</summary>
    public Placement helm = null!;

    /// <summary>What the new captain says.</summary>
    public SceneItem answer = null!;

    public Placement answerText = null!;

    private readonly Endings untilHidden = new();
    private Routine? fetching;

    public override int RenderLayer => 5;

    public void ProcessBackRequest() { }   // the tug needs a captain

    /// <summary>Marks the chosen captain and takes it aboard; then the player can go on.</summary>
    public void Refresh()
    {
        avatarSegment.RefreshElements();
        var captain = AvatarsManager.ChosenAvatarId;
        if (avatarSegment.Panels.OfType<AvatarItemPanel>().FirstOrDefault(panel => panel.AvatarItem?.itemID == captain)
            is { } chosen)
        {
            StopRoutine(fetching);   // another one may have been chosen before
            fetching = StartRoutine(Fetch(chosen.Placement));
        }
        else if (AvatarsManager.IsFacebookAvatar) OfferToGoOn();
    }

    public void ConfirmButton()
    {
        Core.Audio.PredefinedSounds.ButtonClick.Play();
        PresentationManager.SetPresentationAsFinished();
        Core.UI.GetWindow<SagaWindow>()?.Cover();
        Hide();
        Core.States.SwitchState<MenuState>();
    }

    protected override void Initialize()
    {
        base.Initialize();
        if (PresentationManager.IsPresentationFinished) return;
        WordsDatabaseParser.AdoptActiveLanguage();
        avatarSegment.SetSegment(new AvatarSegment
        {
            name = "ChooseAvatar",
            items = [.. AvatarsManager.OwnedAvatars.Select(avatar => new AvatarItem(avatar.id, avatar.rarity))],
        });
        for (var i = 0; i < avatarSegment.Panels.Count; i++)
            ((AvatarItemPanel)avatarSegment.Panels[i]).Swim(i == 1 ? aheadOfTheOthers : 0, i * 0.5f);
    }

    protected override void OnWillShow()
    {
        base.OnWillShow();
        ColorsManager.selectedSet = 0;   // the harbour's water goes on beside the picture
        advice.IsActive = true;
        answer.IsActive = confirmButton.Item.IsActive = false;
    }

    protected override void OnShown()
    {
        base.OnShown();
        // Whoever was chosen before an early end is welcomed as soon as the buoys are in their places.
        StartRoutine(WatchChoice());
    }

    protected override void OnHidden()
    {
        base.OnHidden();
        untilHidden.EndAll();
    }

    private IEnumerator WatchChoice()
    {
        yield return null;
        untilHidden.Add(AvatarsManager.Choice.Watch(_ => Refresh()));
        yield return Wait.RealSeconds(SettlingSeconds);
        avatarSegment.DisableLayoutGroup();
    }

    private IEnumerator Fetch(Placement captain)
    {
        answer.IsActive = false;
        helm.StopTweens();
        var facing = new Vector3(Placement.ToLocal(captain.Position).X > Aside ? -1 : 1, 1, 1);
        if (helm.LocalScale != facing)
        {
            towline.rope.Item.IsActive = false;
            yield return helm.ScaleTo(facing, TurningSeconds);
        }
        answerText.LocalScale = facing;   // turned back, so that it can be read
        towline.ThrowTo(captain.Position);
        yield return Wait.Seconds(Towline.FlyingSeconds);
        tug.TakeAboard(AvatarsManager.UserAvatar);
        answer.SpringUp(delay: 2 * RisingSeconds);
        OfferToGoOn();
    }

    private void OfferToGoOn()
    {
        if (!advice.IsActive) return;
        advice.IsActive = false;
        confirmButton.Item.IsActive = true;
        var (button, place) = (confirmButton.Placement, confirmButton.Placement.AnchoredPosition);
        button.AnchoredPosition = place - new Vector2(0, 2 * button.Size.Y);
        button.MoveAnchoredTo(place, RisingSeconds).Ease(Easing.OutBack, 1.2f);
    }
}
