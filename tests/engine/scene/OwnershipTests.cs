/*
 * Checks that lifetimes follow their owner: a subscription ends with the state of its component,
 * and an owned object ends with its stage. The private listener subscribes once on creation and
 * once on activation to a signal owned by the current stage, so the test must begin a stage before
 * adding it.
 */
namespace Wordtug.Tests.Engine;

public sealed class OwnershipTests
{
    [Test]
    public void A_component_stops_listening_when_it_is_deactivated_or_destroyed()
    {
        var bell = Stage.Begin().Own<Signal<Action>>();
        var listener = new SceneItem("listener").Add<Listener>();
        bell.Listeners?.Invoke();
        listener.Item.IsActive = false;
        // With the item inactive just the lifetime subscription answers, which gives the third
        // entry of the expected list.
        bell.Listeners?.Invoke();
        listener.Item.Destroy();
        Assert.That(listener.Heard, Is.EqualTo(["for life", "while active", "for life"]));
        Assert.That(bell.Listeners is null);
    }

    [Test]
    public void What_a_stage_owns_ends_with_it_and_the_next_stage_starts_clean()
    {
        var first = Stage.Begin().Own<MemoryStream>();
        Assert.That(Stage.Current.Own<MemoryStream>(), Is.SameAs(first));
        Stage.Current.End();
        Assert.That((first.CanRead, Stage.Begin().Own<MemoryStream>().CanRead), Is.EqualTo((false, true)));
    }

    private sealed class Listener : FrameBehaviour
    {
        public List<string> Heard { get; } = [];

        private static ISignal<Action> Bell => Stage.Current.Own<Signal<Action>>();

        protected override void OnCreated() => UntilDestroyed.Add(Bell.Listen(() => Heard.Add("for life")));

        protected override void OnActivated() => UntilDeactivated.Add(Bell.Listen(() => Heard.Add("while active")));
    }
}
