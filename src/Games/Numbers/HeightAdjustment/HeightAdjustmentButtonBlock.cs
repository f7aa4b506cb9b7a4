/*
 * Draws a button as a small model of the towers and turns pointer events into a pressed look and a
 * callback. OnCreated builds the face, the plus and one column per tower, all scaled together to
 * fit the button. The pointer handlers then only shade and shift that face, while the click goes
 * to the owner, which makes the move.
 */
namespace Games.HeightAdjustment;

/// <summary>A button that pictures what it adds: a column for each tower, in that tower's place and colour.</summary>
public sealed class HeightAdjustmentButtonBlock : Component, IPointerDown, IPointerUp, IPointerExit, IPointerClick
{
    private const float PressDepth = 8,
        BadgeSize = 52;

    private static readonly Vector2 SmallBlock = new(52, 44),
        Rim = new(72, 50);

    private static readonly Colour PressedShade = Colour.Hex("#ffdf9a");

    private Image face = null!;

    /// <summary>The blocks for each tower.</summary>
    public required IReadOnlyList<int> AddedSize { get; init; }

    /// <summary>The most blocks on any button of the question, so that all draw them at one size.</summary>
    public required int Tallest { get; init; }

    /// <summary>Where the towers stand: -1 is left, 1 right. There is room for the plus.</summary>
    public required int TowerSide { get; init; }

    public required Func<bool> IsFree { get; init; }
    public required Action OnClickedEvent { get; init; }

    /// <summary>
    /// IsFree decides only about the sound and the pressed look; OnPointerClick reports its click
    /// without asking it.
    /// </summary>
    public void OnPointerDown(PointerEvent e)
    {
        if (!IsFree())
            return;
        Node.GetAbove<AbstractGameController>()?.PlayAudio(GameSounds.Get(this, "click"));
        ShowPressed(true);
    }

    public void OnPointerUp(PointerEvent e) => ShowPressed(false);

    /// <summary>
    /// A finger that slides off the button also ends the pressed look.
    /// </summary>
    public void OnPointerExit(PointerEvent e) => ShowPressed(false);

    public void OnPointerClick(PointerEvent e) => OnClickedEvent();

    protected override void OnCreated()
    {
        const float MostZoom = 1.3f,
            PotHeight = 22;
        face = Make.Picture(Node, "panels/panel_cream", Node.Size);
        face.BorderScale = 0.6f;
        var badge = Make.Ornament(
            face.Node,
            "panels/round_orange",
            BadgeSize,
            new Vector2(TowerSide * (Node.Size.X / 2 - 10), 0)
        ).Node;
        Make.Ornament(badge, "icons/plus", BadgeSize * 0.66f);
        // The size before scaling, with a slot 60 wide for each tower: 3 towers and a tallest
        // column of 4 blocks need 180 by 198.
        var size = new Vector2(AddedSize.Count * (SmallBlock.X + 8), Tallest * SmallBlock.Y + PotHeight);
        var columns = Make.Box(face.Node, "columns", size, new Vector2(0, 4));
        var room = (Node.Size - Rim) / size;
        // The tighter direction decides. On a button of 270 by 205 that example has 198 by 155 to
        // fill, so the zoom is about 0.78, from the height.
        columns.Zoom = MathF.Min(MostZoom, MathF.Min(room.X, room.Y));
        foreach (var (tower, added) in AddedSize.Index())
        {
            // The middle of the column's slot, at the line between pot and blocks: the x values
            // for 3 towers are -60, 0 and 60. The pot hangs below this point and the blocks stack
            // up from it.
            var foot = new Vector2(((tower + 0.5f) / AddedSize.Count - 0.5f) * size.X, PotHeight - size.Y / 2);
            Make.Picture(
                columns,
                GameArt.Get(this, $"pot_{tower}"),
                "pot",
                new Vector2(SmallBlock.X, PotHeight),
                foot - new Vector2(0, PotHeight / 2)
            );
            for (var level = 0; level < added; level++)
                Make.Picture(
                    columns,
                    GameArt.Get(this, $"block_{tower}"),
                    "small block",
                    SmallBlock,
                    foot + new Vector2(0, (level + 0.5f) * SmallBlock.Y)
                );
        }
    }

    /// <summary>
    /// Sets fixed values instead of shifting by an amount, so a release without a press, or a
    /// second one, changes nothing.
    /// </summary>
    private void ShowPressed(bool pressed)
    {
        face.Colour = pressed ? PressedShade : Colour.White;
        face.Node.Y = pressed ? -PressDepth : 0;
    }
}
