/*
 * Shows several mazes at once and moves their pieces in step. Build makes one piece for each maze
 * in the board's order, so pieces and Board.Mazes run parallel and can be zipped. Moves for which
 * some piece has no cell are ignored; a free move slides all pieces by one cell, and Bump plays a
 * step onto a needle and back. Slides pause in the frames in which the chicks change feet, which
 * TwinMazePiece decides.
 */
namespace Games.TwinMaze;

/// <summary>Chicks in gardens of their own, who always walk in step and want to reach their nests together.</summary>
[Game("twinmaze")]
public sealed class TwinMazeController : PadMaze<TwinMazeBoard>
{
    private const int FramesPerSlide = 5;
    private const double NeedleSeconds = 1.1;

    /// <summary>Between two mazes, in cells.</summary>
    private const float Spacing = 0.45f;

    /// <summary>
    /// Taken by maze number modulo the length, so a fifth maze would get the first look again.
    /// </summary>
    private static readonly (string Tile1, string Tile2, string Feathers)[] MazeLooks =
    [
        ("#ffc6c2", "#ffe2e0", "#ff6484"),
        ("#c2f7ff", "#e0fbff", "#3aa5ff"),
        ("#fff3c2", "#fff9e0", "#ffc21a"),
        ("#c2ffc2", "#e0ffe0", "#4cc94a"),
    ];

    private static readonly ColourBands<string> Bands = new(
        (1, "#b4e89a"),
        (20, "#ffe3a1"),
        (40, "#a9e6df"),
        (60, "#d3c2fa"),
        (80, "#6f7fd0")
    );

    private readonly List<TwinMazePiece> pieces = [];

    /// <summary>All mazes share one size.</summary>
    private CellField cells;

    protected override bool HasUndo => false;

    protected override TwinMazeBoard Read(JsonMap question) => new(question);

    protected override void Build()
    {
        Log.Info(nextQuestion.Text("name"));
        Screen.Tint(Colour.Hex(Bands[question.sortingnum]));
        // The widest and the tallest maze set the common grid: 4 by 5 and 5 by 4 together give 5
        // by 5. Cells that a smaller maze lacks are drawn as ponds.
        cells = new CellField(new CellGrid(Board.Mazes.Max(maze => maze.Grid.Columns), Board.Mazes.Max(maze => maze.Grid.Rows)));
        var count = Board.Mazes.Count;
        if (count > MazeLooks.Length)
            Log.Info($"mazePositions is not defined for maze-size {count}");
        // Nearly square, with the row count rounded up: three mazes give 2 in a row and 2 rows,
        // five give 3 and 2.
        var inRow = (int)Math.Ceiling(Math.Sqrt(count));
        var rows = (count + inRow - 1) / inRow;
        var pitch = cells.Size + new Vector2(Spacing * cells.Cell);
        // Pieces left from an earlier build would shift the pairing with the mazes.
        pieces.Clear();
        for (var number = 0; number < count; number++)
        {
            var row = number / inRow;
            // A field with cells of size 1 serves to lay out the mazes, and pitch scales it up.
            // The last row gets only as many columns as it has mazes: the third of three stands in
            // a row of one column.
            var place = new CellField(Math.Min(inRow, count - row * inRow), rows, 1).At(number % inRow, row);
            CreateMazeObject(number, new Node($"maze{number}", Field) { Anchored = place * pitch });
        }
        // The pitch counts one spacing more than there are gaps, 0.45 of a cell. Taking off 0.25
        // leaves 0.2 of a cell as margin in each direction.
        Field.Zoom = Screen.FillScale(new Vector2(inRow, rows) * pitch - new Vector2(0.25f * cells.Cell));
    }

    protected override void ShowBoard()
    {
        // Sets positions from the board's offset and not from where slides left the nodes, so
        // rounding in the slides cannot add up.
        foreach (var (maze, piece) in Board.Mazes.Zip(pieces))
        {
            var (column, row) = maze.PlaceAt(Board.Offset);
            piece.Node.Anchored = cells.At(column, row);
        }
    }

    /// <summary>
    /// A needle counts as a cell here, so stepping onto one is not ignored.
    /// </summary>
    protected override bool Ignores(Direction way) => !Board.CanStep(way);

    protected override Task Animate(TwinMazeBoard before, Direction way) => MoveAllPieceObjects(way);

    /// <summary>Onto the needle, ouch, and all the way back.</summary>
    protected override async Task Bump(Direction way)
    {
        await MoveAllPieceObjects(way);
        Busy();
        foreach (var (maze, piece) in Board.Mazes.Zip(pieces))
        {
            // Set for all pieces, hurt or not, before the others are skipped. Otherwise the next
            // change of feet would replace the hurt face.
            piece.UseSteppingAnimation = false;
            // The board refuses a step onto a needle without changing its offset, so Ahead still
            // looks from the cell before the slide.
            if (Board.Ahead(maze, way) != CellType.Needle)
                continue;
            Play("miss");
            piece.DeathAnimation();
        }
        await Wait.Seconds(NeedleSeconds);
        foreach (var piece in pieces)
            piece.UseSteppingAnimation = true;
        Free();
        // Takes back just the one cell of the first slide, which brings the nodes in line with the
        // unchanged offset.
        await MoveAllPieceObjects(way.Opposite());
    }

    protected override Task Celebrate()
    {
        foreach (var piece in pieces)
        {
            Play("goal");
            piece.GoalAnimation();
        }
        // The hops go on by themselves; nothing here waits for them.
        return Task.CompletedTask;
    }

    private static async Task NextSlidingFrame()
    {
        // Waits at least one frame, and another when that one belongs to the change of feet.
        do await Wait.Frame();
        while (TwinMazePiece.IsSteppingFrame);
    }

    private async Task MoveAllPieceObjects(Direction way)
    {
        // Five moves of a fifth of a cell. Begun in frame 7, they fall in frames 8, 9, 11, 12 and
        // 13, as 10 is a stepping frame.
        for (var frame = 0; frame < FramesPerSlide; frame++)
        {
            await NextSlidingFrame();
            foreach (var piece in pieces)
                piece.Node.Anchored += CellField.Way(way) * cells.Cell / FramesPerSlide;
        }
        // Leaves the last position on screen for a frame before the caller goes on.
        await NextSlidingFrame();
    }

    private void CreateMazeObject(int number, Node root)
    {
        var maze = Board.Mazes[number];
        var look = MazeLooks[number % MazeLooks.Length];
        var feathers = Colour.Hex(look.Feathers);
        MazePictures.Slab(root, cells.Size, cells.Cell, MazeColours.Shade(feathers, 0.15f));
        // Two layers, because the ring is 1.3 cells wide and tiles drawn later would cover its
        // rim.
        var (tiles, things) = (new Node("tiles", root), new Node("things", root));
        var isFirstColour = true;
        foreach (var cell in cells.Grid.Cells)
        {
            var place = (Column: cells.Grid.Column(cell), Row: cells.Grid.Row(cell));
            if (maze.TypeAt(place) is { } type)
            {
                MazePictures.Tile(tiles, cells, cell, Colour.Hex(isFirstColour ? look.Tile1 : look.Tile2));
                if (type == CellType.Goal)
                    Make.Picture(things, MazePictures.Art("goal_ring"), "ring", new Vector2(cells.Cell * 1.3f), cells.At(cell));
                if (type != CellType.Empty)
                    Make.Picture(
                        things,
                        Art(type == CellType.Goal ? "nest" : "needle"),
                        $"{type}",
                        new Vector2(cells.Cell * 0.94f),
                        cells.At(cell)
                    );
                isFirstColour = !isFirstColour;
            }
            else
                Make.Picture(tiles, MazePictures.Art("pond"), "gap", new Vector2(cells.Cell), cells.At(cell));
            if (place.Column == cells.Columns - 1 && cells.Rows % 2 == 0)
                isFirstColour = !isFirstColour;
        }
        // Comes last so that the chick lies above tiles and nests. ShowBoard gives it its place.
        CreatePieceObject(root, feathers);
    }

    private void CreatePieceObject(Node root, Colour feathers)
    {
        // The feathers are set in the callback because OnCreated already reads them for the tint.
        var piece = Make.Box(root, "piece", new Vector2(cells.Cell)).Add<TwinMazePiece>(piece => piece.Feathers = feathers);
        // On small tiles a chick outgrows its own, to be found at a glance among needles and nests.
        piece.Node.Zoom = cells.Columns > 4 ? 1.3f : 1;
        pieces.Add(piece);
    }
}
