/*
 * Checks that a text such as "EventTarget.Count(3)" becomes a call on a component near a control.
 * FromText resolves the text against the control and gives null if it cannot, Initialize must come
 * before Execute, and the called methods report to the static list seen. SetUp puts EventTarget on
 * a window and EventValues on the control inside it, so targets are found on a parent.
 */
using Trelvane;

namespace Wordtug.Tests.Framework;

public sealed class EventsTests
{
    /// <summary>
    /// Static because the methods of EventTarget, some of them static themselves, write to it
    /// through Note without knowing the test instance. SetUp has to clear it for that reason.
    /// </summary>
    private static readonly List<string> seen = [];
    private SceneItem control = null!;

    [SetUp]
    public void SetUp()
    {
        Stage.Begin();
        seen.Clear();
        var window = new SceneItem("window");
        window.Add<EventTarget>();
        control = new SceneItem("control", window);
        control.Add<EventValues>().amount = 7;
    }

    /// <summary>
    /// Open takes one string and so receives "LevelInfo, 2" whole, comma included. Turn without
    /// brackets picks the overload without a parameter, Pay is handed the EventValues component of
    /// the control with its 7, and a semicolon separates two calls that run in order.
    /// </summary>
    [TestCase("EventTarget.Press", "press")]
    [TestCase("Wordtug.Tests.Framework.EventTarget.Press", "press")]
    [TestCase("EventTarget.Open(LevelInfo, 2)", "open LevelInfo, 2")]
    [TestCase("EventTarget.Count(3)", "count 3")]
    [TestCase("EventTarget.Turn", "turn")]
    [TestCase("EventTarget.Turn(true)", "turn True")]
    [TestCase("EventTarget.Pay", "pay 7")]
    [TestCase("EventTarget.Press; EventTarget.Count(1)", "press,count 1")]
    public void A_click_calls(string text, string expected)
    {
        var click = Event.FromText(text, control)!;
        click.Initialize();
        click.Execute();
        Assert.That(string.Join(',', seen), Is.EqualTo(expected));
    }

    /// <summary>
    /// Execute(true) fills the bool parameter if the text gives none; a written false wins over the
    /// state, and Press, which takes nothing, is called without it.
    /// </summary>
    [TestCase("EventTarget.Turn", "turn True")]
    [TestCase("EventTarget.Turn(false)", "turn False")]
    [TestCase("EventTarget.Press", "press")]
    public void A_toggle_hands_on_its_state_unless_the_argument_is_fixed(string text, string expected)
    {
        var changed = Event<bool>.FromText(text, control)!;
        changed.Initialize();
        changed.Execute(true);
        Assert.That(string.Join(',', seen), Is.EqualTo(expected));
    }

    /// <summary>
    /// In turn: an unknown method, an unknown type, a word where an int is needed, an argument too
    /// many, an argument too few, and no type at all.
    /// </summary>
    [TestCase("EventTarget.Missing")]
    [TestCase("Missing.Press")]
    [TestCase("EventTarget.Count(many)")]
    [TestCase("EventTarget.Press(1)")]
    [TestCase("EventTarget.Open")]
    [TestCase("Press")]
    public void What_does_not_exist_gives_none(string text) => Assert.That(Event.FromText(text, control), Is.Null);

    [Test]
    public void A_copied_control_calls_into_its_own_copy()
    {
        var window = control.Parent!;
        var button = control.Add<EventButton>();
        foreach (var component in window.GetAll<FrameBehaviour>()) component.IsFromBlueprint = true;
        button.click = Event.FromText("EventTarget.Press", control)!;
        var copy = Blueprints.Clone(window);
        window.Destroy();
        // The test does not initialise the copied event itself; EventButton.OnCreated is where
        // that happens. The original window is already destroyed, and presses shows that the
        // copy's own EventTarget was reached.
        copy.GetAll<EventButton>().Single().click.Execute();
        Assert.That(seen, Is.EqualTo(["press"]));
        Assert.That(copy.Get<EventTarget>()!.presses, Is.EqualTo(1));
    }

    internal static void Note(string line) => seen.Add(line);
}

public sealed class EventTarget : FrameBehaviour
{
    public int presses;

    public static void Open(string window) => EventsTests.Note("open " + window);

    public static void Count(int number) => EventsTests.Note("count " + number);

    public static void Pay(EventValues values) => EventsTests.Note("pay " + values.amount);

    public void Press()
    {
        presses++;
        EventsTests.Note("press");
    }

    public void Turn() => EventsTests.Note("turn");

    public void Turn(bool isOn) => EventsTests.Note("turn " + isOn);
}

public sealed class EventValues : EventParameterComponent
{
    public int amount;
}

public sealed class EventButton : FrameBehaviour
{
    public Event click = new();

    protected override void OnCreated() => click.Initialize();
}
