namespace Trelvane;

/// <summary>Whether mistakes of programmers stop their callers; see <see cref="Exceptions"/>.</summary>
public sealed class DiagnosticsConfig : ConfigNode
{
    public const string ConfigKey = "diagnostics";

    public bool throwExceptions = true;

    public override string Key => ConfigKey;
}
