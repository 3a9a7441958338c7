using System.Collections;
using ExponeaEvents;
using Trelvane;
using Trelvane.UI;
using Wordtug.Play;

namespace Wordtug.Screens;

/// <summary>The small shop that opens over any screen when the player lacks coins, gems or hints.</summary>
public sealed class CoinsShopWindow : ModalWindow, IBackRequestHandler, IShopFront, ISampled
{
    // In a round it closes with a purchase, and this long after a video.
    private const float VideoSeconds = 0.5f;

    public SceneItem contentTransform = null!;

    /// <summary>The panel that is copied for each segment.</summary>
    public SceneItem shopSegmentSceneItem = null!;

    /// <summary>A hint for a video.</summary>
    public ShopItemPanel hintsPanel = null!;

    private readonly List<ShopSegmentPanel> panels = [];
    private readonly Endings untilHidden = new();
    private string lackingID = DefinedStrings.softCurrency;

    /// <summary>Whether it offers only hints, and the one that a video pays for.</summary>
    public bool isHintsVisible { get; private set; }

    // Above the windows that send the player here.
    public override int HierarchyPower => 6;

    /// <summary>Shows the small shop with the goods that bring this currency.</summary>
    public static void OpenFor(string currencyID)
    {
        var shop = Core.UI.GetOrLoadWindow<CoinsShopWindow>();
        shop?.SetShopSegment(currencyID);
        shop?.Show();
    }

    public void SetShopSegment(string currencyID)
    {
        (lackingID, isHintsVisible) = (currencyID, false);
        Arrange();
    }

    public void SetHintsSegment()
    {
        isHintsVisible = true;
        Arrange();
    }

    public void HideButton()
    {
        Core.Audio.PredefinedSounds.ButtonClick.Play();
        Hide();
    }

    public void ProcessBackRequest() => HideButton();

    public void LeadTo(string currencyID) => SetShopSegment(currencyID);

    public void Sold(ShopItem item)
    {
        // What is bought in a round stays owed until the menu: an opening would end the round.
        if (!GameState.GameStateActive)
        {
            if (!item.IsContainer) return;
            Hide();   // first: it lies above the opening, and would keep the input
            OpenChestWindow.ShowOwed();
        }
        else if (item.currency != ShopItem.Currency.Ad) Hide();
        else if (IsVisible) StartRoutine(HideAfterVideo());
    }

    public void ShowSample() => SetShopSegment(DefinedStrings.hardCurrency);

    protected override void Initialize()
    {
        base.Initialize();
        Add(ShopConfig.Hints, isSmall: false);
        Add(ShopConfig.Coins, isSmall: false);
        Add(ShopConfig.Gems, isSmall: true);
        Add(ShopConfig.Chests, isSmall: true);
        hintsPanel.Set(WSResourcesManager.shopConfig.video_for_hint);
        Arrange();
    }

    protected override void OnWillShow()
    {
        base.OnWillShow();
        if (Core.UI.GetWindow<TopHud>() is { } topBar) untilHidden.Add(topBar.ShowLocked());
        untilHidden.Add(GameManager.HoldPause());
        hintsPanel.Refresh();
        Arrange();
        ExponeaWrapper.LogShopOpen("small_shop");
    }

    protected override void OnShown()
    {
        base.OnShown();
        hintsPanel.Refresh();
    }

    protected override void OnWillHide()
    {
        // The panels follow at the next showing, not while they fade.
        if (GameState.GameStateActive) (lackingID, isHintsVisible) = (DefinedStrings.softCurrency, false);
        untilHidden.EndAll();
        base.OnWillHide();
    }

    private void Add(string name, bool isSmall)
    {
        if (WSResourcesManager.shopConfig.segments.Find(segment => segment.name == name) is not { } segment)
        {
            Log.ErrorFormat("The shop has no segment '{0}' for the small shop.", name);
            return;
        }
        var panel = Blueprints.Clone(shopSegmentSceneItem, contentTransform).Get<ShopSegmentPanel>()!;
        if (isSmall) panel.SetSmallSegment(segment);
        else panel.SetSegment(segment);
        panels.Add(panel);
    }

    private void Arrange()
    {
        string[] segments = isHintsVisible ? [ShopConfig.Hints] : lackingID switch
        {
            DefinedStrings.hardCurrency => [ShopConfig.Coins, ShopConfig.Gems],
            DefinedStrings.hintCurrency => [ShopConfig.Hints, ShopConfig.Chests],
            _ => [ShopConfig.Coins, ShopConfig.Chests],
        };
        panels.ForEach(panel => panel.Item.IsActive = segments.Contains(panel.segment.name));
        hintsPanel.Item.IsActive = isHintsVisible;
        hintsPanel.Item.SiblingIndex = contentTransform.Children.Count - 1;
    }

    private IEnumerator HideAfterVideo()
    {
        yield return Wait.RealSeconds(VideoSeconds);
        Hide();
    }
}
