using Trelvane;
using Trelvane.Serialization.Json;
using Trelvane.UI;

namespace Wordtug.Screens;

/// <summary>Lists all countries with their flags, by the first letter of their codes.</summary>
public sealed class FlagWindow : SegmentedWindow<FlagSegment>, IBackRequestHandler
{
    private const string ListPath = "ZEPHQResources/CountryFlags/FlagInfo";

    public void ProcessBackRequest() => SettingsHud.Current.BackButton();

    protected override IEnumerable<FlagSegment> InitSegments()
    {
        if (Resources.Text(ListPath) is { } list)
            return FlagSegment.GenerateSegments(Json.DeserializeFromString<List<string>>(list));
        Log.ErrorFormat("The list of countries '{0}' is missing; showing none.", ListPath);
        return [];
    }
}
