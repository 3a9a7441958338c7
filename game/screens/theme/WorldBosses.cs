using Wordtug.Progression;

namespace Wordtug.Screens;

/// <summary>The art of a world's boss. One figure serves in every size, for the small fights as for the last.</summary>
public sealed record WorldBosses(Boss Boss)
{
    public string ID => Boss.worldID;

    /// <summary>The key of the name among the texts.</summary>
    public string finalBossName => Boss.NameKey;

    public string smallBossName => finalBossName;

    public Picture? finalBossOnMap => Part("");

    public Picture? smallBossOnMap => finalBossOnMap;

    public Picture? finalBossAvatar => finalBossOnMap;

    public Picture? smallBossAvatar => finalBossOnMap;

    /// <summary>The closed lids.</summary>
    public Picture? finalBossEye => Part("-lids");

    public Picture? finalBossEyeBall => Part("-eyes");

    /// <summary>What the boss sits behind; the figure tells its paint.</summary>
    public Picture? barrier => Resources.Picture("art/barrel");

    // The pictures go by the last word of the name.
    private Picture? Part(string part) =>
        Resources.Picture($"art/boss-{Boss.bossName.Split(' ')[^1].ToLowerInvariant()}{part}");
}
