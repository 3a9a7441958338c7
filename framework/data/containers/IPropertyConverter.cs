namespace Trelvane.Data;

/// <summary>Brings a stored value from one version of the game to the next.</summary>
public interface IPropertyConverter
{
    ISmartProperty Convert(ISmartProperty older);
}
