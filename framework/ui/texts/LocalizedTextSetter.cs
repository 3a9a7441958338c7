namespace Trelvane.UI;

/// <summary>Hands a text to what its blueprint names, at the start and whenever it reads differently.</summary>
public sealed class LocalizedTextSetter : LocalizedTextComponent
{
    /// <summary>What the text is until code sets another one.</summary>
    public string localizedStringKey = "";

    public Event<string> textChanged = new();

    protected override void Initialize()
    {
        textChanged.Initialize();
        if (localizedStringKey.Length > 0 && Text.Value.Length == 0) Text.SetLocalizedStringKey(localizedStringKey);
        base.Initialize();
    }

    protected override void TextUpdated() => textChanged.Execute(Text.Value);
}
