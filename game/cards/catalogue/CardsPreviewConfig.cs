using Trelvane;

namespace Wordtug.Cards;

/// <summary>The settings of each card's preview.</summary>
public sealed class CardsPreviewConfig : ConfigNode
{
    public const string ConfigKey = "CardsPreview";

    public List<CardPreview> cardPreviews = [];

    public override string Key => ConfigKey;

    public CardPreview? GetCardPreview(string cardID) => cardPreviews.Find(preview => preview.cardID == cardID);
}

public sealed class CardPreview
{
    public string cardID = "";

    /// <summary>The level at which the card is previewed, counted from 0.</summary>
    public int cardLevel;

    public List<PreviewStep> steps = [];

    public PreviewStep? GetPreviewStep(string stepID) => steps.Find(step => step.stepID == stepID);
}

public sealed class PreviewStep
{
    public string stepID = "";

    public string LocaleKey => "Preview" + stepID;
}
