namespace Trelvane.Privacy;

/// <summary>The answers that a view collected, or the reason why there are none.</summary>
public readonly record struct ConsentViewResult
{
    public ConsentViewResult(IReadOnlyList<ConsentAnswer> consentsStatuses) => ConsentsStatuses = consentsStatuses;

    public ConsentViewResult(string error) => Error = error;

    public string? Error { get; }

    public IReadOnlyList<ConsentAnswer>? ConsentsStatuses { get; }

    public bool HasError => !string.IsNullOrEmpty(Error);
}

/// <summary>One single type of consent with its status.</summary>
public readonly record struct ConsentAnswer(ConsentType Type, ConsentStatus Status);
