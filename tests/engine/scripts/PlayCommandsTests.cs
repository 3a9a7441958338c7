/*
 * Checks that play commands act on what a player could see and press. One group of cases shows a
 * text, finds it, hides it in one of several ways and expects the commands to miss it. The other
 * presses a moving button, then lets another item take all input and expects the press to fail.
 * Each case runs in its own empty game, disposed at the end.
 */
using System.Numerics;

namespace Wordtug.Tests.Engine;

public sealed class PlayCommandsTests
{
    /// <summary>
    /// An entry changes the panel or the text in one way and leaves the text's characters alone, so
    /// visibility decides the result.
    /// </summary>
    private static readonly TestCaseData[] waysToHide =
    [
        Hidden("switched off", (_, text) => text.Item.IsActive = false),
        Hidden("faded out", (panel, _) => panel.Add<CanvasGroup>().Alpha = 0),
        Hidden("transparent", (_, text) => text.Color = Color.Clear),
        Hidden("off the screen", (panel, _) => panel.Placement.AnchoredPosition = new Vector2(2000, 0)),
        Hidden("cut off", (panel, text) =>
        {
            // The mask cuts at the panel's edges, and the text is moved 400 up from a panel that
            // reaches 150 above its middle.
            panel.Add<Mask>();
            text.Placement.AnchoredPosition = new Vector2(0, 400);
        }),
    ];

    [TestCaseSource(nameof(waysToHide))]
    public void A_text_is_found_only_while_a_player_sees_it(Action<SceneItem, TextGraphic> hide)
    {
        using var game = TestGame.Empty();
        var panel = new SceneItem("panel", new SceneItem("canvas").Add<Canvas>().Item);
        panel.Placement.Size = new Vector2(600, 300);
        var text = new SceneItem("greeting", panel).Add<TextGraphic>();
        text.Text = "Well hauled, captain #1!";

        // The # inside the quotes belongs to the text; the one after the number begins a remark.
        game.Do("until \"captain #1\" 1   # a part of it will do");
        hide(panel, text);

        game.Do("not \"Well hauled\"");
        Assert.That(() => game.Do("until Well 0.5"), Throws.TypeOf<AssertionException>());
    }

    [TestCase("click anchor")]
    [TestCase("hold anchor", "release")]
    public void A_press_waits_until_the_button_stands_still_and_fails_while_another_item_takes_all_input(
        params string[] lines)
    {
        using var game = TestGame.Empty();
        var item = new SceneItem("anchor", new SceneItem("canvas").Add<Canvas>().Item);
        item.Placement.Size = new Vector2(100);
        item.Add<TouchArea>();
        var clicks = 0;
        item.Add<ButtonControl>().Clicked += () => clicks++;
        // The button moves for 0.3 seconds while the command is already given, so a press has to
        // wait for it to rest.
        item.Placement.MoveAnchoredTo(new Vector2(0, 600), 0.3f);

        foreach (var line in lines) game.Do(line);

        Assert.That(clicks, Is.EqualTo(1));
        Stage.Current.Input.TakeAll(new SceneItem("advert"));
        Assert.That(() => game.Do("click anchor"), Throws.TypeOf<AssertionException>());
        Assert.That(game.Now, Is.GreaterThan(Patience.Seconds), "A click gives up sooner than 'until'.");
    }

    private static TestCaseData Hidden(string how, Action<SceneItem, TextGraphic> hide) =>
        new(hide) { TestName = $"A text is {how}" };
}
