/*
 * Checks the conversion of a text from reading order to drawing order. The cases cover turned
 * letters and brackets, lines, forced direction, Arabic joining forms and colour tags; null lets
 * the text decide its direction. The escapes in the expected strings are joined letter forms. In
 * the second case the digits keep their order while the bracketed group moves to the left.
 */
namespace Wordtug.Tests;

public sealed class BidiTests
{
    [TestCase("Well hauled, 12 (of 15)!", null, "Well hauled, 12 (of 15)!", TestName = "Latin text stays")]
    [TestCase("אבג (12)", null, "(12) גבא", TestName = "Letters turn round, numbers do not, brackets do")]
    [TestCase("a אב\nאב a", null, "a בא\na בא", TestName = "Each line finds its own beginning")]
    [TestCase("\u200Fabc!", null, "!abc\u200F", TestName = "A mark says where the line begins")]
    [TestCase("abc!", true, "!abc", TestName = "The caller can say it too")]
    [TestCase("بسم", null, "\uFEE2\uFEB4\uFE91", TestName = "Letters join: first, middle, last")]
    [TestCase("سلام", null, "\uFEE1\uFEFC\uFEB3", TestName = "Lam and alef become one sign")]
    [TestCase("شكرًا", null, "\uFE8D\uFEAE\u064B\uFEDC\uFEB7", TestName = "A mark stays behind its letter")]
    [TestCase("<color=#FF0000>اب</color> a", null, "a <color=#FF0000FF>\uFE8F\uFE8D</color>",
        TestName = "Letters keep their colour")]
    public void Texts_are_put_into_the_order_in_which_they_are_drawn(
        string text, bool? isRightToLeft, string expected) =>
        Assert.That(Bidi.ToVisual(text, isRightToLeft), Is.EqualTo(expected));
}
