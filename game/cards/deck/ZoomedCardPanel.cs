using System.Numerics;
using Trelvane.UI;

namespace Wordtug.Cards;

/// <summary>The card in the card window, with its values at its level and at the next.</summary>
public sealed class ZoomedCardPanel : CardSheet
{
    public const float ScrollSeconds = 1;

    public Label description = null!, powerLevelValueLabel = null!, nextLevelInfo = null!;
    public Label thisLevelInfo = null!, thisLevelDurationName = null!, thisLevelParameterName = null!;
    public CardTypePill cardType = null!;

    /// <summary>The rows of this level, of the next, and of the one that waits unseen below them.</summary>
    public List<CardValues> statsGroups = null!;

    /// <summary>The parent of the rows, and how far apart they are.</summary>
    public Placement rows = null!;

    public float rowStep;

    /// <summary>Shows the new level, while the rows of the old one move up by a place.</summary>
    public void ScrollStats(Action then)
    {
        if (displayedCardTemp is not { } entry) return;
        ShowLevel(entry);
        rows.StopTweens();
        rows.MoveAnchoredTo(new Vector2(0, rowStep), ScrollSeconds).Ease(Easing.InOutQuad).InRealTime().Then(() =>
        {
            SetStats(entry.card);
            then();
        });
    }

    public void SetStats(Card card)
    {
        var owned = PlayerCards.GetCard(card.ID);
        description.SetText($"{card.ID}Description");
        CardValues.Name(card, thisLevelDurationName, thisLevelParameterName);
        if (owned is null) thisLevelInfo.SetText("LevelLabel", 1);
        else thisLevelInfo.SetText("NowLabel");
        nextLevelInfo.SetText(owned is { IsCardMaximized: true } ? "MaxLevelLabel" : "NextLevelParameters");
        for (var i = 0; i < statsGroups.Count; i++)
            statsGroups[i].Show(card, (owned?.Level ?? 0) + i);
        BackStatsOnStart();
    }

    public void BackStatsOnStart()
    {
        rows.StopTweens();
        rows.AnchoredPosition = Vector2.Zero;
    }

    protected override void SetCardPanel(CardTemp entry)
    {
        ShowLevel(entry);
        SetStats(entry.card);
    }

    private void ShowLevel(CardTemp entry)
    {
        base.SetCardPanel(entry);
        cardType.Show(entry.card);
        if (PlayerCards.GetCard(entry.card.ID) is { } owned)
            powerLevelValueLabel.SetText("LevelLabel", owned.Level + 1);
        else powerLevelValueLabel.SetText("NotOwnedLabel");
    }
}
