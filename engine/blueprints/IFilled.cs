namespace Wordtug.Engine;

/// <summary>A component or record that finishes itself once its blueprint has filled it, before any hook.</summary>
public interface IFilled
{
    /// <summary>Called after filling, with the names of the members that the blueprint set.</summary>
    void OnFilled(IReadOnlySet<string> given);
}
