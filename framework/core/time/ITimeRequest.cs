namespace Trelvane.ServerTime;

/// <summary>Asks once what time it is.</summary>
public interface ITimeRequest
{
    /// <summary>Sends the request; false when it cannot even be sent.</summary>
    bool Send();

    bool IsCompleted { get; }

    bool Success { get; }

    /// <summary>The received time in UTC. An answer that is no date is a <see cref="FormatException"/>.</summary>
    DateTime ReceivedDate { get; }
}
