using System.Numerics;
using Trelvane;
using Trelvane.UI;
using Wordtug.Play;

namespace Wordtug.Screens;

/// <summary>The clash before a duel: both tugs charge into the empty board and meet under the versus badge.</summary>
public sealed class MultiplayerCollision : FrameBehaviour, ISampled
{
    private const float OutOfSight = 300, ChargeSeconds = 0.3f, FadeSeconds = 0.25f;

    public DuelTug playerTug = null!, opponentTug = null!;
    public Label playerLabel = null!, opponentLabel = null!, roomLabel = null!;
    public BowSpray explosionParticle = null!;
    public SceneItem versus = null!, playerName = null!, opponentName = null!;

    /// <summary>Flare behind the badge, and die down once the bows have met.</summary>
    public CanvasGroup rays = null!;

    /// <summary>Everything that the clash shakes.</summary>
    public Placement scene = null!;

    /// <summary>Mans both tugs and names the room.</summary>
    public MultiplayerCollision Between(Duelist player, Duelist opponent, BettingScheme scheme)
    {
        playerTug.Man(player, playerLabel, isRival: false);
        opponentTug.Man(opponent, opponentLabel, isRival: true);
        roomLabel.Text = RoomsNameGenerator.Write(RoomsNameGenerator.GenerateMultiplayerRoomName(scheme));
        return this;
    }

    /// <summary>Plays the clash, which fades as the first letters are dealt.</summary>
    public void StartFilling()
    {
        RestartPosition();
        FillCollision();
        var group = Item.Get<CanvasGroup>()!;
        group.Alpha = 1;
        new Sequence()
            .Insert(BettingEndless.ClashSeconds, group.FadeTo(0, FadeSeconds))
            .Then(() => Item.IsActive = false);
    }

    /// <summary>Takes both tugs out of sight again, and the badge away.</summary>
    public void RestartPosition()
    {
        Item.StopTweens();
        Item.IsActive = true;
        RestartFillers();
        playerTug.Moor(-OutOfSight);
        opponentTug.Moor(-OutOfSight);
    }

    void ISampled.ShowSample() =>
        Between(Duelist.Captain("fox"), Duelist.Captain("panda"), new BettingScheme()).StartFilling();

    private void RestartFillers()
    {
        versus.IsActive = playerName.IsActive = opponentName.IsActive = false;
        rays.Item.StopTweens();
        rays.Alpha = 0;
    }

    private void FillCollision()
    {
        const float Jolt = 16, JoltSeconds = 0.4f, RayDegrees = -30, FlareSeconds = 0.05f;
        playerTug.Charge(0, ChargeSeconds);
        opponentTug.Charge(0, ChargeSeconds);
        foreach (var part in (SceneItem[])[versus, playerName, opponentName]) part.SpringUp();
        Core.Audio.Play("multiplayerCollision");
        scene.Shake(new Vector3(Jolt, Jolt / 2, 0), JoltSeconds, vibrato: 24);
        rays.FadeTo(1, FlareSeconds);
        rays.Placement.TurnBy(new Vector3(0, 0, RayDegrees), BettingEndless.ClashSeconds).Ease(Easing.Linear);
        new Sequence().Insert(ChargeSeconds, Meet).InRealTime().OwnedBy(Item);
    }

    private void Meet()
    {
        const float DyingSeconds = 0.7f;
        rays.FadeTo(0, DyingSeconds);
        explosionParticle.Play();
        playerTug.Recoil(0);
        opponentTug.Recoil(0);
    }
}
