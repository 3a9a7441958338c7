using System.Numerics;
using Trelvane;
using Trelvane.UI;

namespace Wordtug.Screens;

/// <summary>A captain that can be chosen. The player's rope lies around the chosen one.</summary>
public sealed class AvatarItemPanel : ItemPanel
{
    private const float ClosingSeconds = 0.28f, SlackeningSeconds = 0.15f, OpenLoop = 1.12f;

    public Image avatarImage = null!;
    public Button checkButton = null!;

    /// <summary>The loop of rope with the tick.</summary>
    public CanvasGroup selectedBackgroundObject = null!;

    /// <summary>Everything that bobs, where captains swim.</summary>
    public Placement? swimmer;

    /// <summary>The frame of an owned captain; the locked frame replaces it for one that is still to be won.</summary>
    public SceneItem? ownedFrame;

    public List<SceneItem>? lockedFrame;

    /// <summary>Has the colour of the captain's rarity.</summary>
    public Plate? ground;

    /// <summary>The seconds before the loop closes, while the rope is still on its way.</summary>
    public float closingDelay;

    private bool isChosen;

    public AvatarItem AvatarItem { get; private set; } = null!;

    /// <summary>Lets the captain bob on the waves from now on.</summary>
    /// <param name="ahead">How far from the others.</param>
    /// <param name="phase">Seconds after the others.</param>
    public void Swim(float ahead, float phase)
    {
        const float Height = 6, Seconds = 1.2f;
        swimmer?.LocalPosition = new Vector3(0, ahead, 0);
        swimmer?.MoveBy(new Vector3(0, -Height, 0), Seconds).Ease(Easing.InOutSine)
            .Loop(backAndForth: true).After(phase);
    }

    public override void Set(Item item)
    {
        AvatarItem = (AvatarItem)item;
        checkButton.Item.Name = AvatarItem.itemID;
        avatarImage.Picture = AtlassedResourcesManager.GetAvatarSprite(AvatarItem.itemID);
        if (ground is not null) ground.Top = ground.Bottom = ColorsManager.LightColorOf(AvatarItem.rarity);
        isChosen = AvatarsManager.ChosenAvatarId == AvatarItem.itemID;
        selectedBackgroundObject.Alpha = isChosen ? 1 : 0;
        Refresh();
    }

    public override void Refresh()
    {
        var isOwned = AvatarsManager.IsOwned(AvatarItem.itemID);
        checkButton.Interactable = isOwned;
        avatarImage.Color = Color.White.WithAlpha(isOwned ? 1 : 0.5f);
        ownedFrame?.IsActive = isOwned;
        lockedFrame?.ForEach(part => part.IsActive = !isOwned);
        if (isChosen == (AvatarsManager.ChosenAvatarId == AvatarItem.itemID)) return;
        isChosen = !isChosen;
        selectedBackgroundObject.Item.StopTweens();
        if (isChosen) Close();
        else selectedBackgroundObject.FadeTo(0, SlackeningSeconds);
    }

    public void ChooseAvatarButtton()
    {
        Core.Audio.PredefinedSounds.ButtonClick.Play();
        AvatarsManager.ChosenAvatarId = AvatarItem.itemID;
    }

    private void Close()
    {
        var loop = selectedBackgroundObject.Placement;
        loop.LocalScale = new(OpenLoop);
        selectedBackgroundObject.FadeTo(1, 0.05f).After(closingDelay);
        loop.ScaleTo(1, ClosingSeconds).Ease(Easing.OutBack, 1.6f).After(closingDelay);
    }
}
