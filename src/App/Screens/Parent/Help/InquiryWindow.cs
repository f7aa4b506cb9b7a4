/*
 * Takes a message to support and sends it with a name, an address and the kind of inquiry. Build
 * makes the form and an empty place for two questions, which SetValues fills. After ShowAfterRest
 * the next Show empties that place, so SetValues has to follow Show, or the questions would be
 * missing. Each change in a field runs Problems again, which decides both whether the button can
 * be used and what the error popup lists.
 */
using Brelvox.HTTP;

namespace Brelvox.UI;

/// <summary>The form for a message to support, below two questions that may save it. What is typed stays, whatever happens.</summary>
public sealed class InquiryWindow(ParentPopups popups) : ParentWindow
{
    private const string Texts = "保護者モード/お問い合わせ/";

    private static readonly float Width = Inside.X - ParentParts.BarRoom;

    /// <summary>The server is told the place in this list.</summary>
    private static readonly string[] Kinds = ["dropdown_1", "dropdown_3", "dropdown_4"];

    private ScrollView list = null!;
    private Node transformQaParent = null!;
    private TextField inputName = null!,
        inputEmail = null!,
        inputBody = null!;
    private DropDown dropdownKind = null!;
    private ButtonEventListener buttonSubmit = null!;
    /// <summary>
    /// The first tells that the questions stand, the second that the next Show must remove them.
    /// </summary>
    private bool isSetQuestions,
        showAfterRest;

    public static InquiryWindow Create(Node parent, ParentPopups popups) =>
        Create(parent, "保護者モード/トップ/お問い合わせ", new InquiryWindow(popups));

    /// <returns>The keys of what is wrong, at most one for each field.</returns>
    public static IEnumerable<string> Problems(string username, string email, string body)
    {
        // The else keeps it to one problem for each field. An empty name with a malformed address
        // gives two keys, the name's first.
        if (Validation.IsNullOrWhiteSpace(username))
            yield return "お名前を入力してください。";
        else if (!Validation.IsClean(username))
            yield return "お名前に絵文字は使用できません。";
        if (Validation.IsNullOrWhiteSpace(email))
            yield return "メールアドレスを入力してください。";
        else if (!Validation.IsEmail(email))
            yield return "メールアドレスをご確認ください。";
        // The body is checked only for being blank. Whether it is too long is for the server to
        // say, and Submit handles that answer.
        if (Validation.IsNullOrWhiteSpace(body))
            yield return "お問い合わせ内容を入力してください。";
    }

    /// <summary>The questions are built anew at the next opening, for another language.</summary>
    public void ShowAfterRest() => showAfterRest = true;

    public override void Show()
    {
        // Clearing isSetQuestions as well makes the next SetValues build the questions again.
        if (showAfterRest)
        {
            transformQaParent.DestroyChildren();
            isSetQuestions = showAfterRest = false;
        }
        base.Show();
    }

    public void SetValues()
    {
        // The choices are filled at each call, so they follow the language, and the first is
        // selected again. The typed fields are left alone.
        dropdownKind.Choices = [.. Kinds.Select(kind => new Choice(LocalText.Get(Texts + kind)))];
        dropdownKind.SetSilently(0);
        EnableSubmit();
        list.VerticalPosition = 1;
        // Only the questions are kept from one call to the next; the form above is refreshed each
        // time.
        if (isSetQuestions)
            return;
        // Its opening is counted under "inquiry", so it can be told from the same question in
        // QAWindow, which counts under "qa".
        QAElement
            .Create(transformQaParent, Width)
            .SetValues(
                LocalText.Get(QAWindow.Restore + "lost_data/q"),
                QAWindow.AnswerText(QAWindow.Restore + "lost_data/a"),
                "inquiry"
            );
        // This one uses the base controller, not QAElement, so QAElement's counting does not apply
        // to it.
        ParentParts
            .Column(transformQaParent, "question", Width, gap: 0)
            .Add<Contact.QuestionButtonController>()
            .SetValues(LocalText.Get(Texts + "どこへ"), MailTexts.Get(Texts + "どこへ_本文"));
        isSetQuestions = true;
    }

    protected override void Build(Node page)
    {
        list = ParentParts.List(page, Inside);
        transformQaParent = ParentParts.Column(list.Content, "questions", Width);
        var form = Make.Box(list.Content, "form", new Vector2(Width, 580));
        inputName = Field(form, "お名前", new Vector2(330, 84), new Vector2(-450, 200));
        inputEmail = Field(form, "メールアドレス", new Vector2(480, 84), new Vector2(-30, 200), TextKind.Email);
        dropdownKind = Make.DropDown(form, [], new Vector2(390, 84), new Vector2(420, 200));
        dropdownKind.Node.Name = "kind";
        Caption(dropdownKind.Node, "種類");
        inputBody = Field(form, "内容", new Vector2(Width, 266), new Vector2(0, -30), isMultiline: true);
        inputBody.Style = inputName.Style;
        // Submitting leads from the name to the address, and from there to the body.
        inputName.Submitted += inputEmail.Focus;
        inputEmail.Submitted += inputBody.Focus;

        ParentParts.Text(form, Texts + "送り先", 28, new Vector2(760, 100), new Vector2(-230, -232), bold: false).AlignLeft();
        // A tap on the dimmed button falls through to this, which tells what is missing.
        var why = Make.Box(form, "why not", new Vector2(420, 104), new Vector2(400, -232));
        why.Add<HitArea>();
        why.Press(() => ValidateAllWithErrorPopup(), SEType.None);
        // Made after the box, with its size and place, so that it lies on top and takes the tap
        // whenever it can be used.
        buttonSubmit = ParentParts.Button(form, "orange", Texts + "送信", why.Size, why.Anchored, () => Run(Submit));
        buttonSubmit.AnimatedScale = 1.02f;
    }

    private static void Caption(Node field, string name) =>
        ParentParts
            .Text(field, Texts + name, 28, new Vector2(field.Size.X - 24, 40), new Vector2(0, field.Size.Y / 2 + 22))
            .AlignLeft();

    private TextField Field(
        Node form,
        string name,
        Vector2 size,
        Vector2 at,
        TextKind kind = TextKind.Text,
        bool isMultiline = false
    )
    {
        var field = Make.Field(form, "", size, at, kind, isMultiline: isMultiline);
        field.Node.Name = name + " field";
        // EnableSubmit reads all three fields and the button, which Build makes last, so no field
        // may report a change while Build is still running.
        field.Changed += _ => EnableSubmit();
        Caption(field.Node, name);
        return field;
    }

    /// <summary>
    /// These are keys, not texts; ValidateAllWithErrorPopup translates them, one to a line.
    /// </summary>
    private List<string> Problems() => [.. Problems(inputName.Text, inputEmail.Text, inputBody.Text)];

    private bool ValidateAll() => Problems().Count == 0;

    private void EnableSubmit() => buttonSubmit.Interactable(ValidateAll());

    private bool ValidateAllWithErrorPopup()
    {
        if (ValidateAll())
            return true;
        popups.warningPopup.ShowFormError(string.Join('\n', Problems().Select(key => LocalText.Get(key))));
        return false;
    }

    /// <summary>
    /// Only success and a message that is too long are answered here. Nothing clears the fields, so
    /// the text is still there after a failure.
    /// </summary>
    private async Task Submit()
    {
        // The kind is sent as its place in Kinds: "dropdown_3" goes out as "1". Reordering that
        // list would change what the server is told.
        if (
            await BlackFader.During(() =>
                new InquiryResponse().Submit(inputName.Text, inputEmail.Text, $"{dropdownKind.Index}", inputBody.Text)
            )
        )
        {
            popups.reportPopup.ShowNotice(MailTexts.Get(Texts + "送信完了メッセージ"), CloseWithMessage);
        }
        else if (WWWManager.Instance.refusedWith == InquiryResponse.TooLong)
            popups.warningPopup.ShowProblem(Texts + "長すぎます");
    }

    /// <summary>
    /// Runs from the success message, and closes first that message and then the window.
    /// </summary>
    private void CloseWithMessage()
    {
        // The back key goes to whoever opened the window, not back to the window.
        popups.reportPopup.SetOnPopupClosed(null);
        popups.reportPopup.Hide();
        Hide();
    }
}
