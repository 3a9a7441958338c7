namespace Wordtug.Engine;

/// <summary>All motions under way.</summary>
public sealed class Tweens
{
    internal void Advance() { }
}
