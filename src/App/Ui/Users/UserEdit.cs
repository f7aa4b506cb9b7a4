/*
 * Edits the profile of one child and keeps the submit button in step with what has been entered.
 * SetValues loads a user, and from then on each change by the user runs through MarkEdited, which
 * marks the form as edited and decides anew whether it can be submitted. Name, date and partner
 * are copied into properties as they change, while the two yes-or-no answers live only in their
 * toggles. The buttons merely call the opener's actions, and SendWith hands the current values to
 * the model.
 */
namespace Brelvox.UI;

/// <summary>The form for a child's name, birthday, partner, hand and rankings. It only holds the values; the opener checks and sends them.</summary>
public sealed class UserEdit : FadeWindow
{
    /// <summary>
    /// Measured from the middle of the panel. The controls, 800 wide around 200, reach from -200 to
    /// 600; the headings, 280 wide around -380, end at -240, which leaves a gap of 40.
    /// </summary>
    private const float IconX = -575,
        HeadingX = -380,
        ControlsX = 200,
        ControlsWidth = 800;

    /// <summary>More than a name may have, so that the check can tell what is wrong with it.</summary>
    public const int MostLetters = 24;

    private UserEditPartnerGridController partnerGridController = null!;
    private ButtonEventListener buttonSubmit = null!;
    private TextField inputPlayerName = null!,
        inputBirthYear = null!,
        inputBirthMonth = null!;
    private TogglePair leftHandModeToggles = null!,
        rankingDisplayToggles = null!;
    /// <summary>
    /// True from the first change until the next SetValues. Typing the old value again does not
    /// take it back.
    /// </summary>
    private bool isEdited;

    public int userId { get; private set; }
    public string playerName { get; private set; } = "";
    public string birthYear { get; private set; } = "";
    public string birthMonth { get; private set; } = "";

    /// <summary>The form never changes it.</summary>
    public int rocketId { get; private set; }
    public int partnerId { get; private set; }
    public Action? onClickedBackButton { get; set; }
    public Action? onClickedSubmitButton { get; set; }

    public static UserEdit Create(Node parent) => Create<UserEdit>(parent, "ユーザー編集/タイトル");

    public void SetValues(BaseResponse.UserInfo user)
    {
        // Loading must not count as editing, so the controls are filled silently and the
        // properties set beside them. The button is switched off at the end and stays so until the
        // user changes something.
        isEdited = false;
        userId = user.user_id;
        rocketId = user.rocket_id;
        partnerId = user.partner_id;
        inputPlayerName.SetSilently(playerName = user.nickname);
        inputBirthYear.SetSilently(birthYear = user.birthYear);
        inputBirthMonth.SetSilently(birthMonth = user.birthMonth);
        // The picker calls SetPartnerId only for a tap on another partner, not for this first
        // choice.
        partnerGridController.SetValues(partnerId, SetPartnerId);
        leftHandModeToggles.Set(user.is_lefty);
        rankingDisplayToggles.Set(user.show_ranking);
        EnableSubmit(false);
    }

    public void Show(bool fade) => FadeIn(fade);

    public void Hide(bool fade) => FadeOut(fade);

    public bool GetLeftHandMode() => leftHandModeToggles.IsYes;

    public bool GetShowRanking() => rankingDisplayToggles.IsYes;

    /// <summary>Has the model check and send what the form holds.</summary>
    public Task<(bool valid, string message, UsersResponse? response)> SendWith(UserModel model) =>
        model.EditUserWithValidate(
            userId,
            playerName,
            birthYear,
            birthMonth,
            rocketId,
            partnerId,
            GetLeftHandMode(),
            GetShowRanking()
        );

    /// <summary>
    /// Takes over the picker's choice. It does not move the picker's frame, so a call from
    /// elsewhere changes only the value.
    /// </summary>
    public void SetPartnerId(int partnerId) => Change(() => this.partnerId = partnerId);

    /// <summary>
    /// Only the name is required here. An empty year or month does not hold the button back;
    /// judging them is left to the check in SendWith.
    /// </summary>
    public bool CompletedAllForm() => isEdited && playerName.Length > 0;

    public void EnableSubmit(bool enable) => buttonSubmit.Interactable(enable);

    public void SetClickedBackButton(Action? action) => onClickedBackButton = action;

    public void SetClickedSubmitButton(Action? action) => onClickedSubmitButton = action;

    public void OnClickedBackButton() => onClickedBackButton?.Invoke();

    public void OnClickedSubmitButton() => onClickedSubmitButton?.Invoke();

    /// <summary>
    /// Takes the place of the base window's backdrop and heading, using the ones from ParentParts.
    /// </summary>
    protected override void BuildBackdrop(string titleKey)
    {
        ParentParts.Backdrop(Node);
        ParentParts.Heading(Node, titleKey);
    }

    protected override void Build()
    {
        Make.BackButton(Node, OnClickedBackButton);
        var panel = Make.Picture(Node, "panels/panel_popup", new Vector2(1380, 800), new Vector2(0, -4)).Node;
        ParentParts.Well(panel, new Vector2(1300, 716), new Vector2(0, 6), "#2f2f7a");
        inputPlayerName = Make.Field(
            Row(panel, "ユーザー編集/なまえ", "pencil", 295),
            LocalText.Get("ユーザー編集/なまえのヒント"),
            new Vector2(ControlsWidth, 100),
            maxLength: MostLetters
        );
        inputPlayerName.Node.Name = "nickname";
        // Attached once here, while SetValues may run many times for different users.
        inputPlayerName.Changed += text => Change(() => playerName = text);
        BuildDate(Row(panel, "ユーザー編集/うまれたとき", "gift", 175));
        partnerGridController = UserEditPartnerGridController.Create(Row(panel, "ユーザー編集/パートナー", "star_happy", -5));
        // The toggles keep their own state, so there is no value to copy and MarkEdited alone is
        // enough.
        leftHandModeToggles = new TogglePair(
            Row(panel, "ユーザー編集/ひだりきき", "finger", -184),
            "ユーザー編集/オン",
            "ユーザー編集/オフ",
            MarkEdited
        );
        rankingDisplayToggles = new TogglePair(
            Row(panel, "ユーザー編集/ランキング", "ranking", -288),
            "ユーザー編集/みせる",
            "ユーザー編集/みせない",
            MarkEdited
        );
        buttonSubmit = Make.Button(
            Node,
            "orange",
            LocalText.Get("ユーザー編集/けってい"),
            new Vector2(520, 116),
            new Vector2(0, -462),
            OnClickedSubmitButton
        );
    }

    /// <returns>The room beside the heading.</returns>
    private static Node Row(Node panel, string headingKey, string icon, float y)
    {
        // Icon, heading and box share the same y, so one number moves the whole row.
        Make.Ornament(panel, "icons/" + icon, 80, new Vector2(IconX, y));
        Make.Text(panel, LocalText.Get(headingKey), 38, new Vector2(280, 90), new Vector2(HeadingX, y)).AlignLeft().OneLine();
        return Make.Box(panel, "row", new Vector2(ControlsWidth, 100), new Vector2(ControlsX, y));
    }

    /// <summary>In English the month comes first, and each word before its field.</summary>
    private void BuildDate(Node row)
    {
        var isEnglish = LocalText.Language == "English";
        // The parts are added as year field, year word, month field, month word. Reversed, that
        // reads month word, month field, year word, year field, so one order of creation serves
        // both layouts.
        row.Add(
            new RowLayout
            {
                Spacing = new Vector2(20),
                Align = new Vector2(0, 0.5f),
                Reversed = isEnglish,
            }
        );
        // The last number limits the length, not the value: a month of "13" fits into its two
        // digits. Both parts stay text all the way to the model.
        inputBirthYear = Part("birth year", "ユーザー編集/ねん", 250, 4);
        inputBirthYear.Changed += text => Change(() => birthYear = text);
        inputBirthMonth = Part("birth month", "ユーザー編集/がつ", 170, 2);
        inputBirthMonth.Changed += text => Change(() => birthMonth = text);

        TextField Part(string name, string wordKey, float width, int digits)
        {
            var field = Make.Field(row, "", new Vector2(width, 100), kind: TextKind.Number, maxLength: digits);
            field.Node.Name = name;
            var word = Make.Text(row, LocalText.Get(wordKey), 40, new Vector2(140, 90));
            // Elsewhere the word follows its field and should sit close to it, hence the left
            // edge.
            if (!isEnglish)
                word.AlignLeft();
            return field;
        }
    }

    /// <summary>
    /// The value has to be stored first, because MarkEdited looks at playerName. Clearing the name
    /// switches the button off at once, and typing a letter switches it on again.
    /// </summary>
    private void Change(Action change)
    {
        change();
        MarkEdited();
    }

    private void MarkEdited()
    {
        isEdited = true;
        EnableSubmit(CompletedAllForm());
    }
}
