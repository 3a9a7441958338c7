namespace Trelvane.Effects;

/// <summary>Who moves an effect.</summary>
public enum ControlMode
{
    /// <summary>Code plays it.</summary>
    Independent = 0,

    /// <summary>The window around it, when it shows and when it hides.</summary>
    Transition = 1,

    TransitionShow = 2,
    TransitionHide = 3,
}

/// <summary>Where a run is heading.</summary>
public enum EffectState
{
    Idle = 0,
    Forward = 1,
    Reverse = 2,
}

/// <summary>What a segment of a timeline does.</summary>
public enum BehaviourType
{
    Play = 0,
    PlayReverse = 1,
    Wait = 2,

    /// <summary>The whole run is repeated.</summary>
    Loop = 3,
}
