namespace Trelvane.Privacy;

/// <summary>Which view asks for which consent, and where the answers are kept.</summary>
public sealed class ConsentConfigNode : ConfigNode
{
    public const string ConfigKey = "consent";

    public List<ConsentTypeViewConfiguration>? consentTypeViewConfigurations;

    /// <summary>The class of the view in which the player changes earlier answers.</summary>
    public string? consentManagementViewTypeName;

    /// <summary>The class of the store.</summary>
    public string? consentStatusDataTypeName;

    public override string Key => ConfigKey;
}

/// <summary>Names the view for a type of consent. Types that name the same view are asked for together.</summary>
public sealed class ConsentTypeViewConfiguration
{
    public ConsentType consentType;
    public string consentViewTypeName = "";

    /// <summary>Asks at every start until there is an answer.</summary>
    public bool askForConsentAutomatically;
}
