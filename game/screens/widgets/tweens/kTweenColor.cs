namespace kTweenData;

/// <summary>Fades a picture, a shape or a text from one colour to another.</summary>
public sealed class kTweenColor : kTweenElement
{
    public Color startColor, endColor;
    public Graphic? graphicToColor;

    public override eElementType type => eElementType.Color;

    public override void ClearAnimation()
    {
        base.ClearAnimation();
        graphicToColor = null;
    }

    protected override bool SetProgress()
    {
        if (!graphicToColor.IsAlive()) return true;
        graphicToColor.Color = Color.Mix(startColor, endColor, t);
        return false;
    }
}
