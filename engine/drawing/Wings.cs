using System.Threading.Tasks;
using SkiaSharp;

namespace Wordtug.Engine;

/// <summary>
/// New graphics that can hardly be seen yet, because they fade in or lie under a screen that fades out. They stay
/// unpainted while their pictures are finished between the frames, and come on together.
/// </summary>
internal sealed class Wings
{
    // What shows more than this is missed. The quickest fade takes two frames to get here.
    private const float Faint = 0.4f;

    private readonly List<Drawn> waiting = [], arrived = [];

    /// <summary>Whether something new is still missing on the screen.</summary>
    public bool AreBusy => waiting.Count > 0;

    /// <summary>Takes in what is new and faint, and lets on what is ready or would be missed.</summary>
    public void Follow(List<Drawn> all, int frame, IDisplay display, Damage damage)
    {
        if (waiting.Count == 0 && damage.Drift < Damage.Sudden) return;
        var isPrinting = waiting.Exists(static drawn => drawn.IsOrdered);
        waiting.Clear();
        arrived.Clear();
        var (mayWait, shown) = (display.IsLive, 1f);
        for (var i = all.Count - 1; i >= 0; i--)
        {
            var drawn = all[i];
            var isFaint = mayWait && drawn.GroupAlpha * shown < Faint;
            if (drawn.IsWaiting && !(isFaint && isPrinting)) LetOn(drawn, display.Card, damage);
            else if (isFaint && drawn.CameAt == frame && drawn.WantsFinish(frame)) TakeIn(drawn);
            if (drawn.IsWaiting) waiting.Add(drawn);
            if (drawn.CoversScreen) shown *= 1 - drawn.Alpha;
            if (drawn.Graphic is FrozenScreen { IsEmpty: true }) mayWait = false;   // all below is photographed now
        }
    }

    /// <summary>Orders the pictures of those that have just come, when the cores are done with the frame.</summary>
    public void Order(int frame, TaskScheduler printer)
    {
        // The largest first, so that all printers are done at about the same time.
        arrived.Sort(static (a, b) => b.Pixels.CompareTo(a.Pixels));
        foreach (var drawn in arrived) drawn.FinishLater(frame, printer);
        arrived.Clear();
    }

    private void TakeIn(Drawn drawn)
    {
        drawn.IsWaiting = true;
        arrived.Add(drawn);
    }

    private static void LetOn(Drawn drawn, GRContext? card, Damage damage)
    {
        drawn.IsWaiting = false;
        if (card is not null) drawn.Upload(card);
        damage.Add(drawn.Bounds);
    }
}
