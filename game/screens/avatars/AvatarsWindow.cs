/*
 * Offers the configured captains by rarity and keeps the controls in step with the stored settings
 * while it is visible. OnWillShow reads the volumes and registers the watches; OnHidden ends them
 * and saves. The two volume sliders share SetVolume, which applies a change at once.
 */
using Trelvane;
using Trelvane.Audio;
using Trelvane.Effects;
using Trelvane.UI;
using Wordtug.Progression;

namespace Wordtug.Screens;

/// <summary>The window in which the player chooses among all captains, by rarity, and sets the volume.</summary>
public sealed class AvatarsWindow : SegmentedWindow<AvatarSegment>, IBackRequestHandler
{
    public Slider soundSlider = null!, musicSlider = null!;
    public VolumeIcon soundIconImage = null!, musicIconImage = null!;
    public Toggle vibrationsToggle = null!;
    public Effect slide = null!;

    private readonly Endings untilHidden = new();

    public override int HierarchyPower => 6;

    public override float verticalOffset => 680;

    public void ProcessBackRequest() => Hide();

    public void SoundSlider(float volume) => SetVolume(SoundType.Sfx, volume, soundIconImage);

    public void MusicSlider(float volume) => SetVolume(SoundType.Music, volume, musicIconImage);

    public void VibrationsToggle(bool value) => Vibrations.Switch(value);

    /// <summary>All captains, in a segment for each rarity.</summary>
    public static List<AvatarSegment> GenerateSegments() =>
    [
        .. from avatar in AvatarsManager.allAvatars
           group new AvatarItem(avatar.id, avatar.rarity) by avatar.rarity into captains
           orderby captains.Key
           select new AvatarSegment { name = $"{captains.Key}", items = [.. captains] },
    ];

    /// <summary>
    /// Segments follow the order of the rarity values. A rarity without captains gets no segment,
    /// so AvatarSegmentPanel can read items[0].
    /// </summary>
    protected override void InitSegments() => segments = GenerateSegments();

    protected override void OnWillShow()
    {
        base.OnWillShow();
        // Volumes are read at each showing, since no watch is registered for them here.
        soundSlider.SetQuietly(Core.Audio.GetVolume(SoundType.Sfx));
        musicSlider.SetQuietly(Core.Audio.GetVolume(SoundType.Music));
        soundIconImage.Show(SoundType.Sfx);
        musicIconImage.Show(SoundType.Music);
        untilHidden.Add(GameSave.VibrationsChoice.Watch(vibrationsToggle.SetQuietly));
        // A panel's button only stores the choice and refreshes nothing itself, so these two
        // watches move the rope to the new captain.
        untilHidden.Add(AvatarsManager.Choice.Watch(_ => RefreshSegments()));
        untilHidden.Add(AvatarsManager.SocialChoice.Watch(_ => RefreshSegments()));
    }

    protected override void OnHidden()
    {
        base.OnHidden();
        untilHidden.EndAll();
        GameSave.SaveNow();   // a volume is not saved by itself
    }

    private static void SetVolume(SoundType type, float volume, VolumeIcon icon)
    {
        // The icon is told the type but not the volume, so the volume must be set first.
        Core.Audio.SetVolume(volume, type);
        icon.Show(type);
    }
}
