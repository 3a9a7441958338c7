using System.Text.RegularExpressions;
using Trelvane;
using Trelvane.Store;
using Trelvane.UI;

namespace Wordtug.Tests;

/// <summary>Sees to it that nothing is paid that neither the pressed button nor its question has named.</summary>
internal sealed partial class HonestPrices(TestGame game)
{
    // A payment can follow its press late, when a window has left.
    private const double PaymentSeconds = 8;

    private readonly List<(double At, HashSet<long> Numbers)> presses = [];
    private IStoreService? store;
    private Dictionary<string, long> balances = [];
    private string? unnamed;

    /// <summary>Reads what a button promises, right before it is pressed.</summary>
    public void Read(SceneItem? button)
    {
        if (button?.Get<PriceTag>() is not { IsWorking: true }) return;   // then it may take nothing, whatever it names
        var around = button.GetAbove<MessageDialogWindow>()?.Item ?? button;
        var texts = Sight.Texts.Where(text => text.Item.IsWithin(around)).Select(Sight.Read);
        presses.Add((game.Now, [.. texts.SelectMany(NumbersIn)]));
    }

    /// <summary>Follows what is owned; to be called between any two presses.</summary>
    public void Watch()
    {
        Assert.That(unnamed, Is.Null);
        if (store == Core.Store) return;
        store = Core.Store;   // a start brings a new one
        balances = Stage.Current.Report!.Balances.ToDictionary(owned => owned.Key, owned => (long)owned.Value);
        store?.ListenToBalances(Follow);
    }

    private static IEnumerable<long> NumbersIn(string text) =>
        from match in Number().Matches(text)
        select long.TryParse([.. match.Value.Where(char.IsAsciiDigit)], out var number) ? number : -1;

    [GeneratedRegex(@"\d[\d.,\u00A0\u202F]*")]
    private static partial Regex Number();

    // Each change by itself: a gain in the same frame would hide a price.
    private void Follow(string currency, long count)
    {
        var before = balances.GetValueOrDefault(currency, count);
        balances[currency] = count;
        // A hint is taken from the stock that its button shows.
        if (count < before && !WasNamed(before - count) && !(count == before - 1 && WasNamed(before)))
            unnamed = $"{before - count} {currency} went without being named.";
    }

    private bool WasNamed(long number) =>
        presses.Exists(press => game.Now - press.At < PaymentSeconds && press.Numbers.Contains(number));
}
