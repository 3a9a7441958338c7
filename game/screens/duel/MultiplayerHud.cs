using Trelvane.UI;

namespace Wordtug.Screens;

/// <summary>A small bar for the duel tab that marks either the stakes or the leaderboards.</summary>
public sealed class MultiplayerHud : HudWindow, ISampled
{
    public Graphic stakeButtonImage = null!, leaderbordsButtonImage = null!;

    public enum ActiveButton { Leaderbord = 0, Play = 1 }

    public ActiveButton currentButton { get; private set; } = ActiveButton.Play;

    public void ShowStakes() => SetActiveTab(currentButton = ActiveButton.Play);

    public void ShowLeaderbords() => SetActiveTab(currentButton = ActiveButton.Leaderbord);

    public void SetActiveTab(ActiveButton button)
    {
        var colors = ColorsManager.colorsConfig;
        var (active, inactive) = (colors.activeTabColor, colors.inactiveContexTab);
        (stakeButtonImage.Color, leaderbordsButtonImage.Color) =
            button == ActiveButton.Play ? (active, inactive) : (inactive, active);
    }

    void ISampled.ShowSample() => ShowStakes();
}
