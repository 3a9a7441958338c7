using System.Numerics;
using Trelvane;

namespace Wordtug.Screens;

/// <summary>A coin that turns while it flies.</summary>
public sealed class CurrencyObject : FrameBehaviour
{
    private const float LandingScale = 0.2f;

    public Particles? spawnParticles;

    /// <summary>The part that turns.</summary>
    public Placement model = null!;

    /// <summary>In degrees. The coin turns about Y, where at 90 it shows its face.</summary>
    public Vector3 startRotation = new(0, 90, 0);

    public float rotationStep = 180;

    public int maxRotations = 5;

    private Tween? sequence;

    /// <summary>Bursts out, waits for the others, flies, and returns to its pool. Answers with the seconds.</summary>
    public float Play(CoinFlight flight, float startDelay, IObjectPool<CurrencyObject> objectPool)
    {
        if (sequence is { IsRunning: true }) EngineLog.Error($"Kill {Item}");
        Item.StopTweens();
        Item.IsActive = true;
        Item.SiblingIndex = 0;   // behind those that set out earlier
        (Placement.Position, Placement.LocalScale) = (flight.Start, Vector3.Zero);
        var (sin, cos) = MathF.SinCos(Dice.Looks.Range(0, MathF.Tau));
        var burst = flight.Start + new Vector3(cos, sin, 0) * Dice.Looks.Range(0, flight.SpreadRange);
        var seconds = flight.SpreadTime + flight.FlightDelay + flight.FlightTime;
        var way = new Sequence()
            .Delay(startDelay)
            .Call(Appear)
            .Append(Placement.MoveTo(burst, flight.SpreadTime).Ease(Easing.OutCubic))
            .Delay(flight.FlightDelay)
            .Append(Placement.MoveTo(flight.End, flight.FlightTime).Ease(Easing.InOutCubic));
        if (flight.StartScale != 1)
            way.Join(Placement.ScaleTo(LandingScale, flight.FlightTime).Ease(Easing.InOutCubic));
        sequence = way.Insert(startDelay, Turn(seconds)).InRealTime().OwnedBy(Item).Then(() =>
        {
            Item.IsActive = false;
            objectPool.Release(this);
        });
        return startDelay + seconds;

        void Appear()
        {
            Placement.LocalScale = new Vector3(flight.StartScale);
            spawnParticles?.Play();
        }
    }

    /// <summary>Turns it by some half turns, so that it ends with its face to the player.</summary>
    public Tween Turn(float seconds)
    {
        model.LocalAngles = startRotation with { Y = 0 };   // a flat picture shows that turn by its width
        return Motion
            .Number(startRotation.Y, startRotation.Y + rotationStep * Dice.Looks.Range(1, maxRotations), seconds,
                angle => model.LocalScale = new Vector3(MathF.Abs(MathF.Sin(float.DegreesToRadians(angle))), 1, 1))
            .Ease(Easing.Linear).OwnedBy(this);
    }
}

/// <summary>What the coins of one flight share. Places are in the world, times in seconds.</summary>
public sealed record CoinFlight(
    Vector3 Start, Vector3 End, float StartScale, float SpreadRange, float SpreadTime, float FlightDelay,
    float FlightTime);
