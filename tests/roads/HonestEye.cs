using System.Numerics;
using System.Text.RegularExpressions;
using SkiaSharp;
using Trelvane;
using Trelvane.Store;
using Trelvane.UI;
using Wordtug.Play;

namespace Wordtug.Tests;

/// <summary>
/// Holds the game to what a player can see: whatever takes a press is visible, nothing is paid that no button named,
/// and no clock runs while the board is out of reach.
/// </summary>
internal sealed partial class HonestEye(TestGame game)
{
    // Long enough for a window to come or go.
    private const double RestSeconds = 1.5;

    private const double PatienceSeconds = 3;

    // A payment can follow its press late, when a window has left.
    private const double PaymentSeconds = 8;

    // The least difference between two pictures that counts as seen, of 255.
    private const double Faint = 2;

    private readonly List<(double At, HashSet<long> Numbers)> presses = [];
    private IStoreService? store;
    private Dictionary<string, long> balances = [];
    private string? unnamedPayment;
    private (double Round, double Word, double Now) clocks;
    private double lostSeconds;

    private static bool IsBoardInReach =>
        Seat<BoardGrid>.Taken is not { } board
        || board.tiles.OfType<Tile>().Any(tile => Under<IPointerDown>(Sight.CentreOf(tile.Item)) == tile.Item);

    /// <summary>Reads what a press on a place promises, right before it.</summary>
    public void ReadAt(Vector2 pixels) => Read(Under<IPointerClick>(pixels));

    /// <summary>Reads what Enter and Space promise, right before one of them.</summary>
    public void ReadSelected() => Read(Stage.Current.Input.Selected);

    /// <summary>Follows what is owned and the clocks; to be called between any two presses.</summary>
    public void Watch()
    {
        if (store != Core.Store) FollowStore();
        Assert.That(unnamedPayment, Is.Null);
        var before = clocks;
        clocks = (Timer.time, Timer.singleWordTime, game.Now);
        var isRunning = GameManager.IsPlaying && (clocks.Round < before.Round || clocks.Word < before.Word);
        lostSeconds = isRunning && !IsBoardInReach ? lostSeconds + clocks.Now - before.Now : 0;
        Assert.That(lostSeconds, Is.LessThan(PatienceSeconds), "A clock runs while the board is out of reach.");
    }

    /// <summary>Lets the screen come to rest, and looks for buttons that take a press without being seen.</summary>
    public void LookAround()
    {
        game.Run(RestSeconds);
        var unseen = UnseenButtons();
        if (unseen is []) return;
        game.Run(PatienceSeconds);
        Assert.That(UnseenButtons().Intersect(unseen).Select(PathOf), Is.Empty, "These take a press unseen.");
    }

    private static SceneItem? Under<T>(Vector2 pixels) where T : class
    {
        var test = new HitTest();
        test.Look(pixels, Stage.Current.Input.Taker);
        return Handlers.Nearest<T>(test.Top);
    }

    // Hidden for a moment, each must leave a gap; a mere touch area belongs to what it lies on.
    private List<SceneItem> UnseenButtons()
    {
        var buttons = Sight.Buttons.Where(button => button.Get<Control>() is { IsClickable: true }
            && button.GetAll<Graphic>().Any(graphic => graphic is not TouchArea)
            && Under<IPointerClick>(Sight.CentreOf(button)) == button).ToList();
        var graphics = buttons.SelectMany(button => button.GetAll<Graphic>()).Distinct().ToList();
        var alphas = graphics.ConvertAll(graphic => graphic.Alpha);
        using var with = game.Glance();
        graphics.ForEach(graphic => graphic.Alpha = 0);
        using var without = game.Glance();
        foreach (var (graphic, alpha) in graphics.Zip(alphas)) graphic.Alpha = alpha;
        return buttons.FindAll(button => Difference(with, without, MiddleOf(button)) < Faint);
    }

    private static SKRectI MiddleOf(SceneItem button)
    {
        var centre = Sight.CentreOf(button);
        var (x, y, reach) = ((int)centre.X, (int)(Screen.Height - centre.Y), Screen.Width / 12);
        return SKRectI.Intersect(
            new SKRectI(x - reach, y - reach, x + reach, y + reach), new SKRectI(0, 0, Screen.Width, Screen.Height));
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

    private static string PathOf(SceneItem item) => $"{item.GetAbove<Window>()?.Key}/{item.Parent?.Name}/{item.Name}";

    private static IEnumerable<long> NumbersIn(string text) =>
        from match in NumberPattern().Matches(text)
        select long.TryParse([.. match.Value.Where(char.IsAsciiDigit)], out var number) ? number : -1;

    [GeneratedRegex(@"\d[\d.,\u00A0\u202F]*")]
    private static partial Regex NumberPattern();

    private void Read(SceneItem? pressed)
    {
        if (pressed is null) return;
        // A question names the price above its buttons.
        var shown = pressed.GetAbove<MessageDialogWindow>()?.Item ?? pressed;
        presses.Add((game.Now,
            [.. Sight.Texts.Where(text => text.Item.IsWithin(shown)).SelectMany(text => NumbersIn(Sight.Read(text)))]));
    }

    // Each change by itself: a gain in the same frame would hide a price.
    private void FollowStore()
    {
        store = Core.Store;
        balances = Stage.Current.Report!.Balances.ToDictionary(owned => owned.Key, owned => (long)owned.Value);
        store?.ListenToBalances((currency, count) =>
        {
            var before = balances.GetValueOrDefault(currency, count);
            balances[currency] = count;
            // A hint is taken from the stock that its button shows.
            if (count < before && !WasNamed(before - count) && !(count == before - 1 && WasNamed(before)))
                unnamedPayment = $"{before - count} {currency} went without being named.";
        });
    }

    private bool WasNamed(long number) =>
        presses.Exists(press => game.Now - press.At < PaymentSeconds && press.Numbers.Contains(number));
}
