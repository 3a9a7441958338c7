using Trelvane;
using Trelvane.Localization;
using Trelvane.UI;

namespace Wordtug.Screens;

/// <summary>What the shop asks and tells before a purchase.</summary>
public static class ShopDialogs
{
    /// <summary>The answer that agrees to a purchase.</summary>
    public const int BuyButton = 1;

    /// <summary>
    /// Asks whether to buy an item. In a round a chest or a booster opens only later, and the text says so.
    /// </summary>
    public static void Confirm(string itemID, long price, string currencyID, Action<int> answered)
    {
        var isHints = itemID == DefinedStrings.hintCurrency;
        var opensLater = GameState.GameStateActive && !isHints;
        var text = new LocalizedText(opensLater ? "ConfirmPurchaseLater" : "ConfirmPurchaseText")
        {
            localizedTextParams =
            [
                new LocalizedEntry(isHints || DefinedStrings.IsBoosterID(itemID) ? itemID : $"{itemID}Name"),
                new LocalizedEntry(Numbers.Write(price), isValueLocalizedStringKey: false),
                new LocalizedEntry($"{currencyID}Counted"),
            ],
        };
        Show("ConfirmPurchaseTitle", text, ["LaterLabel", "BuyLabel"], answered,
            isPurchase: true, picture: isHints ? $"currencies/{itemID}" : $"items/{itemID}");
    }

    /// <summary>Tells the player that a currency is lacking, and goes on when that has been read.</summary>
    public static void TellShortfall(string currencyID, Action then) => Show(
        "oopsieMessage",
        new LocalizedText(currencyID == DefinedStrings.hardCurrency ? "notEnoughGems" : "notEnoughCoinsForPower"),
        ["okText"], _ => then());

    private static void Show(string title, LocalizedText text, string[] buttons, Action<int> answered,
        bool isPurchase = false, string picture = "")
    {
        var content = new MessageDialogContent
        {
            titleContent = new LocalizedText(title),
            textContent = text,
            buttonsContent = [.. buttons.Select(key => new LocalizedText(key))],
            isPurchase = isPurchase,
            picture = picture,
        };
        Core.UI.PredefinedWindows.MessageDialog?.Show(content, button =>
        {
            Core.Audio.PredefinedSounds.ButtonClick.Play();
            answered(button);
        });
    }
}
