namespace Trelvane.ServerTime;

/// <summary>Asks once what time it is.</summary>
public interface ITimeRequest
{
    /// <summary>Answers false when it cannot even ask.</summary>
    bool Send();

    bool IsCompleted { get; }

    bool Success { get; }

    /// <summary>In UTC. An answer that is no date is a <see cref="FormatException"/>.</summary>
    DateTime ReceivedDate { get; }
}
