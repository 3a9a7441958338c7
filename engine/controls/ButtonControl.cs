namespace Wordtug.Engine;

/// <summary>Does something when it is clicked, or when Enter or Space is pressed while it is selected.</summary>
public class ButtonControl : Control, IPointerClick, ISubmit
{
    public const float UsualSecondsToSee = 1.1f;

    /// <summary>
    /// How long a hand that goes on clicking in one place needs to see the button, once it has come up there. Less for
    /// one that only leads on, and more for what nobody must begin unawares. A hand that has rested for the usual time
    /// has seen it all the same.
    /// </summary>
    public float secondsToSee = UsualSecondsToSee;

    public event Action? Clicked;

    public virtual void OnPointerClick(PointerEvent pointer)
    {
        if (pointer.Button == 0) Press();
    }

    public virtual void OnSubmit()
    {
        Press();
        ShowPressedBriefly();
    }

    /// <summary>Clicks it, unless it is disabled.</summary>
    public void Press()
    {
        if (IsInteractable) OnPressed();
    }

    protected virtual void OnPressed() => Guard.Each(Clicked, static listener => listener());
}
