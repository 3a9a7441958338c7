/*
 * Waits for an open word, then sets the camera's magnifier and moves lens and camera hole together
 * along the word, frame by frame, until the routine is stopped.
 */
using System.Collections;
using System.Numerics;
using Trelvane;
using Wordtug.Play;

namespace Wordtug.Cards;

/// <summary>Swings a lens from end to end of a hidden word.</summary>
public sealed class MagnifierEffect : CardEffect
{
    protected override void MakeEffectActive(float parameter) => WhenWordIsOpen((_, line) =>
    {
        Keep(CameraEffects.Instance.SetEffect(CameraEffects.Effect.Magnifier));
        Run(Swing(line, Keep(EffectOverlay.OnBoard<EffectOverlay>("Magnifier")).Placement));
    });

    private static IEnumerator Swing(Coordinates[] line, Placement handle)
    {
        for (var seconds = 0f; ; seconds += GameTime.Delta)
        {
            // Brings the sine into 0 to 1: the lens starts midway at 0.5 and reaches the last
            // letter after about 1.6 seconds.
            var share = MathF.Sin(seconds) / 2 + 0.5f;
            handle.Position = Vector3.Lerp(EffectOverlay.PlaceOf(line[0]), EffectOverlay.PlaceOf(line[^1]), share);
            CameraEffects.Instance.holeVector = Core.UI.Camera.WorldToView(handle.Position) * 2 - Vector2.One;
            yield return null;
        }
    }
}
