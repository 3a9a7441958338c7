using System.Numerics;
using SkiaSharp;
using Trelvane;
using Trelvane.UI;
using Wordtug.Play;
using Wordtug.Screens;
using Wordtug.Tutorials;

namespace Wordtug.Tests;

/// <summary>
/// Holds the game to what a player can see: what takes a press is visible, what is bright takes a press, and no clock
/// runs while the board is out of reach.
/// </summary>
internal sealed class HonestEye(TestGame game)
{
    // Long enough for a window to come or go.
    private const double RestSeconds = 1.5;

    // A notice may lie over a button, but leaves by itself.
    private const double NoticeSeconds = 6.5;

    private const double PatienceSeconds = 3;

    // How much the colours must differ, of 255, to be noticed, and to stand out.
    private const double Faint = 2, Clear = 10;

    // Less of a button's contrast shows through a dimming.
    private const double Undimmed = 0.85;

    private ((object? Scenario, float WholeRound, float WholeWord) Of, double Round, double Word) clocks;
    private double lostSeconds;

    private static bool IsBoardInReach =>
        Seat<BoardGrid>.Taken is not { } board
        || board.tiles.OfType<Tile>().Any(tile => Under<IPointerDown>(Sight.CentreOf(tile.Item)) == tile.Item);

    // It waits behind a question.
    private static SceneItem? OwlsHand => Core.UI.PredefinedWindows.MessageDialog is not { IsHidden: false }
        && Core.UI.GetWindow<CheeseWindow>()?.pointer.Item is { IsActiveInTree: true } hand ? hand : null;

    // A mere touch area belongs to what it lies on.
    private static IEnumerable<SceneItem> Buttons => Sight.Buttons.Where(button =>
        button.Get<Control>() is { showsHand: true, Interactable: true } control
        && control.InvitesWhile?.Invoke() != false
        && button.GetAll<Graphic>().Any(graphic => graphic is not TouchArea)
        && MiddleOf(button) is { Width: > 0, Height: > 0 });

    /// <summary>What a press on a place would reach.</summary>
    public static SceneItem? Under<T>(Vector2 pixels) where T : class
    {
        var test = new HitTest();
        test.Look(pixels, Stage.Current.Input.Taker);
        return Handlers.Nearest<T>(test.Top);
    }

    /// <summary>Follows the clocks of a round; to be called between any two presses.</summary>
    public void WatchClocks()
    {
        var before = clocks;
        // A new round or word may have less time than was left of the last.
        var of = (GameManager.Instance.currentScenario, Timer.fullTime, Timer.fullSingleWordTime);
        clocks = (of, Timer.time, Timer.singleWordTime);
        var counted = Math.Max(before.Round - clocks.Round, before.Word - clocks.Word);
        var isRunning = GameManager.IsPlaying && clocks.Of == before.Of && counted > 0;
        lostSeconds = isRunning && !IsBoardInReach ? lostSeconds + counted : 0;
        Assert.That(lostSeconds, Is.LessThan(PatienceSeconds), "A clock runs while the board is out of reach.");
    }

    /// <summary>Lets the screen come to rest, and looks for buttons that are not what they seem.</summary>
    public void LookAround()
    {
        game.Run(RestSeconds);
        var doubts = FindFlaws();
        if (doubts is []) return;
        game.Run(NoticeSeconds);
        Assert.That(FindFlaws().Intersect(doubts), Is.Empty);
    }

    private static bool TakesPress(SceneItem button) => button.Get<Control>()!.IsInteractable
        && Under<IPointerClick>(Sight.CentreOf(button))?.IsWithin(button) == true;

    // Two things are bright and rightly still: the bar to which rewards fly, and what the owl only points at.
    private static bool IsForLooking(SceneItem button) =>
        Core.UI.GetWindow<CheeseWindow>() is { IsVisible: true, IsOnlyForLooking: true }
        || (Core.UI.GetWindow<TopHud>() is { bar.interactable: false } top && button.IsWithin(top.Item));

    private static SKRectI MiddleOf(SceneItem button)
    {
        var centre = Sight.CentreOf(button);
        var (x, y, reach) = ((int)centre.X, (int)(Screen.Height - centre.Y), Screen.Width / 12);
        return SKRectI.Intersect(
            new SKRectI(x - reach, y - reach, x + reach, y + reach), new SKRectI(0, 0, Screen.Width, Screen.Height));
    }

    private static Ending Hide(IEnumerable<Graphic> graphics)
    {
        var alphas = graphics.Distinct().Select(graphic => (graphic, graphic.Alpha)).ToList();
        foreach (var (graphic, _) in alphas) graphic.Alpha = 0;
        return new Ending(() =>
        {
            foreach (var (graphic, alpha) in alphas) graphic.Alpha = alpha;
        });
    }

    private static double Difference(SKBitmap a, SKBitmap b, SKRectI area)
    {
        const int Channels = 4;
        var sum = 0;
        for (var y = area.Top; y < area.Bottom; y++)
        {
            var row = new Range(y * a.RowBytes + Channels * area.Left, y * a.RowBytes + Channels * area.Right);
            var first = a.GetPixelSpan()[row];
            var second = b.GetPixelSpan()[row];
            for (var i = 0; i < first.Length; i++) sum += Math.Abs(first[i] - second[i]);
        }
        return sum / (3.0 * area.Width * area.Height);   // none differs in its alpha
    }

    private List<string> FindFlaws()
    {
        var (free, idle) = (Buttons.Where(TakesPress).ToList(), Buttons.Where(button => !TakesPress(button)).ToList());
        return
        [
            .. from pair in free.Zip(GapsOf(free))
               where pair.Second < Faint
               select $"{NameOf(pair.First)} takes a press and cannot be seen",
            .. from pair in idle.Zip(GapsOf(idle))
               where pair.Second > Clear && !IsForLooking(pair.First) && IsBright(pair.First)
               select $"{NameOf(pair.First)} is bright and takes no press",
            .. OwlsHand is { } hand && Under<IPointerDown>(Sight.CentreOf(hand)) is null
                ? (string[])["The owl's hand points at nothing"]
                : [],
        ];

        static string NameOf(SceneItem item) => $"{item.GetAbove<Window>()?.Key}/{item.Parent?.Name}/{item.Name}";
    }

    // Whether it looks as it would with nothing above it.
    private bool IsBright(SceneItem button)
    {
        var gap = GapsOf([button])[0];
        if (gap < Clear) return false;   // what showed there was another one
        var (own, drawn) = (button.GetAll<Graphic>().ToHashSet(), Stage.Current.Drawing.Drawn);
        var highest = drawn.Where(one => own.Contains(one.Graphic)).Max(one => one.Order);
        using (Hide(drawn.Where(one => one.Order > highest).Select(one => one.Graphic)))
            return gap > Undimmed * GapsOf([button])[0];
    }

    // The gap that each leaves in the picture when all are hidden for a moment.
    private List<double> GapsOf(List<SceneItem> buttons)
    {
        using var with = game.Glance();
        using (Hide(buttons.SelectMany(button => button.GetAll<Graphic>())))
        {
            using var without = game.Glance();
            return buttons.ConvertAll(button => Difference(with, without, MiddleOf(button)));
        }
    }
}
