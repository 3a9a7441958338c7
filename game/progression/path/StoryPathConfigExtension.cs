namespace Wordtug.Progression;

/// <summary>Further nodes of the story, such as those of a new world.</summary>
public sealed class StoryPathConfigExtension : SagaPathExtensionConfig<StoryPathNode>;
