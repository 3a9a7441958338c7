using Trelvane;
using Trelvane.UI;

namespace Wordtug.Screens;

/// <summary>The game's dialog: it lies above all other modal windows, and Back does not answer it.</summary>
public sealed class MessageDialogWindowExtension : MessageDialogWindow, IBackRequestHandler, ISampled
{
    /// <summary>Holds a plate for each look that a button can be given, named after that look.</summary>
    public SceneItem looks = null!;

    public Color labelOnLooks;
    public Placement panel = null!;

    /// <summary>The least room above and below the message together.</summary>
    public float air = 60;

    /// <summary>For a blueprint that pictures a loss or a price; the dialog itself leaves them alone.</summary>
    public SceneItem? sadPart, bribePart;

    public Label? bribeValueLabel;

    private readonly Endings untilNextQuestion = new();
    private float shortestPanel;

    /// <summary>The next question may be about something else.</summary>
    public event Action? SubjectChanged;

    /// <summary>What the question is about, if it has a picture of its own.</summary>
    public Picture? Subject { get; private set; }

    public override int RenderLayer => 10;

    public override int HierarchyPower => 6;

    public void ProcessBackRequest() { }

    public void ShowSample() => Show("ExitTitle", "ExitMessage", ["Yes", "CancelText"]);

    /// <summary>Paints the buttons of this question "active", "inactive" or "disabled", in their order.</summary>
    public void SetDialogButtonsColors(params string[] names)
    {
        untilNextQuestion.EndAll();
        foreach (var (button, name) in Buttons.Zip(names))
            if (looks.Find(name)?.Get<Plate>() is { } look) Paint(button.Item.Get<PlateLook>()!, look);
            else Log.ErrorFormat("The dialog has no look '{0}' for its buttons.", name);
    }

    protected override void Initialize()
    {
        base.Initialize();
        shortestPanel = panel.Size.Y;
    }

    protected override void OnContentChanged(MessageDialogContent content)
    {
        untilNextQuestion.EndAll();
        Subject = content.picture.Length > 0 ? Resources.Picture(content.picture) : null;
        SubjectChanged?.Invoke();
        var missing = message.PreferredHeight + air - message.Placement.Size.Y;
        panel.Size = panel.Size with { Y = Math.Max(shortestPanel, panel.Size.Y + missing) };
    }

    private void Paint(PlateLook button, Plate look)
    {
        var usual = ColorsOf(button);
        Wear(button, new Colors(look.Top, look.Bottom, look.Lip, labelOnLooks));
        untilNextQuestion.Add(() => Wear(button, usual));
    }

    // Under the pointer a button is lighter, and would keep or bring back those colours.
    private static Colors ColorsOf(PlateLook button)
    {
        button.Show(ControlState.Normal, atOnce: true);
        return new Colors(button.face.Top, button.face.Bottom, button.face.Lip, button.label!.Color);
    }

    private static void Wear(PlateLook button, Colors colors)
    {
        button.Show(ControlState.Normal, atOnce: true);
        (button.face.Top, button.face.Bottom, button.face.Lip, button.label!.Color) = colors;
    }

    private readonly record struct Colors(Color Top, Color Bottom, Color Lip, Color Label);
}
