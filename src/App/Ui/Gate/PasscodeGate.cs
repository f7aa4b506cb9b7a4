/*
 * Builds the passcode entry under a given parent and holds the digits typed so far. Keypad and
 * keyboard both end in the same three handlers, and SetPasscode is where the held digits and the
 * masked places change together. The gate does not judge the digits: it passes them to onSubmit,
 * and the owner calls OnIncorrect to play the refusal. Ask sets the instruction and must be called
 * before there is one to read, since the subtitle is built empty.
 */
namespace Brelvox.UI;

/// <summary>Four places and a keypad to fill them, with an instruction above and a button that hands the digits in.</summary>
public sealed class PasscodeGate
{
    private const float Left = -270,
        Right = 290;

    private static readonly Vector2 KeySize = new(150, 140);

    private readonly Label[] passcodes = new Label[ParentalPasscode.Length];
    private readonly Node rectPopupPanel,
        delete;
    private readonly Label subtitle;
    private readonly Action<string> onSubmit;
    private string inputPasscode = "";

    /// <param name="onSubmit">Gets the digits typed, also fewer than four; the places are empty again by then.</param>
    public PasscodeGate(Node parent, Node shaken, string buttonKey, Action<string> onSubmit)
    {
        (rectPopupPanel, this.onSubmit) = (shaken, onSubmit);
        subtitle = Make.Text(parent, "", 42, new Vector2(540, 170), new Vector2(Left, 190), Make.Ink);
        for (var i = 0; i < passcodes.Length; i++)
        {
            // The offsets -1.5, -0.5, 0.5 and 1.5 centre four places on Left: x is -465, -335,
            // -205 and -75.
            var place = Make.Picture(
                parent,
                "panels/field",
                new Vector2(118, 140),
                new Vector2(Left + (i - 1.5f) * 130, 10)
            ).Node;
            passcodes[i] = Make.Text(place, "", 96, place.Size, new Vector2(0, -14), Make.Ink);
        }
        Make.Button(parent, "orange", LocalText.Get(buttonKey), new Vector2(440, 120), new Vector2(Left, -170), OnSubmitClicked);
        // Digits 1 to 9 fill three rows of three: 6 gives column 5 % 3 = 2 and row 5 / 3 = 1. Zero
        // goes to the middle of the fourth row, with delete on its right.
        for (var digit = 1; digit <= 9; digit++)
            AddDigit(parent, digit, (digit - 1) % 3, (digit - 1) / 3);
        AddDigit(parent, 0, 1, 3);
        delete = Key(parent, "pad_orange", "delete", 2, 3, OnDeleteClicked);
        Make.Ornament(delete, "icons/arrow_left", 90, new Vector2(0, 5));
        // The keyboard listener sits on the delete key because IfUncovered uses that key to tell
        // whether the keypad can be reached.
        delete.Add(
            new NumberKeys(
                digit => IfUncovered(() => OnNumberClicked($"{digit}")),
                () => IfUncovered(OnDeleteClicked),
                () => IfUncovered(OnSubmitClicked)
            )
        );
    }

    /// <summary>Starts an entry with empty places.</summary>
    public void Ask(string instructionKey)
    {
        subtitle.Text = LocalText.Get(instructionKey);
        Reset();
    }

    public void OnNumberClicked(string number)
    {
        // Further digits are dropped once all places are full; nothing is submitted by itself.
        if (inputPasscode.Length < passcodes.Length)
            SetPasscode(inputPasscode + number);
    }

    public void OnDeleteClicked()
    {
        if (inputPasscode.Length > 0)
            SetPasscode(inputPasscode[..^1]);
    }

    public void OnSubmitClicked()
    {
        // Taken before Reset, which clears the field. The callback runs last, so an Ask or Reset
        // made from it acts on an entry that is already empty.
        var digits = inputPasscode;
        Reset();
        onSubmit(digits);
    }

    public void Reset() => SetPasscode("");

    public void OnIncorrect() => GateRefusal.Play(rectPopupPanel);

    private static Node Key(Node parent, string face, string name, int column, int row, Action onClick)
    {
        // Columns are 150 + 16 = 166 apart around Right, at x 124, 290 and 456; rows go down by
        // 156 from y 200.
        var at = new Vector2(Right + (column - 1) * (KeySize.X + 16), 200 - row * (KeySize.Y + 16));
        var key = Make.Picture(parent, Make.Art("panels/" + face), name, KeySize, at).Node;
        // A code may hold the same digit twice in a row.
        key.Add(new PointerDownEventListener { SE = SEType.Select }).OnPointerDownFinished += onClick;
        return key;
    }

    /// <summary>For the keyboard: behind another window it must not go on typing.</summary>
    private void IfUncovered(Action press)
    {
        // The topmost hit at the delete key's centre must belong to that key; with no hit, or
        // something else on top, the press is dropped.
        if (World.Current.Pointer.AllAt(delete.CanvasCentre) is [var top, ..] && top.GetAbove<NumberKeys>()?.Node == delete)
            press();
    }

    private void AddDigit(Node parent, int digit, int column, int row)
    {
        var key = Key(parent, "pad_blue", $"digit {digit}", column, row, () => OnNumberClicked($"{digit}"));
        Make.Text(key, $"{digit}", 68, KeySize, new Vector2(0, 6), Make.InkOn("blue"));
    }

    private void SetPasscode(string digits)
    {
        inputPasscode = digits;
        for (var i = 0; i < passcodes.Length; i++)
            passcodes[i].Text = i < digits.Length ? "*" : "";
    }
}
