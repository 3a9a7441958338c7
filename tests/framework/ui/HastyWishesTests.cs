using System.Globalization;
using Trelvane;
using Trelvane.UI;

namespace Wordtug.Tests.Framework.UI;

/// <summary>What is asked of windows while they are still busy with something else.</summary>
public sealed class HastyWishesTests : WindowTest
{
    [Test]
    public void A_dialog_shown_again_by_who_hears_of_its_end_still_locks_the_rest([Values] bool isDropped)
    {
        Open(map);
        var question = Open(TestWindows.Add<ModalWindow>("question"));
        question.Hidden += ShowAgain;
        if (isDropped) question.Drop();
        else question.Hide();
        game.Run(1);
        Assert.That((map.IsEnabled, question.IsEnabled), Is.EqualTo((false, true)));
        Assert.That(Core.UI.GetVisibleWindows(), Is.EqualTo((IWindow[])[map, question]));
        question.Hide();
        game.Run(1);
        game.Click("map button");

        void ShowAgain()
        {
            question.Hidden -= ShowAgain;
            question.ShowWithoutTransition();
        }
    }

    [Test]
    public void A_dialog_shown_again_by_who_gets_the_focus_from_it_is_there([Values] bool atOnce)
    {
        Open(map);
        var question = Open(TestWindows.Add<ModalWindow>("question"));
        map.Focused += ShowAgain;
        question.Hide();
        game.Run(1);
        game.Click("question button");

        void ShowAgain()
        {
            map.Focused -= ShowAgain;
            if (atOnce) question.ShowWithoutTransition();
            else question.Show();
        }
    }

    [Test]
    public void A_window_shown_at_once_while_it_hides_is_there()
    {
        var question = Open(TestWindows.Add<ModalWindow>("question"));
        var answers = new List<string>();
        question.Hide(() => answers.Add("hidden"), () => answers.Add("not hidden"));
        game.Run(0.1);
        question.ShowWithoutTransition(() => answers.Add("shown"));
        game.Run(1);
        Assert.That(answers, Is.EqualTo(["not hidden", "shown"]));
        game.Click("question button");
    }

    [Test]
    public void A_hide_turns_a_show_back_and_both_callers_hear_of_it()
    {
        var answers = new List<string>();
        map.Show(() => answers.Add("shown"), () => answers.Add("not shown"));
        game.Run(0.1);
        map.Hide(() => answers.Add("hidden"), () => answers.Add("not hidden"));
        game.Run(0.15);
        Assert.That(map.IsHidden, "it goes back no further than it had come");
        Assert.That(answers, Is.EqualTo(["not shown", "hidden"]));
    }

    // Each step is a wish and the frames after it: "-" hides, "!" acts at once. Who gets the answer to a wish has the
    // one after ">".
    [TestCase("shop 13, -shop 5, map! 2, shop 4, shop 8")]
    [TestCase("map 12, -map 4, deck 9, map! 4")]
    [TestCase("shop 0, map 0, deck! 0")]
    [TestCase("map>map 5, -map 0")]
    [TestCase("map>map! 0, -map! 0")]
    [TestCase("map>-map! 0")]
    [TestCase("deck 0, -deck>-deck 0, deck! 0")]
    [TestCase("deck! 0, shop>deck 0, shop! 0")]
    [TestCase("deck>shop 18, map! 11, shop 1, map 0")]
    [TestCase("shop 0, map 0, map!>shop! 0, map>shop 0")]
    public void Hasty_wishes_leave_all_screens_working(string steps)
    {
        Window[] screens = [map, shop, TestWindows.Add<StandardWindow>("deck")];
        var (asked, answered) = (0, 0);
        foreach (var step in steps.Split(", ").Select(step => step.Split(' ')))
        {
            Wish(step[0]);
            game.RunFrames(int.Parse(step[1], CultureInfo.InvariantCulture));
        }
        game.Run(2);
        Assert.That((answered, Core.UI.IsHistoryInTransition), Is.EqualTo((asked, false)));
        Assert.That(screens.Where(screen => screen.IsVisible || screen.IsEnabled),
            Is.EqualTo(Core.UI.GetWindowsHistory().TakeLast(1)));
        foreach (var screen in screens)
        {
            Open(screen);
            game.Click($"{screen.Key} button");
        }

        void Wish(string wishes)
        {
            var (wish, next) = wishes.Split('>', 2) is [var first, var second] ? (first, second) : (wishes, null);
            var screen = screens.First(one => one.Key == wish.Trim('-', '!'));
            asked++;
            switch (wish[0] == '-', wish[^1] == '!')
            {
                case (false, false): screen.Show(Answer, Answer); break;
                case (false, true): screen.ShowWithoutTransition(Answer, Answer); break;
                case (true, false): screen.Hide(Answer, Answer); break;
                case (true, true): screen.HideWithoutTransition(Answer, Answer); break;
            }

            void Answer()
            {
                answered++;
                if (next is not null) Wish(next);
            }
        }
    }

    [Test]
    public void Back_leads_to_no_screen_that_was_called_off()
    {
        Open(map);
        shop.Show();
        game.Run(0.1);
        Open(map);
        Assert.That(Core.UI.GetWindowsHistory(), Is.EqualTo([map]));
    }

    [Test]
    public void A_screen_goes_though_who_hears_of_it_drops_the_one_below()
    {
        Open(map);
        Open(shop);
        shop.Disabled += map.Drop;
        shop.Hide();
        game.Run(1);
        Assert.That(Core.UI.GetVisibleWindows(), Is.Empty);
    }

    [Test]
    public void Wishes_that_undo_each_other_while_they_wait_are_called_off()
    {
        map.Show();
        var answers = new List<string>();
        shop.Show(() => answers.Add("shown"), () => answers.Add("not shown"));
        shop.Hide(() => answers.Add("hidden"), () => answers.Add("not hidden"));
        var wait = new WaitForWindowShow(shop);
        shop.Hide();
        game.Run(2);
        Assert.That((map.IsVisible, shop.IsHidden, wait.IsPending), Is.EqualTo((true, true, false)));
        Assert.That(answers, Is.EquivalentTo(["not shown", "not hidden"]));
    }

    [Test]
    public void A_screen_that_is_making_way_for_a_dropped_one_comes_back()
    {
        Open(map);
        shop.Show();
        game.Run(0.1);
        shop.Drop();
        game.Run(1);
        game.Click("map button");
    }

    [Test]
    public void A_dropped_screen_uncovers_the_one_below_though_a_dialog_turns_back_meanwhile()
    {
        Open(map);
        Open(shop);
        var question = Open(TestWindows.Add<ModalWindow>("question"));
        question.Hide();
        shop.Drop();
        game.Run(0.15);
        Open(question);
        Assert.That((map.IsVisible, shop.IsVisible), Is.EqualTo((true, false)));
    }

    [Test]
    public void A_question_lies_above_an_offer_though_it_comes_while_a_dropped_screen_is_still_leaving()
    {
        var question = TestWindows.Add<ModalWindow>("question");
        Open(map);
        var offer = Open(TestWindows.Add<ModalWindow>("offer"));
        map.Hide();
        game.Run(0.1);
        map.Drop();
        question.ShowWithoutTransition();
        game.Run(1);
        Assert.That(question.Item.SiblingIndex, Is.GreaterThan(offer.Item.SiblingIndex));
    }

    // Whatever a hasty player and hasty code do to windows, in the end they must all work again.
    [Test]
    public void Nothing_is_stuck_after_many_hasty_wishes([Range(1, 20)] int seed)
    {
        var dice = new Random(seed);
        Window[] windows =
        [
            map, shop, TestWindows.Add<StandardWindow>("deck"), TestWindows.Add<ModalWindow>("question"),
            TestWindows.Add<ModalWindow>("warning"), TestWindows.Add<HudWindow>("hud"),
            TestWindows.Add<FreeWindow>("free"),
        ];
        map.supportsSimultaneousTransition = shop.supportsSimultaneousTransition = true;
        var (asked, answered) = (0, 0);
        for (var i = 0; i < 80; i++)
        {
            Wish(windows[dice.Next(windows.Length)], dice.Next(12));
            asked++;
            game.RunFrames(dice.Next(12));
        }
        game.Run(15);
        Assert.That(answered, Is.EqualTo(asked), "each wish has one answer");
        Assert.That(windows.Where(window => !window.IsVisible && !window.IsHidden), Is.Empty);
        foreach (var window in windows)
            window.Drop();
        game.Run(2);
        Assert.That(TestWindows.Hierarchy.VisibleWindows, Is.Empty);
        Assert.That((TestWindows.Hierarchy.IsLockedByModal, Core.UI.IsHistoryInTransition), Is.EqualTo((false, false)));
        Open(map);
        game.Click("map button");

        void Wish(Window window, int kind)
        {
            if (kind == 0) window.ShowWithoutTransition(Answer, Answer);
            else if (kind == 1) window.HideWithoutTransition(Answer, Answer);
            else if (kind < 7) window.Hide(Answer, Answer);
            else window.Show(Answer, Answer);
        }

        void Answer() => answered++;
    }
}
