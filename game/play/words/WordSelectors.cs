using Trelvane;

namespace Wordtug.Play;

/// <summary>Marks a field that names themes of the words.</summary>
public sealed class ThemeSelectorAttribute : SelectorAttribute;

/// <summary>Marks a field that names languages that have words.</summary>
public sealed class WordsBaseLanguageSelectorAttribute : SelectorAttribute;
