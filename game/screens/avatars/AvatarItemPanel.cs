using System.Numerics;
using Trelvane;
using Trelvane.UI;

namespace Wordtug.Screens;

/// <summary>A captain that can be chosen. The player's rope lies around the chosen one.</summary>
public sealed class AvatarItemPanel : ItemPanel
{
    public Image avatarImage = null!;
    public Button checkButton = null!;

    /// <summary>The loop of rope with the tick.</summary>
    public ChoiceRope selectedBackgroundObject = null!;

    /// <summary>Everything that bobs, where captains swim.</summary>
    public Placement? swimmer;

    /// <summary>The frame of an owned captain; the locked frame replaces it for one that is still to be won.</summary>
    public SceneItem? ownedFrame;

    public List<SceneItem>? lockedFrame;

    /// <summary>Has the colour of the captain's rarity.</summary>
    public Plate? ground;

    /// <summary>Takes the picture from the social network, where the panel can stand for that.</summary>
    public Image? facebookAvatar;

    /// <summary>Stands for that picture while the player is signed out.</summary>
    public Picture? facebookIcon;

    public AvatarItem? AvatarItem { get; private set; }

    private static bool IsSignedIn => Core.Plugins?.Social.Facebook.IsLoggedIn() == true;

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
        avatarImage.Picture = AvatarItem.isFacebookAvatar
            ? facebookIcon : AtlassedResourcesManager.Current.GetAvatarSprite(AvatarItem.itemID);
        if (ground is not null) ground.Top = ground.Bottom = ColorsManager.LightColorOf(AvatarItem.rarity);
        Refresh();
    }

    public override void Refresh()
    {
        if (AvatarItem is null) return;
        var isOwned = AvatarItem.isFacebookAvatar || AvatarsManager.IsOwned(AvatarItem.itemID);
        checkButton.Interactable = isOwned;
        avatarImage.Color = Color.White.WithAlpha(isOwned ? 1 : 0.5f);
        avatarImage.Item.IsActive = !AvatarItem.isFacebookAvatar || !IsSignedIn;
        facebookAvatar?.Item.IsActive = !avatarImage.Item.IsActive;
        ownedFrame?.IsActive = isOwned;
        lockedFrame?.ForEach(part => part.IsActive = !isOwned);
        selectedBackgroundObject.Show(AvatarsManager.IsFacebookAvatar
            ? AvatarItem.isFacebookAvatar : AvatarsManager.ChosenAvatarId == AvatarItem.itemID);
    }

    public void ChooseAvatarButtton()
    {
        if (AvatarItem is null) return;
        Core.Audio.PredefinedSounds.ButtonClick.Play();
        if (!AvatarItem.isFacebookAvatar)
            (AvatarsManager.IsFacebookAvatar, AvatarsManager.ChosenAvatarId) = (false, AvatarItem.itemID);
        else if (IsSignedIn) AvatarsManager.IsFacebookAvatar = true;
        else Core.Plugins?.Social.Facebook.Login();
    }
}
