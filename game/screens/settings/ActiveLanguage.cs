using Trelvane;

namespace Wordtug.Screens;

/// <summary>Shows a tick in a list of languages when its entry is the language of the texts.</summary>
public sealed class ActiveLanguage : FrameBehaviour
{
    /// <summary>An item that has the name of the language.</summary>
    public SceneItem languageID = null!;

    public SceneItem tick = null!;

    protected override void OnActivated() => tick.IsActive = languageID.Name == Core.Locale.ActiveLanguage?.Name;
}
