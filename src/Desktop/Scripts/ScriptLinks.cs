using Brelvox.Constants;
using Brelvox.Engine.Storage;
using Brelvox.UI;
using Brelvox.Utils;

namespace Brelvox.Desktop;

/// <summary>The links that move an account. They differ in each run, so a script can only say which one it means.</summary>
internal static class ScriptLinks
{
    private static string? qrCode;

    /// <summary>Keeps the code of the account that is about to be left.</summary>
    public static void NoteQRCode() => qrCode = Preferences.Has(PlayerPrefsKey.ACCOUNT_ID) ? RestoreQRCode.Link : null;

    /// <param name="which">"qr" or "letter".</param>
    public static bool Follow(string which) =>
        (which == "qr" ? qrCode : OfNewestLetter()) is { } link && AppLinksAction.BootFromLink(link);

    private static string? OfNewestLetter() =>
        Directory.Exists(MailTexts.Outbox)
            ? Directory
                .GetFiles(MailTexts.Outbox)
                .Order()
                .SelectMany(File.ReadLines)
                .LastOrDefault(line => line.Contains("://applink/"))
            : null;
}
