using System.Globalization;
using System.Numerics;
using Trelvane;
using Trelvane.UI;

namespace Wordtug.Screens;

/// <summary>Counts the words that were found in a row.</summary>
public sealed class ModiferIndicator : FrameBehaviour, ISampled
{
    private const float ShowSeconds = 0.35f, CountDownSeconds = 0.5f;

    public Label wordsInRowLabel = null!;

    /// <summary>The plate that springs up and bumps when the count changes.</summary>
    public Placement plate = null!;

    private bool isModifierShown;

    /// <summary>Shows the number of words in a row; a single word is not shown.</summary>
    public void SetModifierCounter(int? count)
    {
        if (count == 1) return;
        this.StopTweens();
        plate.StopTweens(complete: true);
        if (count is { } words) Write(words);
        if (isModifierShown) plate.PunchScale(new Vector3(0.25f), ShowSeconds, vibrato: 6);
        else plate.ScaleTo(1, ShowSeconds).Ease(Easing.OutBack);
        isModifierShown = true;
    }

    /// <summary>Counts down to zero and hides the counter, because the row is broken.</summary>
    public void ClearWordsInRow(int from)
    {
        if (!isModifierShown) return;
        isModifierShown = false;
        Core.Audio.Play("modifierReset");
        Motion.Number(from, 0, CountDownSeconds, left => Write((int)left)).OwnedBy(this).Ease(Easing.Linear)
            .Then(() => plate.ScaleTo(0, ShowSeconds).Ease(Easing.InBack));
    }

    void ISampled.ShowSample() => SetModifierCounter(3);

    protected override void OnActivated()
    {
        isModifierShown = false;
        plate.LocalScale = Vector3.Zero;
    }

    private void Write(int words) => wordsInRowLabel.Text = words.ToString("D2", CultureInfo.InvariantCulture);
}
