using Trelvane;
using Trelvane.UI;

namespace Wordtug.Screens;

/// <summary>Lets each screen fade away over the next one, whichever way leads there.</summary>
public sealed class ScreenChange : FrameBehaviour
{
    public Afterimage afterimage = null!;

    /// <summary>Lets all that this frame changes come softly, also within a screen.</summary>
    public static void Soften() => Seat<ScreenChange>.Taken?.afterimage.Begin();

    protected override void OnCreated()
    {
        Seat<ScreenChange>.Taken = this;
        Core.UI.WindowWillShow += static next =>
        {
            if (next is StandardWindow) Soften();
        };
    }
}
