using System.Collections;
using Trelvane.Motor;
using Trelvane.Utility;

namespace Trelvane.ServerTime;

/// <summary>Asks for the time at the start, and later on request; between answers it counts on by itself.</summary>
[RequiredServices(typeof(IFrameBehaviourHostService))]
public sealed class ServerDateTimeService : CoreService, ServerDateTime
{
    private ServerDateTimeConfigNode configNode = new();
    private ISpanSource? spanSource;

    public event Action? ReceivedSuccessfully;
    public event Action? FailedToReceive;

    /// <summary>A server answered with something that is no date.</summary>
    public event Action<string>? ParseError;

    public bool IsDateTimeRequestPending { get; private set; }

    public bool WasReceived { get; private set; }

    public DateTime Received { get; private set; }

    public DateTime Current => Received.AddSeconds(SecondsSinceTimeReceived);

    public double SecondsSinceTimeReceived => spanSource?.SecondsSinceReceived ?? 0;

    public void ResendDateTimeSetRequest(Action? success = null, Action? failure = null)
    {
        if (!WasReceived || IsDateTimeRequestPending)
        {
            RefreshDateTimeFromServer(success, failure);
            return;
        }
        Log.Warning("[Server DateTime] The time was already received. "
            + "Use `RefreshDateTimeFromServer` to force refresh");
        failure?.Invoke();
    }

    public void RefreshDateTimeFromServer(Action? success = null, Action? failure = null) =>
        RequestDateTime(new RequestConfiguration(
            configNode.manualRequestRetryAttempts, configNode.manualRetryInterval, success, failure));

    public void RequestDateTime(RequestConfiguration request)
    {
        if (IsDateTimeRequestPending)
        {
            Log.Warning("[Server DateTime] Another request is already pending");
            request.FailureCallback?.Invoke();
            return;
        }
        IsDateTimeRequestPending = true;
        Core.FrameBehaviourHost.StartRoutine(Asking(request));
    }

    protected override void Initialize()
    {
        configNode = Core.Config.GetDeserializedPropertyTree<ServerDateTimeConfigNode>(
            ServerDateTimeConfigNode.ConfigKey);
        Core.FrameBehaviourHost.ApplicationPause += RefreshAfterPause;
        RequestDateTime(new RequestConfiguration(configNode.startupRetryAttempts, configNode.startupRetryInterval));
    }

    protected override void Deinitialize() => Core.FrameBehaviourHost.ApplicationPause -= RefreshAfterPause;

    private void RefreshAfterPause(bool isPaused)
    {
        if (configNode.updateOnBackFromBackground && !isPaused && !IsDateTimeRequestPending)
            RefreshDateTimeFromServer();
    }

    private IEnumerator Asking(RequestConfiguration asked)
    {
        var attempts = asked.RetryAttemptsLeft;
        while (true)
        {
            var request = CreateRequest();
            if (request?.Send() == true)
                while (!request.IsCompleted) yield return null;
            if (request is { IsCompleted: true, Success: true } && TryTake(request)) break;
            if (attempts > 0) attempts--;
            if (attempts == 0)
            {
                IsDateTimeRequestPending = false;
                Log.Info("Server Date Time request failed");
                asked.FailureCallback?.Invoke();
                FailedToReceive?.Invoke();
                yield break;
            }
            yield return Wait.RealSeconds(asked.RetryInterval);
        }
        IsDateTimeRequestPending = false;
        asked.SuccessCallback?.Invoke();
        ReceivedSuccessfully?.Invoke();
    }

    private ITimeRequest? CreateRequest()
    {
        var request = ReflectionUtility.CreateInstance(configNode.requestProcessor) as ITimeRequest;
        if (request is null) Log.ErrorFormat("Could not create request of type {0}", configNode.requestProcessor);
        return request;
    }

    private bool TryTake(ITimeRequest request)
    {
        try
        {
            Received = request.ReceivedDate;
        }
        catch (FormatException exception)
        {
            Log.Warning(exception.Message);
            ParseError?.Invoke(exception.Message);
            return false;
        }
        WasReceived = true;
        spanSource = ReflectionUtility.CreateInstance(configNode.spanSource) as ISpanSource;
        return true;
    }
}
