using Trelvane;

namespace Wordtug.Play;

/// <summary>Marks a field that names the scheme of an endless round.</summary>
public sealed class EndlessSchemeSelectorAttribute : SelectorAttribute;

/// <summary>Marks a field that names the scheme of a duel.</summary>
public sealed class BettingSchemeSelectorAttribute : SelectorAttribute;

/// <summary>Marks a field that names a boss.</summary>
public sealed class BossSelectorAttribute : SelectorAttribute;
