using System.Numerics;
using Wordtug.Play;

namespace Wordtug.Screens;

/// <summary>
/// What floats on the sea of a question: the goods that it sells, or else what drifts off when a round is left, the
/// letters of a found word, or without one the captain's cap.
/// </summary>
public sealed class DriftingWord : FrameBehaviour
{
    // From the first letter to the last; a short word needs less.
    private const float Width = 518;
    private const int ShortestWord = 5;

    private static readonly (float Degrees, float Rise)[] waves = [(14, 6), (-9, 14), (6, 4), (-16, 8), (11, 6)];

    /// <summary>The tile that is copied for each letter.</summary>
    public SceneItem letter = null!;

    public List<SceneItem> wordParts = null!, capParts = null!, goodsParts = null!;
    public Image goods = null!;

    private readonly List<SceneItem> letters = [];

    private MessageDialogWindowExtension? Question => Item.GetAbove<MessageDialogWindowExtension>();

    // The round is paused once the question stands.
    private static string FoundWord =>
        GameManager.IsPlaying && GameManager.Instance.currentScenario?.Verifier is { } words
            ? words.Words.LastOrDefault(word => !words.WordsToFindRemaining.Contains(word)) ?? ""
            : "";

    protected override void OnActivated()
    {
        if (Question is { } question)
        {
            question.SubjectChanged += Launch;
            UntilDeactivated.Add(() => question.SubjectChanged -= Launch);
        }
        Launch();
    }

    private void Launch()
    {
        letters.ForEach(tile => tile.Destroy());
        letters.Clear();
        goods.Picture = Question?.Subject;
        var sells = goods.Picture is not null;
        var word = sells ? "" : FoundWord;
        goodsParts.ForEach(part => part.IsActive = sells);
        wordParts.ForEach(part => part.IsActive = word.Length > 0);
        capParts.ForEach(part => part.IsActive = !sells && word.Length == 0);
        for (var i = 0; i < word.Length; i++)
            Drop(word[Stage.Current.Layout.IsMirrored ? ^(i + 1) : i], i, Math.Max(ShortestWord, word.Length) - 1);
    }

    private void Drop(char sign, int place, int steps)
    {
        var tile = Blueprints.Clone(letter, letter.Parent);
        letters.Add(tile);
        tile.IsActive = true;
        tile.GetAll<TextGraphic>().First().Text = $"{sign}";
        var (degrees, rise) = waves[place % waves.Length];
        tile.Placement.AnchoredPosition += new Vector2(place * Width / steps, rise);
        tile.Placement.LocalAngles = new Vector3(0, 0, degrees);
        tile.Placement.LocalScale *= (ShortestWord - 1f) / steps;
    }
}
