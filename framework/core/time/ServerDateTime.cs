namespace Trelvane.ServerTime;

/// <summary>The time that counts for rewards and waits, in UTC.</summary>
public interface ServerDateTime : ICoreService
{
    event Action? ReceivedSuccessfully;
    event Action? FailedToReceive;

    /// <summary>False until the first answer, up to which <see cref="Current"/> makes no sense.</summary>
    bool WasReceived { get; }

    /// <summary>The last answer.</summary>
    DateTime Received { get; }

    DateTime Current { get; }

    double SecondsSinceTimeReceived { get; }

    /// <summary>Requests the time again, unless an answer was received already.</summary>
    void ResendDateTimeSetRequest(Action? success = null, Action? failure = null);

    void RefreshDateTimeFromServer(Action? success = null, Action? failure = null);

    /// <summary>Requests the time with the caller's own configuration; refused while another request is open.</summary>
    void RequestDateTime(RequestConfiguration request);
}
