/*
 * Takes an address, a year of birth and a consent, and registers the address with the server. Each
 * change of input leads to OnUserInputValueChanged, which judges the whole form again and sets the
 * button and the error line. Submitting repeats those checks, then tests the age, and only then
 * sends. The form turns no pages itself: it reports each outcome through its callbacks, which the
 * owner sets after Create.
 */
using Brelvox.HTTP;

namespace Brelvox.UI;

/// <summary>The form for an address, with the parent's year of birth and the consent. It sends the address itself.</summary>
public sealed class EMailInputPopupContent : Component
{
    private const string Texts = RestoreMailAddressRegisterPopup.Texts;
    private const int YearsBack = 75,
        LeastAge = 13,
        LongestAddress = 254;

    private static readonly Colour Ready = Colour.Hex("#eb5469"),
        NotReady = new(0.8f, 0.8f, 0.8f, 0.5f);

    private ButtonEventListener registerButton = null!;
    private TextField eMailInputField = null!;
    private Node wrongEMailAddressText = null!;
    private Toggle privacyPolicyAccepted = null!;
    private DropDown _yearsDropDown = null!;
    /// <summary>
    /// The caption that was last judged. OnFrame compares it with the shown one to notice a choice.
    /// </summary>
    private string checkedYear = "";

    /// <summary>
    /// Called before the age is tested, so it also runs when nothing is sent because the parent is
    /// too young.
    /// </summary>
    public Action? OnSending { get; set; }
    public Action? OnUntargetedParentAge { get; set; }
    public Action? OnAddressTaken { get; set; }
    public Action? OnCancelled { get; set; }

    /// <summary>Gets the address that the server has taken.</summary>
    public Action<string>? OnEndRequest { get; set; }

    /// <summary>
    /// Checking, sending and reporting all use this trimmed text, so blanks around a pasted address
    /// do no harm.
    /// </summary>
    private string Address => eMailInputField.Text.Trim();

    /// <summary>Before the first choice it is an invitation, and no year.</summary>
    private string ShownYear => _yearsDropDown.Caption!.Text;

    /// <summary>
    /// Month and day are fixed at 1, so the caption alone decides whether the birthday is correct.
    /// </summary>
    private bool IsAllAccepted => privacyPolicyAccepted.IsOn && Validator.IsCorrectBirthday(ShownYear, "1", "1");

    private bool IsAddressValid => RestoreWithEMailAddress.ValidateEMailAddress(Address);

    public static EMailInputPopupContent Create(MailPage page, string buttonKey, Action onReadPolicy)
    {
        // Built before it is added to the panel, so that OnStart and OnFrame find their fields
        // set.
        var form = new EMailInputPopupContent();
        form.Build(page, buttonKey, onReadPolicy);
        return page.rectPopupPanel.Add(form);
    }

    protected override void OnStart()
    {
        // Replaces the list's caption by the invitation, so that no year counts as chosen yet. The
        // call at the end then judges this state and stores it in checkedYear.
        _yearsDropDown.Caption!.Text = LocalText.Get(Texts + "choose_year");
        eMailInputField.Focus();
        OnUserInputValueChanged();
    }

    /// <summary>The list reports no change when its first year is picked first, so its caption is watched.</summary>
    protected override void OnFrame()
    {
        // OnUserInputValueChanged stores the new caption, so this runs once for each change and
        // not in every frame.
        if (checkedYear != ShownYear)
            OnUserInputValueChanged();
    }

    private void Build(MailPage page, string buttonKey, Action onReadPolicy)
    {
        var panel = page.rectPopupPanel;
        eMailInputField = Make.Field(
            panel,
            LocalText.Get(Texts + "address"),
            new Vector2(1040, 100),
            new Vector2(0, 90),
            TextKind.Email,
            LongestAddress
        );
        eMailInputField.WaitsForText = true;
        eMailInputField.Changed += _ => OnUserInputValueChanged();
        // Submitting from the field does not pass through the button, so the handler has to check
        // the input itself.
        eMailInputField.Submitted += OnClickedRegisterButton;
        wrongEMailAddressText = Make.Text(
                panel,
                LocalText.Get("データの引き継ぎ/メールアドレス不正"),
                28,
                new Vector2(990, 40),
                new Vector2(0, 18),
                Colour.Hex("#c9284a")
            )
            .AlignLeft()
            .Node;
        BuildYear(Make.Box(panel, "birth", new Vector2(1040, 88), new Vector2(0, -58)));
        privacyPolicyAccepted = Make.CheckBox(
            panel,
            LocalText.Get(Texts + "accept"),
            new Vector2(760, 68),
            new Vector2(-140, -178),
            onChanged: _ => OnUserInputValueChanged()
        );
        Make.Button(panel, "white", LocalText.Get(Texts + "read"), new Vector2(240, 84), new Vector2(400, -178), onReadPolicy);
        registerButton = page.AddButton("pink", buttonKey, 260, OnClickedRegisterButton);
        // This picture is the one that OnUserInputValueChanged tints with Ready or NotReady.
        registerButton.Get<Image>()!.Picture = Make.Art("panels/tile_tint");
        registerButton.Node.GetBelow<Label>(alsoInactive: true)!.Outlined(3);
    }

    /// <summary>In English the words come before the year, else after it.</summary>
    private void BuildYear(Node row)
    {
        var isEnglish = LocalText.Language == "English";
        row.Add(
            new RowLayout
            {
                Spacing = new Vector2(24),
                Align = new Vector2(0, 0.5f),
                Reversed = isEnglish,
            }
        );
        // Both ends are included, which makes 76 choices: in the year 2000 they would run from
        // 2000 down to 1925.
        var years = Enumerable.Range(0, YearsBack + 1).Select(back => new Choice($"{GameTime.Today.Year - back}"));
        _yearsDropDown = Make.DropDown(row, [.. years], new Vector2(340, 88));
        _yearsDropDown.Node.Name = "birth year";
        var words = Make.Text(row, LocalText.Get(Texts + "birth_year"), 34, new Vector2(676, 80), colour: Make.Ink);
        // The words are aligned towards the list, on whichever side of it they stand.
        words.Style = words.Style with { AlignX = isEnglish ? AlignX.Right : AlignX.Left };
    }

    private void OnUserInputValueChanged()
    {
        checkedYear = ShownYear;
        var isReady = IsAllAccepted && IsAddressValid;
        registerButton.Interactable(isReady, opacity: 1);
        registerButton.Get<Image>()!.Colour = isReady ? Ready : NotReady;
        // An empty address is reported only once the year and the consent are given, so the
        // untouched form shows no error. An address that has been typed and is invalid is reported
        // at once.
        wrongEMailAddressText.SetActive(!IsAddressValid && (IsAllAccepted || Address != ""));
    }

    /// <summary>
    /// The checks come first because int.Parse needs a real year, not the invitation. Someone born
    /// in 2000 is tested as born on 1 January 2001, and so passes from 1 January 2014, when even
    /// the youngest of that year are 13.
    /// </summary>
    private void OnClickedRegisterButton()
    {
        if (!IsAllAccepted || !IsAddressValid)
            return;
        OnSending?.Invoke();
        // Only the year is known, so the birthday is taken to be at its very end.
        if (Validator.IsAgeGTE(int.Parse(ShownYear) + 1, 1, 1, LeastAge))
            Run(Send);
        else
            OnUntargetedParentAge?.Invoke();
    }

    /// <summary>
    /// A failed request ends in one of two ways: an address already taken has its own callback, and
    /// all other failures go to OnCancelled.
    /// </summary>
    private async Task Send()
    {
        if (await BlackFader.During(() => new SignUpResponse().RegisterEMainAddress(Address)))
            OnEndRequest?.Invoke(Address);
        else if (WWWManager.Instance.refusedWith == SignUpResponse.AddressTaken)
            OnAddressTaken?.Invoke();
        else
            OnCancelled?.Invoke();
    }
}
