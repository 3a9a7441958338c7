using Wordtug.Cards;
using Wordtug.Play;
using Wordtug.Progression;

namespace Wordtug.Screens;

/// <summary>The configured colours, and the sets of the world that is on the screen.</summary>
public static partial class ColorsManager
{
    public static ColorsConfig colorsConfig => WSResourcesManager.colorsConfig;

    /// <summary>Which of the worlds' sets the round wears; none outside of any world.</summary>
    public static int? selectedSet
    {
        get => colorsConfig.colorSetups.IndexOf(GameColors) is >= 0 and var index ? index : null;
        set => Wear(value is { } index ? colorsConfig.colorSetups[index] : null);
    }

    /// <summary>Which of the maps' sets the map wears.</summary>
    public static int selectedMapSet
    {
        get => colorsConfig.colorMapSetups.IndexOf(MapColors);
        set => SetMapColor(colorsConfig.colorMapSetups[value].worldID);
    }

    /// <summary>The colours of the round.</summary>
    public static ColorSetup GameColors => Now.GameColors ?? colorsConfig.allColorSetup;

    /// <summary>The colours of the map, and of the bars that go with it.</summary>
    public static ColorMapSetup MapColors => GetMapColorSetup(Now.MapWorld);

    /// <summary>The colour behind a word that is still to be found.</summary>
    public static Color unfoundWordBackground => bottomBarBackground.WithAlpha(0.5f);

    /// <summary>The opponent's colour, a little lighter each time.</summary>
    public static Color opponentWordIndicator => Lighten(opponentBackground, Dice.Looks.Range(0, 0.12f));

    /// <summary>The player's colour, the lighter the higher this drag sounds.</summary>
    public static Color playerWordIndicator => Lighten(playerBackground, GameVariables.randomPitchOffset * 3.5f);

    private static State Now => Stage.Current.Own<State>();

    public static Color ColorOf(Rarity rarity) => rarity switch
    {
        Rarity.Epic => epicGroupColor,
        Rarity.Rare => rareGroupColor,
        _ => normalGroupColor,
    };

    public static Color LightColorOf(Rarity rarity) => rarity switch
    {
        Rarity.Epic => epicGroupLightColor,
        Rarity.Rare => rareGroupLightColor,
        _ => normalGroupLightColor,
    };

    /// <summary>The two colours of one kind of card, from the top of its face to the bottom.</summary>
    public static (Color Light, Color Dark) ColorsOf(CardType type) => type switch
    {
        CardType.Attack => (cardTypeLightOffensive, cardTypeDarkOffensive),
        CardType.Defence => (cardTypeLightDefence, cardTypeDarkDefence),
        _ => (cardTypeLightHelp, cardTypeDarkHelp),
    };

    /// <summary>Chooses the world whose colours rounds have; for an unknown one the first.</summary>
    public static void SetGameColor(string worldName) => Wear(Find(worldName) ?? colorsConfig.colorSetups[0]);

    /// <summary>Gives rounds and their bars the colours of duels, until the returned ending.</summary>
    public static IDisposable UseDuelColors()
    {
        var (gameColors, mapWorld) = (Now.GameColors, Now.MapWorld);
        var duel = GetCurrentThemeColorSetup();
        Wear(duel);
        SetMapColor(duel.id);
        return new Ending(() =>
        {
            Wear(gameColors);
            SetMapColor(mapWorld);
        });
    }

    /// <summary>Chooses the world whose colours the map has.</summary>
    public static void SetMapColor(string? worldName) => Now.MapWorld = worldName;

    /// <summary>
    /// The colours of a world, whichever is on the screen; for an unknown one those outside of any world.
    /// </summary>
    public static ColorSetup GetWorldColorSetup(string worldId) => Find(worldId) ?? GetDefaultColorSetup();

    public static ColorMapSetup GetMapColorSetup(string? worldId) =>
        colorsConfig.colorMapSetups.Find(set => set.worldID == worldId) ?? colorsConfig.colorMapSetups[0];

    public static ColorSetup GetDefaultColorSetup() => colorsConfig.allColorSetup;

    public static ColorSetup GetRandomColorSetup() => colorsConfig.randomColorSetup;

    /// <summary>The colours of a kind of endless round.</summary>
    public static ColorSetup GetEndlessColorSetup(string endless) => Find(endless) ?? colorsConfig.colorSetups[0];

    public static ColorStakeSetup GetColorStakeSetup(string stakeId) =>
        colorsConfig.colorStakeSetups.Find(set => set.Id == stakeId) ?? colorsConfig.colorStakeSetups[0];

    /// <summary>The colours of duels, which tell from which words their boards are drawn.</summary>
    public static ColorSetup GetCurrentThemeColorSetup() =>
        WSResourcesManager.GetBettingSchemeOfLevel("")?.wordsearchSetup switch
        {
            null or { wordsScope: WordsScope.All } => GetDefaultColorSetup(),
            { isScopeIDRandom: true } => GetRandomColorSetup(),
            _ => GameColors,
        };

    private static void Wear(ColorSetup? colors)
    {
        Now.GameColors = colors;
        Stage.Current.Drawing.Surround = mainBackground;
    }

    private static ColorSetup? Find(string id) => colorsConfig.colorSetups.Find(set => set.id == id);

    private static Color Lighten(Color color, float by) =>
        new(color.r + by, color.g + by, color.b + by, color.a + 1);

    private sealed class State
    {
        public ColorSetup? GameColors;
        public string? MapWorld;
    }
}
