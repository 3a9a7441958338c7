namespace Wordtug.Services.Outside;

/// <summary>Shows a web page. Only <see cref="AddressOpener"/> calls it, with an address that it has checked.</summary>
public interface IBrowser
{
    void Open(Uri address);
}
