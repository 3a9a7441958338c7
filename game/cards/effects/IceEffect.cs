using System.Collections;
using System.Numerics;
using Trelvane;
using Wordtug.Play;
using Wordtug.Screens;

namespace Wordtug.Cards;

/// <summary>Freezes the board. Meanwhile the player's mana fills faster, by the parameter in percent.</summary>
public sealed class IceEffect : CardEffect
{
    // Without the sound of attacks: the frost has its own.
    protected override void MakeEffectActive(float parameter, float duration)
    {
        Keep(GameVariables.HoldInput());
        BoardGrid.Instance.OnSelectingFinished();
        Keep(Mana.HoldFactor(1 + parameter / 100));
        var frost = GameWindow.Current.iceIndicator;
        frost.Play();
        Keep(new Ending(frost.Stop));
    }
}

/// <summary>The frozen opponent names no word.</summary>
public sealed class IceBotEffect : BotEffect, IOpponentLook
{
    public IDisposable ShowOn(TugOfWarIndicator bar, float seconds)
    {
        bar.FreezeOpponent(seconds);
        return new Ending(() => bar.opponentTug.SetFrozen(false));
    }

    protected override void MakeEffectActive(float parameter)
    {
        Bot.isIceActive = true;
        base.MakeEffectActive(parameter);
    }

    protected override void MakeEffectInactive()
    {
        Bot.isIceActive = false;
        base.MakeEffectInactive();
    }
}

/// <summary>Frost on the board, in which cracks come and go until it bursts.</summary>
public sealed class IceIndicator : EffectOverlay
{
    private const float CrackSeconds = 2;

    /// <summary>Holds both cracks.</summary>
    public SceneItem crackEffectsParent = null!;

    public List<Image> crack = null!;
    public Particles shards = null!;

    private Routine? cracking;

    /// <summary>Lays frost on the board.</summary>
    public void Play()
    {
        Core.Audio.Play("iceStart");
        Appear();
        cracking?.Stop();
        cracking = Run(Crack());
    }

    /// <summary>Lets the frost burst.</summary>
    public void Stop()
    {
        if (IsDestroyed) return;
        Core.Audio.Play("iceStop");
        cracking?.Stop();
        shards.Play();
        Vanish();
    }

    // On the film of an X-ray the cracks would look like more marks.
    protected override void OnFrame() =>
        crackEffectsParent.IsActive = Seat<CameraEffects>.Taken is not { isXrayActive: true };

    private IEnumerator Crack()
    {
        crack.ForEach(one => one.StopTweens());
        (crack[0].Color, crack[1].Color) = (Color.White, Color.White.WithAlpha(0));
        crack[0].Placement.LocalAngles = Vector3.Zero;
        for (var step = 1; ; step++)
        {
            var (coming, going) = (crack[step % 2], crack[1 - step % 2]);
            // A quarter turn with each step. It takes four times as long to paint, so the second crack is drawn turned.
            coming.Placement.LocalAngles = new Vector3(0, 0, 180 * (step / 2 % 2));
            coming.FadeTo(1, CrackSeconds);
            going.FadeTo(0, CrackSeconds);
            yield return Wait.Seconds(CrackSeconds);
        }
    }
}
