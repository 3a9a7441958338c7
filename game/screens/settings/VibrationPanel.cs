namespace Wordtug.Screens;

/// <summary>The panel whose last row switches vibrations; it closes up without it where nothing can vibrate.</summary>
public sealed class VibrationPanel : FrameBehaviour
{
    public SceneItem vibrationRow = null!;

    public float height, heightWithoutRow;

    protected override void OnActivated()
    {
        vibrationRow.IsActive = Vibrations.CanBeFelt;
        Placement.Size = Placement.Size with { Y = Vibrations.CanBeFelt ? height : heightWithoutRow };
    }
}
