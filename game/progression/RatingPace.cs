using System.Globalization;

namespace Wordtug.Progression;

/// <summary>Decides at which ends of a level the player is asked to rate the game.</summary>
public sealed class RatingPace
{
    private int rateUsPopupShownDuringSession;

    public static RatingPace Current => Stage.Current.Own<RatingPace>();

    /// <summary>Counts the end of a level; true when the offer is due, and then it counts as shown.</summary>
    public bool CountLevelEnd()
    {
        if (Remote(DefinedStrings.RateUsActive, DefinedStrings.TrueValue) != DefinedStrings.TrueValue
            || GameSave.WasRateUs) return false;
        GameSave.rateUsPopupLevelEndTries++;
        var (levels, first) = (GameSave.levelsCompleted.Count, Number(DefinedStrings.RateUsPopupStartsAfterLevel, "5"));
        var isDueAgain = levels > first
            && rateUsPopupShownDuringSession < Number(DefinedStrings.RateUsPopupMaxPerSession, "1")
            && GameSave.rateUsPopupLevelEndTries >= Number(DefinedStrings.RateUsPopupInterval, "8");
        if (levels != first && !isDueAgain) return false;
        GameSave.rateUsPopupLevelEndTries = 0;
        rateUsPopupShownDuringSession++;
        return true;
    }

    private static string Remote(string key, string usual) =>
        WSResourcesManager.qvSdkWrapper.GetRemoteParameter(key, usual);

    private static int Number(string key, string usual) =>
        int.TryParse(Remote(key, usual), CultureInfo.InvariantCulture, out var number) ? number : 0;
}
