using System.Collections;

namespace Wordtug.Screens;

/// <summary>A picture with the identifier by which the configuration names it.</summary>
public record ItemSprite(string ID, Picture sprite);

/// <summary>The picture of a captain.</summary>
public sealed record AvatarSprite(string ID, Picture sprite) : ItemSprite(ID, sprite);

/// <summary>A picture of the gallery, as the path of the blueprint that draws it.</summary>
public sealed record TutorialSprite(string ID, string sprite);

/// <summary>All pictures whose paths begin alike. The rest of a path is the identifier, so no list is kept.</summary>
public sealed class SpriteList(string prefix) : IEnumerable<ItemSprite>
{
    /// <summary>The picture of an identifier; null when there is none.</summary>
    public Picture? this[string id] => Resources.Picture(prefix + id);

    public IEnumerator<ItemSprite> GetEnumerator()
    {
        foreach (var path in Resources.PicturePaths)
            if (path.StartsWith(prefix, StringComparison.Ordinal) && Resources.Picture(path) is { } sprite)
                yield return new ItemSprite(path[prefix.Length..], sprite);
    }

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();
}
