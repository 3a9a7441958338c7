/*
 * Checks keyed curves and the ready-made easings against values that can be worked out by hand.
 */
namespace Wordtug.Tests;

public sealed class CurveTests
{
    [TestCase(-1, 0)]
    [TestCase(0.5f, 0.25f)]
    [TestCase(0.9f, 0.81f)]
    [TestCase(2, 1)]
    public void A_curve_with_the_slopes_of_a_square_is_one(float time, float expected)
    {
        // With a slope of 0 at the start and 2 at the end, the cubic between the keys comes down
        // to time squared. Outside the keys the end values hold.
        var curve = new Curve(new CurveKey(0, 0), new CurveKey(1, 1, 2, 2));
        Assert.That(curve.At(time), Is.EqualTo(expected).Within(0.0001f));
    }

    [Test]
    public void Every_easing_runs_without_a_jump_from_start_to_end([Values] Easing easing)
    {
        const float Step = 0.001f;
        var before = 0f;
        // Runs a step beyond 1, because the added floats may miss it; the last value must still be
        // exactly 1.
        for (var share = 0f; share < 1 + Step; share += Step)
        {
            var value = easing.At(share);
            Assert.That(value, Is.EqualTo(before).Within(0.05f), $"at {share}");
            before = value;
        }
        Assert.That(before, Is.EqualTo(1));
    }

    /// <summary>
    /// Examples: OutQuad is 1 - 0.5 x 0.5 = 0.75, and OutInQuad at 0.25 is half of that, 0.375.
    /// </summary>
    [TestCase(Easing.OutQuad, 0.5f, 0.75f)]
    [TestCase(Easing.InOutCubic, 0.25f, 0.0625f)]
    [TestCase(Easing.OutInQuad, 0.25f, 0.375f)]
    [TestCase(Easing.OutBounce, 0.5f, 0.765625f)]
    public void Easings_have_their_usual_shape(Easing easing, float share, float expected) =>
        Assert.That(easing.At(share), Is.EqualTo(expected).Within(0.0001f));
}
