/*
 * Checks the word database of one language at a time, the fixture being created for each language
 * that WordFile lists. Most tests collect the offending words first and then expect none, so that
 * a failure shows which they are. The remaining ones compare counts, lengths, categories and
 * themes with fixed bounds or with the first language.
 */
namespace Wordtug.Tests.Content;

/// <summary>What boards, rounds and the automatic scoring rely on in a word database.</summary>
[TestFixtureSource(nameof(Languages))]
public sealed class WordsTests(string language)
{
    private readonly WordFile words = WordFile.Read(language);

    private static IEnumerable<string> Languages => WordFile.Languages;

    [Test]
    public void Words_have_three_to_ten_letters_of_the_alphabet_and_a_difficulty()
    {
        // A word is at fault if it is too short or too long, if its form on the board has another
        // length, or if that form uses a letter outside the alphabet. Letters are compared as
        // strings of one character, which the last assertion of this test guarantees the alphabet
        // to hold.
        var faults = words.Spellings
            .Where(word => word.Written.Length is < 3 or > 10 || word.OnBoard.Length != word.Written.Length
                || word.OnBoard.Any(letter => !words.languageAlphabet.Contains(letter.ToString())))
            .Select(word => word.Written);
        Assert.That(faults, Is.Empty);
        Assert.That(words.categories.SelectMany(category => category.words).Select(entry => entry.difficulty),
            Has.All.InRange(1, 5));
        Assert.That(words.languageAlphabet, Has.All.Length.EqualTo(1));
    }

    // The list above the board could not tell them apart.
    [Test]
    public void Words_that_boards_show_alike_are_written_alike() =>
        Assert.That(words.Spellings.Distinct().Select(word => word.OnBoard), Is.Unique);

    // The shorter one would be scored in the middle of the drag.
    [Test]
    public void No_word_begins_or_ends_with_another_of_its_category()
    {
        // Words are records and compare by value, so an entry is not paired with itself, but the
        // same word with another difficulty is reported. CARPET clashes with CAR and with PET, yet
        // not with ARP, which lies in its middle.
        var pairs =
            from category in words.categories
            from longer in category.words
            from shorter in category.words
            where longer != shorter && (longer.word.StartsWith(shorter.word, StringComparison.Ordinal)
                || longer.word.EndsWith(shorter.word, StringComparison.Ordinal))
            select $"{category.ID}: {longer.word}, {shorter.word}";
        Assert.That(pairs, Is.Empty);
    }

    [Test]
    public void Every_length_and_enough_words_are_there()
    {
        // Both bounds matter: six categories of 40 words pass the first, but their 240 words are
        // too few for a theme.
        Assert.That(words.categories.Select(category => category.words.Length), Has.All.AtLeast(40));
        Assert.That(words.categories.GroupBy(category => category.theme)
            .Select(theme => theme.Sum(category => category.words.Length)), Has.All.AtLeast(250));
        // Range(3, 8) runs from 3 to 10, so each of these lengths must occur and no other may.
        var lengths = words.categories.SelectMany(category => category.words).Select(entry => entry.word.Length);
        Assert.That(lengths.Distinct().Order(), Is.EqualTo(Enumerable.Range(3, 8)));
    }

    [Test]
    public void Categories_and_themes_are_those_of_every_language()
    {
        // The order of categories may differ between languages, but each pair of ID and theme must
        // occur exactly once in both.
        var first = WordFile.Read(Languages.First());
        Assert.That(words.categories.Select(category => (category.ID, category.theme)),
            Is.Unique.And.EquivalentTo(first.categories.Select(category => (category.ID, category.theme))));
    }
}
