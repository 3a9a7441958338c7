using System.Numerics;
using Trelvane.UI;
using Wordtug.Progression;

namespace Wordtug.Screens;

/// <summary>A world's revealed stars against those that wake its last boss, where worlds have such gates.</summary>
public sealed class StarsCounter : FrameBehaviour, ISampled
{
    private const float FillingSeconds = 0.5f;

    public Image starImage = null!, progressImage = null!;
    public Label starsCounterLabel = null!, maxStarsLabel = null!, unlockLabel = null!;

    private string worldId = "";
    private int starsToUnlock, relavedStars, landedStars;

    private static StoryPathConfig Story => StoryPathConfig.Instance;

    /// <summary>Shows the counter for a world with a gate, and hides it for any other.</summary>
    public void ShowIfGated(string worldID)
    {
        Item.IsActive = WSGameSettings.IsGatesVersion && worldID != Story.worldIDs[0];
        if (Item.IsActive) UpdateCounter(worldID);
    }

    public void UpdateCounter(string worldID)
    {
        (worldId, landedStars) = (worldID, 0);
        SetColors();
        starsToUnlock = SagaTweaker.config.GetLockedWorld(worldID)?.starsToUnlock ?? 0;
        relavedStars = Story.CountRevealedStarsOnMap(worldID);
        maxStarsLabel.SetNumber(Story.CountAllStarsOnMap(worldID));
        progressImage.StopTweens();
        progressImage.FillAmount = ShareOf(relavedStars);
        ShowCount(relavedStars);
    }

    /// <param name="stars">All that were revealed since the last <see cref="UpdateCounter"/>.</param>
    public void AddStar(int stars)
    {
        starImage.Placement.StopTweens(complete: true);
        starImage.Placement.PunchScale(new Vector3(0.3f), FillingSeconds, vibrato: 4);
        progressImage.StopTweens();
        progressImage.FillTo(ShareOf(relavedStars + stars), FillingSeconds).Ease(Easing.Linear)
            .Then(() => ShowCount(relavedStars + stars));
    }

    /// <summary>Adds a star that has just landed on the map, if the counter is shown.</summary>
    public void CountStar()
    {
        if (Item.IsActive) AddStar(++landedStars);
    }

    /// <summary>Gives the bar and its caption the colour of the world; a star stays golden everywhere.</summary>
    public void SetColors() => progressImage.Color = unlockLabel.Color = ColorsManager.nodeOverlay;

    /// <summary>Tells whether so many stars wake the boss.</summary>
    public void CheckIfWorldIsUnlocked(int stars)
    {
        if (stars >= starsToUnlock || Story.IsFinalBossUnlockedForCurrency(worldId))
            unlockLabel.SetText("UnlockedBoss");
        else
            unlockLabel.SetText("LockedBoss", starsToUnlock);
    }

    void ISampled.ShowSample() => UpdateCounter(Story.worldIDs[1]);

    private float ShareOf(int stars) => starsToUnlock == 0 ? 1 : (float)stars / starsToUnlock;

    private void ShowCount(int stars)
    {
        starsCounterLabel.SetNumber(stars);
        CheckIfWorldIsUnlocked(stars);
    }
}
