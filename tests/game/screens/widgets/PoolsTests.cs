using SerializableDictionaries;
using Wordtug.Screens;

namespace Wordtug.Tests.Screens;

public sealed class PoolsTests
{
    private sealed class Lighthouse : Singleton<Lighthouse>;

    [Test]
    public void The_only_one_is_found_again_after_its_end()
    {
        using var game = TestGame.Empty();
        Assert.That(Lighthouse.Me, Is.Null);
        var first = new SceneItem("first").Add<Lighthouse>();
        Assert.That(Lighthouse.Me, Is.SameAs(first));
        var second = new SceneItem("second").Add<Lighthouse>();
        Assert.That(Lighthouse.Me, Is.SameAs(first));
        first.Item.Destroy();
        Assert.That(Lighthouse.Me, Is.SameAs(second));
    }

    [Test]
    public void Images_wait_switched_off_until_they_are_taken_again()
    {
        using var game = TestGame.Empty();
        var warehouse = new SceneItem("warehouse");
        var pool = new ObjectPools.ImagesPool
        {
            imageSample = Blueprints.Build("Blueprints/FramesDot")!.Find("padLock")!,
            imagesWarehouse = warehouse,
        };
        var image = pool.Get();
        pool.Release(image);
        Assert.That((image.Item.Parent, image.Item.IsActive), Is.EqualTo((warehouse, false)));
        Assert.That(pool.Get(), Is.SameAs(image));
        Assert.That(pool.Get(), Is.Not.SameAs(image));
    }

    [Test]
    public void The_running_game_has_its_pools()
    {
        using var game = TestGame.StartInMenu();
        var pools = ObjectPools.instance!;
        Assert.That(pools.greyScaleMaterialPool.Get().Shader, Is.EqualTo("Grey"));
        Assert.That(pools.imagesPool.Get().IsAlive());
    }

    [TestCase(new[] { 1, 2 }, new[] { 0.5f }, "1: 0.5, 2: 0")]
    [TestCase(new[] { 3, 3 }, new[] { 4f, 5f }, "3: 4, 0: 5")]
    [TestCase(new[] { 0, 0 }, new[] { 4f, 5f }, "0: 4")]
    public void A_stored_dictionary_comes_back(int[] keys, float[] values, string pairs)
    {
        var dictionary = new IntFloatDictionary { _keys = [.. keys], _values = [.. values] };
        ((IFilled)dictionary).OnFilled(new HashSet<string>());
        Assert.That(
            string.Join(", ", dictionary.Select(pair => FormattableString.Invariant($"{pair.Key}: {pair.Value}"))),
            Is.EqualTo(pairs));
    }
}
