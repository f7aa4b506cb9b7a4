namespace Games.MovingBlock;

/// <summary>
/// A block that follows the finger from cell to cell. The board hears of the whole drag at once, when it ends or finds its hole,
/// so one undo takes back all of it.
/// </summary>
public sealed class MovingBlockBlock : Component, IDragBegin, IDrag, IDragEnd, IPointerDown, IPointerUp
{
    /// <summary>So far the finger goes before the block follows, and so near to the next cell it snaps in.</summary>
    private const float FITTING_OFFSET = 50;

    private Image image = null!,
        face = null!;
    private MovingBlockBlockAnimation blockAnimation = null!;
    private Direction? direction;
    private int? dragStartStatus;

    public required MovingBlockController Game { get; init; }
    public required BlockType BlockType { get; init; }
    public required int HoleId { get; set; }

    private bool IsCorrectAnswer => Game.Board.IsCorrectAnswer(HoleId, BlockType);
    private bool EnableMove => Game.IsReady && !IsCorrectAnswer;
    private Vector2 Centre => Game.Places.At(HoleId);
    private Vector2 Offset => new Vector2(Node.X, Node.Y) - Centre;

    public void HistoryBack(int cell)
    {
        blockAnimation.ResetAnimation();
        FitInHole(cell);
        SetBlockSprite(isAnswer: false);
    }

    public void OnAllAnswerCompleted()
    {
        if (BlockType != BlockType.Obstacle)
        {
            blockAnimation.DoAnswerAnimation();
            return;
        }
        SetBlockSprite(isAnswer: true);
        blockAnimation.DoAnswerShakeAnimation();
    }

    void IPointerDown.OnPointerDown(PointerEvent e)
    {
        if (EnableMove)
            blockAnimation.DoBlockTouchAnimation();
    }

    void IPointerUp.OnPointerUp(PointerEvent e) => blockAnimation.DoBlockReleaseAnimation();

    void IDragBegin.OnDragBegin(PointerEvent e) => dragStartStatus = EnableMove ? HoleId : null;

    void IDrag.OnDrag(PointerEvent e)
    {
        var finger = Node.Parent!.ToLocal(e.At);
        // A quick finger has gone several cells since the last frame.
        while (dragStartStatus is { } start && EnableMove && Move(start, finger - Centre) is { } near)
            FitInHole(near);
        if (dragStartStatus is null || !IsCorrectAnswer)
            return;
        OnMovedAnswer();
        EndDrag();
    }

    void IDragEnd.OnDragEnd(PointerEvent e)
    {
        if (!IsCorrectAnswer)
            FitInHole(HoleId);
        EndDrag();
    }

    protected override void OnCreated()
    {
        image = Node.Add<Image>();
        if (BlockType != BlockType.Obstacle)
            BlockShapes.Draw(Node, BlockType - BlockType.A, Game.Level, 160, new Vector2(0, 6));
        face = Make.Picture(Node, null, "face", new Vector2(BlockType == BlockType.Obstacle ? 130 : 76));
        blockAnimation = Node.Add<MovingBlockBlockAnimation>();
        SetBlockSprite(isAnswer: false);
    }

    private static Direction GetDirection(Vector2 pull) =>
        MathF.Abs(pull.X) > MathF.Abs(pull.Y) ? (pull.X > 0 ? Direction.Right : Direction.Left)
        : pull.Y > 0 ? Direction.Up
        : Direction.Down;

    /// <summary>Once the block is on its way, a finger that goes aslant does not turn it.</summary>
    private Direction PreMove(Vector2 pull)
    {
        var holdsDirection = MathF.Min(MathF.Abs(pull.X), MathF.Abs(pull.Y)) >= FITTING_OFFSET && Offset.Length() >= 1;
        var way = holdsDirection && direction is { } held ? held : GetDirection(pull);
        direction = way;
        return way;
    }

    /// <param name="pull">From the middle of its cell to the finger.</param>
    /// <returns>The next cell, once the block is near enough to snap in.</returns>
    private int? Move(int start, Vector2 pull)
    {
        blockAnimation.DoBlockTouchAnimation();
        var way = PreMove(pull);
        if (Game.Board.Grid.Next(HoleId, way) is not { } next || !Game.Board.CanMove(start, HoleId, next))
            return null;
        var along = MathF.Min(Vector2.Dot(pull, CellField.Way(way)), Game.Places.Cell);
        Node.Position = new Vector3(Centre + CellField.Way(way) * (along > FITTING_OFFSET ? along : 0), 0);
        return Game.Places.Cell - along < FITTING_OFFSET ? next : null;
    }

    private void FitInHole(int cell)
    {
        blockAnimation.DoBlockReleaseAnimation();
        HoleId = cell;
        direction = null;
        Node.Position = new Vector3(Centre, 0);
        Game.PlaySEFitInHole(IsCorrectAnswer);
    }

    private void OnMovedAnswer()
    {
        SetBlockSprite(isAnswer: true);
        blockAnimation.DoAnswerAnimation();
    }

    private void EndDrag()
    {
        if (dragStartStatus is { } start && start != HoleId)
            Game.Move(new Slide(start, HoleId));
        dragStartStatus = null;
    }

    private void SetBlockSprite(bool isAnswer)
    {
        var isObstacle = BlockType == BlockType.Obstacle;
        image.Picture = GameArt.Get(
            this,
            isObstacle ? "obstacle"
                : isAnswer ? "block_answer"
                : "block"
        );
        face.Picture = GameArt.Get(
            this,
            isAnswer ? "face_glad"
                : isObstacle ? "face_asleep"
                : "face"
        );
    }
}
