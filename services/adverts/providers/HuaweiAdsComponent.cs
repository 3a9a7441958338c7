using Wordtug.Services.Outside;

namespace Pellucor.Quickvale;

/// <summary>Receives the messages of that store's advert plug-in, and hands them to the service.</summary>
public sealed class HuaweiAdsComponent : FrameBehaviour
{
    internal HuaweiAdsService? Service { get; set; }

    public void Receive(HuaweiMessage message)
    {
        SdkLog.Step(this, message.ToString());
        Service?.HandlerOf(message)?.Invoke();
    }

    /// <summary>Runs a wait of the service, which ends with this component.</summary>
    internal void After(float realSeconds, Action step) => Later.After(this, Wait.RealSeconds(realSeconds), step);

    protected override void OnDestroyed() => Service = null;
}
