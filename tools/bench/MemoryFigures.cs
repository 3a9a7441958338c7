/*
 * Plays the game for many rounds and tells its working set after the first levels and its growth
 * by the end. Measure opens a window through WindowFigures.InWindow and plays the whole way inside
 * one driver call, on its own HeadlessHost. Each round is a sequence of voyager steps that Hurry
 * turns into frames, and levels keeps the place on the story path between rounds.
 */
using Trelvane;
using Wordtug.Play;
using Wordtug.Progression;
using Wordtug.Screens;

namespace Wordtug.Bench;

/// <summary>The memory that the game holds in a real window, over hours of play in a hurry.</summary>
internal sealed class MemoryFigures(HeadlessHost clock)
{
    private const int FirstLevels = 11, FurtherRounds = 200;

    // Drawing all frames of the further rounds would take a quarter of an hour.
    private const int FramesForOneDrawn = 10;

    private readonly Voyager voyager = new(clock);
    private int levels = FirstLevels;

    private static double Megabytes => Environment.WorkingSet / (double)(1 << 20);

    public static void Measure(Action<Figure> tell) => WindowFigures.InWindow((540, 960), (_, _) => Voyager.Then(() =>
    {
        // InWindow has started the game by now, so this host's own start action is empty.
        using var clock = new HeadlessHost(() => { }, (540, 960));
        new MemoryFigures(clock).Play(tell);
    }));

    private void Play(Action<Figure> tell)
    {
        Hurry(voyager.Arrive().Concat(voyager.WinLevels(FirstLevels))
            .Concat(voyager.VisitTabs("inventory", "endless", "multiplayer", "playSaga", "shop")), drawnOneIn: 1);
        var resident = Megabytes;
        tell(new Figure("resident_mb", resident, "MB"));
        Hurry(voyager.Play("press Escape", "wait 1"), FramesForOneDrawn);
        for (var round = 0; round < FurtherRounds; round++)
        {
            // The first three of five rounds go on along the path: 200 rounds make 120 levels, 40
            // endless rounds and 40 duels.
            var steps = (round % 5) switch { 3 => EndlessRound(), 4 => Duel(), _ => NextLevel() };
            Hurry(steps.Concat(clock.Until(IsInMenu, 30, "The menu did not come back."))
                .Concat(voyager.Play("wait 3"))
                .Concat(clock.Until(() => !GameTime.IsSuspended, 60, "An advert does not end.")), FramesForOneDrawn);
        }
        tell(new Figure("growth_mb", Megabytes - resident, "MB"));

        static bool IsInMenu() => Core.States.CurrentState is MenuState && !Core.States.IsSwitchingState;
    }

    // On through all worlds, and then into new game plus.
    private IEnumerable<string?> NextLevel()
    {
        var path = StoryPathConfig.Instance;
        path.LoadLevel(path.nodes[levels++ % path.nodes.Count].identifier);
        // levels has just been raised, so this holds only after the path's last node: with 50
        // nodes, index 49 is loaded and levels is 50. Later laps wrap round by the remainder and
        // do not match again.
        string[] newVoyage = levels == path.nodes.Count ? ["until NewGamePlusWindow 30", "wait 1", "click start"] : [];
        return voyager.WinRound().Concat(voyager.LeaveWin()).Concat(voyager.Play(newVoyage));
    }

    private IEnumerable<string?> EndlessRound()
    {
        GameManager.Instance.StartGame(GameMode.Endless,
            new EndlessArgs(Endless.Mode.TwoClocks, WSResourcesManager.GetEndlessSchemeOfLevel("BasicChallenge")));
        return voyager.FindWords(3).Concat(voyager.Play("until tryAgainButton 300", "wait 2", "click back"));
    }

    private IEnumerable<string?> Duel()
    {
        GameManager.Instance.StartGame(GameMode.Endless, new EndlessArgs(
            Endless.Mode.Multiplayer, WSResourcesManager.GetBettingSchemeOfLevel(""), MultiplayerMode.AI));
        return voyager.WinRound();
    }

    private void Hurry(IEnumerable<string?> steps, int drawnOneIn)
    {
        var drawing = Stage.Current.Drawing;
        var window = drawing.Display;
        foreach (var step in steps)
        {
            Voyager.Check(step);
            // At 10, frames 20 and 30 are drawn and those between run without a display; at 1 each
            // frame is drawn.
            drawing.Display = GameTime.FrameCount % drawnOneIn == 0 ? window : null;
            clock.Step();
        }
        drawing.Display = window;
    }
}
