/*
 * Checks how the remaining seconds decide the stars and when a loss is announced, feeding times by
 * hand without a running game.
 */
using Wordtug.Play;

namespace Wordtug.Tests.Play;

public sealed class StarCountdownTests
{
    // Five words, 3 s each for the third star, 4 s each for the others.
    private static StarCountdown Begin() => new(thirdStar: 15, secondStar: 20, firstStar: 20);

    /// <summary>
    /// Of 55 seconds the third star takes 15 and the second 20. At exactly 40 the third is still
    /// held, at 20 the second is gone, and at 0 the first remains.
    /// </summary>
    [TestCase(55f, 3)]
    [TestCase(40f, 3)]
    [TestCase(39.9f, 2)]
    [TestCase(20.1f, 2)]
    [TestCase(20f, 1)]
    [TestCase(0f, 1)]
    [TestCase(-0.1f, 0)]
    public void Stars_go_with_the_time(float secondsLeft, int expected)
    {
        var stars = Begin();
        stars.TimeUpdated(secondsLeft);
        Assert.That(stars.Stars, Is.EqualTo(expected));
    }

    [Test]
    public void Each_star_warns_once_before_it_goes()
    {
        var countdown = Begin();
        List<string> news = [];
        countdown.Endangered += star => news.Add($"{star} in danger");
        countdown.Lost += star => news.Add($"{star} lost");
        // The warning comes between 45.1 and 44.9, about five seconds before the limit of 40, and
        // is not repeated at 41.
        foreach (var secondsLeft in (float[])[55, 45.1f, 44.9f, 41, 39, 26, 25, 22, 20, 19, 5, 3, -0.01f])
            countdown.TimeUpdated(secondsLeft);
        Assert.That(news, Is.EqualTo(
            ["3 in danger", "3 lost", "2 in danger", "2 lost", "1 in danger", "1 lost"]));
    }
}
