namespace Wordtug.Services.Outside;

/// <summary>How adverts go. Players decide for themselves; scripts and tests choose one of the others.</summary>
public enum AdvertOutcome
{
    /// <summary>The panel stays until the player closes it.</summary>
    Manual,

    /// <summary>The panel closes itself at the end of its countdown.</summary>
    Finish,

    /// <summary>A video closes itself half way.</summary>
    Cancel,

    /// <summary>Adverts load, but cannot be shown.</summary>
    Fail,

    /// <summary>No advert loads.</summary>
    NoFill,
}
