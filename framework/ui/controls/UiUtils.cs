namespace Trelvane.UI;

public static class UiUtils
{
    /// <summary>The nearest component of a kind above the item of another one.</summary>
    public static T? GetComponentInParentExcludingSelf<T>(this FrameBehaviour component) where T : class =>
        component.Item.Parent?.GetAbove<T>();

    /// <summary>Does nothing unless both places are in the list.</summary>
    public static void Swap<T>(this IList<T> list, int first, int second)
    {
        if (Math.Min(first, second) < 0 || Math.Max(first, second) >= list.Count) return;
        (list[first], list[second]) = (list[second], list[first]);
    }
}
