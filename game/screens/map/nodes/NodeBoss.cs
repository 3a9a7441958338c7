using System.Collections;
using System.Numerics;
using Trelvane;
using Wordtug.Progression;

namespace Wordtug.Screens;

/// <summary>What a boss fight adds to its buoy: the boss, its reward, and after the last one the way onward.</summary>
public sealed class NodeBoss : FrameBehaviour
{
    private const float YieldingSeconds = 0.5f, AdmiringSeconds = 1, FlightSeconds = 0.7f, LandingScale = 0.5f;

    /// <summary>Sits on the buoy; a world's last boss has an island instead.</summary>
    public BossAnimator smallBoss = null!;

    public Image bossReward = null!;
    public Image bossFinished = null!;

    /// <summary>The button that leads to the next world.</summary>
    public SceneItem portalSceneItem = null!;

    /// <summary>The medal that flies to the player's captain once a last boss is beaten, and the place on it.</summary>
    public Placement finalBossAvatarSceneItem = null!, finalBossAvatar = null!;

    /// <summary>The look of a beaten boss.</summary>
    public Material greyScale = null!;

    private BossAnimator? figure;
    private StoryPathNode node = new();

    public void SetLevel(StoryPathNode pathNode)
    {
        node = pathNode;
        figure = node.level.isFinalBoss && Item.GetAbove<World>() is { } world ? world.finalBoss : smallBoss;
        smallBoss.Item.IsActive = figure == smallBoss;
        figure.IsOn = false;
        figure.Show(node.worldID);
        bossReward.Picture = AtlassedResourcesManager.Current.GetItemSprite(node.level.ItemReward);
        bossFinished.Picture = AtlassedResourcesManager.Current.GetMapSprite("end");
    }

    public void Show(WorldNode.NodeState state, bool hasPortal)
    {
        var isBeaten = state == WorldNode.NodeState.Finished;
        bossReward.Item.IsActive = !isBeaten && bossReward.Picture is not null;
        bossFinished.Item.IsActive = isBeaten;
        portalSceneItem.IsActive = isBeaten && hasPortal;
        figure?.IsOn = state != WorldNode.NodeState.Locked;
        if (!isBeaten) return;
        figure?.FallAsleep();
        figure?.Wear(greyScale);
    }

    /// <summary>Lets the boss fall asleep, and its reward make way for the mark and the portal.</summary>
    public IEnumerator GiveUp(bool hasPortal)
    {
        figure?.FallAsleep();
        figure?.Placement.PunchScale(new Vector3(0.08f, -0.1f, 0), YieldingSeconds, vibrato: 6);
        if (node.level.isFinalBoss) SendPictureToProfile();
        yield return bossReward.Placement.ScaleTo(0, YieldingSeconds).Ease(Easing.InBack);
        bossFinished.Item.SpringUp();
        if (!hasPortal) yield break;
        portalSceneItem.SpringUp();
        Core.Audio.Play("letterSuccess");
        yield return Wait.Seconds(AdmiringSeconds);
    }

    private void SendPictureToProfile()
    {
        if (figure is null || Core.UI.GetWindow<TopHud>() is not { } topBar) return;
        var medal = finalBossAvatarSceneItem;
        BossFigure.Build(AtlassedResourcesManager.Current.GetWorldBosses(node.worldID).Boss, finalBossAvatar)
            ?.FallAsleep();
        (medal.Item.IsActive, medal.Position) = (true, figure.Placement.Position);
        medal.ScaleTo(LandingScale, FlightSeconds).Ease(Easing.InQuad);
        medal.MoveTo(topBar.profileImage.Placement.Position, FlightSeconds).Ease(Easing.Linear)
            .Then(() => medal.Item.IsActive = false);
    }
}
