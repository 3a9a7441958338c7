/*
 * Checks how DragLine picks one of eight directions and a number of steps from a pointer's offset,
 * measured in tiles from the first tile of the drag. Two tests ask a default line about single
 * places; the last feeds each result into the next call, as a moving finger would.
 */
using System.Numerics;
using Wordtug.Play;

namespace Wordtug.Tests.Play;

public sealed class DragLineTests
{
    [TestCase(0.4f, -0.2f, 0, 0, 0)]    // still on the first tile
    [TestCase(1, 0.4f, 1, 0, 1)]        // its neighbour, not quite in the middle
    [TestCase(0.8f, 0.55f, 1, 1, 1)]
    [TestCase(5, 1.9f, 1, 0, 5)]        // beside the line
    [TestCase(-4.2f, 3.1f, -1, 1, 4)]
    [TestCase(0.9f, -6, 0, -1, 6)]
    [TestCase(-3, -2, -1, -1, 2)]
    public void The_line_is_the_one_that_is_nearest(float x, float y, int columns, int rows, int steps) =>
        Assert.That(default(DragLine).Towards(new Vector2(x, y)), Is.EqualTo(new DragLine(columns, rows, steps)));

    [TestCase(1, 0)]
    [TestCase(0, -1)]
    [TestCase(-1, 1)]
    [TestCase(1, 1)]
    public void Any_place_on_a_tile_of_the_line_means_that_tile(int x, int y)
    {
        // Starts at 2 because one step out the corners are ambiguous: (0.55, 0.45) belongs to the
        // tile at (1, 0) but lies closer to the diagonal.
        for (var steps = 2; steps < 12; steps++)
            foreach (var (right, down) in ((float, float)[])[(0.45f, 0.45f), (-0.45f, 0.45f), (0.45f, -0.45f),
                (-0.45f, -0.45f)])
                Assert.That(default(DragLine).Towards(new Vector2(steps * x + right, steps * y + down)),
                    Is.EqualTo(new DragLine(x, y, steps)), $"{right}, {down}");
    }

    [Test]
    public void A_slanted_drag_does_not_catch_the_neighbours_whose_corners_it_cuts()
    {
        var line = default(DragLine);
        for (var way = 0f; way <= 3; way += 0.05f)
        {
            line = line.Towards(new Vector2(way, way * 0.8f));
            Assert.That(line.Steps == 0 || line is { X: 1, Y: 1 }, $"{line} at {way}");
        }
        // The drag ends near (3, 2.4), and the closest tile on the diagonal is (3, 3).
        Assert.That(line.Steps, Is.EqualTo(3));
    }
}
