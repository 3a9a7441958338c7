using Trelvane;

namespace Wordtug.Tutorials;

/// <summary>The steps of all tutorials.</summary>
public sealed class TutorialConfig : ConfigNode
{
    public const string ConfigKey = "Tutorial";

    public List<TutorialStep> tutorialSteps = [];
    public List<TutorialStep> endlessTutorialSteps = [], multiplayerTutorialSteps = [], cardsTutorialSteps = [];

    public override string Key => ConfigKey;

    public TutorialStep? GetStep(string stepID) => tutorialSteps.Find(step => step.ID == stepID);

    /// <summary>
    /// Puts the main tutorial in order. Steps keep the numbers that they have among the disabled ones.
    /// </summary>
    public void SortStepsAndRemoveDisabled()
    {
        tutorialSteps = [.. tutorialSteps.OrderBy(step => step.sortingValue)];
        for (var i = 0; i < tutorialSteps.Count; i++) tutorialSteps[i].stepNumber = i;
        tutorialSteps.RemoveAll(step => !step.isEnabled);
    }
}

/// <summary>Where a step is told: on the map, over a level's intro, or in a round whose board is filled.</summary>
public enum TutorialPlace { Anywhere, Menu, Intro, Round }

/// <summary>One thing that a tutorial says or waits for.</summary>
public sealed class TutorialStep
{
    public bool isEnabled = true;
    public int stepNumber;
    public float sortingValue;
    public string ID = "";

    /// <summary>The level that a step of the main tutorial belongs to, if any.</summary>
    public string? levelID;

    /// <summary>The screen that a step of the main tutorial waits for.</summary>
    public TutorialPlace place;

    /// <summary>An interrupted tutorial begins again behind the last one of these.</summary>
    public bool isCheckPoint;

    public bool showBackground = true;
    public bool nextButtonEnabled;
    public bool skipButtonEnabled = true;
    public bool autoTriggerNextStep;

    /// <summary>Whether the step is completed as soon as it is shown.</summary>
    public bool autocomplete;

    /// <summary>Whether the step is skipped when the tutorial begins with it.</summary>
    public bool skipOnStart;

    /// <summary>Seconds before the Next button, which also waits until the text is written.</summary>
    public float nextDelay;

    public bool owlBackground = true;

    /// <summary>How far the panel is above its place on the quay.</summary>
    public float owlVericalOffset;

    public int exponeaNumber;

    /// <summary>The step's name in analytics; a step without one is not reported.</summary>
    public string exponeaName = "";

    public string LocaleKey => "Tutorial" + ID;
}
