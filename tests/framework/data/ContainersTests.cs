/*
 * Runs the data service through configurations that list several containers, and checks where
 * values end up after a restart. Each test builds a JSON node with Node and Container, hands it to
 * Start, works on Core.Data and calls Start again, so that later reads come from the storage. What
 * reaches the storage in between depends on the test: a Minimise, an explicit save, a profile
 * switch or the change itself. Callbacks collect their answers in local lists, whose order is part
 * of what is checked.
 */
using Trelvane;
using Trelvane.Data;
using Trelvane.Serialization.Json;
using static Wordtug.Tests.Framework.Data.DataHost;

namespace Wordtug.Tests.Framework.Data;

/// <summary>Several containers, profiles and ways of saving, as a configuration can ask for them.</summary>
public sealed class ContainersTests
{
    private static IDataService Data => Core.Data;

    [Test]
    public void A_property_moves_to_the_container_that_asks_for_it()
    {
        var node = Node(Container("Old", 1), Container("New", 2));
        Start(node);
        // The node makes Local the default although it lists only Old and New, so the calls here
        // name their container.
        Data.GetProperty<int>("coins", "Old").Value = 5;
        Minimise();

        Start(node);
        Assert.That(Data.GetProperty<int>("coins", "New").Value, Is.EqualTo(5));
        Data.GetProperty<int>("other", "Old").Value = 1;
        // Null tells "never answered" from "failed". The assertion follows directly, so the
        // callback has to run before SaveAllImmediately returns.
        bool? succeeded = null;
        Data.SaveAllImmediately(result => succeeded = result);

        Assert.That(succeeded, Is.True);
        Start(node);
        Assert.That(Data.GetProperty<int>("coins", "New").Value, Is.EqualTo(5));
        Assert.That(Data.GetProperty<int>("other", "Old").Value, Is.EqualTo(1));
    }

    [Test]
    public void An_eager_container_saves_each_change_also_of_loaded_values()
    {
        var node = Node(Container("Local", 1, """, "savingMode": 1"""));
        Start(node);
        // No Minimise or save call comes before the next Start, so the change alone has to store
        // the value. The same holds for the 2, set on a loaded property, and for the removal.
        Data.GetProperty<int>("coins").Value = 1;
        Start(node);
        Data.GetProperty<int>("coins").Value = 2;
        Start(node);
        Assert.That(Data.GetProperty<int>("coins").Value, Is.EqualTo(2));
        Data.RemoveProperty("coins");
        Start(node);
        Assert.That(Data.ContainsPropertyKey("coins"), Is.False);
    }

    [Test]
    public void A_patch_can_make_a_container_eager()
    {
        var node = Node(Container("Local", 1));
        Start(node);
        // The property exists before the patch arrives, so the new saving mode has to reach
        // properties already handed out.
        Data.GetProperty<int>("coins");
        // The patch gives no key: its single array entry meets the container by position.
        Core.Config.Update(Json.GetPropertyTreeFromJson("""{ "data": { "dataContainers": [{ "savingMode": 1 }] } }"""));
        Data.GetProperty<int>("coins").Value = 3;
        Start(node);
        Assert.That(Data.GetProperty<int>("coins").Value, Is.EqualTo(3));
    }

    [Test]
    public void Requests_within_a_moment_lead_to_one_save()
    {
        var node = Node(Container("Local", 1, """, "enableSaveBatching": true, "serializeOnThread": false"""));
        Start(node);
        var coins = Data.GetProperty<int>("coins");
        List<string> answers = [];
        Data.SaveProperty("coins", (key, succeeded) => answers.Add($"{key} {succeeded}"));
        Data.Save("Local", (key, succeeded) => answers.Add($"{key} {succeeded}"));
        // Set after both requests and still found as 7 after the restart: the batched save takes
        // the values of the moment it runs, not those of the request.
        coins.Value = 7;
        // One frame advances 0.02 seconds, too little for the batch to be written. RunUntil then
        // stops at the first frame with an answer, and both must be there by then.
        RunFrames(1);
        Assert.That(answers, Is.Empty);
        RunUntil(() => answers.Count > 0);
        Assert.That(answers, Is.EqualTo(["coins True", "Local True"]));
        Start(node);
        Assert.That(Data.GetProperty<int>("coins").Value, Is.EqualTo(7));
    }

    [Test]
    public void Each_profile_has_its_own_values()
    {
        // Replaces the opening of Node's text, which must match to the character, or the profiles
        // are never added.
        var node = Node(Container("Local", 1)).Replace("{ \"dataContainers\"", """
            { "profiles": [{ "key": "Ann", "uniqueIdentifier": "" }, { "key": "Ben", "uniqueIdentifier": "b" }],
              "reinitializeCoreOnProfileSwitch": false, "dataContainers"
            """);
        Start(node);
        Data.GetProperty<int>("coins").Value = 10;
        // With reinitializeCoreOnProfileSwitch off, the switch restarts nothing itself. The
        // following Start shows that the chosen profile is remembered.
        Data.SwitchProfile("Ben");

        Start(node);
        Assert.That((Data.CurrentProfileKey, Data.ContainsPropertyKey("coins")), Is.EqualTo(("Ben", false)));
        Data.GetProperty<int>("coins").Value = 20;
        Minimise();
        IReadOnlyList<ProfileState> states = [];
        Data.GetProfilesStates((_, found) => states = found);
        Assert.That(states, Is.EqualTo([new ProfileState("Ann", false), new ProfileState("Ben", false)]));

        Data.ClearProfileData("Ann");
        Data.GetProfileState("Ann", (_, state) => Assert.That(state.IsEmpty));
        Data.SwitchProfile("Ann");
        Start(node);
        Assert.That((Data.CurrentProfileKey, Data.ContainsPropertyKey("coins")), Is.EqualTo(("Ann", false)));
    }

    [Test]
    public void What_cannot_be_saved_says_so_and_the_rest_is_saved()
    {
        Start();
        List<string> answers = [];
        void Answer(string key, bool succeeded) => answers.Add($"{key} {succeeded}");
        Data.SavingContainerFailed += key => answers.Add($"{key} failed");
        Data.Save("Nowhere", Answer);
        Data.GetTemporaryProperty<int>("passing");
        Data.SaveProperty("passing", Answer);
        // For an unknown container the caller's callback comes before the event. A temporary
        // property only answers False and raises no container failure.
        Assert.That(answers, Is.EqualTo(["Nowhere False", "Nowhere failed", "passing False"]));

        // A mistake of the program, which must not cost the player everything else.
        Assert.That(() => Data.GetProperty<Uri>("address"), Throws.ArgumentException.With.Message.Contains("Uri"));
        Data.GetProperty<int>("coins").Value = 4;
        Minimise();
        Start();
        Assert.That(Data.GetProperty<int>("coins").Value, Is.EqualTo(4));
        Assert.That(Data.GetProperty<bool>("coins").Value, Is.False, "another type gets a value of its own");
    }

    private static string Node(params string[] containers) =>
        $$"""{ "dataContainers": [{{string.Join(",", containers)}}], "defaultDataContainerKey": "Local" }""";

    /// <summary>
    /// The text in more lands right behind the identifier, so it has to begin with a comma.
    /// </summary>
    private static string Container(string key, int identifier, string more = "") => $$"""
        { "key": "{{key}}", "uniqueDataIdentifier": "{{identifier}}"{{more}}, "dataContainerDefinitionHistory": [
          { "providerTypeName": "Trelvane.Data.PlayerPrefsDataProvider",
            "formatterTypeName": "Trelvane.Data.StringContainerToDictionaryProviderFormatter" }] }
        """;
}
