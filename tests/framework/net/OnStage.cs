namespace Wordtug.Tests;

/// <summary>
/// A bare stage for each test, with its own relay; nothing but the expected may be logged as an error.
/// </summary>
public abstract class OnStage
{
    private readonly List<LogLine> log = [];

    protected IEnumerable<string> Log
    {
        get { lock (log) return [.. log.Select(line => line.Text)]; }
    }

    [SetUp]
    public void BeginStage()
    {
        Stage.Begin();
        log.Clear();
        EngineLog.Written += Note;
    }

    [TearDown]
    public void EndStage()
    {
        Stage.Current.End();
        EngineLog.Written -= Note;
        Assert.That(TakeErrors(), Is.Empty);
    }

    protected static void Run(double seconds = 0.5)
    {
        for (var i = 0; i < seconds * 60; i++) Stage.Current.Frame(1 / 60.0);
    }

    protected string[] TakeErrors()
    {
        lock (log)
        {
            string[] errors = [.. log.Where(IsError).Select(line => line.Text)];
            log.RemoveAll(IsError);
            return errors;
        }

        static bool IsError(LogLine line) => line.Kind is LogKind.Error or LogKind.Exception;
    }

    private void Note(LogLine line)
    {
        lock (log) log.Add(line);
    }
}
