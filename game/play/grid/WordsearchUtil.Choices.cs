using System.Numerics;
using Trelvane;
using Trelvane.ServerTime;
using Wordtug.Cards;
using Wordtug.Progression;

namespace Wordtug.Play;

/// <summary>Random choices, choices that follow from an identifier, and time.</summary>
public static partial class WordsearchUtil
{
    /// <summary>Unix seconds by the server's clock; offline by that of the device.</summary>
    public static long GetCurrentTime()
    {
        var now = Core.GetService<ServerDateTime>() is { WasReceived: true } server
            ? server.Current : DeviceClock.UtcNow;
        return (long)(now - DateTime.UnixEpoch).TotalSeconds;
    }

    /// <summary>
    /// The time for a word after so many others: less each time, but never less than the added value.
    /// </summary>
    public static float GetShortenedWordTime(float startWordTime, int foundWords, float root, float addedValue) =>
        foundWords == 0 ? startWordTime
        : Math.Min(startWordTime, startWordTime / MathF.Pow(foundWords + 1, root) + addedValue);

    public static Card GetRandomNormalCard() => GetRandomCard(Rarity.Normal);

    public static Card GetRandomRareCard() => GetRandomCard(Rarity.Rare);

    public static Card GetRandomEpicCard() => GetRandomCard(Rarity.Epic);

    /// <summary>The theme of a room, the same one for both of its players.</summary>
    public static string GetThemeForRoomID(string roomID)
    {
        var themes = WSResourcesManager.config.themesIDs;
        return themes[GetStringSum(roomID) % themes.Count];
    }

    public static string GetRandomTheme()
    {
        var themes = WSResourcesManager.config.themesIDs;
        return themes[Dice.Deal.Range(1, 100) % themes.Count];
    }

    /// <summary>The picture for the words of a board.</summary>
    public static string GetWordsearchSetupPictureName(WordsearchSetup setup) =>
        setup.wordsScope == WordsScope.All ? "All" : setup.isScopeIDRandom ? "Random" : setup.scopeID ?? "All";

    /// <summary>The index of the colours of a level's theme; 0 when it has none of its own.</summary>
    public static int GetCategoryIndex(Level level)
    {
        if (level.wordsearchSetup.wordsScope == WordsScope.All) return 0;
        var theme = level.wordsearchSetup.ThemeID;
        var index = WSResourcesManager.colorsConfig.colorSetups.FindIndex(set => set.id == theme);
        if (index < 0) Log.Warning("Theme doesn't exists, default color set");
        return Math.Max(0, index);
    }

    /// <summary>The index of the avatar that always belongs to an identifier; without one, a random index.</summary>
    public static int GetAvatarNumberFromID(string? id)
    {
        var count = WSResourcesManager.avatarsConfig.avatars.Count;
        return count == 0 ? 0 : id is null ? Dice.Looks.Range(0, count) : GetStringSum(id) % count;
    }

    /// <summary>Reads a hex colour; transparent black when the text is no colour.</summary>
    public static Color HexToColor(string text) => Color.TryParse(text, out var color) ? color : new Color(0, 0, 0, 0);

    /// <summary>Moves an item to where the eye of a world's boss is, seen from the boss's middle.</summary>
    public static Placement BossEyePosition(Placement eye, string worldID)
    {
        eye.AnchoredPosition = worldID switch
        {
            "World1" => new(0, -40),
            "World3" => new(-1, -14.7f),
            "World4" => new(0, 82.7f),
            "World5" or "World6" => new(13.2f, 28.9f),
            "Tutorial" => new(15.3f, 98.8f),
            _ => Vector2.Zero,
        };
        return eye;
    }

    private static Card GetRandomCard(Rarity group)
    {
        var cards = WSResourcesManager.cardsConfig.cards.FindAll(card => card.group == group);
        return cards[Dice.Deal.Range(0, cards.Count)];
    }
}
