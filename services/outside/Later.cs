using System.Collections;

namespace Wordtug.Services.Outside;

/// <summary>Delays the answer of a stand-in, in real time and never beyond the end of the stage.</summary>
public static class Later
{
    public static void NextFrame(Action answer) => After(0, answer);

    public static void After(float realSeconds, Action answer) =>
        Stage.Current.Routines.Start(Answer(realSeconds, answer));

    internal static IEnumerator Answer(float realSeconds, Action answer)
    {
        yield return Wait.RealSeconds(realSeconds);
        answer();
    }
}
