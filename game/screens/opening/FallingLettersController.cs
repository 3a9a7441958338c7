using System.Numerics;
using Trelvane;

namespace Wordtug.Screens;

/// <summary>Lets letter tiles drift down like confetti, and begin again at the top.</summary>
public sealed class FallingLettersController : FrameBehaviour
{
    public List<SceneItem> tiles = null!;

    /// <summary>The text whose letters fall, so that they are those of the player's language.</summary>
    public string textKey = "";

    /// <summary>In canvas units and in degrees a second, for a tile of full size. Smaller ones are slower.</summary>
    public float speed, spin;

    /// <summary>None while no window shows falling letters.</summary>
    public static FallingLettersController? Instance => Core.UI.GetWindow<OpenChestWindow>()?.fallingLetters;

    public void StartParticles()
    {
        var letters = Core.Localization.GetString(textKey).ToUpperInvariant().Where(char.IsLetter).ToArray();
        for (var i = 0; i < tiles.Count && letters.Length > 0; i++)
            tiles[i].GetAll<TextGraphic>(alsoInactive: true).First().Text = $"{letters[i % letters.Length]}";
        Item.IsActive = true;
    }

    public void StopParticles() => Item.IsActive = false;

    protected override void OnFrame()
    {
        var room = Placement.Rect;
        for (var i = 0; i < tiles.Count; i++)
        {
            var tile = tiles[i].Placement;
            var step = tile.LocalScale.X * GameTime.RealDelta;
            var y = tile.LocalPosition.Y - speed * step;
            tile.LocalPosition = tile.LocalPosition with { Y = y < room.Min.Y ? room.Max.Y : y };
            tile.LocalRotation *= Angles.Rotation(new Vector3(0, 0, (i % 2 == 0 ? spin : -spin) * step));
        }
    }
}
