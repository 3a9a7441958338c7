using Trelvane.Worker;

namespace Wordtug.Tests.Framework;

public sealed class WorkerTests
{
    private readonly List<string> ran = [];
    private Worker<Wish> worker = new();

    [SetUp]
    public void Begin()
    {
        Stage.Begin();
        ran.Clear();
        worker = new Worker<Wish>();
    }

    [Test]
    public void Tasks_run_one_after_another_the_first_at_once()
    {
        var first = Register("show map");
        Register("show shop");
        Frames(3);
        Assert.That(ran, Is.EqualTo(["show map"]));

        first.Success();
        Frames(1);
        Assert.That(ran, Is.EqualTo(["show map", "show shop"]));
    }

    [TestCase("show map,hide map", "")]
    [TestCase("show map,show shop,show map", "show map")]
    [TestCase("hide shop,show map,hide map,show bag", "hide shop,show bag")]
    public void What_undoes_itself_while_it_waits_never_runs(string registered, string expected)
    {
        worker.Lock();
        foreach (var wish in registered.Split(','))
            Register(wish).FinishesAtOnce = true;
        Assert.That(ran, Is.Empty);

        worker.Unlock();
        Frames(5);

        Assert.That(string.Join(',', ran), Is.EqualTo(expected));
    }

    [Test]
    public void Asking_again_for_what_is_under_way_is_refused_but_not_after_it_failed()
    {
        var first = Register("show map");
        Assert.That(worker.RegisterTask(new Wish("show map", ran)), Is.False);

        first.Fail();
        Register("show map");
        Frames(2);

        Assert.That(ran, Is.EqualTo(["show map", "show map"]));
    }

    [Test]
    public void A_task_that_throws_fails_and_the_next_one_runs()
    {
        var broken = Register("break mast");
        Register("show map");
        Frames(2);

        Assert.That(broken.CurrentState, Is.EqualTo(Task.State.Failed));
        Assert.That(ran, Is.EqualTo(["break mast", "show map"]));
    }

    [Test]
    public void Waiting_frames_allocate_nothing()
    {
        Register("show map");
        Register("show shop");
        worker.Lock();
        Frames(10);

        var before = GC.GetAllocatedBytesForCurrentThread();
        Frames(100);
        Assert.That(GC.GetAllocatedBytesForCurrentThread() - before, Is.Zero);
    }

    private static void Frames(int count)
    {
        for (var i = 0; i < count; i++)
            Stage.Current.Frame(0.02);
    }

    private Wish Register(string name)
    {
        var wish = new Wish(name, ran);
        Assert.That(worker.RegisterTask(wish));
        return wish;
    }

    private sealed class Wish(string name, List<string> ran) : Task
    {
        public bool FinishesAtOnce { get; set; }

        private string Target => name.Split(' ')[1];

        public override void Execute()
        {
            base.Execute();
            ran.Add(name);
            if (name == "break mast") throw new InvalidOperationException("A broken task.");
            if (FinishesAtOnce) Success();
        }

        public override bool WouldCancel(Task other) =>
            other is Wish wish && wish.Target == Target && !IsTheSameAs(other);

        public override bool IsTheSameAs(Task other) => other is Wish { } wish && wish.ToString() == ToString();

        public override string ToString() => name;
    }
}
