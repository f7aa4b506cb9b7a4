/*
 * Builds the input controls of the interface from pictures, boxes and texts, and returns the
 * component that runs each one. Sizes follow from the size asked for, so that art drawn for one
 * height also fits others. Where a method takes onChanged, it subscribes it after the component
 * has been set up. Parts that are only decoration have CatchesPointer switched off, so that taps
 * reach the control itself.
 */
namespace Brelvox.UI;

public static partial class Make
{
    private const float FieldHeight = 100,
        ProgressHeight = 56;

    /// <summary>An on-off switch.</summary>
    public static Toggle Toggle(Node parent, bool isOn, Vector2 at = default, Action<bool>? onChanged = null)
    {
        var node = Picture(parent, "panels/toggle_off", new Vector2(144, 80), at).Node;
        var toggle = node.Add<Toggle>(toggle =>
        {
            toggle.OnPicture = Art("panels/toggle_on");
            toggle.OffPicture = Art("panels/toggle_off");
            toggle.IsOn = isOn;
        });
        // Subscribed after IsOn has its first value, so onChanged is not there to hear that one.
        toggle.Changed += onChanged;
        return toggle;
    }

    /// <summary>A box to tick with its text beside it; in a group, one of several choices.</summary>
    public static Toggle CheckBox(
        Node parent,
        string text,
        Vector2 size,
        Vector2 at = default,
        ToggleGroup? group = null,
        Action<bool>? onChanged = null
    )
    {
        var node = Box(parent, text, size, at);
        node.Add<HitArea>();
        // A square as high as the row, flush with its left edge: in 400 by 80 it is centred at x
        // -160 and reaches from -200 to -120.
        var box = Box(node, "box", new Vector2(size.Y), new Vector2((size.Y - size.X) / 2, 0));
        box.Add(
            new Image
            {
                Picture = Art("panels/field"),
                BorderScale = size.Y / FieldHeight,
                CatchesPointer = false,
            }
        );
        var mark = Picture(box, "icons/check", new Vector2(size.Y * 0.8f));
        // Leaves 1.3 heights free on the left: in 400 by 80 the text is 296 wide, centred at 52,
        // and runs from -96 to the right edge at 200.
        var label = Text(node, text, size.Y * 0.5f, size - new Vector2(size.Y * 1.3f, 0), new Vector2(size.Y * 0.65f, 0), Ink);
        label.AlignLeft();
        var toggle = node.Add<Toggle>(toggle =>
        {
            toggle.Mark = mark.Node;
            toggle.Group = group;
        });
        toggle.Changed += onChanged;
        return toggle;
    }

    /// <param name="length">From end to end, also of an upright one.</param>
    public static Slider Slider(
        Node parent,
        float length,
        Vector2 at = default,
        SliderWay way = SliderWay.Right,
        Action<float>? onChanged = null
    )
    {
        const float KnobSize = 88,
            TrackHeight = 32;
        var node = Box(parent, "slider", new Vector2(length, KnobSize), at);
        // The art lies; an upright slider is a lying one turned, with its knob turned back.
        var isUpright = way is SliderWay.Up or SliderWay.Down;
        node.Angle = isUpright ? 90 : 0;
        node.Add<HitArea>();
        var track = Picture(node, "panels/slider_track", new Vector2(length, TrackHeight)).Node;
        var bar = Picture(track, "panels/slider_fill", Vector2.Zero).Node;
        var knob = Picture(node, "panels/slider_knob", new Vector2(KnobSize)).Node;
        // Cancels the turn of the parent: 90 - 90 = 0, so the knob's picture stands straight.
        knob.Angle = -node.Angle;
        var slider = node.Add<Slider>(slider =>
        {
            // The slider itself knows only its lying directions here; the turn of the node makes
            // Right into Up and Left into Down.
            slider.Way = way is SliderWay.Right or SliderWay.Up ? SliderWay.Right : SliderWay.Left;
            slider.Knob = knob;
            slider.Bar = bar;
            // Half a knob, so that the knob need not hang over the ends.
            slider.Margin = KnobSize / 2;
        });
        slider.Changed += onChanged;
        return slider;
    }

    /// <summary>Shows how far something has come; set its <see cref="Slider.Share"/>.</summary>
    public static Slider Progress(Node parent, Vector2 size, Vector2 at = default)
    {
        // The art fits a height of 56; at 28 the scale is 0.5, which halves the borders and the
        // inset of the room alike.
        var scale = size.Y / ProgressHeight;
        var node = Picture(parent, "panels/progress_track", size, at);
        node.BorderScale = scale;
        node.CatchesPointer = false;
        var room = Cover(node.Node, "room");
        room.SizeDelta = new Vector2(-16 * scale);
        var fill = Picture(room, "panels/progress_fill", Vector2.Zero);
        fill.BorderScale = scale;
        fill.CatchesPointer = false;
        return node.Node.Add<Slider>(slider => slider.Bar = fill.Node);
    }

    public static TextField Field(
        Node parent,
        string placeholder,
        Vector2 size,
        Vector2 at = default,
        TextKind kind = TextKind.Text,
        int maxLength = 0,
        bool isMultiline = false
    )
    {
        var node = Picture(parent, "panels/field", size, at);
        // Borders shrink below a height of 100 but do not grow above it: 50 gives 0.5, 300 gives
        // 1.
        node.BorderScale = MathF.Min(1, size.Y / FieldHeight);
        return node.Node.Add<TextField>(field =>
        {
            field.Placeholder = placeholder;
            field.Kind = kind;
            field.MaxLength = maxLength;
            field.IsMultiline = isMultiline;
            field.Margin = new Vector2(26, isMultiline ? 20 : 8);
            // The text size is capped at 42, reached at a height of 100, so a tall multiline field
            // does not get huge letters.
            field.Style = new TextStyle
            {
                Size = MathF.Min(size.Y, FieldHeight) * 0.42f,
                Bold = true,
                Colour = Ink,
                AlignX = AlignX.Left,
            };
            field.RestingPicture = Art("panels/field");
            field.ActivePicture = Art("panels/field_active");
        });
    }

    public static DropDown DropDown(
        Node parent,
        IReadOnlyList<Choice> choices,
        Vector2 size,
        Vector2 at = default,
        Action<int>? onChanged = null
    )
    {
        var node = Picture(parent, "panels/field", size, at);
        node.BorderScale = MathF.Min(1, size.Y / FieldHeight);
        var hasIcons = choices.Any(choice => choice.Icon is not null);
        // Room kept before the caption: a full height if at least one choice has an icon, else a
        // small margin. The choices are looked at only now, so the layout does not follow icons
        // added later.
        var left = hasIcons ? size.Y : size.Y * 0.3f;
        // The arrow's side keeps 0.8 heights free. In 400 by 100 without icons, left is 30, the
        // caption is 290 wide and centred at -25, and it runs from -170 to 120, where the arrow
        // begins.
        var caption = Text(
            node.Node,
            "",
            size.Y * 0.42f,
            size - new Vector2(left + size.Y * 0.8f, 0),
            new Vector2((left - size.Y * 0.8f) / 2, 0),
            Ink
        );
        caption.AlignLeft();
        caption.Node.Name = "caption";
        // Centred 0.55 heights from the left edge: in 400 by 100 that is x -145, and the icon ends
        // at -112, before the caption's start at -100.
        var icon = Picture(node.Node, null, "icon", new Vector2(size.Y * 0.66f), new Vector2((size.Y * 1.1f - size.X) / 2, 0));
        icon.KeepsAspect = true;
        icon.CatchesPointer = false;
        Picture(node.Node, "icons/talk_next", new Vector2(size.Y * 0.6f), new Vector2((size.X - size.Y) / 2, 0)).CatchesPointer =
            false;
        var dropDown = node.Node.Add<DropDown>(dropDown =>
        {
            dropDown.Caption = caption;
            dropDown.Icon = icon;
            dropDown.ListPicture = Art("panels/panel_white");
            dropDown.Choices = choices;
            dropDown.Highlight = Colour.Hex("#ffd75e");
            dropDown.RowHeight = size.Y;
        });
        dropDown.Changed += onChanged;
        return dropDown;
    }
}
