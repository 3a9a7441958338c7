using System.Globalization;
using SkiaSharp;
using Trelvane.Localization;
using Trelvane.Utility;

namespace Trelvane.UI;

/// <summary>
/// Shows a translation or a given text. It stays inside its rectangle: it breaks lines, where it may, and shrinks.
/// </summary>
public class Label : TextGraphic, ILabel, IReadable,
    IContentContainer<string>, IContentContainer<int>, IContentContainer<float>
{
    private readonly LocalizedText content = new("", isValueLocalizedStringKey: false);
    private ILocalizationService? translations;
    private FittedText? fitted;

    public Label() => content.ValueUpdated += Refresh;

    /// <summary>The text as it reads. Setting it shows a text as it is given.</summary>
    public override string Text
    {
        get => base.Text;
        set => SetTextDirectly(value);
    }

    /// <summary>
    /// The translation that it shows; empty when it shows a given text, and setting that changes nothing.
    /// </summary>
    public string LocalizedStringKey
    {
        get => content.localizedEntry is { isValueLocalizedStringKey: true } entry ? entry.localizedStringKey : "";
        set
        {
            if (value.Length > 0) SetText(value);
        }
    }

    /// <summary>The values in the text's places. Setting them leaves none of the old ones.</summary>
    public List<string> Parameters
    {
        get => [.. content.Parameters];
        set
        {
            content.localizedTextParams = value.ConvertAll(text => new LocalizedEntry(text, false));
            content.MarkDirty();
        }
    }

    /// <summary>Shows the text that was given last, not the translation; both are kept.</summary>
    public bool UseNonLocalizedTextInput
    {
        get => !content.localizedEntry.isValueLocalizedStringKey;
        set
        {
            content.localizedEntry.isValueLocalizedStringKey = !value;
            content.MarkDirty();
        }
    }

    /// <summary>
    /// A given text is set in the font of the language too, even where the label's own has all its letters.
    /// </summary>
    public bool UseLanguageFontForNonLocalized
    {
        get;
        set
        {
            field = value;
            ForgetSizes();
        }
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

    /// <summary>Without this, a text that is too long runs over the rectangle.</summary>
    public bool FitToTransform { get; set => Change(ref field, value); } = true;

    /// <summary>The most lines that breaking may lead to, where the text wraps at all; 0 sets no limit.</summary>
    public int MaxWrapLines { get; set => Change(ref field, value); }

    public override float PreferredWidth => Fitted.Size.Width;

    public override float PreferredHeight =>
        Wraps ? Fitted.HeightAt(Placement.Size.X, MaxWrapLines) : Fitted.Size.Height;

    string IReadable.ReadableText => Text;

    IEnumerable<string> IReadable.Translations => translations?.GetAllLanguages().Select(content.In) ?? [];

    string IContentContainer<string>.Content { get => Text; set => Text = value; }

    int IContentContainer<int>.Content
    {
        get => int.TryParse(Text, CultureInfo.InvariantCulture, out var number) ? number : 0;
        set => Text = value.ToString(CultureInfo.InvariantCulture);
    }

    float IContentContainer<float>.Content
    {
        get => float.TryParse(Text, CultureInfo.InvariantCulture, out var number) ? number : 0;
        set => Text = value.ToString(CultureInfo.InvariantCulture);
    }

    private ILanguage? Language => translations?.ActiveLanguage;

    // A sentence that begins with a foreign name still belongs to its language.
    private bool IsRightToLeft => TextUtility.IsAnyCharacterRightToLeft(Text)
        && (Language is { RightToLeft: true } || Bidi.IsRightToLeft(Text.FirstOrDefault(char.IsLetter)));

    private FittedText Fitted => fitted ??= Measure();

    public void SetText(string? key, params ReadOnlySpan<string> parameters)
    {
        content.BeginBatchEdit();
        content.SetLocalizedStringKey(key);
        SetParameters(parameters);
        content.EndBatchEdit();
    }

    /// <summary>Shows a translation with a number in its one place.</summary>
    public void SetText(string key, long number)
    {
        content.BeginBatchEdit();
        content.SetLocalizedStringKey(key);
        content.SetNumberParameter(0, number);
        content.EndBatchEdit();
    }

    /// <summary>Shows a number as the player's language writes it.</summary>
    public void SetNumber(long number)
    {
        content.localizedTextParams.Clear();
        content.SetNumber(number);
    }

    public void SetTextDirectly(string? text, params ReadOnlySpan<string> parameters)
    {
        content.BeginBatchEdit();
        // Names that players chose may hold braces, which the values of an earlier text must not fill.
        content.localizedTextParams.Clear();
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

    protected override void OnActivated()
    {
        base.OnActivated();
        translations = Core.GetService<ILocalizationService>();
        translations?.LanguageChanged += Renew;
        Renew(Language);   // it may have changed meanwhile
    }

    protected override void OnDeactivated() => translations?.LanguageChanged -= Renew;

    protected override TextBlock Arrange(SKSize room) => Fitted.Fit(
        FitToTransform ? room : new SKSize(float.PositiveInfinity, float.PositiveInfinity),
        !Wraps ? 0 : MaxWrapLines > 0 ? MaxWrapLines : int.MaxValue);

    protected override void ForgetSizes()
    {
        fitted = null;
        base.ForgetSizes();
    }

    private FittedText Measure()
    {
        if (translations is null) return new FittedText(Text, Style, IsRightToLeft, HasColorTags);
        var font = UseNonLocalizedTextInput && !UseLanguageFontForNonLocalized
            ? FontUtility.ValidateText(Style.Font, Text) : translations.ValidateFontForCurrentLanguage(Style.Font);
        var style = Style with { Font = font };
        var lineRoom = translations.LineRoom(style.Font) * style.Size * style.LineSpacing;
        return new FittedText(Text, style, IsRightToLeft, HasColorTags, lineRoom);
    }

    private void Renew(ILanguage? language)
    {
        content.MarkDirty();
        // The same text can need another font or another side to begin on.
        ForgetSizes();
        MarkChanged();
    }

    private void Refresh() => base.Text = TextUtility.ToCase(content.Value, CaseFormat, Language?.CultureInfo);
}
