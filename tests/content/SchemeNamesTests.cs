/*
 * Checks that names written into configuration fields refer to something that exists. The test
 * gathers the configuration objects into one list and calls Check once for each selector
 * attribute, with the names known for it. Check finds the marked fields by reflection, so a newly
 * marked public field of these objects is covered without a change here.
 */
using System.Reflection;
using Trelvane;
using Wordtug.Play;
using Wordtug.Progression;

namespace Wordtug.Tests.Content;

/// <summary>A misspelt boss or scheme would silently give way to the first one.</summary>
public sealed class SchemeNamesTests
{
    [Test]
    public void A_field_that_is_marked_as_naming_something_names_what_is_there()
    {
        using var game = TestGame.StartInMenu();
        var (endless, duels) = (WSResourcesManager.endlessConfig, WSResourcesManager.multiplayerConfig);
        var levels = StoryPathConfig.Instance.nodes.Select(node => StoryPathConfig.Instance.GetLevel(node.identifier)!)
            .ToList();
        object[] records =
        [
            WSResourcesManager.config, .. endless.endlessSlots, .. duels.bots, .. levels,
            .. levels.SelectMany(level => level.wordsearchSetup.categoryLanguageReplacements ?? []),
        ];
        Check<EndlessSchemeSelectorAttribute>(records, endless.endlessSchemes.Select(scheme => scheme.ID));
        Check<BettingSchemeSelectorAttribute>(records, duels.bettingSchemes.Select(scheme => scheme.ID));
        Check<BossSelectorAttribute>(records, WSResourcesManager.sagaConfig.bosses.Select(boss => boss.bossID));
        // A language counts as known only if its word database can be loaded, not merely because
        // the configuration lists it.
        Check<WordsBaseLanguageSelectorAttribute>(records,
            WordFile.Languages.Where(name => Resources.Text("WordsDataBase/WordsDataBase-" + name) is not null));
        Check<ThemeSelectorAttribute>(records, WordFile.Read("English").categories.Select(category => category.theme));
    }

    private static void Check<TMark>(object[] records, IEnumerable<string> known) where TMark : SelectorAttribute
    {
        // A marked field may hold one name or a sequence of names. A string is a sequence of
        // characters, not of strings, so the cast gives null and the value is wrapped as a single
        // name. Null and empty names are dropped, as they name nothing.
        var named =
            from owner in records
            from field in owner.GetType().GetFields()
            where field.IsDefined(typeof(TMark))
            let value = field.GetValue(owner)
            from name in value as IEnumerable<string?> ?? [(string?)value]
            where !string.IsNullOrEmpty(name)
            select name;
        // Not.Empty makes the check fail when no record has a filled field with this mark, where a
        // subset test alone would pass.
        Assert.That(named.Distinct(), Is.Not.Empty.And.SubsetOf(known), typeof(TMark).Name);
    }
}
