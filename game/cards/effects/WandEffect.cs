using Wordtug.Play;
using Wordtug.Screens;

namespace Wordtug.Cards;

/// <summary>Circles the board for the card's duration, and then finds a word for the player.</summary>
public sealed class WandEffect : CardEffect
{
    private (string Word, Coordinates[] Line)? aim;

    private WandIndicator Wand => field ??= GameWindow.Current.wandIndicator;

    protected override void MakeEffectPreparing(float duration)
    {
        base.MakeEffectPreparing(duration);
        Wand.StartSearching(duration, Loop("wandLoop"));
        Keep(new Ending(Wand.StopSearching));   // not with the delay: it may have to wait for a word
        After(duration - WandIndicator.HaltSeconds, () => WhenWordIsOpen((word, line) =>
        {
            aim = (word, line);
            Wand.TurnAlong(line);
        }));
    }

    protected override void StopEffectPreparing()
    {
        Wand.StopLoopingSound();
        base.StopEffectPreparing();
    }

    protected override void MakeEffectActive(float parameter)
    {
        if (aim is var (word, line) && GameManager.Instance.currentScenario?.CanBeFound(word) is true) Find(word, line);
        else WhenWordIsOpen(Find);
    }

    private void Find(string word, Coordinates[] line)
    {
        Wand.PointAt(line);
        StopEffect();
        GameManager.Instance.WordFoundByPlayer(word);
    }
}

/// <summary>Finds a word for the computer.</summary>
public sealed class WandBotEffect : BotEffect
{
    protected override void MakeEffectActive(float parameter) => WhenWordIsOpen((word, _) =>
    {
        StopEffect();
        GameManager.Instance.WordFoundByOpponent(word);
    });
}
