/*
 * Checks the observable SmartProperty and the counting Semaphore. Handlers write what they hear
 * into a list local to the test, which is then compared as a whole, so both the number and the
 * order of notifications count.
 */
using Trelvane;

namespace Wordtug.Tests.Framework;

public sealed class ValuesTests
{
    [Test]
    public void A_change_is_told_once_and_in_order()
    {
        var told = new List<string>();
        var property = new SmartProperty<string>("old");
        ((ISmartProperty)property).ValueChanged += changed => told.Add($"untyped {changed.Value}");
        // Subscribed in the reverse of the expected order, so the sequence must come from the
        // property and not from the subscriptions.
        property.ValueChangedFrom += (now, before) => told.Add($"{before} to {now}");
        property.ValueChanged += now => told.Add(now);

        property.Value = "new";
        // A different object with the same text: values are compared by equality, so nothing is
        // told.
        property.Value = new string("new");

        Assert.That(told, Is.EqualTo(["new", "old to new", "untyped new"]));
    }

    [Test]
    public void A_watcher_sees_the_value_now_and_later_until_it_ends()
    {
        var seen = new List<int>();
        var coins = new SmartProperty<int>(5);

        // Watching delivers the present 5 at once, which a mere subscription to the event would
        // not do.
        var watch = coins.Watch(seen.Add);
        coins.Value = 7;
        watch.Dispose();
        coins.Value = 9;

        Assert.That(seen, Is.EqualTo([5, 7]));
    }

    [Test]
    public void An_untyped_write_of_another_type_changes_nothing()
    {
        var number = new SmartProperty<int>(5);
        var untyped = (ISmartProperty)number;

        // The text is not converted to a number, and null cannot become an int; both writes fail
        // before the value is touched.
        Assert.That(() => untyped.Value = "6", Throws.InstanceOf<InvalidCastException>());
        Assert.That(() => untyped.Value = null, Throws.InstanceOf<InvalidCastException>());
        Assert.That(number.Value, Is.EqualTo(5));
    }

    [Test]
    public void A_semaphore_counts_its_holders()
    {
        var told = new List<string>();
        var semaphore = new Semaphore();
        semaphore.Locked += () => told.Add("locked");
        semaphore.Unlocked += () => told.Add("unlocked");

        var first = semaphore.Hold();
        var second = semaphore.Hold();
        first.Dispose();
        // A second disposal of the same hold must not count. Otherwise the two would bring the
        // count from 2 to 0 while the second holder still relies on the lock.
        first.Dispose();
        Assert.That(semaphore.IsLocked);
        second.Dispose();

        Assert.That(told, Is.EqualTo(["locked", "unlocked"]));
    }

    [Test]
    public void Releasing_a_free_semaphore_is_reported_and_leaves_it_free()
    {
        Exceptions.Deinitialize();
        var reported = new List<Exception>();
        Exceptions.WouldThrow += reported.Add;
        var semaphore = new Semaphore();

        semaphore.Release();
        // The event is static, so a handler left behind would go on collecting in later tests.
        Exceptions.WouldThrow -= reported.Add;

        Assert.That(reported, Has.Count.EqualTo(1));
        // The count stays at zero; at -1 the next hold would bring it to 0 and lock nothing.
        Assert.That(semaphore.Value, Is.Zero);
    }
}
