/*
 * Checks typing, keys, focus and the clipboard of text fields. Field makes a field that notes the
 * end of an edit in told, a tap or Focus gives it the keyboard, and Type and Keys feed input and
 * step the world once so that it is handled. Tests with a button let it write to the same list,
 * which shows the order of events.
 */
using System.Numerics;
using Brelvox.Engine.Canvas;
using Brelvox.Engine.Objects;
using Brelvox.Engine.Pointer;
using Brelvox.Engine.Text;

namespace Brelvox.Tests.Canvas;

public class TextFieldTests
{
    private readonly World world = new();
    private readonly List<string> told = [];

    private TextField Field(float y = 0, TextKind kind = TextKind.Text, int maxLength = 0, bool isMultiline = false)
    {
        var node = new Node("field") { Size = new Vector2(400, 100), Anchored = new Vector2(0, y) };
        node.Add<HitArea>();
        var field = node.Add<TextField>(field =>
            (field.Kind, field.MaxLength, field.IsMultiline) = (kind, maxLength, isMultiline)
        );
        field.Edited += text => told.Add($"edited {text}");
        return field;
    }

    private void Type(string text)
    {
        world.Input.Typed(text);
        world.Step();
    }

    /// <summary>
    /// All keys go down in the order given, then all come up, and one step handles the lot. Order
    /// therefore matters within a call, as with moving the caret before cutting.
    /// </summary>
    private void Keys(params (Key Key, bool Shift)[] keys)
    {
        foreach (var (key, shift) in keys)
            world.Input.KeyPressed(key, shift);
        foreach (var (key, _) in keys)
            world.Input.KeyReleased(key);
        world.Step();
    }

    /// <summary>
    /// The family is one character made of several code points: it does not fit in the two places
    /// left, is not split, and ends the input, so c is dropped too. Full-width digits and letters
    /// become plain ones. A number takes a minus only in front, and an address one @. Names get
    /// single spaces and a capital at the start and after a space, but not after a hyphen.
    /// </summary>
    [Theory]
    [InlineData(TextKind.Text, 0, "たろう a\nb\u0007", "たろう ab")]
    [InlineData(TextKind.Text, 4, "ab👨‍👩‍👧c", "ab")]
    [InlineData(TextKind.Number, 4, "-１２a3-45", "-123")]
    [InlineData(TextKind.Pin, 0, "-1a２.3", "123")]
    [InlineData(TextKind.Alphanumeric, 0, "Aあ b_1é", "Ab1")]
    [InlineData(TextKind.Name, 0, " anne-lise  o'neil3", "Anne-lise O'neil")]
    [InlineData(TextKind.Email, 0, "ｔaro @x.jp@", "taro@x.jp")]
    public void A_field_takes_only_what_belongs_there(TextKind kind, int maxLength, string typed, string expected)
    {
        var field = Field(0, kind, maxLength);
        world.Tap(0);
        Type(typed);
        Assert.Equal(expected, field.Text);
    }

    [Fact]
    public void Keys_move_select_copy_and_replace()
    {
        var field = Field();
        world.Tap(0);
        Type("abc👨‍👩‍👧");
        // Backspace removes the whole family at once, leaving "abc"; then the caret passes a,
        // shift selects b, and cutting leaves "ac".
        Keys((Key.Backspace, false), (Key.Home, false), (Key.Right, false), (Key.Right, true), (Key.Cut, false));
        Assert.Equal(("ac", "b"), (field.Text, Clipboard.Text));
        // Pasting at the end gives "acb"; one step left and Delete take the b away again.
        Keys((Key.End, false), (Key.Paste, false), (Key.Left, false), (Key.Delete, false));
        Assert.Equal("ac", field.Text);
        Keys((Key.SelectAll, false));
        Type("x");
        Assert.Equal("x", field.Text);
    }

    [Theory, InlineData(false, "a\n"), InlineData(true, "a")]
    public void Enter_begins_a_new_line_unless_it_submits(bool submits, string text)
    {
        var field = Field(isMultiline: true);
        field.EnterSubmits = submits;
        world.Tap(0);
        Type("a");
        Keys((Key.Enter, false));
        // Submitting also gives up the focus, while a new line keeps it.
        Assert.Equal((text, !submits), (field.Text, field.HasFocus));
    }

    [Theory, InlineData(TextKind.Password, "secret"), InlineData(TextKind.Pin, "1234")]
    public void A_password_shows_dots_and_is_never_copied(TextKind kind, string secret)
    {
        var field = Field(kind: kind);
        Clipboard.Text = "before";
        world.Tap(0);
        Type(secret);
        Keys((Key.SelectAll, false), (Key.Copy, false), (Key.Cut, false));
        // Cutting must leave the text as well as the clipboard alone, or the secret would be lost
        // without a copy.
        Assert.Equal(("before", secret), (Clipboard.Text, field.Text));
    }

    [Fact]
    public void Pasting_from_a_clipboard_without_text_is_no_error()
    {
        using var log = new HeardLog();
        string? system = null;
        // The reader returns null here, as the system's clipboard may when it holds no text.
        Clipboard.Connect(() => system, text => system = text);
        var field = Field();
        world.Tap(0);
        Type("ab");
        Keys((Key.Paste, false));
        Assert.Equal("ab", field.Text);
        Assert.Empty(log.Errors);
    }

    [Fact]
    public void Editing_ends_before_the_button_that_was_pressed_hears_of_it()
    {
        var button = new Node("button") { Size = new Vector2(100), Anchored = new Vector2(0, -200) };
        button.Add<HitArea>();
        button.Add<Tells>().Told = told;
        var field = Field();
        world.Tap(0);
        Type("たろう");
        world.Tap(0, -200);
        // The edit is told even before the button's press, so a handler there can rely on the
        // finished text.
        Assert.Equal(["edited たろう", "down", "click"], told);
        Type("x");
        Assert.Equal("たろう", field.Text);
    }

    [Theory, InlineData(0, "x"), InlineData(-200, "")]
    public void A_field_that_waits_for_text_loses_the_keyboard_only_to_something_that_takes_taps(float tapAt, string text)
    {
        var button = new Node("button") { Size = new Vector2(100), Anchored = new Vector2(0, -200) };
        button.Add<HitArea>();
        button.Add<Tells>();
        var field = Field(y: 200);
        field.WaitsForText = true;
        field.Focus();
        // The field spans 150 to 250 and the button -250 to -150, so a tap at 0 hits nothing and
        // the field keeps the keyboard.
        world.Tap(0, tapAt);
        Type("x");
        Assert.Equal(text, field.Text);
        // Now that the field holds "x", even a tap on nothing takes the focus; after the button's
        // tap it was gone already.
        world.Tap(0);
        Assert.False(field.HasFocus);
    }

    [Fact]
    public void Keys_for_an_input_method_change_nothing()
    {
        var field = Field();
        world.Tap(0);
        Type("山田");
        // These keys belong to the input method's own editing. Taken by the field, Backspace would
        // delete 田, and Escape or Enter would end the editing before the next text arrives.
        foreach (var key in new[] { Key.Backspace, Key.Escape, Key.Enter })
        {
            world.Input.KeyPressed(key, isForInputMethod: true);
            world.Input.KeyReleased(key);
        }
        Type("太郎");
        Assert.Equal("山田太郎", field.Text);
        Assert.True(field.HasFocus);
    }

    [Fact]
    public void Tab_goes_round_the_fields_as_one_reads_and_escape_leaves_them_without_going_back()
    {
        var (right, left, top) = (Field(), Field(), Field(200));
        left.Node.X = -400;
        top.Focus();
        // Reading order is from the top down, then left to right, and not the order in which the
        // fields were made. After the last one it starts again.
        foreach (var next in new[] { left, right, top })
        {
            Keys((Key.Tab, false));
            Assert.True(next.HasFocus);
        }
        world.Input.KeyPressed(Key.Escape);
        world.Steps(2);
        // Pressed again without a release, as a held key repeats. The press that left the field
        // stays hidden from IsHeld until the key has been let go.
        world.Input.KeyPressed(Key.Escape);
        world.Steps(2);
        Assert.False(top.HasFocus);
        Assert.False(world.Pointer.IsHeld(Key.Escape));
        world.Input.KeyReleased(Key.Escape);
        world.Input.KeyPressed(Key.Escape);
        world.Step();
        Assert.True(world.Pointer.IsHeld(Key.Escape));
    }

    [Fact]
    public void In_several_lines_the_caret_goes_up_and_down_and_a_drag_selects()
    {
        var field = Field(isMultiline: true);
        world.Tap(0);
        Type("first\nsecond");
        Keys((Key.Up, false), (Key.Home, false));
        Type("> ");
        Keys((Key.Down, false), (Key.End, false));
        Type(".");
        Assert.Equal("> first\nsecond.", field.Text);
        // From the upper left to the lower right of the field, so both lines are selected and the
        // typed text replaces them.
        world.Press(-190, 40);
        world.Drag(190, -40);
        world.Release(190, -40);
        Type("all");
        Assert.Equal("all", field.Text);
    }

    private sealed class Tells : Component, IPointerDown, IPointerClick
    {
        /// <summary>
        /// Has a list of its own from the start, so a button whose events no test reads needs none
        /// assigned.
        /// </summary>
        public List<string> Told = [];

        public void OnPointerDown(PointerEvent e) => Told.Add("down");

        public void OnPointerClick(PointerEvent e) => Told.Add("click");
    }
}
