using System.Numerics;

namespace Wordtug.Engine;

/// <summary>What a player can see on the screen now, and where.</summary>
public static class Sight
{
    /// <summary>The visible texts, in the order in which they are drawn.</summary>
    public static IEnumerable<TextGraphic> Texts =>
        Items.Select(item => item.Get<TextGraphic>()).OfType<TextGraphic>().Where(IsLegible);

    /// <summary>The visible controls that answer to a click.</summary>
    public static IEnumerable<SceneItem> Buttons => Items.Where(item => item.Get<Control>() is IPointerClick);

    // In the order of drawing: first what stands in the world, then one canvas over the other.
    private static IEnumerable<SceneItem> Items =>
        from item in (IEnumerable<SceneItem>)
        [
            .. from scene in (Scene[])[.. Stage.Current.Scenes.All, Stage.Current.Scenes.Lasting]
               from root in scene.Roots
               from item in OutsideCanvases(root)
               select item,
            .. from canvas in Stage.Current.Drawing.Canvases
               where canvas.IsRoot
               from item in canvas.Item.Tree(alsoInactive: false)
               select item,
        ]
        where IsVisible(item)
        select item;

    /// <summary>Whether a text that contains these words, or an item of this name, is visible.</summary>
    public static bool Shows(string words) => Items.Any(item => IsNamed(item, words)) || Texts.Any(text =>
        Readings(text).Any(reading => reading.Contains(words, StringComparison.OrdinalIgnoreCase)));

    /// <summary>
    /// The topmost visible button with this text or name, below an item of another name if one is given.
    /// </summary>
    public static SceneItem? FindButton(string words, string? within = null)
    {
        var captions = Texts.Where(text => Reads(text, words)).ToList();
        return Buttons.LastOrDefault(button =>
            (IsNamed(button, words) || captions.Exists(text => text.Item.IsWithin(button)))
            && (within is null || IsBelow(button, within)));
    }

    /// <summary>The text as a person reads it.</summary>
    public static string Read(TextGraphic text) => text.Item.Get<IReadable>()?.ReadableText ?? text.Text;

    /// <summary>The middle of an item, in pixels from the lower left of the screen.</summary>
    public static Vector2 CentreOf(SceneItem item) => ToScreen(item, item.Placement.Rect.Center);

    /// <summary>Where a place in the world of the main camera appears.</summary>
    public static Vector2 ToScreen(Vector3 world) => ToScreen(View.Of(Camera.Main), world);

    /// <summary>Whether a press on the middle of a button, or of a part of it, would reach the button.</summary>
    public static bool IsFree(SceneItem button, SceneItem? part = null)
    {
        var test = new HitTest();
        test.Look(CentreOf(part ?? button), Stage.Current.Input.Taker);
        return Handlers.Nearest<IPointerClick>(test.Top) == button;
    }

    private static Vector2 ToScreen(SceneItem item, Vector2 local)
    {
        Canvas? root = null;
        for (var above = item; above is not null; above = above.Parent)
            root = above.Get<Canvas>() ?? root;
        return ToScreen(root?.View ?? View.Of(Camera.Main), item.Placement.ToWorld(new Vector3(local, 0)));
    }

    private static Vector2 ToScreen(View view, Vector3 world) => new(
        view.Origin.X + world.X * view.PixelsPerWorldUnit,
        Screen.Height - view.Origin.Y + world.Y * view.PixelsPerWorldUnit);

    private static IEnumerable<SceneItem> OutsideCanvases(SceneItem item) =>
        item.IsActiveInTree && item.Get<Canvas>() is null ? [item, .. item.Children.SelectMany(OutsideCanvases)] : [];

    private static bool IsVisible(SceneItem item)
    {
        if (!TouchesScreen(BoxOf(item))) return false;
        var hasGroups = true;
        for (var above = item; above is not null; above = above.Parent)
        {
            if (hasGroups && above.Get<CanvasGroup>() is { IsWorking: true } group)
            {
                if (group.Alpha <= 0) return false;
                hasGroups = !group.ignoresParents;
            }
            if (above != item && above.Get<Mask>() is { IsWorking: true } && !Touches(BoxOf(item), BoxOf(above)))
                return false;
        }
        return true;
    }

    private static Box BoxOf(SceneItem item)
    {
        var rect = item.Placement.Rect;
        var (a, b) = (ToScreen(item, rect.Min), ToScreen(item, rect.Max));
        return new Box(Vector2.Min(a, b), Vector2.Abs(a - b));
    }

    private static bool TouchesScreen(Box box) =>
        Touches(box, new Box(new Vector2(0, -Screen.Foot), new Vector2(Screen.Width, Screen.HeightWithFoot)));

    // Items without a size hold others together; they count where they stand.
    private static bool Touches(Box a, Box b) =>
        a.Min.X <= b.Max.X && a.Min.Y <= b.Max.Y && a.Max.X >= b.Min.X && a.Max.Y >= b.Min.Y;

    private static bool IsLegible(TextGraphic text) =>
        text is { IsWorking: true, Color.a: > 0 } && !string.IsNullOrWhiteSpace(text.Text);

    private static bool IsNamed(SceneItem item, string name) =>
        item.Name.Equals(name, StringComparison.OrdinalIgnoreCase);

    private static bool IsBelow(SceneItem item, string name)
    {
        for (var above = item.Parent; above is not null; above = above.Parent)
            if (IsNamed(above, name)) return true;
        return false;
    }

    private static bool Reads(TextGraphic text, string words) =>
        Readings(text).Any(reading => reading.Trim().Equals(words, StringComparison.OrdinalIgnoreCase));

    private static IEnumerable<string> Readings(TextGraphic text) =>
        text.Item.Get<IReadable>() is { } readable ? [readable.ReadableText, .. readable.Translations] : [text.Text];
}
