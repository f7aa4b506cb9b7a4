/*
 * Turns dragging and the Go button into moves on an ArcheryBoard and plays the volley that
 * follows. Furnish sets up screen, tray and button; Build makes one BalloonElement per cell for
 * each question. A drag runs through Lift, Carry and Release and shares the field carried, while
 * the board itself changes only when Release calls Move. TryOut then animates the volley and shows
 * the outcome, and Fail restores the pictures. ShowBoard brings cells, stock and buttons into line
 * with the board and the drag.
 */
namespace Games.Archery;

/// <summary>
/// The child carries pieces from a palette to the free cells and presses Go. After a wrong try all is put back as it stood,
/// pieces included, and nothing is scored.
/// </summary>
public abstract class ArcheryGame : BoardGame<ArcheryBoard, Placing>
{
    /// <summary>The middle of the tray's lower row, for the stock.</summary>
    protected const float StockY = -56;

    private const float AimSeconds = 0.1f,
        JudgeSeconds = 0.2f,
        TrayHeight = 290,
        MostTrayWidth = 520;

    private readonly List<ArrowElement> arrowElements = [];
    /// <summary>
    /// The index is the cell number, and hits, flights and hovering all rely on that.
    /// </summary>
    private List<BalloonElement> balloonElements = [];
    private Image? arrow;
    /// <summary>
    /// To stays null until Release. From is null for a piece drawn from the palette; otherwise it
    /// names a cell that the board still counts as filled.
    /// </summary>
    private Placing? carried;

    public StockCount? ArrowCount { get; protected set; }
    public StockCount? BombCount { get; protected set; }

    public IReadOnlyList<BalloonElement> Cells => balloonElements;

    /// <summary>How long the outcome of a wrong try stays to be seen.</summary>
    protected virtual float WrongSeconds => 1;

    protected abstract Colour PanelColour { get; }

    protected abstract Colour FrameColour { get; }

    protected abstract IReadOnlyList<Colour> BalloonColours { get; }

    private bool IsWaiting => carried is not null || answering || model.IsTimeUp();

    public override void Furnish()
    {
        var screen = GameScreen.Create(Node);
        screen.Tint(PanelColour);
        screen.AddScenery(Folder);
        Furnish(screen, smallBuddy: true);
        GoButton = AnswerPads.Go(screen.Side, OnClickAnswerBtn, textKey: "ゲーム/はっしゃ").Node;
        var size = new Vector2(MathF.Min(screen.Side.Size.X - 10, MostTrayWidth), TrayHeight);
        // The first part would put the tray flush with the top of the side; taking off the
        // partner's height leaves room for it above.
        var at = new Vector2(0, (screen.Side.Size.Y - TrayHeight) / 2 - Buddy.SmallHeight);
        FillTray(Make.Picture(screen.Side, "panels/panel_cream", size, at).Node);
    }

    /// <summary>
    /// Throws if FillTray has added no button for this piece.
    /// </summary>
    public Node ButtonOf(Piece piece) => arrowElements.First(button => button.Piece == piece).Node;

    public Picture PictureOf(Piece piece) => piece == Piece.Bomb ? ArcheryArt.Get("bomb") : Art("arrow");

    public override void LoadQuestion(JsonMap question)
    {
        // Cleared before the new board comes, or a finger still down would release the old piece
        // onto it. With null, Carry and Release do nothing.
        carried = null;
        arrow?.Node.SetActive(false);
        base.LoadQuestion(question);
    }

    public void OnClickAnswerBtn()
    {
        if (IsReady && !IsWaiting && Board.IsComplete)
            HandIn();
    }

    /// <param name="from">Null for the palette.</param>
    internal void Lift(Piece? piece, int? from, Vector2 finger)
    {
        // An empty cell gives a null piece and is ignored. Only a piece from the palette needs
        // stock, since one lifted from a cell has been taken from it already.
        if (!IsReady || piece is not { } lifted || from is null && !Board.HasInStock(lifted))
            return;
        carried = new Placing(lifted, null, from);
        PlayAudio(ArcheryArt.Lift);
        arrow ??= ArcheryArt.Add(Node, null, "carried", CellField.UsualCell);
        arrow.Picture = PictureOf(lifted);
        arrow.Node.Angle = lifted.Rotation();
        // The carried picture hangs outside the field, so it takes over the field's zoom to look
        // as large as the pieces on the board.
        arrow.Node.Zoom = Field.Zoom;
        ShowBoard();
        Carry(finger);
    }

    internal void Carry(Vector2 finger)
    {
        if (carried is null)
            return;
        arrow!.Node.Anchored = Node.ToLocal(finger);
        ShowHover(FreeCellAt(finger));
    }

    /// <summary>Anywhere but on a free cell, the piece goes back to the stock.</summary>
    internal void Release(Vector2 finger)
    {
        if (carried is not { } move)
            return;
        // Cleared before ShowBoard, so that IsWaiting no longer holds for the drag and the buttons
        // can come back.
        carried = null;
        move = move with { To = FreeCellAt(finger) };
        ShowHover(null);
        Move(move);
        ShowBoard();
        if (move.To is not { } cell)
            return;
        PlayAudio(ArcheryArt.Drop);
        balloonElements[cell].Land();
    }

    /// <summary>Puts the palette and the stock into the tray beside the board.</summary>
    protected abstract void FillTray(Node tray);

    protected void AddButton(Node tray, Piece piece, Vector2 size, Vector2 at) =>
        arrowElements.Add(new ArrowElement(this, tray, piece, size, at));

    /// <summary>The four arrows, in the tray's upper row.</summary>
    protected void AddFourArrows(Node tray)
    {
        // In a tray 520 wide the pitch is 490 / 4 = 122.5, so the buttons are 116.5 wide and their
        // centres lie at -183.75, -61.25, 61.25 and 183.75.
        var pitch = (tray.Size.X - 30) / Pieces.FourArrows.Count;
        foreach (var (place, arrow) in Pieces.FourArrows.Index())
            AddButton(tray, arrow, new Vector2(pitch - 6), new Vector2((place - 1.5f) * pitch, 66));
    }

    protected virtual BalloonElement CreateElement(Spot spot) => new() { Controller = this, Spot = spot };

    protected override void Build()
    {
        ArcheryArt.AddFrame(Screen, Field, Board.Grid, FrameColour);
        var floor = new Node("cells", Field);
        var air = new Node("air", Field);
        balloonElements = [.. Board.Grid.Cells.Select(cell => CreateCell(cell, floor, air))];
        ArrowCount?.Set(Board.ArrowsLeft ?? 0);
        BombCount?.Set(Board.BombsLeft);
    }

    protected override void ShowBoard()
    {
        // The lifted piece is taken off a copy only. Its cell and the tint around a bomb look
        // empty during the drag, while the real board stays as it was in case the piece is put
        // back.
        var rest = Board.Copy();
        if (carried is { From: not null } lifted)
            rest.Apply(lifted);
        foreach (var (cell, element) in balloonElements.Index())
            element.ShowPiece(rest[cell], rest.IsNearBomb(cell));
        arrow?.Node.SetActive(carried is not null);
        ShowStock();
        ToggleArrowEnable();
        ToggleGoButtonEnable();
    }

    /// <summary>
    /// Covers a piece dropped on its own cell and also one from the palette dropped outside, where
    /// both are null. A piece from cell 7 dropped outside has 7 and null, so it is a real move and
    /// empties the cell.
    /// </summary>
    protected override bool Ignores(Placing move) => move.From == move.To;

    /// <summary>The finger has moved the piece already.</summary>
    protected override Task Animate(ArcheryBoard before, Placing move) => Task.CompletedTask;

    protected override IEnumerable<Gesture> Gestures(Placing move) =>
        [Gesture.Stroke(0.35f, ButtonOf(move.Piece).CanvasCentre, balloonElements[move.To!.Value].Node.CanvasCentre)];

    protected override async Task TryOut()
    {
        ToggleArrowEnable();
        await Wait.Seconds(AimSeconds);
        await StartArrowAnimation(Board.Shoot());
        await Wait.Seconds(JudgeSeconds);
        // IsSolved works out the volley anew from the board, so the verdict does not hang on the
        // animation.
        var isRight = Board.IsSolved;
        balloonElements.ForEach(element => element.Result(isRight));
    }

    protected override async Task Fail()
    {
        await Wait.Seconds(WrongSeconds);
        balloonElements.ForEach(element => element.ResetBalloonState());
        IncorrectAnswerFinished();
        // Comes last, so that the buttons follow the state that IncorrectAnswerFinished leaves
        // behind.
        ShowBoard();
    }

    protected override Task Celebrate()
    {
        Effects.Popper(Screen.Board);
        return Task.CompletedTask;
    }

    private BalloonElement CreateCell(int cell, Node floor, Node air)
    {
        var places = new CellField(Board.Grid);
        var node = Make.Box(floor, $"{cell}", new Vector2(places.Cell), places.At(cell));
        // Reads the board when the finger comes down, not when the cell is made, so it lifts
        // whatever lies there at that moment.
        node.Add(new Grip(this, finger => Lift(Board[cell], cell, finger)));
        var element = node.Add(CreateElement(Board.Spots[cell]));
        // By lot, so that the colours tell nothing of the lines.
        element.SetCell(air, BalloonColours[Chance.Below(BalloonColours.Count)]);
        return element;
    }

    private int? FreeCellAt(Vector2 finger)
    {
        var fromMiddle = Field.ToLocal(finger) / CellField.UsualCell;
        var half = Board.Grid.Columns / 2f;
        // Columns count from the left and rows from the top, while Y grows upwards. With 5
        // columns, a finger 1.2 cells right of the middle and 0.3 above it gives column floor(3.7)
        // = 3 and row floor(2.2) = 2. Floor is needed since a plain cast would turn -0.3 into 0
        // and take a finger just left of the board for column 0.
        var under = Board.Grid.At((int)MathF.Floor(half + fromMiddle.X), (int)MathF.Floor(half - fromMiddle.Y));
        return under is { } cell && Board.Spots[cell].Ground == Ground.Free ? cell : null;
    }

    private void ShowHover(int? hovered)
    {
        // Null equals no cell number, so it clears the mark everywhere.
        for (var cell = 0; cell < balloonElements.Count; cell++)
            balloonElements[cell].ShowHover(cell == hovered);
    }

    /// <summary>A piece leaves the stock as it is drawn; one lifted from a cell still counts as placed.</summary>
    private void ShowStock()
    {
        var drawn = carried is { From: null } move ? move.Piece : (Piece?)null;
        ArrowCount?.Change((Board.ArrowsLeft ?? 0) - (drawn is null or Piece.Bomb ? 0 : 1));
        BombCount?.Change(Board.BombsLeft - (drawn == Piece.Bomb ? 1 : 0));
    }

    private void ToggleArrowEnable() =>
        arrowElements.ForEach(button => button.Enabled(!IsWaiting && Board.HasInStock(button.Piece)));

    private void ToggleGoButtonEnable()
    {
        var go = GoButton!.Get<GoButton>()!;
        // A piece lifted from a cell still counts on the board, so IsComplete alone would leave Go
        // lit during the drag; IsWaiting prevents that.
        if (IsWaiting || !Board.IsComplete)
            go.Disable();
        else
            go.Reset();
    }

    /// <summary>
    /// Schedules every flight and hit at once by its own time and then waits out the whole volley,
    /// so that the caller shows the result only after the last of them.
    /// </summary>
    private async Task StartArrowAnimation(Volley volley)
    {
        foreach (var flight in volley.Flights)
            After(flight.Start, () => balloonElements[flight.From].ArrowAnimation(flight));
        foreach (var hit in volley.Hits)
            After(hit.Time, balloonElements[hit.Cell].Hit);
        await Wait.Seconds(volley.Seconds);
    }
}
