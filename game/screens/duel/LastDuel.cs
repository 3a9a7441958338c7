using Trelvane.Networking;
using Trelvane.UI;
using Wordtug.Play;

namespace Wordtug.Screens;

/// <summary>One line about how the last duel ended, or why it never began.</summary>
public sealed class LastDuel : FrameBehaviour, ISampled
{
    public Label outcome = null!;

    public void Show(DuelOutcome ended)
    {
        var line = KeyOf(ended);
        Item.IsActive = line is not null;
        if (line is not null) outcome.SetText(line);
    }

    /// <summary>Shows it long enough to be read.</summary>
    public void ShowForAWhile(DuelOutcome ended)
    {
        const float ReadSeconds = 6, FadeSeconds = 0.4f;
        Show(ended);
        if (Item.Get<CanvasGroup>() is not { } plate) return;
        plate.StopTweens();
        plate.Alpha = 1;
        plate.FadeTo(0, FadeSeconds).After(ReadSeconds).InRealTime().Then(() => Item.IsActive = false);
    }

    void ISampled.ShowSample() => Show(DuelOutcome.Won);

    private static string? KeyOf(DuelOutcome ended) => ended switch
    {
        DuelOutcome.Won => "DuelWon",
        DuelOutcome.Lost => "DuelLost",
        DuelOutcome.Left => "DuelLeft",
        DuelOutcome.RivalLeft => "DuelRivalLeft",
        DuelOutcome.ConnectionLost => "DuelConnectionLost",
        DuelOutcome.CalledOff => "DuelCalledOff",
        DuelOutcome.Nobody => Networking.relay.IsOwn ? "DuelNobodyHere" : "DuelNobody",
        _ => null,
    };
}
