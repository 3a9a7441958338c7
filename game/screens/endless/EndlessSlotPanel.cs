using System.Collections;
using System.Numerics;
using Trelvane;
using Trelvane.Advertisements;
using Trelvane.UI;
using Wordtug.Play;
using Wordtug.Progression;

namespace Wordtug.Screens;

/// <summary>One kind of endless round as a boat: its sail carries the rules, the record, or the padlock.</summary>
public sealed class EndlessSlotPanel : IScrollableElement
{
    private const int HourSeconds = 3600, RoomyRules = 3;

    // Whoever has just unlocked the round wants to play it. Others may still be clicking on what led here.
    private const float SecondsToSeeUnlocked = 0.6f;

    public SceneItem boat = null!;
    public Button sail = null!, playButton = null!;
    public Label title = null!, best = null!, price = null!, freeHours = null!, freeFor = null!;
    public Image emblem = null!, currency = null!;
    public Material grayscaleMaterial = null!;

    /// <summary>What only a round that can be played shows, and what only a locked one does.</summary>
    public List<SceneItem> openParts = null!, lockedParts = null!;

    /// <summary>Holds <see cref="freeFor"/>, while the hour of a video lasts.</summary>
    public SceneItem countdown = null!;

    /// <summary>They offer that hour, and the round for good.</summary>
    public SceneItem video = null!, buy = null!;

    /// <summary>More than three lines close up, and shrink by <see cref="crowdedScale"/>.</summary>
    public VerticalLayout rules = null!;

    public float roomySpacing, crowdedScale = 1;
    public List<RuleRow> rule = null!;

    private (EndlessSlot Slot, EndlessScheme Scheme)? shown;

    public override void DisplayValue(object? entry)
    {
        shown = entry is EndlessSlot slot && WSResourcesManager.GetEndlessSchemeOfLevel(slot.ID) is { } scheme
            ? (slot, scheme) : null;
        boat.IsActive = shown is not null;
        if (shown is not var (shownSlot, shownScheme)) return;
        ShowScheme(shownScheme);
        price.SetNumber(shownSlot.amountToUnlock);
        currency.Picture = AtlassedResourcesManager.Current.GetCurrencySprite(shownSlot.currency);
        freeHours.SetText("EndlessTryFree", Math.Max(1, shownSlot.adUnlockTime / HourSeconds));
        ShowLock(shownSlot);
    }

    /// <summary>Brings a boat at the edge of the screen to the middle.</summary>
    public void BoatButton() => Item.GetAbove<SelectorFrame>()?.CenterAt(this, animated: true);

    public void PlayButton()
    {
        if (shown is not ({ IsOpen: true }, var scheme)) return;
        Core.Audio.PredefinedSounds.ButtonClick.Play();
        GameManager.Instance.StartGame(GameMode.Endless, new EndlessArgs(Endless.Mode.TwoClocks, scheme));
    }

    public void BuyButton()
    {
        if (shown is not var (slot, _)) return;
        Core.Audio.PredefinedSounds.ButtonClick.Play();
        if (slot.TryBuy()) Celebrate();
        else ShopDialogs.TellShortfall(slot.currency, () => MenuTabs.OpenShop(ShopConfig.SegmentOf(slot.currency)));
    }

    public void VideoButton()
    {
        if (shown is not var (slot, _)) return;
        Core.Audio.PredefinedSounds.ButtonClick.Play();
        Core.Adverts.Videos.Show("VIDEO", (_, result) =>
        {
            if (result == VideoPlaybackResult.Finished && !IsDestroyed) Celebrate();
        }, earned: () =>
        {
            slot.UnlockForAdTime();
            GameSave.SaveNow();
        });
    }

    protected override void OnCreated() =>
        sail.InvitesWhile = () => Item.GetAbove<SelectorFrame>()?.selectedPanel != this;

    protected override void OnActivated()
    {
        playButton.secondsToSee = Button.UsualSecondsToSee;
        StartRoutine(CountDown());
    }

    private static string EmblemOf(string kind) => kind switch
    {
        "roomReflex" => "high-voltage",
        "roomRelaxed" => "beach-with-umbrella",
        "roomBasic" => "compass",
        _ => "anchor",
    };

    private void ShowScheme(EndlessScheme scheme)
    {
        var name = RoomsNameGenerator.GenerateEndlessRoomName(scheme);
        title.Text = RoomsNameGenerator.Write(name);
        emblem.Picture = Resources.Picture($"icons/{EmblemOf(name[1])}");
        best.SetNumber(GameSave.HighscoreOf(scheme.ID));
        var lines = StandardRulesManager.GetEndlessLines(scheme);
        for (var i = 0; i < rule.Count; i++) rule[i].Show(lines.ElementAtOrDefault(i));
        var isCrowded = lines.Count > RoomyRules;
        rules.spacing = isCrowded ? 0 : roomySpacing;
        rules.Placement.LocalScale = new Vector3(isCrowded ? crowdedScale : 1);
    }

    private void ShowLock(EndlessSlot slot)
    {
        var isOpen = slot.IsOpen;
        foreach (var part in openParts) part.IsActive = isOpen;
        foreach (var part in lockedParts) part.IsActive = !isOpen;
        emblem.Material = isOpen ? null : grayscaleMaterial;
        // A trial ends with its round, and shuts the way to what was bought in it.
        buy.IsActive = video.IsActive = UnlockModeModule.Instance.IsEndlessUnlocked;
        countdown.IsActive = isOpen && !slot.IsUnlocked;
        freeFor.SetText(
            "EndlessFreeFor", WordsearchUtil.SecondsToTimeString((int)-slot.TimeToAdUnlockExpire.TotalSeconds));
    }

    private void Celebrate()
    {
        if (shown is not var (slot, _)) return;
        playButton.secondsToSee = SecondsToSeeUnlocked;
        ShowLock(slot);
        Core.UI.GetWindow<FramesHud>()?.RefreshLocks();
        Core.Audio.Play("levelUnlocked");
        boat.Placement.PunchScale(new Vector3(0.05f), 0.4f, vibrato: 4);
    }

    private IEnumerator CountDown()
    {
        while (true)
        {
            yield return Wait.RealSeconds(1);
            if (!countdown.IsActive || shown is not var (slot, _)) continue;
            ShowLock(slot);
            if (!slot.IsOpen) Core.UI.GetWindow<FramesHud>()?.RefreshLocks();
        }
    }
}
