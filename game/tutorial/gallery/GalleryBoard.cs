using Trelvane;
using Trelvane.UI;

namespace Wordtug.Tutorials;

/// <summary>Writes the letters of a translation on the tiles of a gallery's picture, one on each.</summary>
public sealed class GalleryBoard : FrameBehaviour
{
    public string lettersKey = "";

    protected override void OnActivated()
    {
        var letters = Core.Locale.GetString(lettersKey).Where(char.IsLetter);
        foreach (var (label, letter) in Item.GetAll<Label>(alsoInactive: true).Zip(letters))
            label.SetTextDirectly($"{letter}");
    }
}
