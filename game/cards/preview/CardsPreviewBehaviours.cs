using Wordtug.Play;
using Wordtug.Tutorials;

namespace Wordtug.Cards;

/// <summary>
/// Runs the configured steps of one card's preview. All that it does is a step of the round and ends with the round,
/// so nothing of a script reaches into a later one.
/// </summary>
public static partial class CardsPreviewBehaviours
{
    private const float EndSeconds = 1.5f;

    /// <summary>None outside a script, like its preview and its step.</summary>
    public static Card? currentCard => Running?.Card;

    public static CardPreview? currentCardPreview => Running?.Preview;

    public static PreviewStep? currentStep => Running?.Step;

    public static int currentStepIndex => Running?.StepIndex ?? 0;

    private static Script? Running
    {
        get => Stage.Current.Own<State>().Running;
        set => Stage.Current.Own<State>().Running = value;
    }

    /// <summary>Runs a card's script, if it has one. The board takes no input unless a step asks for a word.</summary>
    public static void StartPreview(Card card)
    {
        var watching = new Endings();
        watching.Add(GameVariables.HoldInput());
        GameManager.UntilRoundEnds.Add(watching.EndAll);
        if (WSResourcesManager.previewConfig.GetCardPreview(card.ID) is not { steps: [var first, ..] } preview) return;
        Running = new Script(card, preview, watching);
        GameManager.UntilRoundEnds.Add(EndScript);
        BehaveCustomly(first.stepID);
    }

    /// <summary>Begins a step of the running script. At an unknown one the script waits until it is left.</summary>
    public static void BehaveCustomly(string stepID)
    {
        if (Running is not { } script) return;
        script.Step = script.Preview.GetPreviewStep(stepID);
        script.Begin(script.Step ?? new PreviewStep { stepID = stepID });
    }

    /// <summary>Goes on to the next step; after the last one the preview ends.</summary>
    public static void HandleNextStep()
    {
        if (Running is not { } script) return;
        DetachAllEvents();
        if (++script.StepIndex < script.Preview.steps.Count)
        {
            BehaveCustomly(script.Preview.steps[script.StepIndex].stepID);
            return;
        }
        EndScript();
        GameManager.Steps.After(Wait.RealSeconds(EndSeconds), () => AdditionalCanvas.Instance.CloseButton());
    }

    /// <summary>Goes on because a word was found, whoever found which.</summary>
    public static void HandleNextStep(PlayerStatus finder, string word) => HandleNextStep();

    /// <summary>The step no longer waits for the button, a word or its time.</summary>
    public static void DetachAllEvents() => Running?.UntilStepEnds.EndAll();

    /// <summary>Stops what goes on behind the texts.</summary>
    public static void StopDemonstration() => Running?.Demonstrations.EndAll();

    private static void EndScript()
    {
        if (Running is null) return;
        DetachAllEvents();
        StopDemonstration();
        TutorialHUD.instance.Hide();
        Running = null;
    }

    private sealed class State
    {
        public Script? Running;
    }
}
