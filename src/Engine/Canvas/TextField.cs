using System.Numerics;
using Brelvox.Engine.Art;
using Brelvox.Engine.Objects;
using Brelvox.Engine.Pointer;
using Brelvox.Engine.Text;

namespace Brelvox.Engine.Canvas;

/// <summary>
/// A place to type in. A tap gives it the keyboard. Enter, Escape, Tab or a press elsewhere ends the editing; its text is told before that press does anything.
/// </summary>
public sealed class TextField : Control, ITextTarget, IPointerDown, IPointerClick
{
    private readonly TextEdit edit = new();
    private TypedText? view;
    private Selecting? selecting;

    /// <summary>After each change, by the player or by code.</summary>
    public event Action<string>? Changed;

    /// <summary>The player begins to type here.</summary>
    public event Action? Focused;

    /// <summary>The player has left the field.</summary>
    public event Action<string>? Edited;

    /// <summary>The player has left the field with Enter.</summary>
    public event Action? Submitted;

    public string Text
    {
        get => edit.Text;
        set => Change(() => edit.Set(value));
    }

    public TextKind Kind
    {
        get => edit.Kind;
        set => edit.Kind = value;
    }

    public bool IsMultiline
    {
        get => edit.IsMultiline;
        set => edit.IsMultiline = value;
    }

    /// <summary>In a field of several lines too, Enter ends the editing and begins no new line.</summary>
    public bool EnterSubmits { get; set; }

    /// <summary>Most chars it takes; 0 sets no limit.</summary>
    public int MaxLength
    {
        get => edit.MaxLength;
        set => edit.MaxLength = value;
    }

    /// <summary>Shown faintly while it is empty.</summary>
    public string Placeholder { get; set; } = "";

    public TextStyle Style { get; set; } = new() { AlignX = AlignX.Left };

    /// <summary>Between the object's box and the text.</summary>
    public Vector2 Margin
    {
        get;
        set
        {
            field = value;
            view?.Node.SizeDelta = value * -2;
        }
    } = new(24, 8);

    /// <summary>For the object's own image while it has the keyboard.</summary>
    public Picture? ActivePicture { get; set; }

    public Picture? RestingPicture { get; set; }

    /// <summary>It gets the keyboard unasked. Until something is typed, Escape is the back key at once, and a tap on nothing leaves it the keyboard.</summary>
    public bool WaitsForText { get; set; }

    bool ITextTarget.IsWaiting => WaitsForText && Text == "";

    public bool HasFocus => World.Current.Pointer.Focus == this;

    public void SetSilently(string text)
    {
        edit.Set(text);
        Show();
    }

    public void Focus() => World.Current.Pointer.Focus = this;

    void IPointerDown.OnPointerDown(PointerEvent e)
    {
        if (HasFocus)
            PutCaret(e.At, selects: false);
    }

    /// <summary>Not at the press: a finger that drags the list around the field wants to scroll.</summary>
    void IPointerClick.OnPointerClick(PointerEvent e)
    {
        if (!Reacts || HasFocus)
            return;
        Focus();
        PutCaret(e.At, selects: false);
    }

    void ITextTarget.GainFocus()
    {
        selecting!.Enabled = true;
        Show();
        Focused?.Invoke();
    }

    void ITextTarget.LoseFocus()
    {
        selecting!.Enabled = false;
        Show();
        Edited?.Invoke(Text);
    }

    void ITextTarget.Type(string text)
    {
        if (Reacts)
            Change(() => edit.Insert(text));
    }

    void ITextTarget.Press(Key key, bool withShift)
    {
        // Out of a field that was switched off one can only leave.
        if (Reacts || key == Key.Escape)
            Change(() => Do(key, withShift));
    }

    protected override void OnCreated()
    {
        var window = new Node("text", Node)
        {
            AnchorMax = Vector2.One,
            AnchorMin = Vector2.Zero,
            SizeDelta = Margin * -2,
        };
        window.Add<ClipBox>();
        view = window.Add<TypedText>();
        selecting = Node.Add<Selecting>(selecting => selecting.Enabled = false);
        Show();
    }

    protected override void OnDisabled()
    {
        if (HasFocus)
            World.Current.Pointer.Focus = null;
    }

    private void Do(Key key, bool withShift)
    {
        switch (key)
        {
            case Key.Left or Key.Right:
                edit.Step(key == Key.Left, withShift);
                break;
            case Key.Up or Key.Down:
                edit.MoveTo(view!.PlaceBeside(edit.Caret, up: key == Key.Up), withShift);
                break;
            case Key.Home or Key.End:
                edit.MoveTo(view!.EndOfLine(edit.Caret, isStart: key == Key.Home), withShift);
                break;
            case Key.Backspace or Key.Delete:
                edit.Delete(backwards: key == Key.Backspace);
                break;
            case Key.SelectAll:
                edit.SelectAll();
                break;
            case Key.Paste:
                edit.Insert(Clipboard.Text);
                break;
            case Key.Copy or Key.Cut when edit.HasSelection && !edit.IsSecret:
                Clipboard.Text = edit.Selected;
                if (key == Key.Cut)
                    edit.Insert("");
                break;
            case Key.Enter when IsMultiline && !EnterSubmits:
                edit.Insert("\n");
                break;
            case Key.Enter or Key.Escape:
                World.Current.Pointer.Focus = null;
                if (key == Key.Enter)
                    Submitted?.Invoke();
                break;
            case Key.Tab:
                GoToNext(backwards: withShift);
                break;
        }
    }

    private void Change(Action change)
    {
        var before = Text;
        change();
        Show();
        if (Text != before)
            Changed?.Invoke(Text);
    }

    private void PutCaret(Vector2 canvasPoint, bool selects)
    {
        edit.MoveTo(view!.PlaceAt(canvasPoint), selects);
        Show();
    }

    /// <summary>Goes row by row as one reads, however the screen was built.</summary>
    private void GoToNext(bool backwards)
    {
        var fields = World
            .Current.Root.AllBelow<TextField>()
            .Where(field => field.IsActive && field.Reacts)
            .OrderByDescending(field => MathF.Round(field.Node.CanvasCentre.Y))
            .ThenBy(field => field.Node.CanvasCentre.X)
            .ToList();
        var next = fields[(fields.IndexOf(this) + (backwards ? fields.Count - 1 : 1)) % fields.Count];
        next.edit.SelectAll();
        next.Focus();
    }

    private void Show()
    {
        if (view is null)
            return;
        var text = edit.IsSecret ? new string('●', Text.Length) : Text;
        view.Show(
            text.Length > 0 ? text : Placeholder,
            isPlaceholder: text.Length == 0,
            Style with
            {
                HasTags = false,
                Wraps = IsMultiline,
                AlignY = IsMultiline ? AlignY.Top : AlignY.Middle,
            }
        );
        if (HasFocus)
            view.ShowCaret(edit.Caret, edit.Start, edit.End);
        else
            view.HideCaret();
        if ((HasFocus ? ActivePicture : RestingPicture) is { } picture && Get<Image>() is { } image)
            image.Picture = picture;
    }

    /// <summary>Drags over the text, but only while it has the keyboard.</summary>
    private sealed class Selecting : Component, IDragWhole
    {
        void IDragWhole.OnDragWhole(PointerEvent e) => Get<TextField>()!.PutCaret(e.At, selects: true);
    }
}
