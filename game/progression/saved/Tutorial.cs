using System.Runtime.CompilerServices;
using ExponeaEvents;
using Trelvane;
using Wordtug.Play;

namespace Wordtug.Progression;

/// <summary>How far the player is in the main tutorial.</summary>
public static partial class Tutorial
{
    public static bool isTutorialEnabled => !WSResourcesManager.config.isTutorialDisabled;

    /// <summary>The main tutorial was played to its end or skipped, and holds nobody back.</summary>
    public static bool IsFinished
    {
        get => !isTutorialEnabled || GameSave.TutorialIsFinished;
        set => GameSave.TutorialIsFinished = value;
    }

    /// <summary>The identifiers of the steps, in the order of their completion; null before the first one.</summary>
    public static IReadOnlyList<string>? CompletedSteps
    {
        get => Core.Data.GetProperty<List<string>?>("TutorialCompletedSteps").Value;
        // Always a new list, for the save does not see a change inside the old one.
        set => Core.Data.GetProperty<List<string>?>("TutorialCompletedSteps").Value = value?.ToList();
    }

    /// <summary>When the last step was logged, in seconds since 1970.</summary>
    public static int StartedLastTimeStamp
    {
        get => Core.Data.GetProperty<int>("TutorialLastTimeStep").Value;
        set => Core.Data.GetProperty<int>("TutorialLastTimeStep").Value = value;
    }

    /// <summary>How many different steps were logged.</summary>
    public static int StepNumber => CountedSteps.Value;

    /// <summary>The names under which steps were logged.</summary>
    public static IReadOnlyList<string> FinishedSteps => LoggedSteps.Value;

    public static bool IsFrozenGlacierIntroduced
    {
        get => !isTutorialEnabled || Flag().Value;
        set => Flag().Value = value;
    }

    public static bool IsChestIntroduced { get => IsFinished || Flag().Value; set => Flag().Value = value; }

    public static bool IsCardsAgainstBossIntroduced { get => IsFinished || Flag().Value; set => Flag().Value = value; }

    private static SmartProperty<int> CountedSteps => Core.Data.GetProperty<int>("TutorialCurrentStep");

    private static SmartProperty<List<string>> LoggedSteps =>
        Core.Data.GetProperty<List<string>>("TutorialFinishedSteps", [], null);

    /// <summary>Reports a step to analytics, with the seconds since the one before it.</summary>
    public static void LogTutorialStep(string name)
    {
        if (!FinishedSteps.Contains(name))
        {
            LoggedSteps.Value = [.. FinishedSteps, name];
            CountedSteps.Value++;
        }
        var now = (int)WordsearchUtil.GetCurrentTime();
        ExponeaWrapper.LogTutorialStep("regular", name, now - StartedLastTimeStamp, StepNumber);
        StartedLastTimeStamp = now;
    }

    private static SmartProperty<bool> Flag([CallerMemberName] string key = "") => Core.Data.GetProperty<bool>(key);
}
