namespace Wordtug.Screens;

/// <summary>Tells a world's sign of the press that its button would keep to itself.</summary>
public sealed class SignPress : FrameBehaviour, IPointerDown
{
    public void OnPointerDown(PointerEvent pointer) => Item.GetAbove<MapPanel>()?.OnPointerDown(pointer);
}
