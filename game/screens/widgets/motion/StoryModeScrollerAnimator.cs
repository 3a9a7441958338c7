using System.Numerics;

namespace Wordtug.Screens;

/// <summary>Moves an upright strip of worlds to one of them, and takes the dimmers off those below.</summary>
public sealed class StoryModeScrollerAnimator : Singleton<StoryModeScrollerAnimator>
{
    private const float MovingSeconds = 2;

    public Placement content = null!;

    /// <summary>The strip's height for each world.</summary>
    public float[] contentPositions = [];

    public List<SceneItem> dimmers = null!;

    public void UnlockWorld(int index)
    {
        content.MoveLocalTo(new Vector3(0, contentPositions[index], 0), MovingSeconds);
        if (index > 0) dimmers[index - 1].IsActive = false;
    }

    public void SetStartWorld(int index)
    {
        content.LocalPosition = new Vector3(0, contentPositions[index], 0);
        foreach (var dimmer in dimmers.Take(index)) dimmer.IsActive = false;
    }

    protected override void OnFrame()
    {
        if (Stage.Current.Input.WasPressed(Key.X)) UnlockWorld(1);
    }
}
