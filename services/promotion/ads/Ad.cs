namespace Trelvane.CrossPromo;

/// <summary>What both kinds of ad share: once destroyed they must not be used again.</summary>
public abstract class Ad
{
    protected bool IsDestroyed { get; private set; }

    internal void MarkDestroyed() => IsDestroyed = true;

    protected bool CanBeUsed()
    {
        if (IsDestroyed)
            Exceptions.Throw(new InvalidOperationException(
                "This ad is disposed and should no longer be used. Request new ad through the service."));
        return !IsDestroyed;
    }
}
