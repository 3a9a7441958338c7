using Wordtug.Progression;

namespace Wordtug.Screens;

/// <summary>Carries the sketch of a world in a scene.</summary>
public sealed class MapTest : FrameBehaviour
{
    public MapMatrix map = new();
}
