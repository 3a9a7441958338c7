namespace Trelvane.Audio;

/// <summary>Sounds that another part of the program brings along. Of equal groups the node's own counts.</summary>
public sealed class AudioConfigNodeExtension : ConfigNodeExtension
{
    public List<SoundData> soundsData = [];
    public List<SoundGroupData> soundGroupsData = [];

    public override Type ExtendedType => typeof(AudioConfigNode);

    public override void MergeTo(ConfigNode node)
    {
        var audio = (AudioConfigNode)node;
        audio.soundsData.AddRange(soundsData);
        audio.soundGroupsData.AddRange(soundGroupsData);
    }
}
