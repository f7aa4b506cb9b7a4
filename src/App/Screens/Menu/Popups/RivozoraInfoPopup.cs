namespace Brelvox.UI.Menu;

/// <summary>A message about the contest's results, below the contest planet as it looks when they are out.</summary>
public sealed class RivozoraInfoPopup : InfoPopup
{
    private Label textBody = null!;

    public static RivozoraInfoPopup Create(Node parent) => Create<RivozoraInfoPopup>(parent, (popup, panel) =>
    {
        //CONTEST
        popup.textBody = Body(panel, "");
        AddButton(panel, "orange", "閉じる", 0, popup.Hide, SEType.Cancel);
    });

    public void Show(string body, Action? onClosed = null)
    {
        textBody.Text = body;
        this.ShowWithBackKey(onClosed);
    }
}
