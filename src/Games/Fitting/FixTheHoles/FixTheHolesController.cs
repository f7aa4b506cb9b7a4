using Games.Kit.Dots;
using Games.Kit.Dragging;
using Games.Kit.Polyominoes;

namespace Games.FixTheHoles;

/// <summary>The child lays all pieces on the lawn. Moles laugh from the holes that are left open, and the child tries on.</summary>
public sealed class FixTheHolesController : BoardGame<FixTheHolesBoard, Laying>
{
    private const int PulsingRotateButton = 2;
    private const float ButtonRoom = 210;

    private static readonly Colour[] Colours = Array.ConvertAll(
        ["#ff6b6b", "#ffc233", "#b38cf2", "#4fa8f5", "#ff94cc", "#ff9447"],
        Colour.Hex
    );

    private Node lawn = null!;
    private int sortingnum;
    private ButtonState rotateState;
    private bool firstEmits = true;
    private bool isMirrored;

    public required DragTable Table { get; init; }
    public Dictionary<Dot, FixTheHolesTile> TileMap { get; } = [];
    public List<FixTheHolesBlockSet> BlockSetList { get; } = [];

    protected override CommitTime Commits => CommitTime.AtWinningMove;

    protected override bool IsDeadEnd => Board.IsAllLaid;

    private CellField Cells => new(Board.Grid);

    public override void SetToLeftHandMode()
    {
        isMirrored = !isMirrored;
        Table.SetToLeftHandMode();
        BlockSetList.ForEach(set => set.SetButtonForLefty());
    }

    public Vector2 OnCanvas(Dot square) => lawn.ToCanvas(Cells.At(square));

    protected override FixTheHolesBoard Read(JsonMap question)
    {
        BlockSetList.Clear();
        TileMap.Clear();
        var board = new FixTheHolesBoard(question);
        sortingnum = question.Int("sortingnum");
        rotateState =
            board.Freedom == Freedom.Fixed ? ButtonState.Disable
            : firstEmits && question.Int("rotatebutton") == PulsingRotateButton ? ButtonState.Emits
            : ButtonState.Enable;
        return board;
    }

    protected override void Build()
    {
        CreateBoard();
        CreateBlockSet();
    }

    /// <summary>All pieces are made in the tray, and there is no undo.</summary>
    protected override void ShowBoard() { }

    /// <summary>The beating buttons are the only cue.</summary>
    protected override void Guide() { }

    protected override bool Ignores(Laying move) => Board.IsSamePlace(move);

    protected override Task Animate(FixTheHolesBoard before, Laying move)
    {
        var piece = BlockSetList[move.Piece].Piece;
        if (move.Place is { } place)
            Land(piece, place, isHeard: !Board.IsAllLaid || Board.IsSolved);
        else
            piece.Drag.GoHome();
        return Task.CompletedTask;
    }

    protected override async Task LeaveDeadEnd()
    {
        Play("mole");
        Buddy.Startle();
        foreach (var hole in Board.OpenHoles)
            TileMap[hole].Failed();
        // A dungeon starts over, and would take the moles along unseen.
        if (stage == Stage.dungeon)
            await Wait.Seconds(FixTheHolesTile.MoleSeconds);
        IncorrectAnswerFinished();
    }

    protected override Task Celebrate()
    {
        firstEmits &= rotateState != ButtonState.Emits;
        BlockSetList.ForEach(set => set.CorrectAnimation());
        return Task.CompletedTask;
    }

    protected override IEnumerable<Gesture> Gestures(Laying move)
    {
        var piece = BlockSetList[move.Piece].Piece;
        for (var taps = 0; taps < 3 && !piece.Shape.Equals(move.Place!.AtCorner()); taps++)
        {
            yield return Gesture.Tap(piece.Node.CanvasCentre);
            yield return Gesture.Rest(PolyominoPiece.TurnSeconds);
        }
        yield return piece.CarryTo(move.Place!, OnCanvas);
    }

    private void CreateBoard()
    {
        lawn = Table.AddBoard(Cells);
        foreach (var pos in Board.Tiles.Order())
        {
            var node = Make.Box(lawn, $"tile {pos}", new Vector2(Cells.Cell), Cells.At(pos));
            TileMap[pos] = node.Add<FixTheHolesTile>();
            TileMap[pos].Initialize(Board.Holes.Contains(pos), (pos.X + pos.Y) % 2 == 0);
            node.Add(
                new DropTarget { Dropped = thing => DropAction(thing, pos), Hovered = thing => ChangeTileSprite(thing, pos) }
            );
        }
    }

    private void CreateBlockSet()
    {
        var room = Board.Pieces.Select(PolyominoPiece.RoomFor).Aggregate(Vector2.Max);
        room += new Vector2(rotateState == ButtonState.Disable ? 30 : ButtonRoom, 30);
        foreach (var (index, slot) in Tray.Slots(Table.AddTray(), Board.Pieces.Count, room, lawn.Zoom).Index())
        {
            var set = slot.Add(new FixTheHolesBlockSet { Colour = ColourOf(index), RotateState = rotateState });
            set.Initialize(Board.Pieces[index], lawn, () => IsReady);
            set.Piece.Drag.Tapped += () => OnClick(index);
            set.Piece.Drag.Missed += () => BackToField(index);
            if (isMirrored)
                set.SetButtonForLefty();
            BlockSetList.Add(set);
        }
    }

    private Colour ColourOf(int piece)
    {
        var keepsOwn = sortingnum is not (20 or 30) || Board.Pieces.Count == 4 && piece >= 2;
        return Colours[keepsOwn ? piece % Colours.Length : 2];
    }

    private void OnClick(int piece)
    {
        if (BlockSetList[piece].Piece.Drag.IsHome)
            BlockSetList[piece].Rotate();
        else
            BackToField(piece);
    }

    private void BackToField(int piece) => Move(new Laying(piece, null));

    /// <returns>Null where the carried piece cannot land.</returns>
    private Laying? LayingAt(Draggable? thing, Dot pos)
    {
        var piece = BlockSetList.FindIndex(set => set.Piece.Drag == thing);
        if (piece < 0)
            return null;
        var place = BlockSetList[piece].Piece.Over(pos);
        return Board.CanDropCheck(piece, place) ? new Laying(piece, place) : null;
    }

    private void ChangeTileSprite(Draggable? thing, Dot pos)
    {
        var move = LayingAt(thing, pos);
        foreach (var (square, tile) in TileMap)
            tile.Highlight(move is { Place: { } place } laying && place.Squares.Contains(square) ? ColourOf(laying.Piece) : null);
    }

    private void DropAction(Draggable thing, Dot pos)
    {
        if (LayingAt(thing, pos) is not { } move)
            return;
        // A piece that is put back where it lay is no new try.
        if (Board.IsSamePlace(move))
            Land(BlockSetList[move.Piece].Piece, move.Place!, isHeard: true);
        else
            Move(move);
    }

    private void Land(PolyominoPiece piece, Polyomino place, bool isHeard)
    {
        piece.SnapTo(lawn, Cells.At(place.Squares[piece.Held]));
        if (isHeard)
            Play("drop");
    }
}
