namespace Brelvox.UI.Start;

/// <summary>The terms of use and the privacy policy in one window. The opener's action closes it.</summary>
public sealed class ContractForClassicUserPopup(Node parent)
{
    private readonly ContractPopup popup = ContractPopup.Create(parent);

    public void Show(IEnumerable<string> kiyaku, IEnumerable<string> policy) =>
        popup.Show(LocalText.Get("スタート/きやく"), [.. kiyaku, .. policy]);

    public void Hide() => popup.Hide();

    public void SetOnClickedCloseBtn(Action? action) => popup.SetOnClickedCloseBtn(action);
}
