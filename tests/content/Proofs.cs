using Wordtug.Screens;
using Wordtug.Shot;

namespace Wordtug.Tests.Content;

/// <summary>Draws blueprints as <c>./shot</c> does, and gathers what cannot be read in them or goes wrong.</summary>
internal sealed class Proofs : IDisposable
{
    private const int FramesToSettle = 90;

    // Texts are laid out alike on every screen, and a small one is painted soonest.
    private static readonly (int, int) size = (135, 240);

    private readonly string language;
    private readonly List<string> flaws = [];
    private HeadlessHost? host;
    private string blueprint = "";

    public Proofs(string language)
    {
        this.language = language;
        EngineLog.Written += Listen;
    }

    public IEnumerable<string> Flaws => flaws.Distinct();

    /// <summary>Shows a blueprint with its sample, on a new stage.</summary>
    public void Open(string path)
    {
        Close();
        (blueprint, host) = (path, new HeadlessHost(() => Exhibit.Show(path, language), size));
        host.Begin();
        Settle();
    }

    /// <summary>Shows a blueprint, and finds a part of it that the test can fill.</summary>
    public T Open<T>(string path) where T : class
    {
        Open(path);
        return Stage.Current.Drawing.Canvases.SelectMany(canvas => canvas.Item.GetAll<T>()).First();
    }

    /// <summary>Shows a part of a window in place of the last part, which is much quicker than a new stage.</summary>
    public void Replace(string path) => Exhibit.Replace(blueprint = path);

    /// <summary>Lets everything come to rest, draws it, and reads it.</summary>
    public void Read()
    {
        Settle();
        host!.Photograph(picture => picture.Dispose());
        host.Step();
        // What bobs on the waves is read as if it stood still; what falls passes everything.
        flaws.AddRange(
            Legibility.Flaws(graphic => graphic.Item.GetAbove<FallingLettersController>() is not null).Select(Named));
    }

    /// <summary>Reads the blueprint once for each thing that it can show.</summary>
    public void Read<T>(IEnumerable<T> cases, Action<T> show)
    {
        Assert.That(cases, Is.Not.Empty);
        foreach (var one in cases)
        {
            show(one);
            Read();
        }
    }

    public void Dispose()
    {
        Close();
        EngineLog.Written -= Listen;
    }

    private void Settle()
    {
        for (var i = 0; i < FramesToSettle; i++) host!.Step();
    }

    private void Close()
    {
        host?.End();
        host?.Dispose();
        Profile.Close();
    }

    private void Listen(LogLine line)
    {
        if (line.Kind is LogKind.Error or LogKind.Exception) flaws.Add(Named(line.Text));
    }

    private string Named(string flaw) => $"{blueprint} in {language}: {flaw}";
}
