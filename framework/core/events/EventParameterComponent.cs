namespace Trelvane;

/// <summary>Stands beside a control and holds what a method needs that takes more than one value.</summary>
public abstract class EventParameterComponent : FrameBehaviour;
