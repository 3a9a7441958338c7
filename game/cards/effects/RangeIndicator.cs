using System.Collections;
using System.Numerics;
using Wordtug.Play;

namespace Wordtug.Cards;

/// <summary>A lens that enlarges the letters near it, and can dim those among them that belong to no word.</summary>
public sealed class RangeIndicator : FrameBehaviour
{
    private const float LargestScale = 1.5f, WatchSeconds = 10;

    /// <summary>In world units.</summary>
    public int rangeDistance = 2;

    /// <summary>Shows the lens at a place in the world.</summary>
    public void SetIndicatorPosition(Vector3 position)
    {
        Item.IsActive = true;
        Placement.Position = position;
        ScaleCharacters(isHighlightEnabled: false);
    }

    /// <summary>Hides the lens, and shows which of the letters under it belong to words.</summary>
    public void ShowIndicator()
    {
        Item.IsActive = false;
        ScaleCharacters(isHighlightEnabled: true);
    }

    /// <summary>Follows the letters that fall for a while, and then leaves all letters as they were.</summary>
    public IEnumerator HideIndicatorEnumerator()
    {
        for (var seconds = 0f; seconds < WatchSeconds; seconds += GameTime.Delta)
        {
            if (BoardGrid.Instance.gridSupplier.isSupplying) ScaleCharacters(isHighlightEnabled: true);
            yield return null;
        }
        HideIndicators();
    }

    public void ScaleCharacters(bool isHighlightEnabled)
    {
        foreach (var letter in BoardLetters.All)
        {
            var squared = Vector3.DistanceSquared(letter.Placement.Position, Placement.Position);
            var isNear = squared < rangeDistance * rangeDistance;
            letter.SetScale(isNear ? float.Lerp(LargestScale, 1, Math.Min(1, squared / 4)) : 1);
            if (isNear && isHighlightEnabled && letter.displayedGridCell is { isFiller: true }) letter.Highlight();
            else letter.Unhighlight();
        }
    }

    public static void HideIndicators() => ResetCharactersScale();

    public static void ResetCharactersScale()
    {
        foreach (var letter in BoardLetters.All)
        {
            letter.SetScale(1);
            letter.Unhighlight();
        }
    }
}
