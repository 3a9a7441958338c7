using System.Collections;
using Wordtug.Play;

namespace Wordtug.Cards;

/// <summary>Fills a pool by the round's steps, so that a pause or a held clock holds it too.</summary>
/// <param name="factor">Tells in each frame how quickly.</param>
internal sealed class ManaFlow(ManaPool pool, Func<float> factor)
{
    private Routine? filling;

    public bool IsRunning => filling is { IsDone: false };

    public void Start()
    {
        Stop();
        filling = GameManager.Steps.Start(Fill());
    }

    public void Stop() => filling?.Stop();

    private IEnumerator Fill()
    {
        while (true)
        {
            yield return null;
            if (!Timer.IsHeld) pool.Regenerate(GameTime.Delta, factor());
        }
    }
}
