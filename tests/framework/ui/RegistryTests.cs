using Trelvane;
using Trelvane.UI;
using Trelvane.UI.Configuration;
using Trelvane.UI.Internal;

namespace Wordtug.Tests.Framework.UI;

public sealed class RegistryTests
{
    private TestGame? game;

    [TearDown]
    public void TearDown() => game?.Dispose();

    [Test]
    public void The_windows_of_a_scene_are_all_known_before_the_first_one_prepares_itself()
    {
        game = TestWindows.Start();
        TestWindows.Add<Window>("taken");
        var scaffolding = SceneItem.Asleep("scaffolding");
        scaffolding.Add<PurgeableUIHierarchy>();
        var group = SceneItem.Asleep("group", scaffolding);
        group.Add<WindowGroup>();
        var first = TestWindows.Make<Curious>("first", SceneItem.Asleep("deeper", group));
        var taken = TestWindows.Make<Curious>("taken", group);
        TestWindows.Make<Window>("second", group);
        scaffolding.Awaken();
        Assert.That(first.Item.IsActiveInTree, Is.False);

        Core.UI.LookForNewWindows();
        game.RunFrames(2);

        Assert.That(first.Found, Is.SameAs(Core.UI.GetWindow("second")));
        Assert.That((taken.IsInitialized, scaffolding.IsDestroyed), Is.EqualTo((false, true)));
        first.Show();
        game.Run(1);
        game.Click("first button");
    }

    [Test]
    public void Windows_that_want_another_canvas_lie_between_the_others()
    {
        game = TestWindows.Start(
            """
            ,"useCanvasHierarchy":true,"disableInactiveCanvas":true,
            "mainCanvas":{"name":"whatever"},"alternativeCanvases":[{"name":"wide"}]
            """);
        HudWindow[] windows = [.. "abc".Select(key => TestWindows.Add<HudWindow>(key.ToString()))];
        windows[1].alternativeCanvas = "wide";
        for (var i = 0; i < windows.Length; i++)
        {
            windows[i].renderOffset = i;
            windows[i].Show();
        }
        game.Run(1);
        Assert.That(Orders(), Is.EqualTo([0, 10, 20]));
        windows[1].Hide();
        game.Run(1);
        Assert.That(Orders(), Is.EqualTo([0, -1, 0]), "neighbours share a canvas again");

        int[] Orders() => [.. windows.Select(window => window.Canvas!.sortOrder)];
    }

    [Test]
    public void A_canvas_can_let_touches_through_to_the_windows_behind()
    {
        game = TestWindows.Start(
            ""","useCanvasHierarchy":true,"alternativeCanvases":[{"name":"glass","graphicRaycaster":false}]""");
        TestWindows.Add<HudWindow>("behind").Show();
        var glass = TestWindows.Make<HudWindow>("glass");
        (glass.alternativeCanvas, glass.renderOffset) = ("glass", 1);
        Core.UI.RegisterWindow(glass);
        glass.Show();
        game.Run(1);
        game.Click("behind button");
    }

    [Test]
    public void Another_key_can_mean_Back()
    {
        game = TestWindows.Start(""","standaloneBackKeyCode":8""");
        var map = TestWindows.Add<StandardWindow>("map");
        map.ShowWithoutTransition();
        game.Do("press Escape");
        game.Run(1);
        Assert.That(map.IsVisible);
        game.Do("press Backspace");
        game.Run(1);
        Assert.That(map.IsHidden);
    }

    [Test]
    public void A_pooled_window_is_there_several_times_and_its_copies_are_used_again()
    {
        game = TestWindows.Start();
        var note = TestWindows.Add<HudWindow>("note");
        note.useWindowPool = true;
        note.Show();
        note.Show();
        game.Run(1);
        Assert.That(Visible(), Is.EqualTo(["note1", "note2"]));
        note.Hide();
        game.Run(1);
        Assert.That(Visible(), Is.EqualTo(["note1"]));
        note.Show();
        game.Run(1);
        Assert.That(Visible(), Is.EqualTo(["note1", "note2"]));
        Core.UI.UnloadAndUnregisterWindow("note2");
        note.Hide();
        game.Run(1);
        Assert.That(Visible(), Is.Empty, "a copy that was destroyed is no longer the last one");
        note.Show();
        game.Run(1);
        Assert.That(Visible(), Is.EqualTo(["note1"]));
        Core.UI.UnloadAndUnregisterWindow("note");
        game.Run(1);
        Assert.That(Core.UI.GetWindows<Window>(), Is.Empty);

        static IEnumerable<string> Visible() => TestWindows.Hierarchy.VisibleWindows.Select(window => window.Key);
    }

    [Test]
    public void A_copy_is_registered_and_prepared_for_each_use()
    {
        game = TestWindows.Start();
        var note = TestWindows.Add<HudWindow>("note");
        var pool = Core.UI.WindowsPools.GetOrCreateWindowPool(note);
        pool.Populate(2);
        Assert.That(Core.UI.GetWindows<Window>(), Is.EqualTo([note]));
        var copy = pool.GetInstance();
        var heard = new List<string>();
        copy.Initialized += () => heard.Add("prepared");
        copy.ShowWithoutTransition();
        copy.Hide(() => heard.Add("hidden"), () => heard.Add("cancelled"));
        game.Run(1);
        Assert.That(Core.UI.GetWindow("note2"), Is.Null);
        Assert.That($"{((Window)copy).Item.Parent}", Is.EqualTo($"CoreWindowsPools/{note.Item.Name} Pool"));
        Assert.That(pool.GetInstance(), Is.SameAs(copy).And.SameAs(Core.UI.GetWindow("note2")));
        Assert.That(heard, Is.EqualTo(["hidden", "prepared"]));
        Assert.That(() => ((WindowsPools)Core.UI.WindowsPools).RegisterPooledWindow(note), Throws.ArgumentException);
        Core.UI.WindowsPools.ReleasePooledWindow(note);
        Assert.That((Core.UI.GetWindows<Window>().Count, note.IsAlive(), copy.IsAlive()),
            Is.EqualTo((0, false, false)));
    }

    [Test]
    public void A_window_that_was_refused_cannot_take_out_the_one_with_its_key()
    {
        game = TestWindows.Start();
        var first = TestWindows.Add<Window>("map");
        Core.UI.UnregisterWindow(TestWindows.Add<Window>("map"));
        Assert.That(Core.UI.GetWindow("map"), Is.SameAs(first));
    }

    [Test]
    public void The_first_version_of_the_node_moves_its_paths_into_the_list_once()
    {
        var node = new UIConfigNode();
        var windows = node.predefinedWindowsConfiguration;
        windows.preloadedWindowsBlueprintsPaths = ["loading"];
        (windows.loadingWindow.windowBlueprintPath, windows.messageDialogBlueprintPath) = ("loading", "dialog");
        Assert.That((node.UpgradeVersion(), node.UpgradeVersion()), Is.EqualTo((true, false)));
        Assert.That(windows.preloadedWindowsBlueprintsPaths, Is.EqualTo(["loading", "dialog"]));
        Assert.That(windows.loadingWindow.windowBlueprintPath, Is.Empty);
    }

    [Test]
    public void Only_a_button_with_a_tracking_id_is_reported()
    {
        game = TestWindows.Start();
        var map = TestWindows.Add<Window>("map");
        var reported = new List<string>();
        Core.UI.ButtonClicked += reported.Add;
        map.ShowWithoutTransition();
        game.Click("map button");
        map.Item.GetAll<Button>().Single().trackingId = "sail";
        game.Click("map button");
        Assert.That(reported, Is.EqualTo(["sail"]));
    }

    private sealed class Curious : Window
    {
        public IWindow? Found { get; private set; }

        protected override void Initialize() => Found = Core.UI.GetWindow("second");
    }
}
