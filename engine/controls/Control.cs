using System.Collections;

namespace Wordtug.Engine;

/// <summary>What a control shows; the numbers are those that looks are listed by.</summary>
public enum ControlState
{
    Normal = 0,
    Highlighted = 1,
    Pressed = 2,
    Selected = 3,
    Disabled = 4,
}

/// <summary>Shows on a control's item which state the control is in.</summary>
public interface IControlLook
{
    void Show(ControlState state, bool atOnce);
}

/// <summary>Something that the player can press, slide or type into. Looks on its item show its state.</summary>
public abstract class Control : FrameBehaviour, IPointerEnter, IPointerExit, IPointerDown, IPointerUp, ISelected,
    IClickable
{
    /// <summary>Seconds of real time that a change of its looks takes.</summary>
    public float fadeSeconds = 0.1f;

    /// <summary>Off for a backdrop that takes clicks anywhere: it is nothing to point at.</summary>
    public bool showsHand = true;

    private bool isUnderPointer, isPressed;

    /// <summary>
    /// The control's own switch. A group above can disable it too, but then it keeps its looks, as in a moving window.
    /// </summary>
    public bool Interactable
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            Refresh();
        }
    } = true;

    /// <summary>Whether the control is working and neither it nor a group above is disabled.</summary>
    public bool IsInteractable => Interactable && IsWorking && IsAllowedByGroups;

    /// <summary>For a control whose press leads nowhere at times: then it shows neither hand nor highlight.</summary>
    public Func<bool>? InvitesWhile { get; set; }

    public bool IsClickable => IsInviting && IsInteractable;

    public ControlState State => this switch
    {
        { Interactable: false } => ControlState.Disabled,
        { isUnderPointer: true, isPressed: true } => ControlState.Pressed,
        { isUnderPointer: true, IsInviting: true } => ControlState.Highlighted,
        _ when Stage.Current.Input.Selected == Item => ControlState.Selected,
        _ => ControlState.Normal,
    };

    private bool IsInviting => showsHand && InvitesWhile?.Invoke() != false;

    private bool IsAllowedByGroups
    {
        get
        {
            for (var item = Item; item is not null; item = item.Parent)
                if (item.Get<CanvasGroup>() is { IsOn: true } group)
                    if (!group.interactable) return false;
                    else if (group.ignoresParents) return true;
            return true;
        }
    }

    public virtual void OnPointerEnter(PointerEvent pointer)
    {
        isUnderPointer = true;
        Refresh();
    }

    public virtual void OnPointerExit(PointerEvent pointer)
    {
        isUnderPointer = false;
        Refresh();
    }

    public virtual void OnPointerDown(PointerEvent pointer)
    {
        isPressed = pointer.Button == 0 && IsInteractable;
        Refresh();
    }

    public virtual void OnPointerUp(PointerEvent pointer)
    {
        isPressed = false;
        Refresh();
    }

    public virtual void OnSelected(bool isSelected) => Refresh();

    protected override void OnActivated() => ShowState(State, atOnce: true);

    protected override void OnDeactivated() => isUnderPointer = isPressed = false;

    /// <summary>Hands a state to the looks; they follow the control's own state from its next change on.</summary>
    protected virtual void ShowState(ControlState state, bool atOnce)
    {
        foreach (var component in Item.Components)
            if (component is IControlLook look) look.Show(state, atOnce);
    }

    /// <summary>Looks pressed for a moment, as a key has no release to wait for.</summary>
    protected void ShowPressedBriefly()
    {
        if (IsInteractable) StartRoutine(LookPressed());
    }

    private IEnumerator LookPressed()
    {
        ShowState(ControlState.Pressed, atOnce: false);
        yield return Wait.RealSeconds(fadeSeconds);
        ShowState(State, atOnce: false);
    }

    private void Refresh()
    {
        if (IsWorking) ShowState(State, atOnce: false);
    }
}
