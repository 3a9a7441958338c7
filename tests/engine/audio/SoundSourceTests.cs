/*
 * Tests how sounds keep time, mix and are recorded, without needing a sound device. Each test gets
 * a new stage and a source with a steady tone of one second. Run moves the stage on by frames,
 * while Heard asks the mixer directly for one block of output. Because each call to Heard mixes a
 * further block, the order of these calls is part of what is tested.
 */
using System.Threading;
using System.Threading.Tasks;

namespace Wordtug.Tests.Engine;

public sealed class SoundSourceTests
{
    private SoundSource source = null!;

    [SetUp]
    public void SetUp()
    {
        Stage.Begin();
        source = new SceneItem("source").Add<SoundSource>();
        source.Clip = Tone(seconds: 1);
    }

    /// <summary>
    /// The tone lasts one second, so pitch 2 halves its time, and -1, which plays it backwards,
    /// takes as long as 1.
    /// </summary>
    [TestCase(1, 1)]
    [TestCase(2, 0.5f)]
    [TestCase(-1, 1)]
    public void Without_a_device_a_sound_takes_its_time(float pitch, float seconds)
    {
        source.Pitch = pitch;
        source.Play();
        // Looks 0.05 seconds before the end and again as long after it: for one second, that is
        // after 57 and after 63 frames.
        Run(seconds - 0.05f);
        Assert.That(source.IsPlaying);
        Run(0.1f);
        Assert.That((source.IsPlaying, source.Time), Is.EqualTo((false, 0f)));
    }

    [Test]
    public void A_pause_and_a_suspension_hold_the_place_in_the_sound()
    {
        // Starting at 0.25 and playing for 0.25 seconds gives the 0.5 that must then survive two
        // seconds of pause.
        source.Time = 0.25f;
        source.Play();
        Run(0.25f);
        source.Pause();
        Run(2);
        Assert.That((source.IsPlaying, source.Time), Is.EqualTo((false, 0.5f)).Within(0.03f));

        source.Resume();
        // Unlike a pause, a suspension leaves IsPlaying true although the place does not move.
        using (GameTime.Suspend()) Run(2);
        Assert.That((source.IsPlaying, source.Time), Is.EqualTo((true, 0.5f)).Within(0.06f));

        // One second more takes the looping tone round once, back to 0.5; without the loop it
        // would have ended on the way.
        source.Loops = true;
        Run(1);
        Assert.That((source.IsPlaying, source.Time), Is.EqualTo((true, 0.5f)).Within(0.06f));
    }

    /// <summary>
    /// The tone has the level 0.5. Volume scales both sides, and pan lowers only the side it turns
    /// away from: at -0.5 the left keeps 0.5 and the right falls to 0.25.
    /// </summary>
    [TestCase(1, 0, 0.5f, 0.5f)]
    [TestCase(0.5f, 0, 0.25f, 0.25f)]
    [TestCase(1, -0.5f, 0.5f, 0.25f)]
    [TestCase(1, 1, 0, 0.5f)]
    public void Volume_and_pan_decide_how_loud_each_side_is(float volume, float pan, float left, float right)
    {
        source.Volume = volume;
        source.Pan = pan;
        source.Play();
        Assert.That(Heard()[^2..], Is.EqualTo([left, right]));
    }

    [Test]
    public void Many_loud_sounds_stay_within_full_scale_and_a_stopped_one_fades_within_a_block()
    {
        // Five tones of 0.5 would add up to 2.5, so the mixer has to hold them down to at most 1.
        for (var i = 0; i < 5; i++)
        {
            var other = source.Item.Add<SoundSource>();
            other.Clip = source.Clip;
            other.Play();
        }
        Assert.That(Heard().Max(), Is.InRange(0.9f, 1));

        foreach (var other in source.Item.GetAll<SoundSource>()) other.Stop();
        // The block after the stop still starts loud, and the one after that is silent.
        Assert.That(Heard()[0], Is.GreaterThan(0.5f));
        Assert.That(Heard().Max(), Is.Zero);
    }

    [Test]
    public void What_is_heard_can_be_kept()
    {
        var path = Path.GetTempFileName();
        Stage.Current.Mixer.Record(path);
        source.Play();
        // No block is requested here, so the recording is filled by the stage's frames alone.
        Run(0.5f);
        Stage.Current.End();
        var kept = WavSound.Read("kept", File.ReadAllBytes(path));
        File.Delete(path);
        Assert.That((kept.Channels, kept.Length), Is.EqualTo((2, 0.5f)).Within(0.001f));
        Assert.That(kept.Samples(), Is.All.EqualTo(0.5f).Within(0.001f));
    }

    [Test]
    public void The_next_recording_ends_the_one_before_while_the_sound_device_plays_on()
    {
        const int Samples = 2_000_000, HeaderBytes = 44;
        var (mixer, path) = (Stage.Current.Mixer, Path.Combine(Profile.Folder, "heard.wav"));
        mixer.Record(path);
        mixer.Mix(new float[Samples]);
        using var stop = new CancellationTokenSource();
        // Mixes on another thread while the recording is being changed, as a sound device would.
        var device = Task.Run(() => { while (!stop.IsCancellationRequested) mixer.Mix(new float[2]); });
        mixer.Record(path + "2");
        // The task is stopped and awaited before the mixer ends, so that nothing mixes during or
        // after the end.
        stop.Cancel();
        device.Wait();
        mixer.End();

        var file = File.ReadAllBytes(path);
        // The first recording holds at least 44 + 2,000,000 * 2 = 4,000,044 bytes. The task may
        // add more before the change, hence no exact length.
        Assert.That(file, Has.Length.GreaterThanOrEqualTo(HeaderBytes + Samples * sizeof(short)));
        // The last four bytes of the header give the size of the sound data, which must agree with
        // the finished file.
        Assert.That(BitConverter.ToInt32(file, HeaderBytes - sizeof(int)), Is.EqualTo(file.Length - HeaderBytes));
        Profile.Close();
    }

    /// <summary>
    /// 0x4000 is 16,384, half of the 32,768 that stands for full scale, hence the level 0.5 in the
    /// tests.
    /// </summary>
    private static Clip Tone(float seconds) =>
        new ShortClip("tone", [.. Enumerable.Repeat<short>(0x4000, (int)(seconds * Mixer.Rate))], 1, Mixer.Rate);

    /// <summary>
    /// The 512 values are 256 pairs of left and right.
    /// </summary>
    private static float[] Heard()
    {
        var block = new float[512];
        Stage.Current.Mixer.Mix(block);
        return block;
    }

    private static void Run(float seconds)
    {
        for (var i = 0; i < Math.Round(seconds * 60); i++) Stage.Current.Frame(1 / 60.0);
    }
}
