/*
 * Checks how the data service turns conflicts reported by its storages into one question for the
 * game, or into one per container for the older event. The configuration names TwoFacedProvider as
 * the storage of two containers, so the service creates the instances and each enters itself in
 * the static list Made. The tests then play the storage's part by calling BeginCheck and EndCheck
 * on them. The game's answer travels back through the ConflictChoices callbacks into the static
 * list Choices, which is compared at the end.
 */
using Trelvane;
using Trelvane.Data;
using static Wordtug.Tests.Framework.Data.DataHost;

namespace Wordtug.Tests.Framework.Data;

/// <summary>A storage that finds a second copy of its data lets the game choose.</summary>
public sealed class DataConflictTests
{
    /// <summary>
    /// The places {0} and {1} are filled with Replace, because string.Format would stumble over the
    /// braces of the JSON.
    /// </summary>
    private const string TwoContainers = """
        { "dataContainers": [
          { "key": "Local", "uniqueDataIdentifier": "1", "initializeConflictingContainers": true,
            "dataContainerDefinitionHistory": [{ "providerTypeName": "{0}", "formatterTypeName": "{1}" }] },
          { "key": "Cloud", "uniqueDataIdentifier": "2",
            "dataContainerDefinitionHistory": [{ "providerTypeName": "{0}", "formatterTypeName": "{1}" }] }] }
        """;

    /// <summary>
    /// Both lists are static and outlive a test. Left filled, they would make the next test drive
    /// storages of an ended service and count old choices.
    /// </summary>
    [TearDown]
    public void End()
    {
        TwoFacedProvider.Made.Clear();
        TwoFacedProvider.Choices.Clear();
    }

    [Test]
    public void The_game_looks_into_both_copies_and_decides_once()
    {
        Start(TwoContainers.Replace("{0}", typeof(TwoFacedProvider).FullName)
            .Replace("{1}", typeof(StringContainerToDictionaryProviderFormatter).FullName));
        Core.Data.GetProperty<int>("coins").Value = 5;
        Minimise();
        List<IDataConflict> found = [];
        Core.Data.DataConflict += found.Add;

        // All checks begin before the first one ends, so the service can gather both containers
        // into a single conflict. ToArray guards the loop against storages created meanwhile,
        // which would add to Made and break the enumeration.
        foreach (var provider in TwoFacedProvider.Made.ToArray()) provider.BeginCheck();
        foreach (var provider in TwoFacedProvider.Made.ToArray()) provider.EndCheck();

        Assert.That(found, Has.Count.EqualTo(1));
        var containers = found[0].DataContainersConflicts;
        Assert.That(containers.Keys, Is.EquivalentTo(["Local", "Cloud"]));
        Assert.That(containers["Local"].GetCurrentReadOnlyDataContainer()!.GetPropertyValue<int>("coins"),
            Is.EqualTo(5));
        // Nothing was stored under the identifier "other", so the fallback of -1 comes back.
        Assert.That(containers["Local"].GetAlternativeReadOnlyDataContainer()!.GetPropertyValue("coins", -1),
            Is.EqualTo(-1));

        // A container decided by itself keeps its decision: UseCurrentData then reaches only
        // Local, and the late ConflictResolutionFailed reaches neither. Hence two choices, with
        // Cloud's first.
        containers["Cloud"].UseAlternativeData();
        found[0].UseCurrentData();
        found[0].ConflictResolutionFailed();
        Assert.That(TwoFacedProvider.Choices, Is.EqualTo(["2: alternative", "1: current"]));
    }

    [Test]
    public void Games_with_one_profile_are_asked_container_by_container()
    {
        Start(TwoContainers.Replace("{0}", typeof(TwoFacedProvider).FullName)
            .Replace("{1}", typeof(StringContainerToDictionaryProviderFormatter).FullName));
        List<string> asked = [];
        // The answer is given inside the handler, container after container in the order of the
        // configuration. Both copies arrive initialised, also for Cloud, which does not set
        // initializeConflictingContainers.
        Core.Data.DataConflictLegacy += (key, current, alternative, _, useAlternative) =>
        {
            asked.Add($"{key} {current.IsInitialized} {alternative.IsInitialized}");
            useAlternative();
        };

        foreach (var provider in TwoFacedProvider.Made.ToArray()) provider.BeginCheck();
        foreach (var provider in TwoFacedProvider.Made.ToArray()) provider.EndCheck();

        Assert.That(asked, Is.EqualTo(["Local True True", "Cloud True True"]));
        Assert.That(TwoFacedProvider.Choices, Is.EqualTo(["1: alternative", "2: alternative"]));
    }

    /// <summary>
    /// Naming IDataProvider again makes the interface use the events declared here. A service that
    /// holds the storage by its interface would otherwise not hear them.
    /// </summary>
    public sealed class TwoFacedProvider : PlayerPrefsDataProvider, IDataProvider
    {
        public static readonly List<TwoFacedProvider> Made = [];
        public static readonly List<string> Choices = [];

        public TwoFacedProvider() => Made.Add(this);

        public event Action? WillCheckDataConflict;
        public event Action? DataConflictChecked;
        public event Action<ProvidersConflict>? DataUpdateConflict;

        public void BeginCheck() => WillCheckDataConflict?.Invoke();

        public void EndCheck()
        {
            // A plain PlayerPrefsDataProvider, so the second copy does not enter itself in Made.
            var other = new PlayerPrefsDataProvider { DataIdentifier = "other" };
            DataUpdateConflict?.Invoke(new ProvidersConflict(
                new Dictionary<string, ConflictingDataProviders> { [""] = new(this, other) },
                new ConflictChoices(() => Choose("current"), () => Choose("alternative"), () => Choose("failed"))));
            // Comes after the conflict, so that the service knows of it when the check counts as
            // finished.
            DataConflictChecked?.Invoke();
        }

        /// <summary>
        /// The identifier is the container's uniqueDataIdentifier, so "1" stands for Local and "2"
        /// for Cloud.
        /// </summary>
        private void Choose(string choice) => Choices.Add($"{DataIdentifier}: {choice}");
    }
}
