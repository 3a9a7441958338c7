namespace Wordtug.Engine;

/// <summary>Something that the player can press, slide or type into.</summary>
public abstract class Control : FrameBehaviour
{
    /// <summary>Its own switch; groups above can disable it too.</summary>
    public bool Interactable { get; set; } = true;

    /// <summary>Takes part: working, and neither it nor a group above is disabled.</summary>
    public bool IsInteractable => Interactable && IsWorking;
}
