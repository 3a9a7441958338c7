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
        if (succeeds) soap.Play();
        else soap.PlayFail();
        soap.Dispose();
        if (succeeds) Erase();
        else StopEffect();
    }

    // The other half of a card that acts on both sides would go on unseen.
    private static void Erase()
    {
        CardsManager.RemoveAllEffectsFromList();
        foreach (var effect in CardsManager.currentBotEffectsList.ToArray())
            if (effect.card.isAffectingBothPlayers) effect.StopEffect();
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

    public void Play()
    {
        bubbles.Play();
        Scrub();
    }

    /// <summary>The soap is grey and stays dry.</summary>
    public void PlayFail()
    {
        image.Material = new Material("Grey");
        Scrub();
    }

    private void Scrub() =>
        image.Item.Parent?.Placement.MoveAlong(stroke.ConvertAll(point => point.Position), lingerSeconds)
            .Ease(Easing.Linear).Then(bubbles.Stop);
}
