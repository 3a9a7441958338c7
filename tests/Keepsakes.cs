namespace Wordtug.Tests;

/// <summary>What a run leaves to whoever started it, such as pictures of all it saw.</summary>
internal static class Keepsakes
{
    /// <summary>
    /// The file or folder that an environment variable names. It counts from where ./test was typed; the tests run
    /// somewhere else.
    /// </summary>
    public static string? Place(string variable) =>
        Environment.GetEnvironmentVariable(variable) is { Length: > 0 } path
            ? Path.Combine(Environment.GetEnvironmentVariable("PWD") ?? "", path) : null;
}
