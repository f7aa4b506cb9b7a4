namespace Brelvox.HTTP;

/// <summary>Tells the child that a request has failed, and offers another try where that can help.</summary>
public sealed class ErrorPopup : Popup
{
    private const string Later = "通信エラー/すこしたってからアクセスしてください";
    private const string NoConnection = "通信エラー/つうしんエラー";
    private const string CheckNetwork = "通信エラー/ネットワークせつぞくをかくにんしてくださいさいせつぞくしますか？";
    private const float ButtonPlace = 220;

    private ButtonEventListener buttonRetry = null!,
        buttonCancel = null!;
    private Label textTitle = null!,
        textBody = null!;
    private bool? wantsRetry;

    public bool IsOpen => Node.ActiveSelf;

    protected override bool RunsOnRealTime => true;

    public static ErrorPopup Create(Node parent) =>
        Create<ErrorPopup>(
            parent,
            new Vector2(1060, 620),
            (popup, panel) =>
            {
                popup.textTitle = Make.Text(
                    panel,
                    LocalText.Get(NoConnection),
                    56,
                    new Vector2(900, 90),
                    new Vector2(0, 215),
                    Make.Ink
                );
                popup.textBody = Make.Text(panel, "", 46, new Vector2(900, 250), new Vector2(0, 35), Make.Ink);
                popup.buttonCancel = Make.Button(
                    panel,
                    "blue",
                    "",
                    new Vector2(400, 120),
                    new Vector2(0, -190),
                    popup.OnCancel,
                    SEType.Cancel
                );
                popup.buttonRetry = Make.Button(
                    panel,
                    "orange",
                    "",
                    new Vector2(400, 120),
                    new Vector2(ButtonPlace, -190),
                    popup.OnRetry
                );
            }
        );

    /// <summary>Opens the dialog and waits for the child's choice.</summary>
    /// <param name="wwwtext">The server's answer, or what the network said instead.</param>
    /// <param name="errorCode">An HTTP status or a word of the network's.</param>
    /// <param name="isMoot">True once nobody is interested any more: the dialog then closes by itself.</param>
    /// <returns>True for another try.</returns>
    public async Task<bool> Show(
        string scene,
        string url,
        string data,
        string? wwwtext,
        string? errorCode,
        bool timeout,
        Func<bool>? isMoot = null
    )
    {
        Fill(scene, url, data, wwwtext ?? "", errorCode ?? "", timeout);
        wantsRetry = null;
        Show();
        await Wait.Until(() => wantsRetry != null || isMoot?.Invoke() == true);
        Hide();
        await Wait.Until(() => !IsOpen);
        return wantsRetry == true;
    }

    /// <summary>The well-known status within an error's text, or else the text itself.</summary>
    public static string ErrorConverter(string error) =>
        Array.Find(["400", "403", "404", "500", "503", "504"], status => error.Contains(status, StringComparison.Ordinal))
        ?? error;

    public void OnRetry() => wantsRetry ??= true;

    public void OnCancel() => wantsRetry ??= false;

    private void Fill(string scene, string url, string data, string wwwtext, string errorCode, bool timeout)
    {
        var error = Json.TryParseMap(wwwtext);
        if (Has("503"))
            Say(false, LocalText.Get("通信エラー/メンテナンスちゅう"), LocalText.Get(Later));
        else if (Has("Invalid URI"))
            Say(false, null, $"{LocalText.Get("PC/proxyerror")}\n{errorCode}");
        else if (timeout)
            Say(true, LocalText.Get(NoConnection), LocalText.Get(CheckNetwork));
        else if (Has("50"))
            Say(false, LocalText.Get("通信エラー/サーバーエラー"), Message(error));
        else if (Has("Unknown") || wwwtext == Engine.Net.Http.CannotConnect)
            Say(true, LocalText.Get(NoConnection), LocalText.Get(CheckNetwork));
        else
        {
            Say(
                false,
                error == null ? null : LocalText.Get("通信エラー/エラー({0})", error.Text("code", "0000")),
                Message(error)
            );
            SlackReporter.OnWWWError(scene, url, data, errorCode);
        }

        bool Has(string part) => errorCode.Contains(part, StringComparison.Ordinal);
    }

    private static string Message(JsonMap? error) =>
        error?.Text("message") is { Length: > 0 } message ? message : LocalText.Get(Later);

    /// <param name="title">Null leaves the one that stands there.</param>
    private void Say(bool canRetry, string? title, string body)
    {
        // The dialog outlives a change of the language.
        buttonCancel.Node.GetBelow<Label>(alsoInactive: true)!.Text = LocalText.Get("通信エラー/やめる");
        buttonRetry.Node.GetBelow<Label>(alsoInactive: true)!.Text = LocalText.Get("通信エラー/もういちど");
        buttonRetry.Node.SetActive(canRetry);
        buttonCancel.Node.X = canRetry ? -ButtonPlace : 0;
        if (title != null)
            textTitle.Text = title;
        textBody.Text = body;
    }
}
