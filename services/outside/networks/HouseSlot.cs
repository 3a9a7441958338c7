namespace Wordtug.Services.Outside;

/// <summary>The place for one advert of our own network: loading fills it, unless the settings say "nofill".</summary>
internal abstract class HouseSlot
{
    public event Action? Loaded, LoadFailed;

    public bool IsLoading { get; private set; }

    public bool IsReady { get; protected set; }

    public void Load()
    {
        if (IsLoading) return;
        IsLoading = true;
        Later.After(OutsideWorld.Current.Settings.LoadSeconds, () =>
        {
            IsLoading = false;
            IsReady = OutsideWorld.Current.Settings.Adverts != AdvertOutcome.NoFill;
            (IsReady ? Loaded : LoadFailed)?.Invoke();
        });
    }
}
