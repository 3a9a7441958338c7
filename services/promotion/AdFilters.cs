using Wordtug.Services.Outside;

namespace Trelvane.CrossPromo;

/// <summary>Decides whether an app may be promoted to this player.</summary>
public interface IAdFilter : ICrossPromoPart
{
    bool CanShowAd(AdFilterArgs args);
}

/// <summary>The app that a creative promotes, and who would see it.</summary>
public readonly record struct AdFilterArgs(
    string bundleId, string numericId, string? advertisingIdentifier, string? idfv, string name);

/// <summary>Refuses the apps that the player has already.</summary>
public sealed class LocalAdFilter : IAdFilter
{
    public bool CanShowAd(AdFilterArgs args) => !OutsideWorld.Current.Device.HasLaunchIntent(args.bundleId);
}

/// <summary>Lets every app through.</summary>
public sealed class EditorAdFilter : IAdFilter
{
    public bool CanShowAd(AdFilterArgs args) => true;
}
