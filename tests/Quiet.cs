namespace Wordtug.Tests;

/// <summary>Keeps what the game logs with the test that caused it: it is shown only when that test fails.</summary>
[SetUpFixture]
public sealed class Quiet
{
    [OneTimeSetUp]
    public void KeepLogWithTests() => Console.SetError(Console.Out);
}
