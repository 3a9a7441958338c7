/*
 * Checks which log lines reach an output. A test fills an OutputConfig, hands it to Log.AddConfig
 * and logs; lines that pass the filters land in the static list Written.Lines, and TearDown
 * removes the config again. Rules are chosen by the class that calls Log, so where a call stands
 * in this code matters: Loud exists to be another caller. One test leaves the config aside and
 * takes its rules from the JSON configuration.
 */
using Trelvane;
using Trelvane.FilteredLogger;
using Trelvane.FilteredLoggerConfigurator;

namespace Wordtug.Tests.Framework;

public sealed class LogTests
{
    private OutputConfig config = new();

    [SetUp]
    public void Begin()
    {
        Written.Lines.Clear();
        config = new OutputConfig();
    }

    /// <summary>
    /// Also runs after the test that never added this config, so RemoveConfig has to accept an
    /// unknown one.
    /// </summary>
    [TearDown]
    public void End() => Log.RemoveConfig(config);

    [Test]
    public void The_deepest_rule_that_names_the_caller_decides()
    {
        config.Categories =
        [
            new CategoryConfig { category = "Wordtug.Tests", logTypeFilter = Severity.Error },
            new CategoryConfig { category = "Wordtug.Tests.Framework.Loud" },
        ];
        Log.AddConfig(config);

        Log.Info("quiet info");
        Log.Error("quiet error");
        Loud.Speak();
        // The body of an iterator runs only when it is enumerated, so the empty loop is needed to
        // get the line written, and the caller must still be recognised as Loud.
        foreach (var _ in Loud.Steps()) { }

        Assert.That(Written.Lines, Is.EqualTo(["quiet error", "loud info", "loud step"]));
    }

    [Test]
    public void A_rejected_line_is_never_put_together()
    {
        config.TypeFilter = Severity.Error;
        Log.AddConfig(config);

        // The text asks for argument 1 but only argument 0 is given, so formatting it would throw.
        // The test passes because the filter rejects the line first.
        Log.InfoFormat("an argument is missing: {1}", "one");
        Log.ErrorFormat("{0} of {1}", 1, 2.5f);

        Assert.That(Written.Lines, Is.EqualTo(["1 of 2.5"]));
    }

    [Test]
    public void A_rule_may_ask_for_a_priority_and_text_is_made_only_for_lines_that_pass()
    {
        config.Categories = [new CategoryConfig { category = "Wordtug.Tests.Framework", minimumPriority = 2 }];
        Log.AddConfig(config);
        var buoy = new SceneItem("buoy");

        // The function throws if it is called. Priority 1 is below the required 2, so the line is
        // rejected before its text is made.
        Log.Info(() => throw new InvalidOperationException("Nobody hears this line."), priority: 1);
        Log.Info(() => "built", priority: 2);
        Log.WarningFormat(3, buoy, "{0} drifts", "it");
        LogEvents.Error("from a blueprint");   // another caller, for whom there is no rule

        Assert.That(Written.Lines, Is.EqualTo(["built", "it drifts @buoy", "from a blueprint"]));
        // Without a stated priority an info line does not reach the minimum of 2, so the first
        // answer is false.
        Assert.That((Log.CanDisplayLog(Severity.Info), Log.CanDisplayLog(Severity.Info, 2)), Is.EqualTo((false, true)));
    }

    [Test]
    public void An_output_that_is_none_leaves_the_built_in_one()
    {
        var lines = new List<string>();
        void Remember(LogLine line) => lines.Add(line.Text);
        EngineLog.Written += Remember;

        // A string is no ILoggerOutput, so the config cannot deliver anything. The built-in output
        // then stays on although DisableBuiltInOutput is true.
        config.OutputProviderType = typeof(string);
        Log.AddConfig(config);
        Log.Info("still heard");
        EngineLog.Written -= Remember;

        // One line is written ahead of "still heard", when the unusable type is met.
        Assert.That(lines, Has.Count.EqualTo(2));
        Assert.That(lines[1], Is.EqualTo("still heard"));
    }

    [Test]
    public void The_configuration_chooses_what_is_heard_and_a_patch_changes_it()
    {
        TestCore.Start("""
            {"logger": {
                "releaseBuildFilterSettings": {"outputType": "Wordtug.Tests.Framework.LogTests+Written"},
                "customCategories": [{"category": "Wordtug.Tests.Framework", "logTypeFilter": 4}]}}
            """, typeof(ILoggerConfiguratorService), typeof(LoggerConfiguratorService));
        // Drops what the start itself may have logged.
        Written.Lines.Clear();

        Log.Info("unheard");
        Log.Error("an error");
        // The key 0 addresses the first category. With filter 4 errors passed and info did not;
        // with 1 it is the other way round.
        ConfigTools.ApplyPatch("""{"logger": {"customCategories": {"0": {"logTypeFilter": 1}}}}""", persist: false);
        Log.Info("heard");
        Log.Error("another error");
        Core.ShutDown();
        Log.Info("to the built-in output again");

        // Intersect keeps the order of the lines and leaves out others that Core or the patch may
        // have logged.
        Assert.That(Written.Lines.Intersect(["unheard", "an error", "heard", "another error"]),
            Is.EqualTo(["an error", "heard"]));
        Assert.That(Written.Lines, Does.Not.Contain("to the built-in output again"));
    }

    private static class Loud
    {
        public static void Speak() => Log.Info("loud info");

        public static IEnumerable<int> Steps()
        {
            Log.Info("loud step");
            yield return 1;
        }
    }

    private sealed class Written : ILoggerOutput
    {
        /// <summary>
        /// Static because the config names this class by its type and the test never holds the
        /// instance that receives the lines.
        /// </summary>
        public static readonly List<string> Lines = [];

        public void Log(object? message, uint priority, Severity severity, SceneItem? context) =>
            Lines.Add(context is null ? $"{message}" : $"{message} @{context}");
    }

    private sealed class OutputConfig : ILoggerOutputConfig
    {
        public IReadOnlyList<CategoryConfig>? Categories { get; set; }

        public Severity TypeFilter { get; set; } = Severity.Any;

        public Type? OutputProviderType { get; set; } = typeof(Written);

        public bool DisableBuiltInOutput => true;
    }
}
