using System.Numerics;

namespace Wordtug;

/// <summary>Where the game begins, in the window, in scripts and in tests alike.</summary>
public static class Game
{
    public static void Start(StartOptions options)
    {
        if (options.Seed is { } seed) Dice.Seed(seed);
        var camera = new SceneItem("Camera").Add<Camera>();
        camera.background = new Color(0.16f, 0.48f, 0.63f);
        var canvas = new SceneItem("Canvas").Add<Canvas>();
        canvas.camera = camera;
        var title = new SceneItem("title", canvas.Item).Add<TextGraphic>();
        title.Placement.Anchor(Vector2.Zero, Vector2.One, new Vector2(0.5f), Vector2.Zero, Vector2.Zero);
        title.FontSize = 120;
        title.Text = "Wordtug";
    }
}
