namespace Trelvane.UI;

/// <summary>Shows one value of a kind, however it looks.</summary>
public interface IContentContainer<T>
{
    T Content { get; set; }
}
