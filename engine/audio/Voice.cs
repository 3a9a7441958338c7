using System.Threading;

namespace Wordtug.Engine;

/// <summary>
/// One clip on its way through the mixer. The game sets what it wants, the audio thread follows it with the next block;
/// neither ever waits for the other.
/// </summary>
internal sealed class Voice(Clip clip, double startSeconds)
{
    private readonly SampleReader samples = clip.Open();
    private double position = startSeconds * clip.Rate, jump = double.NaN;
    private float left, right;
    private bool hasBegun;
    private volatile bool hasEnded;

    public float Left { get; set; }
    public float Right { get; set; }
    public float Pitch { get; set; } = 1;
    public bool Loops { get; set; }
    public bool IsPaused { get; set; }
    public bool IgnoresSuspension { get; set; }

    /// <summary>Whether the voice was stopped; it fades out within one block, because a sudden end clicks.</summary>
    public bool IsStopped { get; set; }

    public bool HasEnded => hasEnded;

    public double Seconds
    {
        get => Volatile.Read(ref jump) is var target && !double.IsNaN(target)
            ? target : Volatile.Read(ref position) / clip.Rate;
        set => Volatile.Write(ref jump, value);
    }

    /// <summary>Adds its part to a block of stereo samples.</summary>
    public void Mix(Span<float> block, bool isSuspended)
    {
        if (hasEnded) return;
        Jump();
        var isSilent = IsSilent(isSuspended);
        var (toLeft, toRight) = isSilent ? (0, 0) : (Left, Right);
        if (!hasBegun) (left, right, hasBegun) = (toLeft, toRight, true);
        if (!isSilent || left != 0 || right != 0) Play(block, toLeft, toRight);
        if (IsStopped) hasEnded = true;
    }

    /// <summary>Advances the voice without mixing, for when there is no sound device.</summary>
    public void Pass(double seconds, bool isSuspended)
    {
        if (hasEnded) return;
        Jump();
        if (!IsSilent(isSuspended)) position += seconds * Pitch * clip.Rate;
        if (IsStopped || !IsInside()) hasEnded = true;
    }

    public bool IsSilent(bool isSuspended) => IsStopped || IsPaused || (isSuspended && !IgnoresSuspension);

    private void Jump()
    {
        var target = Interlocked.Exchange(ref jump, double.NaN);
        if (!double.IsNaN(target)) position = target * clip.Rate;
    }

    private void Play(Span<float> block, float toLeft, float toRight)
    {
        var step = (double)Pitch * clip.Rate / Mixer.Rate;
        var (leftStep, rightStep) = ((toLeft - left) * 2 / block.Length, (toRight - right) * 2 / block.Length);
        for (var i = 0; i < block.Length; i += 2)
        {
            if (!IsInside())
            {
                hasEnded = true;
                return;
            }
            var index = (int)position;
            var share = (float)(position - index);
            block[i] += left * Between(index, share, 0);
            block[i + 1] += right * Between(index, share, clip.Channels - 1);
            position += step;
            left += leftStep;
            right += rightStep;
        }
        (left, right) = (toLeft, toRight);
    }

    /// <summary>Whether there is more to play; a loop begins again.</summary>
    private bool IsInside()
    {
        if (position >= 0 && position < clip.SampleCount) return true;
        if (!Loops) return false;
        position -= Math.Floor(position / clip.SampleCount) * clip.SampleCount;
        return true;
    }

    private float Between(int index, float share, int channel)
    {
        var here = samples.Read(index, channel);
        if (share == 0 || index + 1 == clip.SampleCount) return here;
        return here + (samples.Read(index + 1, channel) - here) * share;
    }
}
