/*
 * Collects a year and a month as text and hands them to the delegate given to Show. The
 * constructor builds the form hidden, and Show wires the button and orders the fields by language.
 * The two edit callbacks keep the typed texts in fields, which are read at the moment of
 * submitting. Hide travels along as the success callback, and it is Hide that raises
 * onBirthdaySubmited for the owner.
 */
namespace Brelvox.UI.Rivozora;

/// <summary>Sends the texts as they were typed.</summary>
/// <param name="callback">Runs when the birthday is registered and the child has been thanked.</param>
public delegate void BirthdaySubmit(string birthYear, string birthMonth, Action callback);

/// <summary>Asks for the year and month of birth, by which a contest chooses the course and compares children.</summary>
public sealed class RivozoraRegisterBirthdayBoard : Component
{
    private const float ScaleInSeconds = 0.2f,
        FormX = 205;

    private readonly Node transformYearForm,
        transformMonthForm,
        objectLabelEnglishOnly,
        sparkles;
    private readonly CommonButtonController submitButtonController;
    /// <summary>
    /// Empty until a field reports an edit, so an untouched field is submitted as an empty string.
    /// </summary>
    private string birthYear = "",
        birthMonth = "";

    public RivozoraRegisterBirthdayBoard(Node parent)
    {
        // The panel picture's own node carries this component, which makes Node the panel for all
        // that follows.
        Make.Picture(parent, "panels/panel_popup", new Vector2(940, 680), new Vector2(0, -150)).Node.Add(this);
        Node.Name = "birthday board";
        ContestLook.Picture(Node, "cake", new Vector2(-300, 185));
        sparkles = Make.Box(Node, "sparkles", new Vector2(210), new Vector2(-300, 175));
        Make.Text(Node, LocalText.Get("diziz/誕生日をおしえてね"), 46, new Vector2(560, 200), new Vector2(130, 185), Make.Ink);
        transformYearForm = Form("year", "ユーザー編集/ねん", digits: 4, text => birthYear = text);
        transformMonthForm = Form("month", "ユーザー編集/がつ", digits: 2, text => birthMonth = text);
        objectLabelEnglishOnly = Make.Text(
            Node,
            LocalText.Get("diziz/誕生日の書き方"),
            32,
            new Vector2(820, 50),
            new Vector2(0, -105),
            PlayLook.Quiet
        ).Node;
        // Built without an action, because the delegate arrives only with Show.
        submitButtonController = Make.Button(
                Node,
                "orange",
                LocalText.Get("diziz/けってい"),
                new Vector2(420, 120),
                new Vector2(0, -215),
                null
            )
            .Node.Add<CommonButtonController>();
        Node.SetActive(false);
    }

    /// <summary>
    /// Set by the owner; Hide invokes it, and null is allowed.
    /// </summary>
    public Action? onBirthdaySubmited { get; set; }

    public void Show(BirthdaySubmit onClickedSubmitButton)
    {
        // The lambda reads both texts at the click, not now. Hide is only passed on, so a refused
        // birthday leaves the board as it is and the child can correct it.
        submitButtonController.SetClickedOwn(() => onClickedSubmitButton(birthYear, birthMonth, Hide));
        var isEnglish = LocalText.Language == "English";
        objectLabelEnglishOnly.SetActive(isEnglish);
        // English puts the month first: the year goes to 205 on the right and the month to -205.
        // In other languages the year is on the left.
        transformYearForm.X = isEnglish ? FormX : -FormX;
        transformMonthForm.X = -transformYearForm.X;
        Node.KillTweens();
        // The constructor left the board inactive and Show does not activate it by itself, so its
        // appearance rests on PopIn.
        Node.PopIn(ScaleInSeconds).RealTime();
        // Old sparkles are removed first, or a second Show would pile new ones on top of them.
        sparkles.DestroyChildren();
        Shine.Around(sparkles);
    }

    /// <summary>The board comes to rest but stays: the scene is about to be loaded anew.</summary>
    public void Hide()
    {
        Node.KillTweens();
        sparkles.DestroyChildren();
        onBirthdaySubmited?.Invoke();
    }

    /// <summary>Enter leads to the field that is still empty, and then does as the button.</summary>
    private void GoOn()
    {
        // With the year typed and the month empty, Enter moves the focus to the month; with both
        // filled it submits.
        if (Node.AllBelow<TextField>().FirstOrDefault(field => field.Text == "") is { } empty)
            empty.Focus();
        else
            submitButtonController.OnClickedOwn();
    }

    /// <summary>
    /// The digits set both the length of the hint and the limit of the field: 4 gives four question
    /// marks.
    /// </summary>
    private Node Form(string name, string unitKey, int digits, Action<string> onEndEdit)
    {
        var form = Make.Box(Node, name + " form", new Vector2(380, 110), new Vector2(0, -10));
        var field = Make.Field(
            form,
            new string('?', digits),
            new Vector2(230, 110),
            new Vector2(-70, 0),
            TextKind.Number,
            digits
        );
        field.Node.Name = name;
        // Edits only store the text, while Submitted runs GoOn; validation is left to the receiver
        // of the delegate.
        field.Edited += onEndEdit;
        field.Submitted += GoOn;
        Make.Text(form, LocalText.Get(unitKey), 42, new Vector2(135, 80), new Vector2(125, 0), Make.Ink).AlignLeft().OneLine();
        return form;
    }
}
