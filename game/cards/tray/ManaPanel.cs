namespace Wordtug.Cards;

/// <summary>One point of the mana bar: dull while it fills, and bright once it can be spent.</summary>
public sealed class ManaPanel : FrameBehaviour
{
    public ProgressBar filling = null!;
    public SceneItem full = null!;

    /// <param name="share">From 0 to 1.</param>
    public void Show(float share)
    {
        filling.Value = share;
        full.IsActive = share >= 1;
    }
}
