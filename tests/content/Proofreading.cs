namespace Wordtug.Tests.Content;

/// <summary>Tests that read texts in one language, and fail with every flaw that they find.</summary>
public abstract class Proofreading(string language)
{
    private protected Proofs proofs = null!;

    protected string Language => language;

    [SetUp]
    public void Begin() => proofs = new Proofs(language);

    [TearDown]
    public void Judge()
    {
        proofs.Dispose();
        if (proofs.Flaws.Any()) Assert.Fail(string.Join('\n', proofs.Flaws));
    }
}
