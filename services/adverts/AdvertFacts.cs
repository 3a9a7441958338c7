namespace Wordtug.Services;

/// <summary>What adverts need to know about the player; the game answers.</summary>
public sealed record AdvertFacts(Func<bool> IsTutorialFinished, Func<bool> NoAdsBought);
