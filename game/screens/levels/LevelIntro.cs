using Trelvane.UI;
using Wordtug.Progression;

namespace Wordtug.Screens;

/// <summary>The panel before a level: its words, its distractors and the coins for each star.</summary>
public sealed class LevelIntro : FrameBehaviour
{
    public Label levelNumber = null!, title = null!, modeLabel = null!, gridSize = null!, wordsCount = null!;
    public Image themeImage = null!;

    /// <summary>Warns of the distractors, if there are any.</summary>
    public SceneItem warning = null!;

    /// <summary>Says what is coming.</summary>
    public Label bewareLine = null!;

    public List<Image> distractors = null!;

    /// <summary>The coins for each star.</summary>
    public List<Label> prizes = null!;

    /// <summary>The marks on the stars that the player owns; those pay nothing more.</summary>
    public List<SceneItem> owned = null!;

    public void Show(Level level, int number, int starsOwned)
    {
        levelNumber.SetText("LevelLabel", number);
        title.Text = level.wordsearchSetup.ScopeName;
        modeLabel.SetText(
            level.levelType == LevelType.TimeChallenge ? "TimeChallengeObjective" : "ClassicObjective");
        gridSize.Text = $"{level.GridSize} × {level.GridSize}";
        wordsCount.SetText("WordsLabel", level.NumberOfWords);
        themeImage.Picture = AtlassedResourcesManager.Current.GetStakeLevelSprite(level.wordsearchSetup.ScopeID);
        for (var star = 0; star < prizes.Count; star++)
        {
            prizes[star].SetNumber(level.GetCurrencyForLevel(star));
            owned[star].IsActive = star < starsOwned;
            if (prizes[star].Item.Parent is { } price) price.IsActive = star >= starsOwned;
        }
        WarnOf(LevelWarning.CardsOf(level));
        if (LevelWarning.TextKeyOf(level) is { } line) bewareLine.SetText(line);
    }

    private void WarnOf(string[] cards)
    {
        warning.IsActive = bewareLine.Item.IsActive = cards.Length > 0;
        for (var i = 0; i < distractors.Count; i++)
        {
            distractors[i].Item.IsActive = i < cards.Length;
            if (i < cards.Length)
                distractors[i].Picture = AtlassedResourcesManager.Current.GetCardMediumSprite(cards[i]);
        }
    }
}
