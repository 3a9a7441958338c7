using Trelvane;
using Wordtug.Progression;

namespace Wordtug.Cards;

/// <summary>
/// Washes every effect off the player's side, the good ones too, in as many cases of a hundred as the parameter tells.
/// </summary>
public sealed class EraserEffect : CardEffect
{
    protected override void MakeEffectActive()
    {
        var succeeds = Dice.Range(0, 100) <= Parameter || !Tutorial.IsFinished;
        Core.Audio.Play(succeeds ? "eraserSuccess" : "eraserFail");
        var soap = EffectOverlay.OnBoard<EraserIndicator>("Eraser");
        soap.Play(succeeds);
        soap.Dispose();
        if (succeeds) CardsManager.RemoveAllEffectsFromList();
        else StopEffect();
    }
}

/// <summary>Washes every effect off the computer's side, without fail.</summary>
public sealed class EraserBotEffect : BotEffect
{
    protected override void MakeEffectActive() => CardsManager.RemoveAllBotEffectsFromList();
}

/// <summary>A bar of soap that scrubs its way down the board.</summary>
public sealed class EraserIndicator : EffectOverlay
{
    public Image image = null!;
    public Particles bubbles = null!;

    /// <summary>The points that the soap passes.</summary>
    public List<Placement> stroke = null!;

    /// <param name="lathers">Otherwise the soap is grey and stays dry.</param>
    public void Play(bool lathers)
    {
        if (lathers) bubbles.Play();
        else image.Material = new Material("Grey");
        image.Item.Parent?.Placement.MoveAlong(stroke.ConvertAll(point => point.Position), lingerSeconds)
            .Ease(Easing.Linear).Then(bubbles.Stop);
    }
}
