/*
 * Draws one number of the PageStrip and reports taps on it. The strip creates it, gives it its
 * page with SetValues, and then switches it between OnButtonSelected and Reset as pages change.
 * While the row scrolls, Squeeze fits it into the room left at the ends.
 */
namespace Brelvox.UI.School;

/// <summary>The number of a page, in the colour of its section.</summary>
public sealed class SchoolGamePageButton : Component
{
    private const float Size = 88,
        SelectedZoom = 1.2f;

    private Node holder = null!;
    private Image imageButton = null!;
    private Label textIndex = null!;

    /// <summary>
    /// Counted from 0, as PageStrip uses it to find and place the button; the child sees one more.
    /// </summary>
    public int index { get; private set; }
    public ClassType type { get; private set; }
    public bool selecting { get; private set; }
    public Action? onClickedOwn { get; set; }

    /// <param name="room">All of it takes taps.</param>
    public static SchoolGamePageButton Create(Node parent, Vector2 room, Vector2 at)
    {
        var node = Make.Box(parent, "page button", room, at);
        node.Add<HitArea>();
        var button = node.Add<SchoolGamePageButton>();
        // Squeeze zooms the holder and Show the face inside it, so neither undoes the other: a
        // selected number squeezed to half appears at 0.5 * 1.2 = 0.6. The outer node keeps its
        // size for taps.
        button.holder = Make.Box(node, "holder", room);
        button.imageButton = Make.Picture(button.holder, null, "face", new Vector2(Size));
        button.textIndex = Make.Text(button.imageButton.Node, "", 44, new Vector2(Size), new Vector2(0, 5)).OneLine();
        // The page sounds as it slides.
        node.Press(button.OnClickedOwn, SEType.None).InvokeTime = 0;
        return button;
    }

    /// <summary>
    /// Needed before OnButtonSelected and Reset, which take the colour from type. The face itself
    /// stays unset until one of those two runs.
    /// </summary>
    public void SetValues(int index, ClassType type)
    {
        this.index = index;
        this.type = type;
        textIndex.Text = $"{index + 1}";
        Node.Name = $"page {index + 1}";
    }

    public void OnButtonSelected()
    {
        selecting = true;
        Show(Make.Art("panels/round_white"), type == ClassType.Expert ? MenuLook.Red : Colour.Black, SelectedZoom);
    }

    public void Reset()
    {
        selecting = false;
        Show(MenuLook.Art("page_button"), MenuLook.ColourOf(type), 1);
    }

    /// <summary>Shows it smaller and to one side of its room.</summary>
    public void Squeeze(float share, float x) => (holder.Zoom, holder.Anchored) = (share, new Vector2(x, 0));

    public void SetOnClickedOwn(Action? action) => onClickedOwn = action;

    public void OnClickedOwn() => onClickedOwn?.Invoke();

    private void Show(Picture face, Colour number, float zoom)
    {
        imageButton.Picture = face;
        imageButton.Node.Zoom = zoom;
        // The copy changes the colour alone and keeps the size and the rest of the style.
        textIndex.Style = textIndex.Style with { Colour = number };
    }
}
