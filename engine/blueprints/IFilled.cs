namespace Wordtug.Engine;

/// <summary>A component or record that finishes itself once its blueprint has filled it, before any hook.</summary>
public interface IFilled
{
    /// <summary>Learns which members the blueprint named.</summary>
    void OnFilled(IReadOnlySet<string> given);
}
