namespace Brelvox.UI;

/// <summary>Moves an account here by the link of a QR code.</summary>
public sealed partial class RestoreFromQRcode
{
    public static string IDFromQR { get; set; } = "";

    public static string PassFromQR { get; set; } = "";
}
