namespace Wordtug.Tests;

public sealed class BlueprintsTests
{
    [TestCaseSource(typeof(Resources), nameof(Resources.BlueprintPaths))]
    public void A_blueprint_opens_with_every_field_filled(string path)
    {
        Stage.Begin();
        Assert.That(Blueprints.Check(path), Is.Empty);
    }
}
