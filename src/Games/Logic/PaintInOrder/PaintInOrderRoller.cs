/*
 * Turns presses on a border cell into one launch and moves the roller's body along its line. The
 * component's own node stays on the cell with the hit area, while rollerRect, the body, idles,
 * drops in, rolls and fades. Whoever starts a new movement kills the running tweens first, or the
 * idle loop would pull against it. IsLaunchable is asked when the finger goes down, and the two
 * flags carry the answer through the rest of the gesture.
 */
namespace Games.PaintInOrder;

/// <summary>A roller's place on the border. A tap launches it, and so does a pull forwards; only its body ever moves.</summary>
public sealed class PaintInOrderRoller : Component, IPointerDown, IPointerUp, IPointerClick, IDrag
{
    private const float DragArea = 40,
        GrabScale = 0.3f,
        IdlePull = 20,
        DropHeight = 700,
        SecondsPerCell = 0.08f,
        FadeSeconds = 0.4f;

    /// <summary>A small child's tap slips further than the pointer's own threshold.</summary>
    private const float TapSlip = 24;

    private Node rollerRect = null!;
    /// <summary>
    /// Both are set at the press. isDraggable also tells that the body still has to go back on
    /// release; canClick ends once the finger slips too far.
    /// </summary>
    private bool isDraggable,
        canClick;

    public required RollerLine Line { get; init; }
    public required Func<bool> IsLaunchable { get; init; }
    public required Action Launch { get; init; }

    /// <summary>
    /// A diagonal step is longer than a straight one; at length 1, the pull and the idle swing are
    /// equally long for all eight headings.
    /// </summary>
    private Vector2 MoveDirection => Vector2.Normalize(Line.PanelAngle.Step);

    /// <summary>Back on its cell, waiting.</summary>
    public void SetPosition()
    {
        // The fade of the last launch may still be running when the roller is taken back, and
        // would hide it again at its end.
        rollerRect.KillTweens();
        rollerRect.SetActive(true);
        (rollerRect.Position, rollerRect.Zoom, rollerRect.Group().Alpha) = (Vector3.Zero, 1, 1);
        StartSiblingAnimation();
    }

    public void StartFirstRollerAnimation()
    {
        rollerRect.KillTweens();
        rollerRect.Position = new Vector3(0, DropHeight, 0);
        rollerRect.MoveTo(Vector2.Zero, 0.4f).Ease(Ease.InOutCubic).Delay(0.1f).OnComplete(StartSiblingAnimation);
    }

    /// <summary>Ends on the line's last cell; the roller then runs out on the far border by itself.</summary>
    public async Task StartRollerMove(Action<int> onPanel)
    {
        rollerRect.KillTweens();
        rollerRect.Zoom = 1;
        var step = Line.PanelAngle.Step * CellField.UsualCell;
        foreach (var (crossed, cell) in Line.Panels.Index())
        {
            // Each cell takes 0.08 s and is painted on arrival, so a line of three is done after
            // about 0.24 s.
            await rollerRect.MoveTo(step * (crossed + 1), SecondsPerCell).Ease(Ease.Linear);
            onPanel(cell);
        }
        // Not awaited, so the move counts as over while the body still runs one cell further and
        // fades.
        rollerRect.MoveTo(step * (Line.Panels.Length + 1), SecondsPerCell * 2).Ease(Ease.OutQuad);
        rollerRect.FadeTo(0, FadeSeconds).Ease(Ease.OutQuad).Delay(SecondsPerCell).OnComplete(() => rollerRect.SetActive(false));
    }

    void IPointerDown.OnPointerDown(PointerEvent e)
    {
        isDraggable = canClick = IsLaunchable();
        if (!isDraggable)
            return;
        rollerRect.KillTweens();
        (rollerRect.Position, rollerRect.Zoom) = (Vector3.Zero, 1 + GrabScale);
    }

    void IPointerUp.OnPointerUp(PointerEvent e)
    {
        // After a pull has launched, isDraggable is false and the roll goes on undisturbed. A tap
        // launches in OnPointerClick, which has to come after this, since SetPosition would kill
        // the roll.
        if (isDraggable)
            SetPosition();
    }

    void IPointerClick.OnPointerClick(PointerEvent e)
    {
        if (canClick)
            Launch();
    }

    void IDrag.OnDrag(PointerEvent e)
    {
        canClick &= Vector2.Distance(e.At, e.PressedAt) < TapSlip;
        // Only the part of the pull along the roller's heading counts. A pull of (30, 30) gives
        // about 42 for a roller facing up and right, which launches it, but 30 for one facing
        // right, which does not.
        if (!isDraggable || Vector2.Dot(Node.ToLocal(e.At) - Node.ToLocal(e.PressedAt), MoveDirection) <= DragArea)
            return;
        // Cleared before Launch, so that further drags, the release and the click of the same
        // gesture do nothing more.
        isDraggable = canClick = false;
        Launch();
    }

    protected override void OnCreated()
    {
        Node.Add<HitArea>();
        rollerRect = new Node("body", Node);
        var paint = PaintInOrderPanel.ColourOf(Line.RollerColor);
        var rider = RollerFigure.Draw(rollerRect, Line.PanelAngle, paint, GameArt.Get(this, "rider_tint"));
        rider.Colour = paint;
        Make.Picture(rider.Node, GameArt.Get(this, "face"), "face", rider.Node.Size);
    }

    private void StartSiblingAnimation() =>
        Tween
            .Sequence(rollerRect)
            .Append(rollerRect.MoveTo(-MoveDirection * IdlePull, 0.4f).Ease(Ease.InOutSine))
            .Append(rollerRect.MoveTo(Vector2.Zero, 0.2f).Ease(Ease.InOutSine))
            .Delay(0.1f)
            .Loop();
}
