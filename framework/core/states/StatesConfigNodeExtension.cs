namespace Trelvane.States;

/// <summary>Sub-states that another part of the program brings along. Of equal keys the node's own counts.</summary>
public sealed class StatesConfigNodeExtension : ConfigNodeExtension
{
    public List<SubStateData> subStates = [];

    public override Type ExtendedType => typeof(StatesConfigNode);

    public override void MergeTo(ConfigNode node) => ((StatesConfigNode)node).subStates.AddRange(subStates);
}
