using System.Numerics;
using Trelvane.UI;
using Wordtug.Play;
using Wordtug.Tutorials;

namespace Wordtug.Tests;

/// <summary>
/// A player without a plan. It knows no screen: it acts on whatever can be seen, and fails on an error in the log, on a
/// balance below zero, and on whatever is not as it looks.
/// </summary>
public sealed class Monkey(TestGame game, int seed)
{
    // Small pictures are quickly drawn.
    private const string UsualSize = "resize 216 384";

    private const int ActionsPerRest = 8;

    // Whoever presses on in one place means what has come up there only after so long.
    private const double SecondsToSee = 0.4;

    // Sooner, a press in the place of the last one is lost: nobody can have seen yet what has come up there.
    private const double SecondsToLook = 1.2;

    private static readonly Vector2 layout = new(1080, 1920);
    private static readonly string[] keys = ["Escape", "Escape", "Enter", "Space", "Tab", "Backspace", "Left", "A"];
    private static readonly string[] sizes = ["1 1", "540 1", "1 540", "5 9", "16384 200", "333 777", "540 960"];

    private readonly Random dice = new(seed);
    private readonly List<string> done = [];
    private readonly Dictionary<string, int> taps = [];
    private readonly HonestEye eye = new(game);
    private readonly HonestPrices prices = new(game);

    private static List<SceneItem> Draggables =>
    [
        .. from canvas in Stage.Current.Drawing.Canvases
           where canvas.IsRoot
           from item in canvas.Item.Tree(alsoInactive: false)
           where item.Components.Any(component => component is IDrag)
           select item,
    ];

    /// <summary>It skips no lesson, and so meets all that the owl says.</summary>
    public bool HearsOwlOut { get; init; }

    // Without the one that would soon erase a late player's progress.
    private List<SceneItem> FreeButtons
    {
        get
        {
            var skip = HearsOwlOut ? Sight.FindButton("Skip") : null;
            return [.. Sight.Buttons.Where(item => item.Name != "clearProgressButton" && item != skip && IsFree(item))];
        }
    }

    public void Play(int actions) => Explained(() =>
    {
        Do(UsualSize);
        for (var i = 0; i < actions; i++)
        {
            Act();
            game.Draw();
            // Mostly in a hurry, to meet windows on their way.
            game.RunFrames(dice.Next(3) == 0 ? dice.Next(90) : dice.Next(6));
            Check();
            if (i % ActionsPerRest != 0) continue;
            eye.LookAround();
            Check();
        }
    });

    /// <summary>Finds the words that it can reach, and else prefers "Play", or the way back to its world.</summary>
    public void WinLevel() => Explained(() =>
    {
        const int MostSteps = 400;
        var before = game.Figure("levels");
        for (var step = 0; game.Figure("levels") == before; step++)
        {
            Assert.That(step, Is.LessThan(MostSteps), "No level can be won any more.");
            var isInLevel = Stage.Current.Report!.Round is { Mode: not ("endless" or "duel") };
            if (isInLevel && game.HiddenWords() is [_, ..] words && !game.Shows("MessageDialog"))
            {
                FindWord();
                game.Run(0.5);
                if (words.SequenceEqual(game.HiddenWords())) TapOnward("nextButton");   // the owl may hold the board
            }
            else
            {
                var isBetweenWords = isInLevel && GameManager.IsPlaying && !TutorialHUD.IsSpeaking;
                if (!isBetweenWords) LookForLevel();
                game.Run(SecondsToLook);
            }
            Check();
        }
        // The result comes bit by bit, and whoever is in a hurry does not wait for its end.
        Idle(dice.Next(6));
        PressOn();
    });

    /// <summary>There is always a way to the menu by mouse alone, for who tries one button after the other.</summary>
    public void GoHome() => Explained(() =>
    {
        const int MostStepsInCircles = 30;
        taps.Clear();
        for (var steps = 0; Sight.FindButton("playSaga", "MainHud") is not { } tab || !Sight.IsFree(tab); steps++)
        {
            Assert.That(steps, Is.LessThan(MostStepsInCircles), "There is no way back to the menu.");
            var tried = taps.Count;
            TapButton();
            if (taps.Count > tried) steps = 0;   // a long way is no dead end while it finds new buttons
            game.Run(SecondsToLook);
            Check();
        }
    });

    private static bool IsFree(SceneItem button) =>
        button.Get<Control>() is { IsInteractable: true } && Sight.IsFree(button);

    private static string NameOf(SceneItem button) => $"{button.GetAbove<Window>()?.Key}/{button.Name}";

    private static Vector2 PlaceOf(SceneItem item)
    {
        var pixels = Sight.CentreOf(item);
        return new Vector2(pixels.X / Screen.Width, 1 - pixels.Y / Screen.Height) * layout;
    }

    private static Vector2 PixelsOf(Vector2 place) =>
        new(place.X / layout.X * Screen.Width, (1 - place.Y / layout.Y) * Screen.Height);

    private static SceneItem? Under(Vector2 place) => HonestEye.Under<IPointerClick>(PixelsOf(place));

    // A button whose press leads nowhere yet is none.
    private static SceneItem? Inviting(Vector2 place) =>
        Under(place) is { } button && button.Get<Control>() is not { showsHand: true, IsClickable: false }
            ? button : null;

    private static string Written(Vector2 place) =>
        $"{(int)Math.Clamp(place.X, 0, 2 * layout.X)},{(int)Math.Clamp(place.Y, 0, 2 * layout.Y)}";

    private void Act()
    {
        switch (dice.Next(100))
        {
            case < 38: TapButton(); break;
            case < 41: TapButtonsAtOnce(); break;
            case < 44: PressOn(); break;
            case < 49: Tap(AnyPlace()); break;
            case < 53: Drag(AnyPlace(), AnyPlace()); break;
            case < 61: Drag(Draggables is [_, ..] all ? PlaceOf(Any(all)) : AnyPlace(), AnyPlace()); break;
            case < 79 when game.HiddenWords().Count > 0: FindWord(); break;
            case < 79: TapButton(); break;
            case < 89: Do($"press {Any(keys)}"); break;
            case < 90: Do("type \"Ö<ش {0}\""); break;
            case < 93: Resize(); break;
            case < 96: Do("minimise", $"wait {dice.Next(1, 100)}", "restore"); break;
            case < 98: Idle(dice.Next(2, 15)); break;
            case < 99: Do("restart"); break;
            default: Do("crash"); break;
        }
    }

    // Mostly one that was pressed least, or it would stay where most buttons are. Without any, a press anywhere closes
    // what tells about a card.
    private void TapButton()
    {
        if (FreeButtons is not [_, ..] buttons)
        {
            Tap(AnyPlace());
            Do("wait 0.5");
            return;
        }
        var button = dice.Next(4) == 0 ? Any(buttons) : buttons.MinBy(item => (TapsOn(item), dice.Next()))!;
        taps[NameOf(button)] = TapsOn(button) + 1;
        Tap(PlaceOf(button));
    }

    private void LookForLevel()
    {
        switch (dice.Next(12))
        {
            case 0: Do("press Escape"); break;   // or it stays in the shop, which has most buttons
            case < 3: TapButton(); break;
            default: TapOnward("Play", "previousWorld"); break;
        }
    }

    private void TapOnward(params string[] names)
    {
        var onward = names.Select(name => Sight.FindButton(name)).FirstOrDefault(item => item is not null);
        if (onward is not null && IsFree(onward)) Tap(PlaceOf(onward));
        else TapButton();
    }

    private int TapsOn(SceneItem button) => taps.GetValueOrDefault(NameOf(button));

    // The second is aimed at before the first has had its effect; it may be the same one.
    private void TapButtonsAtOnce()
    {
        if (FreeButtons is not [_, ..] buttons) return;
        var second = Any(buttons);
        var place = PlaceOf(second);
        Tap(PlaceOf(Any(buttons)));
        game.RunFrames(dice.Next(25));
        Tap(place, isMeant: Under(place) == second);
    }

    // A double click, or an impatient player who goes on and on.
    private void PressOn()
    {
        if (FreeButtons is not [_, ..] buttons) return;
        var place = PlaceOf(Any(buttons));
        var (aim, pauseFrames) = (Inviting(place), dice.Next(40));
        var (found, foundAt) = (aim, game.Now);
        for (var left = dice.Next(2, 12); left > 0; left--)
        {
            if (Inviting(place) is var under && under != found) (found, foundAt) = (under, game.Now);
            Tap(place, isMeant: found == aim || game.Now - foundAt > SecondsToSee);
            game.RunFrames(pauseFrames);
            Check();
        }
    }

    // The price of what was not meant does not count as named.
    private void Tap(Vector2 place, bool isMeant = true)
    {
        done.Add($"tap {Written(place)}");
        if (isMeant) prices.Read(Under(place));
        var sawAdvert = game.Shows("AdvertPanel");
        TestGame.Tap(PixelsOf(place));
        game.RunFrames(2);
        if (!isMeant && !sawAdvert && game.Shows("AdvertPanel"))
            throw new AssertionException("An advert begins that nobody can have meant.");
    }

    private void Drag(Vector2 from, Vector2 to)
    {
        prices.Read(Under(from));   // a short one is a press
        Do($"drag from {Written(from)} to {Written(to)}");
    }

    // The eye must follow the clocks closely.
    private void Idle(int seconds)
    {
        for (; seconds > 0; seconds--)
        {
            Do("wait 1");
            Check();
        }
    }

    private void FindWord() => Do($"drag {Any(game.HiddenWords())}");

    private void Resize()
    {
        Do($"resize {Any(sizes)}");
        game.Draw();
        Tap(AnyPlace());
        Do(UsualSize);
    }

    // Also beside the screen: a drag may leave the window.
    private Vector2 AnyPlace() =>
        (new Vector2(dice.NextSingle(), dice.NextSingle()) * 1.2f - new Vector2(0.1f)) * layout;

    private T Any<T>(IReadOnlyList<T> choices) => choices[dice.Next(choices.Count)];

    private void Do(params string[] lines)
    {
        foreach (var line in lines)
        {
            done.Add(line);
            if (line is "press Enter" or "press Space") prices.Read(Stage.Current.Input.Selected);
            game.Do(line);
        }
    }

    private void Check()
    {
        if (game.Problems is [var problem, ..]) throw new AssertionException($"{problem.Text}\n{problem.Stack}");
        foreach (var (currency, amount) in Stage.Current.Report!.Balances)
            if (amount < 0) throw new AssertionException($"The balance of '{currency}' is {amount}.");
        eye.WatchClocks();
        prices.Watch();
        if (AppEvents.IsQuitRequested) Do("restart");
    }

    private void Explained(Action play)
    {
        try
        {
            play();
        }
        catch (Exception failure)
        {
            Assert.Fail($"Seed {seed}, step {done.Count}, after: {string.Join("; ", done.TakeLast(15))}\n"
                + $"On screen: {StateText.Write()}\n{failure}");
        }
    }
}
