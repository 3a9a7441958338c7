using Trelvane;
using Trelvane.Serialization.Json;
using Trelvane.UI;

namespace Wordtug.Screens;

/// <summary>Lists all countries with their flags, by the first letter of their codes.</summary>
public sealed class FlagWindow : SegmentedWindow<FlagSegment>, IBackRequestHandler
{
    private const string ListPath = "ZEPHQResources/CountryFlags/FlagInfo";

    /// <summary>Cuts the list off while it slides; at rest the bars cover its ends.</summary>
    public Mask mask = null!;

    public void ProcessBackRequest() => SettingsHud.Current.BackButton();

    /// <summary>Sorts countries by their codes, into a segment for each first letter.</summary>
    public static IEnumerable<FlagSegment> GenerateSegments(IEnumerable<string> countriesList) =>
        from code in countriesList.Order(StringComparer.Ordinal)
        group new FlagItem(code) by code[..1] into flagItems
        select new FlagSegment { name = flagItems.Key, items = [.. flagItems] };

    protected override void InitSegments() => segments = [.. GenerateSegments(GetFlagList())];

    protected override void OnWillShow()
    {
        base.OnWillShow();
        mask.IsOn = true;
    }

    protected override void OnShown()
    {
        base.OnShown();
        mask.IsOn = false;
    }

    protected override void OnWillHide()
    {
        base.OnWillHide();
        mask.IsOn = true;
    }

    private static List<string> GetFlagList()
    {
        try
        {
            if (Resources.Text(ListPath) is { } list) return Json.DeserializeFromString<List<string>>(list);
        }
        catch (InvalidJsonFormatException)
        {
            Log.Error("Can't deserialize as object");
        }
        Log.ErrorFormat("The list of countries '{0}' cannot be read; showing none.", ListPath);
        return [];
    }
}
