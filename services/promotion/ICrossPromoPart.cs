namespace Trelvane.CrossPromo;

/// <summary>Something that starts and stops with the cross-promotion service.</summary>
public interface ICrossPromoPart
{
    void Initialize() { }

    void Deinitialize() { }
}
