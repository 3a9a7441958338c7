namespace kTweenData;

/// <summary>Fades a picture, a shape or a text from one colour to another.</summary>
public sealed class kTweenColor() : kTweenElement(eElementType.Color)
{
    public Color startColor, endColor;
    public Graphic? graphicToColor;

    public enum eComponentType { SpriteRenderer = 0, TextMesh = 1, Graphic = 2 }

    /// <summary>What is faded. Pictures and texts are graphics too, so one field holds each kind.</summary>
    public eComponentType componentType => graphicToColor switch
    {
        Image => eComponentType.SpriteRenderer,
        TextGraphic => eComponentType.TextMesh,
        _ => eComponentType.Graphic,
    };

    public override void ClearAnimation()
    {
        base.ClearAnimation();
        graphicToColor = null;
    }

    public override bool SetProgress()
    {
        if (!graphicToColor.IsAlive()) return true;
        graphicToColor.Color = Color.Mix(startColor, endColor, t);
        return false;
    }
}
