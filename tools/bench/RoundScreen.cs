/*
 * Builds a still picture of a round from plates, ropes and texts. Build lays out the parts on an
 * area of 1080 by 1920 units, and AddBoard fills the board with tiles, two loops and letters.
 * Places are given from the parent's upper left corner with y downwards, but AddLoop turns them
 * into points around the board's centre with y upwards.
 */
using System.Numerics;

namespace Wordtug.Bench;

/// <summary>A full round as it looks in play: sea, word list, board with letters and loops, quay.</summary>
internal static class RoundScreen
{
    private static readonly Color sea = Hex("#14AFA9"), deep = Hex("#0F5A68"), wood = Hex("#FFCF66"),
        side = Hex("#2A62D9");

    public static void Build(int boardSize)
    {
        new SceneItem("camera").Add<Camera>();
        var canvas = new SceneItem("canvas").Add<Canvas>().Item;
        AddPlate(canvas, "sea", 0, 0, 1080, 1920, 0, Color.Mix(sea, deep, 0.1f), sea);
        Place(canvas, "waves", 0, 0, 1080, 1920).Add<Wavelets>();
        AddPlate(canvas, "bar", 0, 0, 1080, 164, 0, Color.Mix(deep, Color.White, 0.12f), deep);
        AddRope(canvas, 164, 24);
        Place(canvas, "panel", 40, 228, 1000, 312).Add<SailPanel>();
        for (var i = 0; i < 6; i++)
            AddText(AddPlate(canvas, "slot", 75 + i % 3 * 320, 304 + i / 3 * 104, 290, 84, 24, wood, wood).Item,
                "Mango", 44);
        AddPlate(canvas, "tray", 20, 568, 1040, 1040, 52, Color.Mix(sea, deep, 0.6f), Color.Mix(sea, deep, 0.6f));
        AddBoard(Place(canvas, "board", 40, 588, 1000, 1000), boardSize);
        Place(canvas, "quay", 0, 1650, 1080, 270).Add<Planks>().Wood = wood;
        AddRope(canvas, 1650, 30);
        AddText(AddPlate(canvas, "hint", 300, 1712, 480, 138, 44, Hex("#1E4A69"), Hex("#163D59")).Item, "Hint", 56);
    }

    private static void AddBoard(SceneItem board, int size)
    {
        var tile = 1000f / size;
        for (var i = 0; i < size * size; i++)
        {
            // With size 10 a tile is 100 wide and i = 23 lies at 300, 200, the whole division
            // giving the row. Its plate is 94 by 88.5, which leaves 5.5 for the lip.
            var (x, y, width) = (i % size * tile, i / size * tile, tile * 0.94f);
            var plate = AddPlate(board, "tile", x + tile * 0.03f, y + tile * 0.03f, width, width - tile * 0.055f,
                tile * 0.17f, Hex("#FFFAEE"), Hex("#FDEED0"));
            (plate.Lip, plate.LipHeight) = (Hex("#D9BC88"), tile * 0.055f);
        }
        AddLoop(board, tile, size - 1, 0, 0, 0);
        // Runs aslant, and needs a size of at least 3: with 2 both ends fall on the same tile.
        AddLoop(board, tile, 0, 1, size - 2, size - 1);
        for (var i = 0; i < size * size; i++)
            AddText(Place(board, "letter", i % size * tile, i / size * tile, tile, tile),
                ((char)('A' + i % 26)).ToString(), tile * 0.56f);
    }

    private static void AddLoop(SceneItem board, float tile, int fromColumn, int fromRow, int toColumn, int toRow)
    {
        var loop = Place(board, "loop", 0, 0, 1000, 1000).Add<RopeLoop>();
        // With tiles of 100, column 9 in row 0 has its centre at 950, 50 from the corner, which
        // becomes 450, 450 from the middle of the 1000 wide board.
        loop.From = new Vector2((fromColumn + 0.5f) * tile - 500, 500 - (fromRow + 0.5f) * tile);
        loop.To = new Vector2((toColumn + 0.5f) * tile - 500, 500 - (toRow + 0.5f) * tile);
        (loop.HalfWidth, loop.Thickness) = (tile * 0.38f, tile * 0.105f);
        loop.Dye(side);
    }

    private static Plate AddPlate(
        SceneItem parent, string name, float x, float y, float width, float height, float radius,
        Color top, Color bottom)
    {
        var plate = Place(parent, name, x, y, width, height).Add<Plate>();
        (plate.Radius, plate.Top, plate.Bottom) = (radius, top, bottom);
        return plate;
    }

    /// <summary>
    /// y is the rope's middle: at 164 with thickness 24 it reaches from 152 to 176. It sticks out
    /// by 20 on each side of the 1080 wide picture.
    /// </summary>
    private static void AddRope(SceneItem parent, float y, float thickness) =>
        Place(parent, "rope", -20, y - thickness / 2, 1120, thickness).Add<Rope>().ShadowDrop = 8;

    private static void AddText(SceneItem item, string text, float size)
    {
        // An item that has a Plate gets its text on a child that fills it; a bare item, such as a
        // letter's, carries the text itself.
        var label = item.Get<Plate>() is null ? item : new SceneItem("text", item);
        if (label != item) label.Placement.Fill();
        var graphic = label.Add<TextGraphic>();
        (graphic.Text, graphic.FontSize, graphic.Color) = (text, size, Hex("#12344D"));
    }

    /// <summary>Adds an item at a place counted down from its parent's upper left corner.</summary>
    private static SceneItem Place(SceneItem parent, string name, float x, float y, float width, float height)
    {
        var item = new SceneItem(name, parent);
        // UnitY is (0, 1), the upper left corner where y points upwards, hence the minus.
        item.Placement.Anchor(Vector2.UnitY, Vector2.UnitY, Vector2.UnitY, new Vector2(x, -y),
            new Vector2(width, height));
        return item;
    }

    private static Color Hex(string text) =>
        Color.TryParse(text, out var color) ? color : throw new FormatException(text);
}
