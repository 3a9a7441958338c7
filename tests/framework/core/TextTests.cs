/*
 * Checks the text helpers: letter case by culture, detection of right-to-left letters, identifiers
 * that count up, and the MD5 digest. The methods under test are plain functions, so the tests need
 * neither a framework nor shared state.
 */
using System.Globalization;
using Trelvane.Utility;

namespace Wordtug.Tests.Framework;

public sealed class TextTests
{
    /// <summary>
    /// Turkish gives "i" a dotted capital, which an invariant conversion would miss. Sentence case
    /// also trims the ends and lowers the remaining letters.
    /// </summary>
    [TestCase("hello. WORLD", TextCaseFormat.SentenceCase, "Hello. World")]
    [TestCase(" ahoy.  ", TextCaseFormat.SentenceCase, "Ahoy.")]
    [TestCase("well HAULED", TextCaseFormat.TitleCase, "Well Hauled")]
    [TestCase("istanbul", TextCaseFormat.UpperCase, "İSTANBUL")]
    [TestCase("As It Is", TextCaseFormat.Raw, "As It Is")]
    public void A_text_takes_the_case_of_its_culture(string text, TextCaseFormat format, string expected) =>
        Assert.That(TextUtility.ToCase(text, format, CultureInfo.GetCultureInfo("tr")), Is.EqualTo(expected));

    /// <summary>
    /// One such letter anywhere is enough, even after digits.
    /// </summary>
    [TestCase("rope 12", false)]
    [TestCase("", false)]
    [TestCase("12 حبل", true)]
    [TestCase("חבל", true)]
    public void Some_letters_are_read_from_right_to_left(string text, bool expected) =>
        Assert.That(TextUtility.IsAnyCharacterRightToLeft(text), Is.EqualTo(expected));

    /// <summary>
    /// Digits come first, then capitals, then small letters. In "A9z" the z wraps to 0 and carries,
    /// 9 becomes A, and the result is "AA0". When all places wrap, the text grows by one.
    /// </summary>
    [TestCase("", "0")]
    [TestCase("0z", "10")]
    [TestCase("A9z", "AA0")]
    [TestCase("Z", "a")]
    [TestCase("zz", "000")]
    public void An_identifier_counts_up(string identifier, string next) =>
        Assert.That(SimpleGuid.NextGuid(identifier), Is.EqualTo(next));

    [Test]
    public void An_identifier_keeps_to_its_length()
    {
        // A shorter identifier leads to the first one of the wanted length, not to a padded "006".
        Assert.That(SimpleGuid.NextGuidOfLength("5", 3), Is.EqualTo("000"));
        // The successor would be "000", which no longer fits into two places.
        Assert.That(() => SimpleGuid.NextGuidOfLength("zz", 2), Throws.InvalidOperationException);
        Assert.That(SimpleGuid.NewGuid(20), Does.Match("^[0-9A-Za-z]{20}$").And.Not.EqualTo(SimpleGuid.NewGuid(20)));
    }

    [Test]
    public void A_digest_is_the_known_one() =>
        Assert.That(CryptographyUtility.MD5("abc"), Is.EqualTo("900150983cd24fb0d6963f7d28e17f72"));
}
