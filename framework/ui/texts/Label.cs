using Trelvane.Utility;

namespace Trelvane.UI;

/// <summary>
/// Shows a translation or a given text. It stays inside its rectangle: first it breaks lines, where it may, and then it
/// shrinks.
/// </summary>
public class Label : TextGraphic, ILabel
{
    private readonly LocalizedText content = new("", isValueLocalizedStringKey: false);

    public Label() => content.ValueUpdated += Refresh;

    /// <summary>The text as it reads, broken into no lines. Setting it shows the text as it is given.</summary>
    public override string Text
    {
        get => base.Text;
        set => SetTextDirectly(value);
    }

    /// <summary>The key of the translation that it shows.</summary>
    public string LocalizedStringKey
    {
        get => content.localizedEntry.localizedStringKey;
        set => SetText(value);
    }

    public TextCaseFormat CaseFormat
    {
        get;
        set
        {
            field = value;
            Refresh();
        }
    }

    /// <summary>Breaks lines and shrinks to stay inside the rectangle; otherwise the text runs over it.</summary>
    public bool FitToTransform { get; set; } = true;

    /// <summary>The most lines that breaking may lead to; 0 sets no limit.</summary>
    public int MaxWrapLines { get; set; }

    public void SetText(string key, params ReadOnlySpan<string> parameters)
    {
        content.BeginBatchEdit();
        content.SetLocalizedStringKey(key);
        SetParameters(parameters);
        content.EndBatchEdit();
    }

    public void SetTextDirectly(string text, params ReadOnlySpan<string> parameters)
    {
        content.BeginBatchEdit();
        content.SetRawString(text);
        SetParameters(parameters);
        content.EndBatchEdit();
    }

    public void SetParameter(int index, string value) => content.SetRawStringParameter(index, value);

    public void SetParameters(params ReadOnlySpan<string> values)
    {
        content.BeginBatchEdit();
        for (var i = 0; i < values.Length; i++)
            content.SetRawStringParameter(i, values[i]);
        content.EndBatchEdit();
    }

    private void Refresh() => base.Text = TextUtility.ToCase(content.Value, CaseFormat);
}
