/*
 * Keeps an array of configurations, each joined to an output, and offers each message to them in
 * turn. AddConfig, RemoveConfig and Reset build a new array under a lock and store it in a
 * volatile field, while writing reads the current array without locking. A built-in configuration
 * for the engine's log is there from the start, gives way to one that disables it, and returns
 * when no such configuration is left.
 */
using System.Threading;

namespace Trelvane.FilteredLogger;

/// <summary>Hands each message to every output whose configuration lets it through.</summary>
public sealed class Logger
{
    /// <summary>
    /// Guards only the changes: each derives its array from the current one, so two at once could
    /// lose an addition. Write does not take it.
    /// </summary>
    private readonly Lock changing = new();
    private readonly OutputConfiguration builtIn;

    // Other threads log too: the list is never changed, only replaced.
    private volatile OutputConfiguration[] configurations;

    public Logger()
    {
        var config = new DefaultOutputConfig();
        // With no rules and an open type filter, the built-in output never needs to look for the
        // caller.
        builtIn = new OutputConfiguration(config, new Output.MotorOutput(), []);
        configurations = [builtIn];
    }

    /// <summary>Without categories no rule applies; only the filters of the outputs do.</summary>
    public static bool AutogenerateCategories { get; set; } = true;

    public void AddConfig(ILoggerOutputConfig config)
    {
        lock (changing)
        {
            // The same object counts as loaded even if its content has changed; to renew it,
            // remove it first.
            if (Find(config) is not null)
            {
                Log("You are trying to load already loaded config.", 0, Severity.Warning);
                return;
            }
            if (OutputFor(config) is not { } output)
            {
                LogFormat("The log output '{0}' does not exist or is no output; the log stays as it was.",
                    [config.OutputProviderType], 0, Severity.Error);
                return;
            }
            // Built before the array is replaced, so a warning about repeated categories goes to
            // the outputs used until now.
            var added = new OutputConfiguration(config, output, SortedCategories(config));
            // Only the built-in one is dropped, other additions stay: [builtIn, A] becomes [A,
            // added].
            configurations = config.DisableBuiltInOutput
                ? [.. configurations.Where(one => one != builtIn), added]
                : [.. configurations, added];
        }
    }

    public void RemoveConfig(ILoggerOutputConfig config)
    {
        lock (changing)
        {
            if (Find(config) is not { } removed) return;
            OutputConfiguration[] left = [.. configurations.Where(one => one != removed)];
            // If A and B both disable the built-in output, removing A leaves [B]; removing B as
            // well leaves nothing, and the built-in one comes back.
            var isBuiltInWanted = !left.Contains(builtIn) && !left.Any(one => one.Config.DisableBuiltInOutput);
            configurations = isBuiltInWanted ? [.. left, builtIn] : left;
        }
    }

    /// <summary>Removes all outputs but the built-in one, as at the start of the process.</summary>
    internal void Reset()
    {
        lock (changing) configurations = [builtIn];
    }

    /// <summary>
    /// Whether the first output that replaces the built-in one, or else the built-in one, would take the line.
    /// </summary>
    public bool CanDisplayLog(uint priority, Severity severity)
    {
        IReadOnlyList<string>? categories = null;
        var main = Array.Find(configurations, one => one.Config.DisableBuiltInOutput) ?? builtIn;
        return main.CanDisplayLog(priority, severity, ref categories);
    }

    public bool CanDisplayLog(ILoggerOutputConfig config, uint priority, Severity severity)
    {
        IReadOnlyList<string>? categories = null;
        // Configurations are compared by reference, so an equal copy counts as not in use and
        // gives true.
        return Find(config)?.CanDisplayLog(priority, severity, ref categories) ?? true;
    }

    public void Log(object? message, uint priority, Severity severity, SceneItem? context = null) =>
        Write(new MessageArgs(message), priority, severity, context);

    public void LogFormat(
        string format, ReadOnlySpan<object?> parameters, uint priority, Severity severity, SceneItem? context = null) =>
        Write(new MessageArgs(format, parameters), priority, severity, context);

    private void Write(MessageArgs message, uint priority, Severity severity, SceneItem? context)
    {
        // Shared by all outputs of this message, so the stack is walked once at most. The loop
        // keeps the array it began with, even if another thread replaces it meanwhile.
        IReadOnlyList<string>? categories = null;
        foreach (var one in configurations)
            if (one.CanDisplayLog(priority, severity, ref categories))
                one.Output.Log(message.GetMessage(), priority, severity, context);
    }

    private OutputConfiguration? Find(ILoggerOutputConfig config) =>
        Array.Find(configurations, one => one.Config == config);

    private ILoggerOutput? OutputFor(ILoggerOutputConfig config)
    {
        var type = config.OutputProviderType;
        // A null type is not assignable and ends here too, as do interfaces, which count as
        // abstract.
        if (!typeof(ILoggerOutput).IsAssignableFrom(type) || type.IsAbstract) return null;
        // An output of exactly this type that is in use is shared, not created a second time.
        return Array.Find(configurations, one => one.Output.GetType() == type)?.Output
            ?? (ILoggerOutput?)Activator.CreateInstance(type);
    }

    // The deepest first: the rule that names the caller most exactly decides.
    private CategoryConfig[] SortedCategories(ILoggerOutputConfig config)
    {
        // "A.B.C" has two dots and is asked before "A.B" with one. The sort is stable, so rules of
        // equal depth keep the configuration's order, which decides which duplicate survives
        // below.
        CategoryConfig[] sorted =
            [.. (config.Categories ?? []).OrderByDescending(rule => rule.category.Count(letter => letter == '.'))];
        string[] repeated =
            [.. sorted.GroupBy(rule => rule.category).Where(same => same.Count() > 1).Select(same => same.Key)];
        if (repeated.Length == 0) return sorted;

        Log($"Output config '{config.GetType().FullName}' contains duplicate categories:\n"
            + string.Concat(repeated.Select(category => category + "\n"))
            + "First found category will be used and duplicates will be removed. "
            + "Remove duplicates from config to get rid of this warning.", 0, Severity.Warning);
        return [.. sorted.DistinctBy(rule => rule.category)];
    }
}
