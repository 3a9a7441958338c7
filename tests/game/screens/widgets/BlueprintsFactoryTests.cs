using System.Numerics;
using Wordtug.Screens;

namespace Wordtug.Tests.Screens;

public sealed class BlueprintsFactoryTests
{
    private TestGame game = null!;
    private SceneItem factory = null!, sample = null!;

    private IReadOnlyList<SceneItem> Warehouse => factory.Find("dot_Warehouse")!.Children;

    [SetUp]
    public void Begin()
    {
        game = TestGame.Empty();
        factory = new SceneItem("factory").Add<BlueprintsFactory>().Item;
        sample = new SceneItem("dot");
    }

    [TearDown]
    public void End() => game.Dispose();

    [Test]
    public void A_pool_grows_by_its_first_count_when_it_runs_empty()
    {
        var sizes = Enumerable.Range(0, 4).Select(i => BlueprintsFactory.Instantiate(sample, 3).Parent!.Children.Count);
        Assert.That(sizes.ToList(), Is.EqualTo([3, 3, 3, 6]));
        Assert.That(Warehouse.Count(copy => copy.IsActive), Is.EqualTo(4));
        BlueprintsFactory.Instance.ActiveAll();
        Assert.That(Warehouse.Count(copy => copy.IsActive), Is.EqualTo(6));
        BlueprintsFactory.DestroyAll();
        Assert.That(Warehouse.Count(copy => copy.IsActive), Is.Zero);
    }

    [Test]
    public void A_copy_that_is_returned_twice_is_lent_once_and_comes_back_as_new()
    {
        var owner = new SceneItem("owner");
        var copy = BlueprintsFactory.Instantiate(sample, owner, Vector3.One);
        Assert.That((copy.Parent, copy.Placement.Position), Is.EqualTo((owner, Vector3.One)));
        copy.Placement.ScaleTo(new Vector3(5), 2);
        BlueprintsFactory.Destroy(copy, 0.5f);
        BlueprintsFactory.Destroy(owner);
        game.Run(0.4);
        Assert.That(copy.IsActiveInTree);
        game.Run(0.2);
        Assert.That(Warehouse, Is.EqualTo([copy]));
        BlueprintsFactory.Destroy(copy);

        Assert.That(BlueprintsFactory.Instantiate(sample), Is.SameAs(copy));
        Assert.That(BlueprintsFactory.Instantiate(sample), Is.Not.SameAs(copy));
        game.Run(0.2);
        Assert.That(copy.Placement.LocalScale, Is.EqualTo(Vector3.One));
    }

    [Test]
    public void A_pool_is_cleared_only_when_all_copies_are_back()
    {
        var copy = BlueprintsFactory.Instantiate(sample, 2);
        BlueprintsFactory.Clear(sample);
        Assert.That(Warehouse, Has.Count.EqualTo(2));
        BlueprintsFactory.Destroy(copy);
        BlueprintsFactory.Clear(sample);
        Assert.That(Warehouse, Is.Empty);

        copy = BlueprintsFactory.Instantiate(sample);
        BlueprintsFactory.Clear();
        Assert.That((copy.IsDestroyed, game.Problems.Count), Is.EqualTo((false, 1)));
    }
}
