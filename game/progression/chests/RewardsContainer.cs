namespace Wordtug.Progression;

/// <summary>A chest or a booster that is to be opened, as saves hold it.</summary>
public sealed class RewardsContainer
{
    /// <summary>Where it came from, and how its hatching was sped up; only analytics care.</summary>
    public string source = "";

    public bool usedSpeedup;
    public int gemsSpeedupUsed, adSpeedupsUsed;
    public string ID = "";

    public RewardsContainer() { }

    public RewardsContainer(
        string id, string source, bool usedSpeedup = false, int gemsSpeedupUsed = 0, int adSpeedupsUsed = 0)
    {
        (ID, this.source) = (id, source);
        (this.usedSpeedup, this.gemsSpeedupUsed, this.adSpeedupsUsed) = (usedSpeedup, gemsSpeedupUsed, adSpeedupsUsed);
    }

    public enum Type
    {
        Chest = 0,
        Booster = 1,
    }

    public Type type => DefinedStrings.IsBoosterID(ID) ? Type.Booster : Type.Chest;
}
