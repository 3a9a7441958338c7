using System.Collections;
using System.Numerics;

namespace Wordtug.Screens;

/// <summary>A line of multipliers with a gull that hops from flag to flag until it is stopped.</summary>
public sealed class SignalFlags : FrameBehaviour
{
    private const float HopSeconds = 0.1f, HopHeight = 26, Faint = 0.25f;

    /// <summary>The yellow cloth of each flag.</summary>
    public List<Image> multiplierImages = null!;

    public List<TextGraphic> factors = null!;
    public Placement gull = null!;

    private readonly int[] multipliers = [2, 3, 4, 5, 4, 3, 2];
    private int currentMultiplier;
    private Vector2 firstPlace;
    private Routine? walk;

    /// <summary>The gull has moved to another flag.</summary>
    public event Action? Moved;

    public int Multiplier => multipliers[currentMultiplier];

    /// <summary>Whether a finger is down to stop the gull: what is taken is the flag that was aimed at.</summary>
    public Func<bool>? IsHeld { get; set; }

    public void Prepare()
    {
        Stop();
        gull.Item.IsActive = false;
        foreach (var image in multiplierImages)
            image.Color = image.Color.WithAlpha(Faint);
    }

    /// <summary>Puts the gull on a flag and starts its hopping.</summary>
    public void Begin()
    {
        gull.Item.IsActive = true;
        StandOn(Dice.Luck.Range(0, multipliers.Length));
        walk = StartRoutine(Walk(Dice.Luck.Value < 0.5f ? 1 : -1));
    }

    /// <summary>Stops the gull and swings the flag on which it stands.</summary>
    public void Stop()
    {
        if (walk is null) return;
        StopRoutine(walk);
        walk = null;
        multiplierImages[currentMultiplier].Item.Parent!.Placement.PunchTurn(new Vector3(0, 0, 8), 0.5f, vibrato: 6);
    }

    protected override void OnCreated()
    {
        firstPlace = gull.AnchoredPosition;
        for (var i = 0; i < factors.Count; i++)
            factors[i].Text = $"×{multipliers[i]}";
    }

    // It hurries over the best flag and rests at the ends.
    private IEnumerator Walk(int direction)
    {
        while (true)
        {
            yield return Wait.Seconds(Math.Abs(currentMultiplier - 3) / 10f + 0.1f);
            while (IsHeld?.Invoke() == true) yield return null;
            if (currentMultiplier + direction < 0 || currentMultiplier + direction >= multipliers.Length)
                direction = -direction;
            gull.LocalScale = new Vector3(direction, 1, 1);
            StandOn(currentMultiplier + direction);
        }
    }

    private void StandOn(int flag)
    {
        currentMultiplier = flag;
        for (var i = 0; i < multiplierImages.Count; i++)
            multiplierImages[i].Color = multiplierImages[i].Color.WithAlpha(i == flag ? 1 : Faint);
        gull.StopTweens(complete: true);
        gull.JumpTo(PlaceOn(flag), HopHeight, 1, HopSeconds);
        Moved?.Invoke();
    }

    // The line sags, and the gull stands on it.
    private Vector2 PlaceOn(int flag)
    {
        var cloth = multiplierImages[flag].Item.Parent!.Placement;
        var middle = multiplierImages[multipliers.Length / 2].Item.Parent!.Placement;
        var top = cloth.AnchoredPosition.Y + cloth.Size.Y * cloth.LocalScale.Y / 2;
        var lowest = middle.AnchoredPosition.Y + middle.Size.Y * middle.LocalScale.Y / 2;
        return firstPlace + new Vector2(cloth.AnchoredPosition.X - middle.AnchoredPosition.X, top - lowest);
    }
}
