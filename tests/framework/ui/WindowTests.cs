using System.Numerics;
using Trelvane;
using Trelvane.UI;
using Trelvane.UI.Internal;

namespace Wordtug.Tests.Framework.UI;

public sealed class WindowTests : WindowTest
{
    [Test]
    public void A_screen_takes_the_place_of_the_one_before_and_Back_returns_to_it()
    {
        Open(map);
        var news = Listen();
        Open(shop);
        Assert.That(news, Is.EqualTo([
            "map to shop", "map will hide", "map disabled", "map unfocused", "shop focused", "shop will show",
            "map hidden", "map to shop ended", "shop shown", "shop enabled"]));
        news.Clear();
        game.Do("press Escape");
        game.Run(1);
        Assert.That(news, Is.EqualTo([
            "shop will hide", "shop disabled", "shop to map", "shop unfocused", "shop hidden",
            "map focused", "map will show", "shop to map ended", "map shown", "map enabled"]));
        game.Click("map button");
    }

    [Test]
    public void A_screen_can_forget_the_way_back()
    {
        Open(map);
        Open(shop);
        var hierarchy = TestWindows.Hierarchy;
        Assert.That((hierarchy.GetHistoryPosition(shop), hierarchy.GetHistoryPosition(map)), Is.EqualTo((0, 1)));
        var end = TestWindows.Add<StandardWindow>("end");
        end.Show(new ShowCallArgs { ClearHistoryWhenShown = true });
        game.Run(1);
        Assert.That((hierarchy.GetHistoryPosition(end), hierarchy.GetHistoryPosition(map)), Is.EqualTo((0, -1)));
        game.Do("press Escape");
        game.Run(1);
        Assert.That(Core.UI.GetVisibleWindows(), Is.Empty);
    }

    [Test]
    public void Screens_that_can_come_and_go_at_once_do_so()
    {
        map.supportsSimultaneousTransition = shop.supportsSimultaneousTransition = true;
        Open(map);
        shop.Show();
        game.Run(0.1);
        Assert.That((map.IsHiding, shop.IsShowing), Is.EqualTo((true, true)));
        game.Run(1);
        shop.Hide();
        game.Run(0.1);
        Assert.That((map.IsShowing, shop.IsHiding), Is.EqualTo((true, true)));
    }

    [Test]
    public void Only_the_top_one_of_two_dialogs_takes_clicks()
    {
        Open(map);
        var log = new List<string>();
        EngineLog.Written += Note;
        var question = Open(TestWindows.Add<ModalWindow>("question"));
        var warning = Open(TestWindows.Add<ModalWindow>("warning"));
        Assert.That((map.IsEnabled, question.IsEnabled, warning.IsEnabled), Is.EqualTo((false, false, true)));
        game.Click("warning button");
        question.Hide();
        game.Run(0.1);
        Open(question);   // it turns back, and lies in front from now on
        Assert.That(warning.IsEnabled, Is.False);
        warning.Hide();
        game.Run(1);
        Assert.That((map.IsEnabled, question.IsEnabled), Is.EqualTo((false, true)));
        question.Hide();
        game.Run(1);
        game.Click("map button");
        EngineLog.Written -= Note;
        Assert.That(log.Where(line => line.Contains("ocked.")), Is.EqualTo(["[ui] Locked.", "[ui] Unlocked."]));

        void Note(LogLine line) => log.Add(line.Text);
    }

    [Test]
    public void A_stronger_dialog_keeps_the_clicks_when_another_comes()
    {
        var alarm = Open(TestWindows.Add<Alarm>("alarm"));
        TestWindows.Add<ModalWindow>("question").Show();
        game.Run(1);
        game.Click("alarm button");
        alarm.Hide();
        game.Run(1);
        game.Click("question button");
    }

    [Test]
    public void A_dialog_that_is_gone_locks_nothing(
        [Values("showing", "shown", "hiding")] string when, [Values] bool goesWithItsScene)
    {
        Open(map);
        var scene = Stage.Current.Scenes.Create("harbour");
        var question = TestWindows.Make<ModalWindow>("question");
        question.Item.Awaken(scene: scene);
        Core.UI.RegisterWindow(question);
        question.Show();
        game.Run(when == "showing" ? 0.1 : 1);
        if (when == "hiding") question.Hide();
        shop.Show();   // waits for the question
        game.RunFrames(3);
        if (goesWithItsScene) Stage.Current.Scenes.Unload(scene);
        else question.Item.Destroy();
        game.Run(1);
        Assert.That((Core.UI.GetWindow("question"), shop.IsVisible), Is.EqualTo(((IWindow?)null, true)));
        game.Click("shop button");
    }

    [Test]
    public void A_HUD_does_not_wait_and_one_above_dialogs_stays_usable()
    {
        var hud = TestWindows.Add<HudWindow>("hud");
        var top = TestWindows.Add<HudWindow>("top");
        top.hudLayer = HudLayer.OverModal;
        map.Show();
        hud.Show();
        top.Show();
        game.Run(0.3);
        Assert.That((hud.IsVisible, top.IsVisible), Is.EqualTo((true, true)));
        Open(TestWindows.Add<ModalWindow>("question"));
        Assert.That((hud.IsEnabled, top.IsEnabled), Is.EqualTo((false, true)));
        Assert.That(TestWindows.Hierarchy.VisibleWindows.Select(window => window.Key),
            Is.EqualTo(["hud", "map", "question", "top"]));
    }

    [Test]
    public void A_dropped_screen_leaves_no_way_back_to_it()
    {
        shop.groupIdentifier = "menu";
        Open(map);
        Open(shop);
        Core.UI.DropWindowsFromGroup("menu");
        game.Run(1);
        Assert.That((map.IsVisible, map.IsFocused, shop.IsHidden), Is.EqualTo((true, true, true)));
        Assert.That(Core.UI.GetWindowsHistory(), Is.EqualTo([map]));
    }

    [TestCase(1080, 1920)]
    [TestCase(540, 960)]
    public void What_lies_on_the_canvas_after_all_windows_is_above_them(int width, int height)
    {
        game.Do($"resize {width}x{height}");
        var card = new SceneItem("card", map.Item);
        card.Placement.Size = new(200, 100);
        card.Add<TouchArea>();
        card.Add<ButtonControl>();
        Open(map);
        Open(TestWindows.Add<ModalWindow>("question"));
        var place = card.Placement.Position;
        card.SetParent(map.Canvas!.Item, keepWorld: true);
        game.RunFrames(2);
        Assert.That(Sight.IsFree(card));
        Assert.That(Vector3.Distance(card.Placement.Position, place), Is.LessThan(0.001f));
    }

    private static List<string> Listen()
    {
        var (news, ui) = (new List<string>(), Core.UI);
        ui.WindowWillShow += window => news.Add($"{window.Key} will show");
        ui.WindowShown += window => news.Add($"{window.Key} shown");
        ui.WindowEnabled += window => news.Add($"{window.Key} enabled");
        ui.WindowFocused += window => news.Add($"{window.Key} focused");
        ui.WindowWillHide += window => news.Add($"{window.Key} will hide");
        ui.WindowHidden += window => news.Add($"{window.Key} hidden");
        ui.WindowDisabled += window => news.Add($"{window.Key} disabled");
        ui.WindowUnfocused += window => news.Add($"{window.Key} unfocused");
        ui.HistoryTransitionWillStart += (from, to) => news.Add($"{from?.Key} to {to?.Key}");
        ui.HistoryTransitionEnded += (from, to) => news.Add($"{from?.Key} to {to?.Key} ended");
        return news;
    }

    private sealed class Alarm : ModalWindow
    {
        public override int HierarchyPower => 6;
    }
}
