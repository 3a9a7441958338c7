namespace Wordtug.Tutorials;

/// <summary>
/// Lets a parent of the <see cref="AdditionalCanvas"/> outlast scenes. The windows' own parent does so by itself.
/// </summary>
public sealed class AdditionalCanvasParent : FrameBehaviour
{
    protected override void OnCreated() => Item.SurviveSceneChanges();
}
