namespace Wordtug.Progression;

/// <summary>The player's progress at one node of the path.</summary>
public sealed class StoryPathNodeData : SagaPathNodeData
{
    /// <summary>Whether the level was won with three stars.</summary>
    public bool isFinished;

    /// <summary>The most stars that were won in one attempt.</summary>
    public int stars;

    public bool isRewardReceived;

    /// <summary>Stars that the map has shown; they open worlds.</summary>
    public int revealedStars;

    public bool finalBossUnlocked;

    public override bool IsCompleted => stars > 0;

    public new bool isCompleted => IsCompleted;

    public int Stars { get => stars; set => stars = value; }

    public int RevealedStars { get => revealedStars; set => revealedStars = value; }

    public bool isFinalBossUnlocked { get => finalBossUnlocked; set => finalBossUnlocked = value; }
}
