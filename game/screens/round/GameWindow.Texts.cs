using Trelvane;
using Trelvane.Localization;
using Trelvane.UI;
using Wordtug.Play;

namespace Wordtug.Screens;

// One short text in the middle of the board: a new one takes the place of the last.
public sealed partial class GameWindow
{
    private const float FadeSeconds = 0.25f, VerifiedSeconds = 0.4f;

    public CanvasGroup pointsGainedEffect = null!;
    public Label pointsGainedLabel = null!;

    /// <summary>Lies behind the text.</summary>
    public Plate pointsGainedIndicator = null!;

    private (Color Top, Color Bottom)? plainIndicator;

    public void ResetPointsGainedEffect()
    {
        pointsGainedEffect.StopTweens();
        pointsGainedEffect.Item.IsActive = false;
    }

    /// <summary>
    /// Shows that both sides of a duel found the same word and it is being checked who was first, until another text
    /// replaces it.
    /// </summary>
    public void PlayVerificationEffect() => ShowText(Core.Localization.GetString("VerifyingText"), Color.White, null);

    /// <summary>Tells who was faster, and by how much; nothing where the word was not contested.</summary>
    public void PlayVerifiedScore(PlayerStatus pointWinner, float? timeDifference)
    {
        if (timeDifference is not { } seconds) return;
        var isOwn = pointWinner == PlayerStatus.Player;
        var text = Core.Localization.GetString(isOwn ? "fasterText" : "slowerText");
        var difference = Numbers.Write(seconds, decimals: 2);
        ShowText(text.Replace("{0}", difference, StringComparison.Ordinal),
            isOwn ? Color.White : ColorsManager.shopItemTopGradient, VerifiedSeconds);
    }

    /// <summary>Shows any text for so many real seconds.</summary>
    public void PlayCustomTextEffect(string text, Color color, Color indicatorColor, float time) =>
        ShowText(text, color, time, indicatorColor);

    private void ShowText(string text, Color color, float? seconds, Color? indicatorColor = null)
    {
        var plain = plainIndicator ??= (pointsGainedIndicator.Top, pointsGainedIndicator.Bottom);
        (pointsGainedIndicator.Top, pointsGainedIndicator.Bottom) = indicatorColor is { } own ? (own, own) : plain;
        ResetPointsGainedEffect();
        pointsGainedEffect.Item.IsActive = true;
        pointsGainedLabel.Text = text;
        pointsGainedLabel.Color = color;
        pointsGainedEffect.Alpha = 0;
        pointsGainedEffect.FadeTo(1, FadeSeconds).InRealTime();
        if (seconds is { } shown)
            pointsGainedEffect.FadeTo(0, FadeSeconds).After(FadeSeconds + shown).InRealTime()
                .Then(ResetPointsGainedEffect);
    }
}
