/*
 * Checks that an id and a password are filled in and asks the server for the account they belong
 * to. OnClickedSubmitButton is the one way in, for the button as for the enter key in the password
 * field. Missing entries end in the warning popup, a refusal by the server in the report popup,
 * and success in the onRestored callback, which decides what happens next.
 */
namespace Brelvox.UI;

/// <summary>Takes an account over by its id and password.</summary>
public sealed class RestoreWithId : TransferForm
{
    public TextField inputId { get; private set; } = null!;
    public TextField inputPass { get; private set; } = null!;
    public Action? onRestored { get; set; }

    /// <summary>The two popups must lie above the form.</summary>
    public static RestoreWithId Create(Node parent, WarningPopup warningPopup, ReportPopup reportPopup) =>
        Create<RestoreWithId>(parent, warningPopup, reportPopup);

    public void SetOnRestored(Action? action) => onRestored = action;

    /// <summary>Replaces the words above the fields.</summary>
    public void Explain(string text) => Node.GetBelow<Label>()!.Text = text;

    public void OnClickedSubmitButton()
    {
        // The pattern matches a list with at least one entry, so an empty list means that the form
        // can be sent.
        if (CheckError() is [_, ..] errors)
            ShowErrors(errors);
        else
            Run(RestoreWithID);
    }

    /// <summary>
    /// Gathers all that is missing instead of stopping at the first: with both fields empty the
    /// popup shows two lines.
    /// </summary>
    public List<string> CheckError()
    {
        List<string> errors = [];
        if (inputId.Text.Length == 0)
            errors.Add(LocalText.Get("データの引き継ぎ/ID未入力"));
        if (inputPass.Text.Length == 0)
            errors.Add(LocalText.Get("データの引き継ぎ/PASS未入力"));
        return errors;
    }

    protected override void OnCreated()
    {
        // The explanation is the first label made under this node. Explain finds its label by a
        // search from there, so the order matters.
        var page = Page(Node, "データの引き継ぎ/フォーム/ID説明", "データの引き継ぎ/フォーム/引き継ぐ", OnClickedSubmitButton);
        inputId = Field(page, "id field", "データの引き継ぎ/フォーム/ID", 80);
        inputPass = Field(page, "password field", "データの引き継ぎ/フォーム/パスワード", -70, TextKind.Password);
        // Enter in the id field moves on to the password, and enter there submits with the same
        // checks as the button.
        inputId.Submitted += inputPass.Focus;
        inputPass.Submitted += OnClickedSubmitButton;
    }

    private async Task RestoreWithID()
    {
        if (await BlackFader.During(() => new SignUpResponse().Restore(inputId.Text, inputPass.Text)))
            onRestored?.Invoke();
        else
            reportPopup.ShowNotice(LocalText.Get("SNS連携/入力されたIDPASSは存在しません。"));
    }
}
