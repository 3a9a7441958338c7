using System.Collections;

namespace Wordtug.Services.Outside;

/// <summary>Delays the answer of a stand-in, in real time and never beyond the end of the stage.</summary>
public static class Later
{
    public static void NextFrame(Action answer) => After(0, answer);

    public static void After(float realSeconds, Action answer) =>
        Stage.Current.Routines.Start(Answer(Wait.RealSeconds(realSeconds), answer));

    /// <summary>The answer does not come once its owner is destroyed.</summary>
    internal static void After(FrameBehaviour owner, Wait wait, Action answer)
    {
        if (!owner.IsDestroyed) owner.StartRoutine(Answer(wait, answer));
    }

    private static IEnumerator Answer(Wait wait, Action answer)
    {
        yield return wait;
        answer();
    }
}
