/*
 * Turns a line of script text into a drag by the hands, yielding their steps or a message when the
 * text fits nothing on the board. Text with screen places is tried first and needs no board; other
 * text waits for one, then is read as two cells or else as a hidden word. All ways end in screen
 * pixels.
 */
using System.Globalization;
using System.Numerics;
using System.Text.RegularExpressions;

namespace Wordtug.Engine;

/// <summary>Reads where a script wants to drag: across a hidden word, from cell to cell, or over the screen.</summary>
internal sealed partial class DragLines(Host host, Hands hands)
{
    // Places on the screen are told in the units of the layout, from the upper left, whatever the window's size.
    private static readonly Vector2 layout = new(1080, 1920);

    private static BoardReport? Board => Stage.Current.Report?.Board;

    /// <summary>
    /// Pixels count from the bottom, layout units from the top, hence the flip: in a 540 by 960
    /// window, pixel (270, 240) becomes (540, 1440).
    /// </summary>
    public static Vector2 ToLayout(Vector2 pixels) =>
        new Vector2(pixels.X / Screen.Width, 1 - pixels.Y / Screen.Height) * layout;

    /// <summary>
    /// OnBoard is an iterator, so it first reads the board when enumeration gets past the wait.
    /// </summary>
    public IEnumerable<string?> Drag(string text) =>
        OverScreen().Match(text) is { Success: true } places
            ? hands.Drag(ScreenPlace(places, 1), ScreenPlace(places, 3))
            : host.Until(() => Board is not null, Patience.Seconds, "There is no board to drag on.")
                .Concat(OnBoard(text));

    private IEnumerable<string?> OnBoard(string text)
    {
        var (from, to) = AcrossCells().Match(text) is { Success: true } cells
            ? ((Number(cells, 1), Number(cells, 2)), (Number(cells, 3), Number(cells, 4)))
            : EndsOf(text);
        if (Contains(from) && Contains(to))
            foreach (var step in hands.Drag(CellPlace(from), CellPlace(to))) yield return step;
        else
            yield return $"There is neither a hidden word nor a row of cells '{text}' on the board.";
    }

    /// <summary>
    /// Words already found are skipped. Without a match both ends are (-1, -1), which Contains
    /// refuses, so OnBoard yields its message.
    /// </summary>
    private static ((int Column, int Row) First, (int Column, int Row) Last) EndsOf(string text) =>
        Board!.Words.FirstOrDefault(word => !word.IsFound
            && word.Text.Equals(text, StringComparison.OrdinalIgnoreCase)) is { } word
            ? (word.First, word.Last)
            : ((-1, -1), (-1, -1));

    /// <summary>
    /// The row is checked first, because the column's limit is the length of that row.
    /// </summary>
    private static bool Contains((int Column, int Row) cell) =>
        cell.Row >= 0 && cell.Row < Board!.Rows.Count && cell.Column >= 0 && cell.Column < Board.Rows[cell.Row].Length;

    private static Vector2 CellPlace((int Column, int Row) cell) =>
        Sight.ToScreen(Board!.PlaceOf(cell.Column, cell.Row));

    /// <summary>
    /// The group holds x and the next one y, so the two places start at groups 1 and 3.
    /// </summary>
    private static Vector2 ScreenPlace(Match match, int group)
    {
        var place = new Vector2(Number(match, group), Number(match, group + 1)) / layout;
        return new Vector2(place.X * Screen.Width, (1 - place.Y) * Screen.Height);
    }

    private static int Number(Match match, int group) =>
        int.Parse(match.Groups[group].ValueSpan, NumberStyles.None, CultureInfo.InvariantCulture);

    /// <summary>
    /// Column comes before row, counted from 0. Five digits at most keep each number within an int.
    /// </summary>
    [GeneratedRegex(@"^(\d{1,5}),(\d{1,5}) (\d{1,5}),(\d{1,5})$")]
    private static partial Regex AcrossCells();

    [GeneratedRegex(@"^from (\d{1,5}),(\d{1,5}) to (\d{1,5}),(\d{1,5})( on screen)?$")]
    private static partial Regex OverScreen();
}
