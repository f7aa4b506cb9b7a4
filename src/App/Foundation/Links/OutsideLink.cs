namespace Brelvox.Utils;

/// <summary>The one way out of the game to a page of the web. Addresses may come from a server, so nothing but http and https is ever opened.</summary>
public static class OutsideLink
{
    /// <summary>Opens a page and tells whether it could. The program sets it; where there is none, the address is shown.</summary>
    public static Func<Uri, Task<bool>>? Browser { get; set; }

    /// <returns>False when it is no address of the web; nothing happens then.</returns>
    public static bool Open(string url)
    {
        if (!Uri.TryCreate(url, UriKind.Absolute, out var address) || address.Scheme is not ("http" or "https"))
        {
            Log.Warn("An outside address was not opened: it is missing, or neither http nor https.");
            return false;
        }
        var board = NoticeBoard.Instance;
        board.Run(async () =>
        {
            if (Browser == null || !await Browser(address))
                board.Show(LocalText.Get("おしらせ/このアドレス"), address.AbsoluteUri, staysUntilTapped: true);
        });
        return true;
    }
}
