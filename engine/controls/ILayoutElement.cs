namespace Wordtug.Engine;

/// <summary>A component that tells the groups above it how much room it wants, in canvas units.</summary>
public interface ILayoutElement
{
    float PreferredWidth { get; }

    float PreferredHeight { get; }

    /// <summary>Works out the preferred width; the first of the two passes.</summary>
    void MeasureWidth() { }

    /// <summary>Works out the preferred height, now that the width is settled.</summary>
    void MeasureHeight() { }
}
