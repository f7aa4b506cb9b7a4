
namespace Brelvox.HTTP;

/// <summary>Tells the child that a request has failed, and offers another try where that can help.</summary>
public sealed class ErrorPopup : Component
{
    private const string Later = "通信エラー/すこしたってからアクセスしてください";
    private const string NoConnection = "通信エラー/つうしんエラー";
    private const string CheckNetwork = "通信エラー/ネットワークせつぞくをかくにんしてくださいさいせつぞくしますか？";

    private static readonly Colour Ink = Colour.Hex("#24407a");

    private Node panel = null!, buttonRetry = null!, buttonCancel = null!;
    private Fill background = null!;
    private Label textTitle = null!, textBody = null!;
    private bool? wantsRetry;

    public bool IsOpen => Node.ActiveSelf;

    /// <param name="owner">Keeps the dialog for as long as it lives itself.</param>
    public static ErrorPopup Create(Node owner)
    {
        var node = new Node("ErrorOverlay", owner);
        var popup = node.Add<ErrorPopup>(popup => popup.Build());
        node.SetActive(false);
        return popup;
    }

    /// <summary>Opens the dialog and waits for the child's choice.</summary>
    /// <param name="wwwtext">The server's answer, or what the network said instead.</param>
    /// <param name="errorCode">An HTTP status or a word of the network's.</param>
    /// <param name="isMoot">True once nobody is interested any more: the dialog then closes by itself.</param>
    /// <returns>True for another try.</returns>
    public async Task<bool> Show(string scene, string url, string data, string? wwwtext, string? errorCode, bool timeout, Func<bool>? isMoot = null)
    {
        Fill(scene, url, data, wwwtext ?? "", errorCode ?? "", timeout);
        wantsRetry = null;
        Open();
        await Wait.Until(() => wantsRetry != null || isMoot?.Invoke() == true);
        Close();
        await Wait.RealSeconds(0.2);
        Node.SetActive(false);
        return wantsRetry == true;
    }

    public void OnRetry() => wantsRetry ??= true;

    public void OnCancel() => wantsRetry ??= false;

    private void Open()
    {
        Node.SetActive(true);
        background.Alpha = 0;
        background.FadeTo(0.8f, 0.2f).Ease(Ease.Linear).RealTime();
        panel.Zoom = 0;
        panel.ScaleTo(1, 0.2f).Ease(Ease.OutBack).RealTime();
    }

    private void Close()
    {
        background.FadeTo(0, 0.2f).Ease(Ease.Linear).RealTime();
        panel.ScaleTo(0, 0.2f).Ease(Ease.InBack).RealTime();
    }

    private void Fill(string scene, string url, string data, string wwwtext, string errorCode, bool timeout)
    {
        var error = Json.TryParseMap(wwwtext);
        if (errorCode.Contains("503", StringComparison.Ordinal)) Say(false, LocalText.Get("通信エラー/メンテナンスちゅう"), LocalText.Get(Later));
        else if (errorCode.Contains("Invalid URI", StringComparison.Ordinal)) Say(false, null, $"{LocalText.Get("PC/proxyerror")}\n{errorCode}");
        else if (timeout) Say(true, LocalText.Get(NoConnection), LocalText.Get(CheckNetwork));
        else if (errorCode.Contains("50", StringComparison.Ordinal)) Say(false, LocalText.Get("通信エラー/サーバーエラー"), Message(error));
        else if (errorCode.Contains("Unknown", StringComparison.Ordinal) || wwwtext == Engine.Net.Http.CannotConnect) Say(true, LocalText.Get(NoConnection), LocalText.Get(CheckNetwork));
        else Say(false, error == null ? null : LocalText.Get("通信エラー/エラー({0})", error.Text("code", "0000")), Message(error));
    }

    private static string Message(JsonMap? error) => error?.Text("message") is { Length: > 0 } message ? message : LocalText.Get(Later);

    /// <param name="title">Null leaves the one that stands there.</param>
    private void Say(bool canRetry, string? title, string body)
    {
        buttonRetry.SetActive(canRetry);
        buttonCancel.X = canRetry ? -230 : 0;
        if (title != null) textTitle.Text = title;
        textBody.Text = body;
    }

    private void Build()
    {
        foreach (var node in (Node[])[Node, new Node("background", Node)]) (node.AnchorMin, node.AnchorMax) = (Vector2.Zero, Vector2.One);
        background = Node.Children[0].Add<Fill>(fill => fill.Colour = Colour.Black);
        panel = new Node("panel", Node) { Size = new Vector2(1060, 620) };
        panel.Add<Image>(image => image.Picture = Pictures.Get("App/Ui/art/panels/panel_popup"));
        textTitle = Text(panel, LocalText.Get(NoConnection), 56, new Vector2(900, 90), new Vector2(0, 215));
        textBody = Text(panel, "", 46, new Vector2(900, 250), new Vector2(0, 35));
        buttonCancel = Button("white", "通信エラー/やめる", Ink, OnCancel);
        buttonRetry = Button("orange", "通信エラー/もういちど", Colour.Hex("#7a3b00"), OnRetry);
        buttonRetry.X = 230;
    }

    private Node Button(string colour, string text, Colour ink, Action onClick)
    {
        var node = new Node(colour, panel) { Size = new Vector2(400, 120), Anchored = new Vector2(0, -200) };
        node.Add<Image>(image => (image.Picture, image.BorderScale) = (Pictures.Get("App/Ui/art/panels/button_" + colour), 1.2f));
        Text(node, LocalText.Get(text), 48, new Vector2(330, 80), new Vector2(0, 5), ink);
        node.Add<ClickArea>(area => area.OnClick = onClick);
        return node;
    }

    private static Label Text(Node parent, string text, float size, Vector2 box, Vector2 at, Colour? colour = null) =>
        new Node("text", parent) { Size = box, Anchored = at }.Add<Label>(label =>
        {
            label.Text = text;
            label.Style = new TextStyle { Size = size, MinSize = size / 2, Bold = true, Colour = colour ?? Ink };
        });

    private sealed class ClickArea : Component, IPointerClick
    {
        public Action OnClick { get; set; } = null!;

        public void OnPointerClick(PointerEvent e) => OnClick();
    }
}
