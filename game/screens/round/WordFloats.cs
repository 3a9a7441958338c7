using System.Numerics;

namespace Wordtug.Screens;

/// <summary>A slack line with a float for each word of a time challenge. Those of found words are ticked.</summary>
public sealed class WordFloats : FrameBehaviour
{
    // How far the line sags in its middle.
    private const float Sag = 58;

    /// <summary>The float that is copied. Its "tick" lies on it once its word is found.</summary>
    public SceneItem wordFloat = null!;

    private readonly List<SceneItem> floats = [];

    /// <summary>
    /// Shows how many words are left. The first count of a round sets the number of floats; null hides the line.
    /// </summary>
    public void SetWordsLeft(int? count)
    {
        Item.IsActive = count is not null;
        if (count is not { } left) Clear();
        else if (left > floats.Count) Lay(left);
        for (var i = 0; i < floats.Count - count; i++)
            floats[i].Find("tick")!.SpringUp();
    }

    private void Clear()
    {
        floats.ForEach(one => one.Destroy());
        floats.Clear();
    }

    private void Lay(int count)
    {
        Clear();
        for (var i = 0; i < count; i++)
        {
            var one = Blueprints.Clone(wordFloat, wordFloat.Parent);
            var along = ((Stage.Current.Layout.IsMirrored ? count - 1 - i : i) + 0.5f) / count;
            one.Placement.AnchoredPosition = new Vector2(along * Placement.Size.X, -4 * Sag * along * (1 - along));
            one.IsActive = true;
            floats.Add(one);
        }
    }
}
