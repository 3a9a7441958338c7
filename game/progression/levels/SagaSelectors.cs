using Trelvane;

namespace Wordtug.Progression;

/// <summary>Marks a configured field that names a world.</summary>
public sealed class WorldSelectorAttribute : SelectorAttribute;

/// <summary>Marks a configured field that names a chest or a booster.</summary>
public sealed class SagaRewardItemSelectorAttribute : SelectorAttribute;
