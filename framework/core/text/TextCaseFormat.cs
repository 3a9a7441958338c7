namespace Trelvane.Utility;

/// <summary>How a translated text is written; the numbers stand in templates.</summary>
public enum TextCaseFormat
{
    Raw = 0,
    UpperCase = 1,
    LowerCase = 2,
    SentenceCase = 3,
    TitleCase = 4,
}
