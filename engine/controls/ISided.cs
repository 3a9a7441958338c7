namespace Wordtug.Engine;

/// <summary>A component that looks different in languages that run from right to left.</summary>
public interface ISided
{
    /// <summary>Called on working components when <see cref="LayoutSystem.IsMirrored"/> has changed.</summary>
    void ChangeSides();
}
