/*
 * Holds the log settings stored under one key and presents them as the output configuration that
 * Logger consumes. The rules lie in three places and are joined whenever Categories is read; the
 * output is stored as a type name and looked up on each read.
 */
using Trelvane.FilteredLogger;
using Trelvane.FilteredLogger.Output;
using Trelvane.Utility;

namespace Trelvane.FilteredLoggerConfigurator;

/// <summary>What the log shows and where it goes.</summary>
public sealed class LoggerConfiguratorConfigNode : ConfigNode, ILoggerOutputConfig
{
    public const string ConfigKey = "logger";

    public BuildFilterSettings releaseBuildFilterSettings = new();
    public CategoryGroup predefinedCategories = new() { name = "Predefined Categories" };
    public List<CategoryConfig> customCategories = [];
    public List<CategoryGroup> groupedCategories = [];

    public override string Key => ConfigKey;

    /// <summary>
    /// The order matters for duplicates: if "A.B" is both predefined and custom, Logger keeps the
    /// predefined rule.
    /// </summary>
    public IReadOnlyList<CategoryConfig> Categories =>
    [
        .. predefinedCategories.categories, .. customCategories,
        .. groupedCategories.SelectMany(group => group.categories),
    ];

    public Severity TypeFilter => releaseBuildFilterSettings.typeFilter;

    /// <summary>
    /// When this is null, Logger refuses the configuration and keeps the outputs it had.
    /// </summary>
    public Type? OutputProviderType =>
        ReflectionUtility.GetTypeIncludingFormerNames(releaseBuildFilterSettings.outputType);

    /// <summary>
    /// The default output type here is also the built-in one; with both in use, lines would be
    /// written twice.
    /// </summary>
    public bool DisableBuiltInOutput => true;
}

/// <summary>What holds for all categories.</summary>
public sealed class BuildFilterSettings
{
    public string outputType = typeof(MotorOutput).FullName!;
    public Severity typeFilter = Severity.Any;

    /// <summary>Without it the rules of categories never apply.</summary>
    public bool autogenerateCategories = true;
}

/// <summary>Rules that belong together.</summary>
public sealed class CategoryGroup
{
    public string name = "New Group";
    public List<CategoryConfig> categories = [];
}
