namespace Trelvane.ServerTime;

/// <summary>Where the time comes from and how often it is asked for.</summary>
public sealed class ServerDateTimeConfigNode : ConfigNode
{
    public const string ConfigKey = "core_time";

    /// <summary>A server that answers with a date and time; only some requests need one.</summary>
    public string requestURL = "";

    /// <summary>The class that measures the time since an answer, an <see cref="ISpanSource"/>.</summary>
    public string spanSource = typeof(MotorTimeSpanSource).FullName!;

    /// <summary>The class that asks, an <see cref="ITimeRequest"/>.</summary>
    public string requestProcessor = typeof(MotorWebRequestTimeRequest).FullName!;

    /// <summary>The seconds between attempts at the start.</summary>
    public float startupRetryInterval = 5;

    /// <summary>How often the request is repeated at the start; below 0 without end.</summary>
    public int startupRetryAttempts = -1;

    public float manualRetryInterval = 0.25f;
    public int manualRequestRetryAttempts = 2;
    public int timeout = 5;

    /// <summary>Asks again when the window is restored.</summary>
    public bool updateOnBackFromBackground;

    public override string Key => ConfigKey;
}
