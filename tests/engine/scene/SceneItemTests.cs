/*
 * Checks the life of scene items: the order of component hooks, destruction, failing hooks and
 * changes of parent. A private component writes its item's name and the hook into one static list,
 * and the tests compare that list with the expected order. The setup begins a new stage and
 * empties the list, so no test sees entries of the one before.
 */
namespace Wordtug.Tests.Engine;

public sealed class SceneItemTests
{
    private static readonly List<string> seen = [];
    private Stage stage = null!;

    [SetUp]
    public void SetUp()
    {
        stage = Stage.Begin();
        seen.Clear();
    }

    [Test]
    public void A_sleeping_tree_wakes_parents_first_and_starts_before_its_first_frame()
    {
        var root = SceneItem.Asleep("root");
        var child = SceneItem.Asleep("child", root);
        // The child gets its component first, so the parent's lead in the expected list cannot
        // come from the order of adding.
        child.Add<Teller>();
        root.Add<Teller>();
        stage.Frame(0.1);
        Assert.That(seen, Is.Empty);
        root.Awaken();
        stage.Frame(0.1);
        Assert.That(seen, Is.EqualTo([
            "root created", "root activated", "child created", "child activated",
            "root started", "child started", "root frame", "child frame",
        ]));
    }

    [Test]
    public void A_destroyed_tree_stops_at_once_and_is_gone_when_the_frame_ends()
    {
        var parent = new SceneItem("parent");
        var item = new SceneItem("item", parent);
        var teller = new SceneItem("inner", item).Add<Teller>();
        stage.Frame(0.1);
        seen.Clear();
        item.Destroy();
        Assert.That(seen, Is.EqualTo(["inner deactivated"]));
        // Destroying the item takes effect before the next frame for the item, its descendants and
        // the parent's list of children; the destroyed hook follows at the end of that frame.
        Assert.That((item.IsAlive(), teller.IsAlive(), parent.Children.Count), Is.EqualTo((false, false, 0)));
        stage.Frame(0.1);
        Assert.That(seen, Is.EqualTo(["inner deactivated", "inner destroyed"]));
    }

    [Test]
    public void A_failing_hook_is_logged_and_the_others_run()
    {
        new SceneItem("bad").Add<Failing>();
        new SceneItem("good").Add<Teller>();
        var errors = 0;
        void Count(LogLine line) => errors += line.Kind == LogKind.Exception ? 1 : 0;
        EngineLog.Written += Count;
        stage.Frame(0.1);
        // The log's event outlives the stage, so the handler is taken off before the assertion can
        // throw.
        EngineLog.Written -= Count;
        Assert.That((errors, seen[^1]), Is.EqualTo((1, "good frame")));
    }

    [Test]
    public void An_item_keeps_its_world_place_when_asked_to()
    {
        var left = new SceneItem("left");
        left.Placement.LocalPosition = new(10, 0, 0);
        left.Placement.LocalScale = new(2, 2, 1);
        var item = new SceneItem("item", left);
        item.Placement.LocalPosition = new(3, 4, 0);
        item.SetParent(null, keepWorld: true);
        // The left parent scales by 2 and stands at 10, so the world position is 10+2*3=16 and
        // 2*4=8. Without a parent, local and world values are the same.
        Assert.That(item.Placement.LocalPosition, Is.EqualTo(new System.Numerics.Vector3(16, 8, 0)));
        Assert.That(item.Placement.LocalScale.X, Is.EqualTo(2));
    }

    private sealed class Failing : FrameBehaviour
    {
        protected override void OnFrame() => throw new InvalidOperationException("meant to fail");
    }

    private sealed class Teller : FrameBehaviour
    {
        protected override void OnCreated() => Tell("created");
        protected override void OnActivated() => Tell("activated");
        protected override void OnStarted() => Tell("started");
        protected override void OnFrame() => Tell("frame");
        protected override void OnDeactivated() => Tell("deactivated");
        protected override void OnDestroyed() => Tell("destroyed");
        private void Tell(string what) => seen.Add($"{Item.Name} {what}");
    }
}
