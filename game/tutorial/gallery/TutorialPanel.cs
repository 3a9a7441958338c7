using Trelvane.UI;
using Wordtug.Screens;

namespace Wordtug.Tutorials;

/// <summary>A page of the gallery: a picture, which is a blueprint of the game's own parts, and its text.</summary>
public sealed class TutorialPanel : IScrollableElement
{
    /// <summary>The parent of the picture.</summary>
    public SceneItem mainImage = null!;

    public Label descriptionLabel = null!;

    public TutorialEntry? DisplayedTutorialEntry { get; private set; }

    public override void DisplayValue(object? entry)
    {
        Item.IsActive = entry is not null;
        if (entry is TutorialEntry page && page != DisplayedTutorialEntry) SetTutorialPanel(page);
    }

    public void SetTutorialPanel(TutorialEntry entry)
    {
        DisplayedTutorialEntry = entry;
        descriptionLabel.SetText(entry.desctiptionKey);
        foreach (var old in mainImage.Children.ToArray()) old.Destroy();
        if (AtlassedResourcesManager.Current.GetTutorialSprite(entry.imageID) is { } path)
            Blueprints.Build(path, mainImage);
    }
}
