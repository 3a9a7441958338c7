namespace Wordtug.Screens;

/// <summary>Tells a player whose game cannot start where the reason stands.</summary>
public sealed class StartFailure : FrameBehaviour
{
    public TextGraphic place = null!;

    protected override void OnCreated() => place.Text += $"\n{LogFile.Path}";
}
