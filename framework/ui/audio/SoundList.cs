namespace Trelvane.Audio;

/// <summary>One sound of a list, and how it is played there.</summary>
internal readonly record struct ListedSound(SoundData Sound, SoundPlaybackData Playback);

/// <summary>Finds what a key plays.</summary>
internal sealed class SoundList(AudioConfigNode node)
{
    /// <summary>The sounds to play one after another; none when nothing has the key.</summary>
    public IReadOnlyList<ListedSound>? Choose(string key)
    {
        var (sounds, order) = Find(key);
        if (sounds.Count == 0)
        {
            Log.ErrorFormat("There is no sound with a key: '{0}' in the Audio Config Node.", key);
            return null;
        }
        switch (order)
        {
            case SequenceOfPlay.PlayOneRandomSound:
                return [sounds[Dice.Looks.Range(0, sounds.Count)]];
            case SequenceOfPlay.PlayAllSoundsRandomlyOneByOne:
                sounds.Shuffle(Dice.Looks);
                return sounds;
            case SequenceOfPlay.PlayOneSound when sounds.Count > 1:
                var next = AudioProperties.GetPersistent(key + "_PlayOneSound", 0);
                var chosen = next.Value < sounds.Count ? next.Value : 0;   // there may have been more sounds before
                next.Value = chosen + 1;
                return [sounds[chosen]];
            default:
                return sounds;
        }
    }

    // A group comes before a sound of the same name.
    private (List<ListedSound> Sounds, SequenceOfPlay Order) Find(string key)
    {
        var group = node.soundGroupsData.Find(group => group.groupKey == key);
        if (group is not null) return (MembersOf(group), group.sequenceOfPlay);
        var takes = node.soundsData.FindAll(sound => sound.key == key);
        return ([.. takes.Select(take => new ListedSound(take, take.soundPlaybackData))],
            takes.Count > 0 ? takes[0].sequenceOfPlay : default);
    }

    private List<ListedSound> MembersOf(SoundGroupData group)
    {
        var members = new List<ListedSound>();
        foreach (var key in group.soundsKeys.keys)
            if (node.soundsData.Find(sound => sound.key == key) is { } sound)
                members.Add(new ListedSound(
                    sound, group.overridePlaybackDataForSounds ? group.soundPlaybackData : sound.soundPlaybackData));
            else
                Log.ErrorFormat("The sound group '{0}' names the unknown sound '{1}'.", group.groupKey, key);
        return members;
    }
}
