using System.Collections;
using ExponeaEvents;
using Trelvane;
using Trelvane.UI;

namespace Wordtug.Screens;

/// <summary>The shop: the free chest and a video on top, and the goods in their segments below.</summary>
public sealed class ShopWindow : SegmentedWindow<ShopSegment>, IBackRequestHandler, IShopFront
{
    private const float GemsDelay = 0.5f;

    public ShopItemPanel dailyChest = null!, watchAdPanel = null!;

    private readonly Endings untilHidden = new();

    // Above a level's intro, to which closing it returns.
    public override int HierarchyPower => 5;

    public override float verticalOffset => 600;

    private static ShopHud? Hud => Core.UI.GetOrLoadWindow<ShopHud>();

    private string FirstSegment => segments[0].name;

    /// <summary>Shows the shop at a segment, or scrolls there when it is open already.</summary>
    /// <param name="segment">None for the top, where the free chest is.</param>
    public static void Open(string? segment = null)
    {
        if (Core.UI.GetOrLoadWindow<ShopWindow>() is not { IsInTransition: false } shop) return;
        shop.ScrollToSegment(segment ?? shop.FirstSegment, isScrollAnimated: shop.IsVisible);
        if (!shop.IsVisible) shop.Show();
    }

    public void ProcessBackRequest() => Hide();

    /// <summary>Does nothing: the panel of the video follows that by itself.</summary>
    public void VideosAvailabilityChanged(string key, bool available) { }

    public void LeadTo(string currencyID)
    {
        if (currencyID == DefinedStrings.hardCurrency && IsVisible) StartRoutine(LeadToGems());
        else ScrollToSegment(ShopConfig.SegmentOf(currencyID), isScrollAnimated: true);
    }

    public void Sold(ShopItem item)
    {
        if (!item.IsContainer) return;
        Hud?.Hide();   // now: the question keeps the focus until the opening stands
        OpenChestWindow.ShowOwed();
    }

    protected override void InitSegments() => segments = WSResourcesManager.shopConfig.segments;

    protected override void Initialize()
    {
        base.Initialize();
        SelectedEntryChanged += segment => Hud?.SetSpriteForButton(segment);
    }

    protected override void OnWillShow()
    {
        dailyChest.Set(WSResourcesManager.shopConfig.chest_timed);
        watchAdPanel.Set(WSResourcesManager.shopConfig.video_for_coin);
        RefreshSegments();
        if (IsFocused) Hud?.Show();   // else it would lie over the captains
        Core.UI.WindowFocused += FollowFocus;
        untilHidden.Add(() => Core.UI.WindowFocused -= FollowFocus);
        base.OnWillShow();
    }

    protected override void OnShown()
    {
        base.OnShown();
        ExponeaWrapper.LogShopOpen("standard_shop");
    }

    protected override void OnWillHide()
    {
        base.OnWillHide();
        untilHidden.EndAll();
        Hud?.Hide();
    }

    private IEnumerator LeadToGems()
    {
        yield return Wait.RealSeconds(GemsDelay);
        ScrollToSegment(ShopConfig.Gems, isScrollAnimated: true);
    }

    // The bar would lie over any window that covers the shop, except for a question.
    private void FollowFocus(IFocusable focused)
    {
        if (ReferenceEquals(focused, this)) Hud?.Show();
        else if (focused is not IMessageDialogWindow) Hud?.Hide();
    }
}
