namespace Trelvane.UI;

/// <summary>Shows a text with values in its places "{0}", "{1}" and so on.</summary>
public interface ILabel
{
    /// <summary>Shows a translation, in another language too as soon as the player changes it.</summary>
    void SetText(string? key, params ReadOnlySpan<string> parameters);

    /// <summary>Shows the text as it is given.</summary>
    void SetTextDirectly(string? text, params ReadOnlySpan<string> parameters);

    void SetParameter(int index, string value);

    /// <summary>Replaces the first parameters; further ones stay.</summary>
    void SetParameters(params ReadOnlySpan<string> values);
}
