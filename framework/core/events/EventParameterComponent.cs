namespace Trelvane;

/// <summary>A component beside a control that holds the arguments for a method that takes more than one.</summary>
public abstract class EventParameterComponent : FrameBehaviour;
