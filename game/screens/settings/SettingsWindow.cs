using Trelvane;
using Trelvane.Audio;
using Trelvane.Effects;
using Trelvane.UI;
using Wordtug.Play;
using Wordtug.Progression;
using Wordtug.Tutorials;

namespace Wordtug.Screens;

/// <summary>The screen for the volume and the two languages, and the way to erase all progress.</summary>
public sealed partial class SettingsWindow : StandardWindow, IBackRequestHandler
{
    public SettingsLanguageSegment localeFrame = null!, wordsFrame = null!;

    /// <summary>Sets the volume of everything; the captains' window sets that of effects and of music.</summary>
    public Slider soundSlider = null!;

    public VolumeIcon soundIconImage = null!;
    public Toggle vibrationsToggle = null!;

    /// <summary>Holds the two switches below; only a build for testers shows it.</summary>
    public SceneItem testButtons = null!;

    public Toggle testModeToggle = null!, hudVisibleToggle = null!;

    public Effect slide = null!;

    private readonly Endings untilHidden = new();

    private static GameConfig Config => WSResourcesManager.config;

    public void ProcessBackRequest() => SettingsHud.Current.BackButton();

    public void Refresh()
    {
        localeFrame.SetLanguagePanels();
        wordsFrame.SetLanguagePanels();
        accounts.IsActive = Config.isTestModeEnabled;
        RefreshGPGSButton();
        RefreshFBButton(null);
    }

    public void SoundSlider(float volume)
    {
        Core.Audio.SetVolume(volume);
        soundIconImage.Show(SoundType.Sfx, SoundType.Music);
    }

    public void VibrationsToggle(bool value) => Vibrations.Switch(value);

    public void HowToPlayButton()
    {
        Core.Audio.PredefinedSounds.ButtonClick.Play();
        Core.UI.GetOrLoadWindow<UniversalTutorialWindow>()?.Show();
    }

    /// <summary>Asks first; the game closes when everything is erased.</summary>
    public void ClearProgressButton()
    {
        Core.Audio.PredefinedSounds.ButtonClick.Play();
        WordsearchUtil.AskBeforeLoss(
            "ClearProgressTitle", "ClearProgressText", "ClearProgressConfirm", "ClearProgressKeep", isSure =>
            {
                if (isSure) Core.Data.ClearAllAndQuit();
            });
    }

    /// <summary>Lasts until the game ends; the worlds and captains that it unlocks stay.</summary>
    public void TestModeToggle(bool value)
    {
        Config.isTestModeEnabled = value;
        Refresh();
        if (!value) return;
        foreach (var world in WSResourcesManager.sagaConfig.lockedWorlds) GameSave.UnlockWorld(world.worldID);
        AvatarsManager.UnlockAllAvatars();
    }

    public void HUDVisibleModeToggle(bool value) => BarsVisibility.Set(value);

    public void FlagsButton()
    {
        Core.Audio.PredefinedSounds.ButtonClick.Play();
        Core.UI.GetOrLoadWindow<FlagWindow>()?.Show();
    }

    protected override void OnWillShow()
    {
        base.OnWillShow();
        soundSlider.SetQuietly(Core.Audio.GetVolume());
        soundIconImage.Show(SoundType.Sfx, SoundType.Music);
        testButtons.IsActive = Config.inAppBehaviour == GameConfig.InAppBehaviour.Unlimited;
        testModeToggle.SetQuietly(Config.isTestModeEnabled);
        hudVisibleToggle.SetQuietly(GameVariables.isHudVisible);
        untilHidden.Add(WordsDatabaseParser.LanguageChosen.Listen(Refresh));
        untilHidden.Add(GameSave.VibrationsChoice.Watch(vibrationsToggle.SetQuietly));
        AttachEvents();
        untilHidden.Add(DetachEvents);
        Refresh();
    }

    protected override void OnWillHide()
    {
        untilHidden.EndAll();
        GameSave.SaveNow();   // a volume is not saved by itself
        base.OnWillHide();
    }
}
