/*
 * Looks up a colour anew each time a property is read, and stores nothing itself. The round's
 * colours come through GameColors, which falls back to the set for rounds outside of any world,
 * and the map's through MapColors, which falls back to the first map set. The rest come straight
 * from the configuration. The other half of the class chooses the sets, so a colour that a caller
 * has copied stays as it was when the world changes, and must be read again.
 */
namespace Wordtug.Screens;

// The colours by their names.
public static partial class ColorsManager
{
    // Of the world in which the round is played.
    public static Color playerBackground => GameColors.playerBackground;
    public static Color foundWordBackground => GameColors.foundWordBackground;
    /// <summary>
    /// Wear reads this right after it has stored a new set, to colour the surround of the drawing,
    /// so it has to follow GameColors.
    /// </summary>
    public static Color mainBackground => GameColors.mainBackground;
    public static Color bottomBarBackground => GameColors.bottomBarBackground;
    /// <summary>
    /// A set has no value of its own for this: it hands on foundWordBackground, as it does for
    /// insideTimer, so the three change together.
    /// </summary>
    public static Color wordListBackground => GameColors.wordListBackground;
    public static Color insideTimer => GameColors.insideTimer;
    public static Color outsideTimer => GameColors.outsideTimer;

    // Of the world that the map shows.
    public static Color nodeBkg => MapColors.nodeBkg;
    /// <summary>
    /// The set calls this overlay.
    /// </summary>
    public static Color nodeOverlay => MapColors.overlay;
    public static Color mapPath => MapColors.path;
    public static Color mapBkg => MapColors.mapBkg;
    public static Color lineBackground => MapColors.lineBackground;

    // The same in all worlds.
    public static Color activeTabColor => colorsConfig.activeTabColor;
    public static Color inactiveTabColor => colorsConfig.inactiveTabColor;
    public static Color inactiveContexTab => colorsConfig.inactiveContexTab;

    public static Color shopCoins => colorsConfig.shopCoins;
    public static Color shopGems => colorsConfig.shopGems;
    public static Color shopHints => colorsConfig.shopHints;
    public static Color shopItemTopGradient => colorsConfig.shopItemTopGradient;

    public static Color boardFont => colorsConfig.boardFont;
    public static Color GridCellSelected => colorsConfig.gridCellSelected;
    public static Color GridCellDeselected => colorsConfig.gridCellDeselected;
    public static Color xrayColor => colorsConfig.xrayColor;
    /// <summary>
    /// The steady colour; opponentWordIndicator adds a random 0 to 0.12 to its channels at each
    /// reading.
    /// </summary>
    public static Color opponentBackground => colorsConfig.opponentBackground;
    public static Color successEffect => colorsConfig.successEffect;
    public static Color failEffect => colorsConfig.failEffect;
    public static Color manaBkg => colorsConfig.manaBkg;
    public static Color hintsFontColor => colorsConfig.hintsFontColor;
    public static Color darkFontColor => colorsConfig.darkFont;
    public static Color darkResult => colorsConfig.darkResult;

    public static Color unavailableCard => colorsConfig.unavailableCard;
    public static Color lockedCardPanel => colorsConfig.lockedCardPanel;
    public static Color lockedFrameBkg => colorsConfig.lockedFrameBkg;
    public static Color upradeGreen => colorsConfig.upgradeGreen;
    public static Color redButton => colorsConfig.redButton;

    /// <summary>
    /// ColorOf falls back to this for every rarity but Rare and Epic.
    /// </summary>
    public static Color normalGroupColor => colorsConfig.normalGroupColor;
    public static Color rareGroupColor => colorsConfig.rareGroupColor;
    public static Color epicGroupColor => colorsConfig.epicGroupColor;
    public static Color normalGroupLightColor => colorsConfig.normalGroupLightColor;
    public static Color rareGroupLightColor => colorsConfig.rareGroupLightColor;
    public static Color epicGroupLightColor => colorsConfig.epicGroupLightColor;

    /// <summary>
    /// ColorsOf pairs each light tone, for the top of a card's face, with the dark one of the same
    /// kind, for the bottom.
    /// </summary>
    public static Color cardTypeLightOffensive => colorsConfig.cardTypeLightOffensive;
    public static Color cardTypeLightDefence => colorsConfig.cardTypeLightDefence;
    /// <summary>
    /// Serves every card type but Attack and Defence.
    /// </summary>
    public static Color cardTypeLightHelp => colorsConfig.cardTypeLightHelp;
    public static Color cardTypeDarkOffensive => colorsConfig.cardTypeDarkOffensive;
    public static Color cardTypeDarkDefence => colorsConfig.cardTypeDarkDefence;
    public static Color cardTypeDarkHelp => colorsConfig.cardTypeDarkHelp;

    public static Color mapPanelLockedLevelBkg => colorsConfig.mapPanelLockedLevelBkg;
    public static Color mapPanelLockedLevel => colorsConfig.mapPanelLockedLevel;
    public static Color finishedNode => colorsConfig.nodeFinished;

    public static Color normalChest => colorsConfig.normalChest;
    public static Color betterChest => colorsConfig.betterChest;
    public static Color theBestChest => colorsConfig.theBestChest;
    public static Color dailyChestColor => colorsConfig.dailyChestColor;
}
