/*
 * Checks how types are looked up by name, including names they formerly had, and how they are
 * created and listed. Pier carries two former names as attributes and serves as the target of most
 * lookups; names starting with "Harbour" that it does not carry stand for types that cannot be
 * found. The remaining tests cover default values, dictionary values, name stripping and the
 * search for derived types.
 */
using Trelvane;
using Trelvane.Utility;

namespace Wordtug.Tests.Framework;

/// <summary>
/// This former name includes its module and the other does not. Hence "Harbour.Pier" alone finds
/// nothing, while "Harbour.Jetty" alone is enough.
/// </summary>
[FormerlyKnownAs("Harbour.Pier, Sea")]
[FormerlyKnownAs("Harbour.Jetty")]
public class Pier;

// Must not claim the former names of its base.
public sealed class LongPier : Pier;

public sealed class TypesTests
{
    /// <summary>
    /// The version is ignored. For arrays and generic arguments the former name inside is resolved
    /// first: "Harbour.Pier[], Sea" is looked up as "Harbour.Pier, Sea" and made into an array
    /// type.
    /// </summary>
    [TestCase("Wordtug.Tests.Framework.Pier", typeof(Pier))]
    [TestCase("Wordtug.Tests.Framework.Pier, Wordtug.Tests, Version=9.9.9.9", typeof(Pier))]
    [TestCase("Harbour.Jetty", typeof(Pier))]
    [TestCase("Harbour.Pier, Sea", typeof(Pier))]
    [TestCase("Harbour.Pier[], Sea", typeof(Pier[]))]
    [TestCase("Trelvane.SmartProperty`1[[Harbour.Pier, Sea]], Core", typeof(SmartProperty<Pier>))]
    [TestCase("Harbour.Pier", null)]
    [TestCase("Harbour.Wreck[], Sea", null)]
    [TestCase("", null)]
    public void A_class_is_found_by_its_present_and_former_names(string name, Type? expected) =>
        Assert.That(ReflectionUtility.GetTypeIncludingFormerNames(name), Is.EqualTo(expected));

    /// <summary>
    /// The cases in turn: no module after a generic name, no argument list, one bracket too many,
    /// and an argument that is unknown.
    /// </summary>
    [TestCase("Trelvane.SmartProperty`1[[Harbour.Pier, Sea]]", "Generic types names are required to have assembly")]
    [TestCase("Harbour.Dock`1, Sea", "for type 'Harbour.Dock, Sea'. Passed arguments string was: '`1'")]
    [TestCase("Harbour.Dock`1[[A]]], Sea", "'`1[[A]]]' is not a valid generic arguments format.")]
    [TestCase("Trelvane.SmartProperty`1[[Harbour.Wreck, Sea]], Core", "Unknown type 'Harbour.Wreck, Sea'")]
    public void A_generic_name_that_leads_nowhere_is_explained(string name, string reason)
    {
        using var game = TestGame.Start();
        string told;
        // A bad name may be reported as a problem along with a null result, or thrown as an
        // ArgumentException. Both ways are accepted as long as the text gives the reason.
        try
        {
            Assert.That(ReflectionUtility.GetTypeIncludingFormerNames(name), Is.Null);
            told = game.Problems[^1].Text;
        }
        catch (ArgumentException mistake)
        {
            told = mistake.Message;
        }
        Assert.That(told, Does.Contain(reason));
    }

    /// <summary>
    /// An abstract class, a constructor that throws and an unknown name all yield null instead of
    /// an exception.
    /// </summary>
    [TestCase("Harbour.Jetty", true)]
    [TestCase("Wordtug.Tests.Framework.TypesTests+Abstract", false)]
    [TestCase("Wordtug.Tests.Framework.TypesTests+Sinking", false)]
    [TestCase("Harbour.Wreck", false)]
    public void What_cannot_be_created_gives_none(string name, bool expected) =>
        Assert.That(ReflectionUtility.CreateInstance(name), expected ? Is.Not.Null : Is.Null);

    /// <summary>
    /// Value types give their zero value, which is Sunday for DayOfWeek. Void has no value, so it
    /// yields null like the reference and nullable types.
    /// </summary>
    [TestCase(typeof(int), 0)]
    [TestCase(typeof(DayOfWeek), DayOfWeek.Sunday)]
    [TestCase(typeof(int?), null)]
    [TestCase(typeof(string), null)]
    [TestCase(typeof(void), null)]
    public void A_type_has_a_default_value(Type type, object? expected) =>
        Assert.That(ReflectionUtility.GetDefaultValue(type), Is.EqualTo(expected));

    [Test]
    public void A_dictionary_tells_the_type_of_its_values()
    {
        Assert.That(ReflectionUtility.GetDictionaryValueFieldInfo(typeof(Dictionary<int, Pier>)).FieldType,
            Is.EqualTo(typeof(Pier)));
        Assert.That(() => ReflectionUtility.GetDictionaryValueFieldInfo(typeof(List<Pier>)), Throws.ArgumentException);
    }

    /// <summary>
    /// TypeRegistry lives in another module and must still be listed, so an empty list would not
    /// pass.
    /// </summary>
    [Test]
    public void The_types_of_an_ignored_module_are_not_listed() => Assert.That(
        new TypeRegistry([.. Trelvane.ExtensionMethods.Yield("Wordtug.Tests")]).Types,
        Has.Member(typeof(TypeRegistry)).And.No.Member(typeof(Pier)));

    /// <summary>
    /// The name is already taken by Pier, and a second owner would make the lookup ambiguous.
    /// </summary>
    [Test]
    public void A_former_name_belongs_to_one_class() => Assert.That(
        () => ReflectionUtility.AddFormerTypeName(typeof(TypesTests), "Harbour.Jetty"), Throws.ArgumentException);

    [Test]
    public void A_name_loses_the_details_of_all_its_modules()
    {
        const string Details = ", Version=1.2.0.0, Culture=neutral, PublicKeyToken=null";
        // The details stand both inside the argument brackets and at the end, so cutting at the
        // first comma would not do. The module names Sea and Coast must remain.
        var name = $"Harbour.Dock`1[[Harbour.Pier, Sea{Details}]], Coast{Details}";
        Assert.That(ReflectionUtility.StripAssemblyFullyQualifiedTypeName(name),
            Is.EqualTo("Harbour.Dock`1[[Harbour.Pier, Sea]], Coast"));
    }

    public abstract class Abstract;

    /// <summary>
    /// Concrete and findable, so the constructor is the one thing that keeps it from being created.
    /// </summary>
    public sealed class Sinking
    {
        public Sinking() => throw new InvalidOperationException("expected");
    }

    [Test]
    public void What_derives_from_a_class_is_found_in_every_module()
    {
        // JsonProperty is not generic itself and so derives from a closed form of SmartProperty;
        // the search has to compare generic definitions. The class asked about is not part of its
        // own result.
        var found = ReflectionUtility.GetInheritingTypes(typeof(SmartProperty<>)).ToArray();
        Assert.That(found, Does.Contain(typeof(Trelvane.Serialization.Json.JsonProperty)));
        Assert.That(found, Does.Not.Contain(typeof(SmartProperty<>)));
    }
}
