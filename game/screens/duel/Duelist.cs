using Wordtug.Play;

namespace Wordtug.Screens;

/// <summary>One side of a duel as it is shown: the captain at the helm, and the key of the name on its board.</summary>
public sealed record Duelist(string AvatarId, string NameKey)
{
    public static Duelist Player => Captain(AvatarsManager.ChosenAvatarId);

    public static Duelist Captain(string avatarId) => new(avatarId, avatarId + "Name");

    /// <summary>The computer borrows a captain's face, but never passes for a player.</summary>
    public static Duelist OpponentOf(BettingEndless duel) =>
        duel is ComputerDuel ? new(duel.OpponentAvatarId, "ComputerRival") : Captain(duel.OpponentAvatarId);
}
