using System.Globalization;
using Wordtug.Cards;

namespace Wordtug.Tests.Life;

/// <summary>Somebody who has only eyes, mouse and keys, and who writes down every coin.</summary>
internal sealed class Player(TestGame game)
{
    // A look over the whole screen costs more than a frame, so the player looks a few times a second.
    private const int FramesPerLook = 10;

    // What happened in the last frames before a kill is not on the disk yet.
    private const int FramesOfSave = 2;

    private int pictures;

    public TestGame Game => game;

    public Ledger Ledger { get; } = new();

    /// <summary>The number of the level that is being played or comes next.</summary>
    public int Level { get; set; } = 1;

    private Purse Kept => new(game.Coins, (int)game.Figure("gems"), (int)game.Figure("hints"));

    private static Purse InTopBar => new(Chip("coins"), Chip("gems"), Chip("hints"));

    /// <summary>The texts that show inside items of these names, the outermost first.</summary>
    public static IEnumerable<string> Read(params string[] names) =>
        Sight.Texts.Where(text => names.All(name => IsInside(text.Item, name))).Select(Sight.Read);

    /// <summary>The number in a text such as "+1,200" or "Take 450".</summary>
    public static int NumberIn(string text) =>
        int.Parse([.. text.Where(char.IsAsciiDigit)], CultureInfo.InvariantCulture);

    public void WaitUntil(Func<bool> isTrue, double seconds = 15)
    {
        var frame = 0;
        game.RunUntil(() => frame++ % FramesPerLook == 0 && isTrue(), seconds);
    }

    public void WaitFor(string words, double seconds = 15) => WaitUntil(() => game.Shows(words), seconds);

    /// <summary>Presses buttons one after another, each as soon as it is there.</summary>
    public void Click(params string[] buttons)
    {
        foreach (var button in buttons)
        {
            var (name, within) = button.Split(" in ") is [var inner, var outer] ? (inner, outer) : (button, null);
            WaitUntil(() => Sight.FindButton(name, within) is { } found && Sight.IsFree(found)
                && found.Get<Control>() is { IsInteractable: true });
            game.Click(button);
        }
    }

    /// <summary>Draws the screen. With a folder in $LIFE_PICTURES the picture is kept there.</summary>
    public void Look(string name)
    {
        if (Keepsakes.Place("LIFE_PICTURES") is not { } folder) game.Draw();
        else game.Draw(Path.Combine(Directory.CreateDirectory(folder).FullName, $"{++pictures:000}-{name}.png"));
    }

    public void IsKilled(double afterSeconds = 0)
    {
        game.Run(afterSeconds);
        game.RunFrames(FramesOfSave);
        game.Crash();
    }

    /// <summary>Fails unless the game keeps and shows just what the ledger says, and has logged no error.</summary>
    public void Count()
    {
        Assert.That(Kept, Is.EqualTo(Ledger.Balance), () => $"Before level {Level}:\n{Ledger}");
        WaitUntil(() => InTopBar == Ledger.Balance, seconds: 3);   // it counts up
        Assert.That(PlayerCards.availableCards.Values.Sum(card => card.cardsCollected), Is.EqualTo(Ledger.Cards));
        Assert.That(game.Problems, Is.Empty);
    }

    private static int Chip(string name) => Read("TopHud", name).Select(NumberIn).FirstOrDefault(-1);

    private static bool IsInside(SceneItem? item, string name) =>
        item is not null && (item.Name == name || IsInside(item.Parent, name));
}
