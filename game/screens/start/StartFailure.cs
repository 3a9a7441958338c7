namespace Wordtug.Screens;

/// <summary>Tells a player whose game cannot start where to find the reason.</summary>
public sealed class StartFailure : FrameBehaviour
{
    public TextGraphic place = null!;

    protected override void OnCreated() => place.Text += $"\n{LogFile.Path}";
}
