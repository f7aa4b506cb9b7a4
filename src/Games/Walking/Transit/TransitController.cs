namespace Games.Transit;

/// <summary>Draws the map, and turns taps on places into trips.</summary>
public sealed class TransitController : SimpleGameController, IPlaysMoves
{
    /// <summary>The least and the most room between two cells; places lie two cells apart.</summary>
    private const float NarrowestPitch = 108,
        WidestPitch = 175;

    private const float RouteWidth = 44;

    private static readonly string[] Landscape = ["hill", "woods", "village"];

    private readonly Dictionary<int, Place> places = [];
    private readonly Stack<TransitBoard> undoList = new();
    private TransitBoard board = null!;
    private Vehicle vehicle = null!;
    private Vector2 pitch;

    public GameScreen Screen { get; set; } = null!;
    public Node Map { get; set; } = null!;
    public Buddy Buddy { get; set; } = null!;
    public LongPressButton UndoButton { get; set; } = null!;

    /// <summary>Taps and undo are taken.</summary>
    public bool CanMove { get; private set; }

    bool IPlaysMoves.IsReady => CanMove;

    private Place Player => places[board.Player];

    public override void LoadQuestion(JsonMap question)
    {
        base.LoadQuestion(question);
        PlayAssist.Finish();
        board = new TransitBoard(question);
        undoList.Clear();
        UndoButton.Disable();
        places.Clear();
        Map.DestroyChildren();
        FitMap();
        DrawLandscape();
        // Roads bridge rivers, and tracks both.
        foreach (var route in board.Routes.OrderBy(route => route.RouteType))
            DrawRoute(route);
        foreach (var (cell, type) in board.Places)
        {
            var place = places[cell] = Make.Box(Map, $"place {cell}", new Vector2(Place.Size), At(cell)).Add<Place>();
            place.Initialize(type, () => OnClick(cell));
        }
        vehicle = new Node("vehicle", Map).Add<Vehicle>();
        Stay();
        if (isSortingNumOne && board.Solve() is [var first, ..])
            PlayAssist.Tap(places[first].Node, Vector2.Zero);
    }

    public void Undo()
    {
        if (!CanMove || !undoList.TryPop(out var before))
            return;
        if (undoList.Count == 0)
            UndoButton.Disable();
        Player.ShowWaiting();
        board = before;
        Stay();
    }

    IEnumerable<Gesture> IPlaysMoves.Show(string move) => [Gesture.Tap(places[int.Parse(move)].Node.CanvasCentre)];

    private void FitMap()
    {
        var steps = Vector2.Max(Vector2.One, new Vector2(board.Columns - 1, board.Rows - 1));
        var rim = new Vector2(Place.Size + 30, Place.Size + 50);
        Map.Zoom = Screen.FillScale(steps * NarrowestPitch + rim, 1.6f);
        pitch = Vector2.Min((Screen.Board.Size / Map.Zoom - rim) / steps, new Vector2(WidestPitch));
        Map.Y = -14 * Map.Zoom;
    }

    private Vector2 At(int cell) => new CellField(board.Columns, board.Rows, 1).At(cell) * pitch;

    private void DrawRoute(Route route)
    {
        var line = new Node("route", Map).Add(
            new Line { Width = RouteWidth, Picture = GameArt.Get(this, route.RouteType.ToString().ToLowerInvariant()) }
        );
        line.Set(At(route.From), At(route.To));
    }

    /// <summary>Pale drawings, as on a paper map, on the cells that nothing comes near.</summary>
    private void DrawLandscape()
    {
        var taken = board
            .Routes.SelectMany(route => Enumerable.Range(0, 17).Select(i => Vector2.Lerp(At(route.From), At(route.To), i / 16f)))
            .ToList();
        for (var cell = 0; cell < board.Columns * board.Rows; cell++)
        {
            var at = At(cell);
            if (
                taken.Any(point => Vector2.Distance(point, at) < 70)
                || board.Places.Keys.Any(place => Vector2.Distance(At(place), at) < 140)
            )
                continue;
            var art = Landscape[(cell / 2 + board.Routes.Count) % Landscape.Length];
            Make.Picture(Map, GameArt.Get(this, art), art, new Vector2(100), at).CatchesPointer = false;
        }
    }

    private void OnClick(int selected)
    {
        if (!CanMove)
            return;
        CanMove = false;
        var (from, before) = (Player, board.Copy());
        from.ShowPassed();
        if (board.Apply(selected))
        {
            undoList.Push(before);
            UndoButton.Reset();
            Run(() => Travel(from));
        }
        else
            Run(() => OnErrorClick(places[selected]));
    }

    private async Task Travel(Place from)
    {
        PlayAssist.Finish();
        PlayAudio(GameSounds.Get(this, from.Art));
        await vehicle.Travel(from, Player);
        if (!board.IsSolved)
        {
            Stay();
            return;
        }
        // Who arrives after the time is up arrives too late: the result is on its way.
        if (model.IsTimeUp())
            return;
        OnClickAnswer();
        PlayAudio(GameSounds.Get(this, "goal"));
        Player.ShowReached();
        Buddy.Cheer();
        await SubmitAnswer(true, null);
    }

    private async Task OnErrorClick(Place selected)
    {
        PlayAudio(GameSounds.Get(this, "crash"));
        Buddy.Startle();
        await vehicle.Lurch(Player, selected);
        Stay();
    }

    private void Stay()
    {
        Player.ShowStay();
        CanMove = true;
    }
}
