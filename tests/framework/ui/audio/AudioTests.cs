using System.IO.Compression;
using Trelvane;
using Trelvane.Audio;
using Trelvane.Data;
using Trelvane.Effects;
using Wordtug.Tests.Framework.Data;

namespace Wordtug.Tests.Framework.UI;

public sealed class AudioTests
{
    private const string Node = """
        {
          "audioSourcePoolSize": 2,
          "soundGroupsData": [
            {"groupKey": "steps", "soundsKeys": {"keys": ["a", "b", "c", "missing"]}, "sequenceOfPlay": "PlayOneSound",
             "overridePlaybackDataForSounds": true, "soundPlaybackData": {"defaultVolume": 0.5}},
            {"groupKey": "row", "soundsKeys": {"keys": ["a", "b"]}, "sequenceOfPlay": "PlayAllSoundsOneByOne"}
          ],
          "soundsData": [
            {"key": "a", "pathToAudioFile": "sounds/click"},
            {"key": "b", "pathToAudioFile": "sounds/pop1"},
            {"key": "c", "pathToAudioFile": "sounds/pop2"},
            {"key": "far", "pathToAudioFile": "Sfx/Click.ogg", "soundSource": "AssetBundle"},
            {"key": "storm", "pathToAudioFile": "sounds/click.ogg", "soundSource": "StreamingAssets"},
            {"key": "bird", "pathToAudioFile": "sounds/pop1", "tag": "wood",
             "soundPlaybackData": {"loop": true, "spatialBlend": 1}},
            {"key": "silent", "pathToAudioFile": "sounds/no such file"},
            {"key": "tune", "pathToAudioFile": "sounds/pop1", "type": "Music", "soundPlaybackData": {"loop": true}}
          ]
        }
        """;

    private static IAudioService Audio => Core.Audio;

    // What the engine has been told, loudest first.
    private static IEnumerable<float> Loudness => Sources.Where(source => source.IsPlaying)
        .Select(source => source.Volume).OrderDescending();

    private static IEnumerable<SoundSource> Sources =>
        Stage.Current.Scenes.Lasting.Roots.SelectMany(root => root.GetAll<SoundSource>());

    [SetUp]
    public void SetUp() => Start();

    [Test]
    public void A_control_plays_the_sound_that_its_parameter_names()
    {
        var parameter = new SceneItem("bell").Add<SoundParameter>();
        parameter.soundKey = "tune";
        AudioCommands.Play(parameter);
        Assert.That(Loudness, Is.EqualTo(new[] { 1f }));
    }

    [Test]
    public void A_group_goes_on_with_its_next_sound_after_a_restart()
    {
        List<string?> keys = [Audio.Play("steps")?.Key, Audio.Play("steps")?.Key];
        Core.Data.SaveAllImmediately();
        Start();
        keys.AddRange([Audio.Play("steps")?.Key, Audio.Play("steps")?.Key]);
        Assert.That(keys, Is.EqualTo(["a", "b", "c", "a"]));
        Assert.That(Audio.Play("a")?.Volume, Is.EqualTo(1), "the group's volume is its own");
        Assert.That(Audio.Play("no such key"), Is.Null);
    }

    [TestCase("a", 1)]
    [TestCase("row", 1)]
    [TestCase("silent", 1, TestName = "A sound without a file ends too")]
    public void The_end_is_told_once(string key, int expected)
    {
        var (ends, stops) = (0, 0);
        Audio.Play(key, () => ends++)!.SoundPlaybackStopped += () => stops++;
        Assert.That(ends, Is.Zero);
        Frames(3);
        Assert.That((ends, stops), Is.EqualTo((expected, expected)));
    }

    [Test]
    public void Hundreds_of_sounds_need_few_sources_and_an_old_one_disturbs_no_other()
    {
        var first = Audio.Play("a")!;
        for (var i = 0; i < 200; i++)
        {
            Frames(0.5);
            Audio.Play("a");
        }
        first.Stop();
        Assert.That(Loudness.Count(), Is.EqualTo(1));
        Assert.That(Sources.Count(), Is.EqualTo(2));
    }

    [Test]
    public void Muted_music_goes_on_unheard_while_effects_stay_away()
    {
        Audio.SetMute(true);
        var isEnded = false;
        var tune = Audio.Play("tune")!;
        Audio.Play("a", () => isEnded = true);
        Frames(1);
        Assert.That(Loudness, Is.EqualTo([0f]));
        Audio.SetMute(false);
        Frames(0.1);
        Assert.That(Loudness, Is.EqualTo([1f]));
        Assert.That((tune.IsPlaying, isEnded), Is.EqualTo((true, false)));
    }

    [Test]
    public void Volumes_multiply_stay_between_0_and_1_and_are_kept()
    {
        Audio.SetVolume(2);
        Audio.SetVolume(0.5f, SoundType.Music);
        Audio.Play("tune")!.Volume = 0.5f;
        Frames(0.1);
        Assert.That(Loudness, Is.EqualTo([0.25f]));
        Audio.SetMute(true, SoundType.Voice);
        Core.Data.SaveAllImmediately();
        Start();
        Assert.That((Audio.GetVolume(), Audio.GetVolume(SoundType.Music), Audio.IsMuted(SoundType.Voice)),
            Is.EqualTo((1f, 0.5f, true)));
    }

    [Test]
    public void A_fade_takes_its_time_and_can_be_turned_round()
    {
        Audio.FadeIn("tune", 1);
        Frames(0.5);
        Assert.That(Loudness.Single(), Is.EqualTo(0.5f).Within(0.05f));
        Frames(1);
        Audio.SetMute(true, 1);
        Frames(0.5);
        Assert.That((Loudness.Single(), Audio.IsMuted()), Is.EqualTo((0.5f, false)).Within(0.05f));
        Audio.SetMute(false, 0.2f);
        Frames(0.3);
        Assert.That((Loudness.Single(), Audio.IsMuted()), Is.EqualTo((1f, false)));
    }

    [Test]
    public void Only_the_last_who_wanted_silence_ends_it()
    {
        Audio.Play("tune")!.Pause();
        var heard = Audio.Play("tune")!;
        Audio.SetMuteTemporary(true, 0.2f);
        Audio.SetMuteTemporary(true, 0.2f);
        Audio.SetMuteTemporary(false);
        Frames(0.3);
        Assert.That(Loudness, Is.EqualTo([0f]));
        Audio.SetMuteTemporary(false);
        Frames(0.1);
        Assert.That(Loudness, Is.EqualTo([1f]));
        heard.FadeOut(0.2f);
        Frames(0.3);
        Assert.That(heard.IsPlaying, Is.False);
    }

    [Test]
    public void A_tag_has_a_volume_and_a_mute_of_its_own()
    {
        List<(string, bool)> heard = [];
        Audio.MutedAudioWithTag += (tag, isMuted) => heard.Add((tag, isMuted));
        Audio.Play("bird");
        Audio.Play("tune");
        Audio.SetVolume(0.5f, "wood");
        Frames(0.1);
        Assert.That(Loudness, Is.EqualTo([1f, 0.5f]));
        Audio.SetMute(true, "wood", 0.2f);
        Frames(0.3);
        Assert.That(Loudness, Is.EqualTo([1f, 0f]));
        Assert.That(heard, Is.EqualTo([("wood", true)]));
        Core.Data.SaveAllImmediately();
        Start();
        Assert.That((Audio.GetVolume("wood"), Audio.IsMuted("wood"), Audio.IsMuted("sea")),
            Is.EqualTo((0.5f, true, false)));
    }

    [Test]
    public void A_sound_gets_softer_with_the_distance_of_its_item_and_ends_with_it()
    {
        new SceneItem("listener").Add<Camera>();
        var tree = new SceneItem("tree");
        var isEnded = false;
        Audio.Play("bird", tree, () => isEnded = true);
        tree.Placement.Position = new(0, 4, 0);
        Frames(0.1);
        Assert.That(Loudness, Is.EqualTo([0.25f]));
        tree.Destroy();
        Frames(0.1);
        Assert.That((Loudness.Count(), isEnded), Is.EqualTo((0, true)));
    }

    [Test]
    public void A_sound_that_was_asked_for_plays_as_often_as_its_owner_likes()
    {
        var ends = 0;
        var row = Audio.GetAudioSource("row");
        Assert.That((row!.IsPlaying, row.Clip?.Length > 0), Is.EqualTo((false, true)));
        for (var i = 0; i < 2; i++)
        {
            row.Play(() => ends++);
            Assert.That((row.Key, row.IsPlaying), Is.EqualTo(("a", true)));
            Frames(3);
        }
        Assert.That(ends, Is.EqualTo(2));

        row.Play(() => ends++);
        Audio.DeleteCoreAudioSource(ref row);
        Frames(0.1);
        Assert.That((row, ends, Loudness.Count()), Is.EqualTo(((ICoreAudioSource?)null, 2, 0)));
    }

    [Test]
    public void A_streamed_sound_begins_once_it_is_read()
    {
        var (isLoaded, isEnded) = (false, false);
        var storm = Audio.Play("storm", () => isEnded = true)!;
        storm.ClipLoaded += () => isLoaded = true;
        DataHost.RunUntil(() => isLoaded);
        Assert.That((storm.IsPlaying, isEnded), Is.EqualTo((true, false)));
        Frames(3);
        Assert.That(isEnded, Is.True);
    }

    [Test]
    public void A_group_of_its_own_comes_before_the_one_for_all_sounds()
    {
        var (all, own) = (new AudioMixerGroup { Volume = 0.5f }, new AudioMixerGroup { Volume = 0.25f });
        Audio.SetGlobalAudioMixerGroup(all);
        Audio.Play("tune");
        var single = Audio.Play("tune", mixerGroup: own)!;
        Frames(0.1);
        Assert.That(Loudness, Is.EqualTo([0.5f, 0.25f]));
        single.ResetAudioMixerGroup();
        all.Volume = 1;
        Frames(0.1);
        Assert.That(Loudness, Is.EqualTo([1f, 1f]));
    }

    [Test]
    public void Sounds_of_a_bundle_can_be_played_once_it_is_loaded()
    {
        var file = Path.GetTempFileName();
        using (var archive = new ZipArchive(File.Create(file), ZipArchiveMode.Create))
        using (var entry = archive.CreateEntry("assets/sfx/click.ogg").Open())
            entry.Write(Resources.Bytes("sounds/click"));
        var bundle = AssetBundle.Open("sounds", file)!;
        File.Delete(file);

        IReadOnlyList<string>? keys = null;
        Audio.LoadAssetBundleSoundsAsync(bundle, loaded => keys = loaded);
        DataHost.RunUntil(() => keys is not null);
        Assert.That(keys, Is.EqualTo(["far"]));
        Assert.That(Audio.LoadAssetBundleSounds(bundle), Is.Null, "they are there already");
        Assert.That(Audio.Play("far")?.IsPlaying, Is.True);
        Audio.UnloadAssetBundleSounds(keys!);
        Assert.That(Audio.Play("far")?.IsPlaying, Is.False);
        Assert.That(Audio.LoadAssetBundleSounds(bundle), Is.EqualTo(["far"]));
        bundle.Unload();
    }

    [Test]
    public void A_sound_that_is_stopped_and_played_in_one_frame_begins_again()
    {
        var tune = Audio.GetAudioSource("tune")!;
        tune.Play();
        Frames(0.1);
        tune.Stop();
        tune.Play();
        Frames(0.1);
        Assert.That(tune.IsPlaying);
    }

    [Test]
    public void An_effect_plays_its_sound_once_when_its_span_begins()
    {
        var effect = new SceneItem("bell").Add<Effect>();
        effect.data.behaviour = [new BehaviourData()];
        effect.data.effectorData = [new PlaySoundEffectorData { soundKey = "tune", spanStart = 0.5f }];
        effect.Play();
        Frames(0.4);
        Assert.That(Loudness, Is.Empty);
        Frames(1);
        Assert.That(Loudness.Count(), Is.EqualTo(1));
    }

    [Test]
    public void An_extension_puts_its_sounds_and_groups_after_those_of_the_node()
    {
        var node = new AudioConfigNode { soundsData = [new() { key = "own" }] };
        new AudioConfigNodeExtension { soundsData = [new() { key = "new" }], soundGroupsData = [new()] }.MergeTo(node);
        Assert.That(node.soundsData.Select(sound => sound.key), Is.EqualTo(["own", "new"]));
        Assert.That(node.soundGroupsData, Has.Count.EqualTo(1));
    }

    private static void Start()
    {
        Core.Reset();
        Assert.That(TestCore.Start($$"""{ "data": {"defaultCloudDataContainerKey": "Local"}, "audio": {{Node}} }""",
            typeof(IDataService), typeof(DataService), typeof(IAudioService), typeof(AudioService)), Is.True);
    }

    private static void Frames(double seconds)
    {
        for (var left = seconds; left > 1e-6; left -= 0.01) Stage.Current.Frame(0.01);
    }
}
