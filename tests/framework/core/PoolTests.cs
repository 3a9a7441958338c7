/*
 * Checks the pools, from plain objects to components and copies of blueprints. They share one
 * pattern: Get hands out a waiting element or makes a new one, Release takes it back, and what
 * exceeds the maximum of waiting elements is destroyed. The tests trace which element comes back,
 * since the one released last is handed out first.
 */
using Trelvane;

namespace Wordtug.Tests.Framework;

public sealed class PoolTests
{
    [SetUp]
    public void Begin() => Stage.Begin();

    [Test]
    public void A_pool_reuses_what_came_back_and_drops_what_is_too_much()
    {
        var destroyed = new List<object>();
        var pool = new ObjectPool<object>(() => new object(), destroyed.Add, 2);
        pool.Populate(2);
        // Two elements come from Populate and the third is made on demand. On release the first
        // two fill the pool up to its limit of 2, so the third is destroyed.
        object[] taken = [pool.Get(), pool.Get(), pool.Get()];

        foreach (var element in taken)
            pool.Release(element);
        // A second release of the same element is ignored; otherwise it would wait twice and could
        // be handed to two users.
        pool.Release(taken[0]);

        Assert.That(destroyed, Is.EqualTo([taken[2]]));
        Assert.That((pool.Active, pool.Inactive), Is.EqualTo((0, 2)));
        Assert.That(pool.Get(), Is.SameAs(taken[1]));
    }

    [Test]
    public void What_was_destroyed_while_it_waited_is_never_handed_out()
    {
        var pool = new ComponentObjectPool<Buoy>();
        var first = pool.Get();
        var second = pool.Get();
        pool.Release(first);
        pool.Release(second);

        // Second was released last and would be next in line, so its removal forces the pool to
        // skip it and give first.
        pool.SceneItem.Remove(second);

        Assert.That(pool.Get(), Is.SameAs(first));
        Assert.That(pool.Get().IsAlive());
        // The two are first and the one newly made; the destroyed element no longer counts.
        Assert.That(pool.Count, Is.EqualTo(2));
    }

    [Test]
    public void Copies_of_a_blueprint_keep_their_place_in_the_world()
    {
        var template = SceneItem.Asleep("buoy");
        template.Placement.LocalScale = new(3);
        var parent = new SceneItem("sea");
        parent.Placement.LocalPosition = new(10, 20, 0);
        parent.Placement.LocalScale = new(2);

        var free = new BlueprintObjectPool(template, parent).Get();
        var scaled = new BlueprintObjectPool(template, parent, applyScale: true).Get();

        Assert.That(free.Parent, Is.SameAs(parent));
        // A copy keeps the template's place in the world, here the origin, although its parent
        // stands at (10, 20, 0).
        Assert.That(free.Placement.Position.Length(), Is.Zero.Within(1e-4));
        // The parent doubles sizes, so the copy's own scale is 3 / 2 = 1.5 to keep a world scale
        // of 3. With applyScale the 3 is taken as the local scale, which makes 6 in the world.
        Assert.That(free.Placement.LocalScale.X, Is.EqualTo(1.5f));
        Assert.That(scaled.Placement.LocalScale.X, Is.EqualTo(3));
    }

    [Test]
    public void A_pool_of_copies_tells_of_the_component_that_matters()
    {
        var template = SceneItem.Asleep("buoy");
        template.Add<Buoy>().IsFromBlueprint = true;
        var pool = new BlueprintObjectPool<Buoy>(template) { MaximumInactiveElements = 1 };
        List<string> told = [];
        pool.ObjectCreated += buoy => told.Add("created " + buoy.Item.Name);
        pool.ObjectTaken += _ => told.Add("taken");
        pool.ObjectReturned += _ => told.Add("returned");
        pool.WillDestroyObject += buoy => told.Add("destroyed while alive " + buoy.IsAlive());

        Buoy[] taken = [pool.Get(), pool.Get()];
        foreach (var buoy in taken)
            pool.Release(buoy);

        // With room for one waiting element the second return is one too many. It is reported as
        // returned first and then as about to be destroyed, while the component can still be used.
        Assert.That(told, Is.EqualTo([
            "created buoy", "taken", "created buoy", "taken",
            "returned", "returned", "destroyed while alive True"]));
    }

    private sealed class Buoy : FrameBehaviour;
}
