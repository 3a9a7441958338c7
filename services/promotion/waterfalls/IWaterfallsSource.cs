namespace Trelvane.CrossPromo;

/// <summary>Delivers the creatives: from its start on it may hand a controller new ones at any time.</summary>
public interface IWaterfallsSource
{
    void Initialize(Func<AdUnit, IAdUnitController> controllerOf);

    void Deinitialize();
}

/// <summary>Delivers nothing, so no other app is ever promoted.</summary>
public sealed class DummyWaterfallsSource : IWaterfallsSource
{
    public void Initialize(Func<AdUnit, IAdUnitController> controllerOf) { }

    public void Deinitialize() { }
}
