/*
 * Draws one tile and keeps its number, paving and text colour in step with the road. Create builds
 * the pictures, and InitializePreset may then add a stone or house. SetSelectedNumber and
 * ResetSelectedTile pave and unpave, but they leave the text colour alone, so UpdateTileDesign has
 * to follow with the current count. Growing and shrinking are separate too: UpdateTileDesign only
 * enlarges the head, and ScaleBack undoes it.
 */
using Games.Kit.Dots;

namespace Games.KazuKazoeMichi;

/// <summary>A patch of meadow that is paved when the road comes. A preset tile carries a stone with its number; the last one carries the house.</summary>
public sealed class KazuKazoeMichiTile : Component
{
    private const float Size = 170,
        SelectedScale = 1.1f,
        ScaleSeconds = 0.1f,
        BlinkSeconds = 0.12f;

    public static readonly Colour Road = Colour.Hex("#ffc56b");

    private static readonly Colour SelectedColorText = new(1, 1, 0),
        PassedColorText = new(205 / 255f, 20 / 255f, 0);
    private static readonly Colour PassedPresetColorText = new(1, 1, 1, 160 / 255f);

    /// <summary>
    /// Carries everything but the grass, so hops and punches move the paving and number while the
    /// ground stays still.
    /// </summary>
    private Node figure = null!;
    private Image paving = null!,
        flash = null!;
    private Image? house;
    private Label numberText = null!;
    private Tween? blink;
    private bool isSelected;

    public bool IsPreset { get; private set; }

    /// <summary>The count that it shows; 0 for none.</summary>
    public int NumberTile { get; private set; }

    /// <summary>
    /// False before the first alert, when there is no tween yet, and again once the last one is
    /// over.
    /// </summary>
    public bool IsBlinking => blink is { IsOver: false };

    /// <param name="isShaded">Meadow tiles come in two greens, like a mown lawn.</param>
    public static KazuKazoeMichiTile Create(Node parent, Vector2 at, bool isShaded)
    {
        var tile = new Node("tile", parent) { Anchored = at }.Add<KazuKazoeMichiTile>();
        // The picture fields are null until this call, so it must come before any other use of the
        // tile.
        tile.Build(isShaded);
        return tile;
    }

    /// <param name="roof">Only the end tile has one.</param>
    public void InitializePreset(int number, Colour? roof)
    {
        IsPreset = true;
        ShowNumber(number);
        var mark = Make.Picture(figure, GameArt.Get(this, roof is null ? "stone" : "house"), "mark", new Vector2(Size));
        if (roof is { } colour)
        {
            house = mark;
            Make.Picture(mark.Node, GameArt.Get(this, "roof_tint"), "roof", new Vector2(Size)).Colour = colour;
            numberText.Node.Y = -Size * 0.13f;
            numberText.Node.Zoom = 0.85f;
        }
        // The mark was added after the flash and the number and would cover them, so both move to
        // the front, the number last.
        flash.Node.MoveLast();
        numberText.Node.MoveLast();
    }

    /// <param name="sideConnectorDirection">The paving rolls in from there.</param>
    public void SetSelectedNumber(int number, Direction sideConnectorDirection)
    {
        isSelected = true;
        ShowNumber(number);
        // The paving fills away from the joined side: a tile reached from its left neighbour fills
        // to the right.
        paving.FillWay = sideConnectorDirection switch
        {
            Direction.Left => FillWay.Right,
            Direction.Top => FillWay.Down,
            Direction.Right => FillWay.Left,
            _ => FillWay.Up,
        };
        paving.FillTo(1, ScaleSeconds);
    }

    public void ResetSelectedTile()
    {
        isSelected = false;
        // A preset keeps its number when the road backs off; a free tile goes back to 0, which
        // shows as no text.
        if (!IsPreset)
            ShowNumber(0);
        paving.FillTo(0, ScaleSeconds);
    }

    public void UpdateTileDesign(int currentSelectedNumber)
    {
        // A preset shows its number before it is paved, so a matching number alone doesn't make a
        // head.
        var isHead = isSelected && NumberTile == currentSelectedNumber;
        if (isHead)
            Node.ScaleTo(SelectedScale, ScaleSeconds);
        // The order matters: the head comes first, then unpaved tiles, and only paved tiles behind
        // the head are split into preset and free.
        Write(
            isHead ? SelectedColorText
            : !isSelected ? Colour.White
            : IsPreset ? PassedPresetColorText
            : PassedColorText
        );
    }

    public void ScaleBack() => Node.ScaleTo(1, ScaleSeconds);

    /// <param name="delay">Until its hop.</param>
    public void ClearedAnimation(Colour road, float delay)
    {
        Write(SelectedColorText);
        paving.Colour = road;
        // Only the end tile has a house, so on the others this does nothing.
        house?.Picture = GameArt.Get(this, "house_lit");
        Node.ScaleTo(SelectedScale, ScaleSeconds);
        figure.HopTo(Vector2.Zero, 24, 0.3f).Delay(delay);
    }

    /// <summary>This tile must come next.</summary>
    public void WrongWayAlertAnimation()
    {
        // A second alert during the first would start another fade and punch on top of the running
        // ones.
        if (IsBlinking)
            return;
        // Four legs of 0.12 seconds go up, down, up and down, so the flash ends invisible after
        // 0.48 seconds, together with the punch. An odd number would leave it lit.
        blink = flash.FadeTo(0.8f, BlinkSeconds).Loop(4, Loops.Yoyo);
        figure.PunchScale(0.16f, BlinkSeconds * 4, 4);
    }

    private void Build(bool isShaded)
    {
        var grass = Make.Picture(Node, GameArt.Get(this, isShaded ? "grass_shaded" : "grass"), "grass", new Vector2(Size));
        grass.Node.Add<DrawOrder>().Order = InkLine.Ground;
        figure = new Node("figure", Node);
        paving = Make.Picture(figure, GameArt.Get(this, "paving_tint"), "paving", new Vector2(Size));
        paving.Colour = Road;
        paving.FillWay = FillWay.Right;
        // The paving starts empty and stays hidden until SetSelectedNumber fills it.
        paving.Fill = 0;
        // It shares the paving's picture, so the flash covers exactly the same shape.
        flash = Make.Picture(figure, paving.Picture, "flash", new Vector2(Size));
        flash.Colour = Colour.Hex("#fff27a").WithAlpha(0);
        flash.Flat = 1;
        numberText = Make.Text(figure, "", Size * 0.48f, new Vector2(Size * 0.72f, Size), new Vector2(0, Size * 0.05f));
        Write(Colour.White);
    }

    private void ShowNumber(int number)
    {
        NumberTile = number;
        numberText.Text = number == 0 ? "" : $"{number}";
    }

    /// <summary>The light colours need a dark edge on the paving.</summary>
    private void Write(Colour colour)
    {
        // The two colours for passed tiles go without an outline; the head's yellow and the plain
        // white get one 7 wide.
        var hasEdge = colour != PassedColorText && colour != PassedPresetColorText;
        numberText.Style = numberText.Style with
        {
            Colour = colour,
            OutlineColour = Make.Ink,
            OutlineWidth = hasEdge ? 7 : 0,
            Wraps = false,
        };
    }
}
