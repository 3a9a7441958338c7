using Trelvane;
using Trelvane.Utility;

namespace Wordtug.Tests.Framework;

[FormerlyKnownAs("Harbour.Pier, Sea")]
[FormerlyKnownAs("Harbour.Jetty")]
public sealed class Pier;

public sealed class TypesTests
{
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

    [Test]
    public void What_derives_from_a_class_is_found_in_every_module()
    {
        var found = ReflectionUtility.GetInheritingTypes(typeof(SmartProperty<>)).ToArray();
        Assert.That(found, Does.Contain(typeof(Trelvane.Serialization.Json.JsonProperty)));
        Assert.That(found, Does.Not.Contain(typeof(SmartProperty<>)));
    }
}
