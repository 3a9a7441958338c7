using System.Numerics;
using Trelvane.UI;
using Wordtug.Screens;

namespace Wordtug.Cards;

/// <summary>The card in the card window, with its values at its level and at the next.</summary>
public sealed class ZoomedCardPanel : CardPanel
{
    public const float ScrollSeconds = 1;

    private const float FoldSeconds = 0.3f;

    public Label description = null!, nextLevelInfo = null!;
    public Label thisLevelInfo = null!, thisLevelDurationName = null!, thisLevelParameterName = null!;
    public CardTypePill cardType = null!;

    /// <summary>The rows of this level, of the next, and of the one that waits unseen below them.</summary>
    public List<CardValues> statsGroups = null!;

    /// <summary>The parent of the rows, and how far apart they are.</summary>
    public Placement rows = null!;

    public float rowStep;

    /// <summary>Cuts the rows off: collapsed, it is as high as one of them.</summary>
    public Placement stats = null!;

    public float rowHeight;

    /// <summary>The green wash behind the next level, and the colour of the values on it.</summary>
    public Plate nextLevel = null!;

    public Color nextLevelColor;

    /// <summary>The button that comes while the card expands.</summary>
    public CanvasGroup preview = null!;

    /// <summary>Unfolds the row of the next level and offers the preview, all while the window springs up.</summary>
    public void ExpandCardEffect()
    {
        EngineLog.Info("expadand card");
        StopFolding();
        (stats.Size, preview.Alpha) = (stats.Size with { Y = rowHeight }, 0);
        nextLevel.Color = nextLevel.Color.WithAlpha(0);
        FoldTo(rowStep + rowHeight);
        TurnOnGradients(true);
        preview.FadeTo(1, FoldSeconds / 2).InRealTime();
    }

    public void CollapseCardEffect()
    {
        StopFolding();
        FoldTo(rowHeight);
        TurnOnGradients(false);
        preview.FadeTo(0, FoldSeconds / 2).InRealTime();
    }

    /// <summary>Fades the wash behind the next level in or out.</summary>
    public void TurnOnGradients(bool on)
    {
        nextLevel.StopTweens();
        nextLevel.FadeTo(on ? 1 : 0, FoldSeconds).InRealTime();
    }

    /// <summary>Gives the values of the present level the dark font colour, and those to come their green.</summary>
    /// <param name="isScrolling">The second row is on its way up, and holds the present level already.</param>
    public void SetColorForStats(bool isScrolling)
    {
        for (var i = 0; i < statsGroups.Count; i++)
            statsGroups[i].duration.Color = statsGroups[i].parameter.Color =
                i <= (isScrolling ? 1 : 0) ? ColorsManager.darkFontColor : nextLevelColor;
    }

    /// <summary>Shows the new level, while the rows of the old one move up by a place.</summary>
    public void ScrollStats(Action then)
    {
        if (displayedCardTemp is not { } entry) return;
        base.SetCardPanel(entry);
        SetColorForStats(isScrolling: true);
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
        SetColorForStats(isScrolling: false);
        BackStatsOnStart();
    }

    public void BackStatsOnStart()
    {
        rows.StopTweens();
        rows.AnchoredPosition = Vector2.Zero;
    }

    public override void SetCardPanel(CardTemp entry)
    {
        base.SetCardPanel(entry);
        cardType.Show(entry.card);
        SetStats(entry.card);
    }

    protected override void WriteLevel(PlayerCard? owned)
    {
        if (owned is null) powerLevelValueLabel.SetText("NotOwnedLabel");
        else powerLevelValueLabel.SetText("LevelLabel", owned.Level + 1);
    }

    private void StopFolding()
    {
        stats.StopTweens();
        preview.StopTweens();
    }

    private void FoldTo(float height) =>
        stats.SizeTo(stats.Size with { Y = height }, FoldSeconds).Ease(Easing.OutCubic).InRealTime();
}
