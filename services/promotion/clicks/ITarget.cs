using System.Threading.Tasks;

namespace Trelvane.CrossPromo;

/// <summary>
/// Takes impressions or clicks. The service creates every class of these kinds and asks them in turn, the highest
/// priority first, until one answers true.
/// </summary>
public interface ITarget : ICrossPromoPart
{
    int Priority { get; }
}

/// <inheritdoc cref="ITarget"/>
public interface IImpressionTarget : ITarget
{
    Task<bool> ExecuteImpression(AdUnit adUnit, DisplayedAdInfo info);
}

/// <inheritdoc cref="ITarget"/>
public interface IClickTarget : ITarget
{
    Task<bool> ExecuteClick(AdUnit adUnit, DisplayedAdInfo info);
}
