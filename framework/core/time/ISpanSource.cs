namespace Trelvane.ServerTime;

/// <summary>Measures the time since it was made.</summary>
public interface ISpanSource
{
    double SecondsSinceReceived { get; }
}
