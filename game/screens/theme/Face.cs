namespace Wordtug.Screens;

/// <summary>The colours behind the picture of some goods or rewards, and of the text on them.</summary>
public sealed class Face
{
    /// <summary>The identifiers that have this face, with blanks between them.</summary>
    public string of = "";

    public Color top, bottom, text;

    public static Face? Find(List<Face> faces, string id) => faces.Find(face => face.of.Split(' ').Contains(id));

    public void Paint(Plate plate) => (plate.Top, plate.Bottom) = (top, bottom);
}
