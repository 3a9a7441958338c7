namespace Trelvane.Advertisements.InteractiveIcons;

/// <summary>Hands its item to the plug-in, which makes an advert icon of it.</summary>
public sealed class InteractiveIconInitializer : FrameBehaviour
{
    protected override void OnCreated() => AdvertsService.Plugin.InteractiveIcons.InitializeCoreUIInteractiveIcon(Item);
}
