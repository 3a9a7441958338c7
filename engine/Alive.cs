using System.Diagnostics.CodeAnalysis;

namespace Wordtug.Engine;

/// <summary>What can be destroyed while somebody still holds it.</summary>
public interface IMortal
{
    bool IsDestroyed { get; }
}

/// <summary>The one test for "is it still there", through any reference.</summary>
public static class Alive
{
    /// <summary>False for null and for what was destroyed; true for everything else.</summary>
    public static bool IsAlive([NotNullWhen(true)] this object? candidate) =>
        candidate is IMortal mortal ? !mortal.IsDestroyed : candidate is not null;
}
