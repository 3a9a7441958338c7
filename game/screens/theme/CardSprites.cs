namespace Wordtug.Screens;

/// <summary>The pictures of one card. They are one drawing, which whoever shows it greys or scales.</summary>
public readonly record struct CardSprites(string ID)
{
    public Picture? mediumSprite => Resources.Picture($"cards/{ID}");

    public Picture? mediumSpriteInactive => mediumSprite;

    public Picture? mediumSpriteUnavalible => mediumSprite;

    public Picture? smallEffectSprite => mediumSprite;

    public Picture? cardPanel => mediumSprite;
}
