using Trelvane;

namespace Wordtug.Screens;

/// <summary>The colours of the screens that follow a world, a stake, or the kind of a thing.</summary>
public sealed class ColorsConfig : ConfigNode
{
    public const string configKey = "Colors", defaultNodeFileName = "ColorsConfig";

    public Color activeTabColor, inactiveTabColor, inactiveContexTab;
    public Color shopCoins, shopGems, shopHints, shopItems, shopItemTopGradient;
    public Color hintShopColor, softShopColor, hardShopColor;
    public Color boardFont, gridCellSelected, gridCellDeselected, xrayColor;
    public Color opponentBackground, successEffect, failEffect, manaBkg, hintsFontColor, darkFont, darkResult;
    public Color unavailableCard, lockedCardPanel, lockedFrameBkg, upgradeGreen, redButton;
    public Color normalGroupColor, rareGroupColor, epicGroupColor;
    public Color normalGroupLightColor, rareGroupLightColor, epicGroupLightColor;
    public Color cardTypeLightOffensive, cardTypeLightDefence, cardTypeLightHelp;
    public Color cardTypeDarkOffensive, cardTypeDarkDefence, cardTypeDarkHelp;
    public Color mapPanelLockedLevelBkg, mapPanelLockedLevel, nodeFinished;
    public Color normalChest, betterChest, theBestChest, dailyChestColor;

    /// <summary>The colours of rounds whose words are drawn from any theme.</summary>
    public ColorSetup randomColorSetup = new();

    /// <summary>The colours of rounds outside of any world.</summary>
    public ColorSetup allColorSetup = new();

    public List<ColorSetup> colorSetups = [];
    public List<ColorMapSetup> colorMapSetups = [];
    public List<ColorStakeSetup> colorStakeSetups = [];

    public override string Key => configKey;
}

/// <summary>The colours of a round in one world.</summary>
public sealed class ColorSetup
{
    /// <summary>The world's identifier.</summary>
    public string id = "";

    /// <summary>The colour of the player's side and rope.</summary>
    public Color playerBackground;

    /// <summary>The dark tone, for white texts.</summary>
    public Color foundWordBackground;

    /// <summary>The colour of the sea.</summary>
    public Color mainBackground;

    /// <summary>The light tone, for dark texts.</summary>
    public Color bottomBarBackground;

    public Color wordListBackground => foundWordBackground;
    public Color insideTimer => foundWordBackground;
    public Color outsideTimer => playerBackground;
    public Color playerWordIndicator => playerBackground;
}

/// <summary>The colours of a world's map.</summary>
public sealed class ColorMapSetup
{
    public string worldID = "";
    public Color nodeBkg, overlay, lineBackground, path, mapBkg;
}

/// <summary>The colours of a stake in duels.</summary>
public sealed class ColorStakeSetup
{
    public string Id = "";
    public Color darkColor, normalColor, lightColor;
}
