using Trelvane.UI;

namespace Wordtug.Screens;

/// <summary>A captain that can be chosen.</summary>
public sealed class AvatarItemPanel : FrameBehaviour
{
    public Image avatarImage = null!;
    public Button checkButton = null!;

    public void Set(string avatarID, Action chosen)
    {
        checkButton.Item.Name = avatarID;
        avatarImage.Picture = AtlassedResourcesManager.GetAvatarSprite(avatarID);
        checkButton.Click += _ =>
        {
            AvatarsManager.ChosenAvatarId = avatarID;
            chosen();
        };
    }
}
