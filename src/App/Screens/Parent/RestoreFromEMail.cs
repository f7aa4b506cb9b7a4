namespace Brelvox.UI;

/// <summary>Moves an account here by the link of an e-mail.</summary>
public sealed partial class RestoreFromEMail
{
    public static string TokenFromEmail { get; set; } = "";

    /// <summary>When the link runs out, in seconds since 1970.</summary>
    public static string LimitUnixTime { get; set; } = "";
}
