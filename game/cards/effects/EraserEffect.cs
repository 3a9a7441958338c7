using System.Numerics;
using Trelvane;
using Wordtug.Progression;
using Wordtug.Screens;

namespace Wordtug.Cards;

/// <summary>
/// Washes every effect off the player's side, the good ones too, in as many cases of a hundred as the parameter tells.
/// </summary>
public sealed class EraserEffect : CardEffect
{
    protected override void MakeEffectActive(float parameter)
    {
        base.MakeEffectActive(parameter);
        var succeeds = Dice.Luck.Range(0, 100) <= parameter || !Tutorial.IsFinished;
        Core.Audio.Play(succeeds ? "eraserSuccess" : "eraserFail");
        var soap = GameWindow.Current.eraserIndicator;
        if (!succeeds)
        {
            soap.PlayFail();
            StopEffect();
            return;
        }
        soap.Play();
        CardsManager.RemoveAllEffectsFromList();
        CardsManager.EndSharedEffects();
    }
}

/// <summary>Washes every effect off the computer's side, without fail.</summary>
public sealed class EraserBotEffect : BotEffect
{
    protected override void MakeEffectActive(float parameter) => CardsManager.RemoveAllBotEffectsFromList();
}

/// <summary>A bar of soap that scrubs its way across the board.</summary>
public sealed class EraserIndicator : EffectOverlay
{
    public Image image = null!;
    public Particles particle = null!;

    /// <summary>Carries the soap from its place to the opposite one, while the overlay lingers.</summary>
    public Placement sweep = null!;

    /// <summary>Dulls the soap that washes nothing off.</summary>
    public Color dryTint;

    private Vector2? start;

    public void Play()
    {
        Sweep(Color.White);
        particle.Play();
    }

    /// <summary>The soap is dull and stays dry.</summary>
    public void PlayFail()
    {
        Sweep(dryTint);
        particle.Stop();
    }

    private void Sweep(Color soap)
    {
        Appear();
        sweep.StopTweens();
        (image.Color, sweep.AnchoredPosition) = (soap, start ??= sweep.AnchoredPosition);
        sweep.MoveAnchoredTo(-sweep.AnchoredPosition, lingerSeconds).Ease(Easing.OutQuad);
        Vanish();
    }
}
