namespace Brelvox.UI;

public sealed class RestoreFromQRcodeScene : ScreenTemplate
{
    public override string Name => SceneName.SCENE_RESTORE_FROM_QR_CODE;

    public override void Build(Node root) => root.Add<RestoreFromQRcode>();
}

/// <summary>Moves an account here by the link of a QR code: the form is filled in, and the parents send it.</summary>
public sealed class RestoreFromQRcode : RestoreScreen
{
    public static string IDFromQR { get; set; } = "";

    public static string PassFromQR { get; set; } = "";

    protected override void Build(Node page)
    {
        var restoreWithId = RestoreWithId.Create(page, warningPopup, reportPopup);
        restoreWithId.Explain(LocalText.Get("データの引き継ぎ/qr/説明"));
        restoreWithId.inputId.Text = IDFromQR;
        restoreWithId.inputPass.Text = PassFromQR;
        restoreWithId.SetOnRestored(() => RestoreCompleted("qr"));
        Make.BackButton(page, StartAnew);
    }

    protected override void OnStart()
    {
        BackKey.Set(StartAnew);
        ParentParts.Uncover();
    }

    protected override void OnDestroyed() => IDFromQR = PassFromQR = "";
}
