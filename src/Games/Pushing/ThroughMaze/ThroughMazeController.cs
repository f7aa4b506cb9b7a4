/*
 * Shows a ThroughMazeBoard: a piece of several cells that slides step by step and leaves through a
 * gap in the border. Build sets the cell layout first, then scenery, floor, blocks and piece;
 * ShowBoard, Animate and Bump place the piece by the board's anchor. Celebrate slides it out while
 * GoalAnimation marks the exit. During live editing, LoadQuestion also opens an editor whose
 * changes replace the board. Colours, decoration, piece and editor can be overridden by a derived
 * game.
 */
using Games.InGameEditor;

namespace Games.ThroughMaze;

/// <summary>A jelly looks for the gaps in a coral reef that its shape fits through.</summary>
[Game("throughmaze")]
public class ThroughMazeController : PadMaze<ThroughMazeBoard>
{
    /// <summary>
    /// A bump goes 20/128 of a cell, about 16 percent.
    /// </summary>
    private const float StepSeconds = 0.1f,
        BumpShare = 20f / 128,
        SeahorseSize = 200;

    private static readonly ColourBands<Look> Looks = new(
        (0, new("#7AC8CF", "#508D8B", "#B7E5E0", "#D9EEF1", "#F6E062")),
        (20, new("#8BC599", "#62996A", "#BCD9BD", "#D9EDE4", "#F08719")),
        (40, new("#E6BE5A", "#9C7A2E", "#F7E3A8", "#FDFBE8", "#60B631")),
        (60, new("#F09DBC", "#C2608A", "#FBD6E4", "#FBF3F1", "#2882C6")),
        (80, new("#96509B", "#6F3775", "#CEB1D3", "#FDF2F7", "#FFD02E"))
    );

    private static readonly string[] ReefLife = ["starfish", "coral", "shell", "anemone"];

    private CellField cells;
    /// <summary>
    /// Null until a question is loaded during live editing, then kept for later questions.
    /// </summary>
    private ThroughMazeEditor? editor;

    /// <summary>The editing panel.</summary>
    public InGameLevelEditor EditorSet { get; private set; } = null!;

    protected override Direction? Finger => Direction.Right;

    protected override CommitTime Commits => CommitTime.AtWinningMove;

    protected ThroughMazePlayer Player { get; private set; } = null!;

    protected virtual Look Colours => Looks[question.sortingnum];

    protected virtual Colour Backdrop => Colour.Hex("#bfeeff");

    /// <summary>How far the piece slides when it leaves.</summary>
    protected virtual Vector2 GoalDist => CellField.Way(Board.GoalDir!.Value) * Player.Size;

    /// <summary>
    /// Worked out from the board at each use, so once a move has been applied it is already the new
    /// place. The piece need not cover this cell.
    /// </summary>
    private Vector2 Place => cells.At(Board.PlayerPos.X, Board.PlayerPos.Y);

    public override void Furnish()
    {
        base.Furnish();
        EditorSet = InGameLevelEditor.Create(Node);
        AddSurroundings();
    }

    public override void LoadQuestion(JsonMap question)
    {
        base.LoadQuestion(question);
        if (!EditorSet.IsLiveEditing())
            return;
        if (editor is null)
        {
            // Each edit is read into a new board, which takes the place of the shown one.
            editor = CreateEditor(edited => Replace(Read(edited)));
            // The brush gets the layout through a function because Build makes a new one for each
            // board.
            Screen.Board.Add(new CellBrush(Field, () => cells, editor.TileEditor));
        }
        editor.Open(Board, question);
    }

    protected virtual void AddSurroundings()
    {
        AddLandscape("reef");
        // The reef fills the panel, so the seahorse swims beside the partner.
        var size = MathF.Min(SeahorseSize, Screen.Side.Size.X / 3);
        var foot = Screen.Side.Size / 2 - new Vector2(size / 2, SeahorseSize);
        Buddy.ShareFeelingsWith(new Onlooker(this, Screen.Side, "seahorse", size, foot));
    }

    /// <summary>Who gets out of the maze slides away below the landscape's frame.</summary>
    protected Image AddLandscape(string art)
    {
        var landscape = Screen.AddLandscape(Colour.White, Art(art));
        Field.SetParent(landscape.Node.Parent!);
        return landscape;
    }

    protected override ThroughMazeBoard Read(JsonMap question) => new(question);

    protected override void Build()
    {
        var look = Colours;
        // Must come first: the fitting, the ways out and all drawing below use this layout.
        cells = new CellField(Board.Grid);
        Fit(cells);
        Field.Size = cells.Size;
        // WaysOut makes its boxes as it is enumerated, so it is run through just once.
        Screen.FitScenery([Field, .. WaysOut()]);
        Screen.Tint(Backdrop);
        DrawFloor(look);
        DrawBlocks(look);
        Player = CreatePlayer(new Node("player", Field), Colour.Hex(look.Piece));
    }

    protected virtual ThroughMazePlayer CreatePlayer(Node node, Colour colour)
    {
        var jelly = node.Add<ThroughMazePlayer>();
        jelly.SetPlayer(Board.Shape, colour);
        return jelly;
    }

    protected override void ShowBoard() => Player.Node.Anchored = Place;

    protected override async Task Animate(ThroughMazeBoard before, Direction way)
    {
        Play("move");
        await Player.Node.AnchoredTo(Place, StepSeconds).Ease(Ease.Linear);
    }

    protected override async Task Bump(Direction way)
    {
        // The refused move left the anchor where it was, so Place serves as the point to return
        // to.
        Player.StartPainReaction();
        Play("bump");
        await Tween
            .Sequence(Player)
            .Append(Player.Node.AnchoredTo(Place + CellField.Way(way) * cells.Cell * BumpShare, StepSeconds / 2))
            .Append(Player.Node.AnchoredTo(Place, StepSeconds / 2));
    }

    protected override async Task Celebrate()
    {
        // Not awaited, so sound and stars come during the slide: it lasts from 0.2 to 0.325
        // seconds, the goal sound plays at 0.225 and the stars follow at 0.275.
        Run(GoalAnimation);
        Play("move");
        Player.StartGoalReaction();
        // GoalDist needs the board's GoalDir, which is set only once the piece is through.
        await Player.Node.MoveBy(GoalDist, 0.125f).Delay(0.2f);
        if (editor is not null)
            Log.Info(Json.Write(editor.OutPutJson));
    }

    protected virtual ThroughMazeEditor CreateEditor(Action<JsonMap> show) => new(EditorSet, () => IsReady, show);

    /// <summary>Puts a picture on a block.</summary>
    /// <param name="kind">0 to 8, scattered over the board.</param>
    protected virtual void Decorate(int cell, Vector2 at, int kind, Colour light)
    {
        // Kinds 0, 2, 4 and 6 give the four pictures in turn. Odd kinds, and 8, whose half lies
        // past the end of the list, get pores.
        if (kind % 2 == 0 && kind / 2 < ReefLife.Length)
        {
            Make.Picture(Field, Art(ReefLife[kind / 2]), "mark", new Vector2(cells.Cell * 0.72f), at);
            return;
        }
        var mark = Make.Picture(Field, Art("pores_tint"), "mark", new Vector2(cells.Cell * 0.55f), at);
        mark.Colour = light;
        // Turns each remaining kind differently: 1 gives -120 degrees, 3 gives -40, 5 gives 40, 7
        // gives 120 and 8 gives 160.
        mark.Node.Angle = kind * 40 - 160;
    }

    /// <summary>Before each exit cell, as far as a piece slides: it must not run under the things that lie about.</summary>
    private IEnumerable<Node> WaysOut()
    {
        const int Length = 4;
        // A corner cell lies on two sides and yields two boxes. To the right, a box is 4 cells by
        // 1 with its centre 2.5 cells from the exit's, so it runs from 0.5 to 4.5 and starts right
        // at the cell's edge.
        return from cell in Board.Grid.Cells.Where(Board.IsGoal)
            from side in Board.SidesOf(cell)
            let way = CellField.Way(side)
            let size = Vector2.One + Vector2.Abs(way) * (Length - 1)
            select Make.Box(Field, "way out", size * cells.Cell, cells.At(cell) + way * cells.Cell * (Length + 1) / 2);
    }

    private async Task GoalAnimation()
    {
        // Collected before the first wait, so the positions belong to the board that was just
        // solved.
        var exits = Board.GoalPosList.Select(cell => cells.At(cell)).ToList();
        await Wait.Seconds(0.225);
        Play("goal");
        await Wait.Seconds(0.05);
        // The stars burst at the middle of all exit cells used. The inverse zoom cancels that of
        // Field, so their size does not depend on the maze's.
        Effects.Stars(new Node("goal", Field) { Anchored = exits.Aggregate(Vector2.Add) / exits.Count, Zoom = 1 / Field.Zoom });
    }

    private void DrawFloor(Look look)
    {
        var floor = Colour.Hex(look.Floor);
        var frame = Colour.Lerp(floor, Colour.Hex(look.Block), 0.5f);
        // Lies under the tiles and shows through the narrow gaps that their 0.94 of a cell leaves.
        Make.Box(Field, "frames", cells.Size - new Vector2(cells.Cell * 0.3f))
            .Add(new RoundBox { Colour = frame, Radius = cells.Cell * 0.2f });
        foreach (var cell in Board.Grid.Cells.Where(Board.IsFloor))
        {
            Make.Box(Field, "tile", new Vector2(cells.Cell * 0.94f), cells.At(cell))
                .Add(new RoundBox { Colour = floor, Radius = cells.Cell * 0.1f });
            if (Board.IsGoal(cell))
                MazePictures.Exit(Field, cells, cell);
        }
    }

    private void DrawBlocks(Look look)
    {
        var grid = Board.Grid;
        var blocks = grid
            .Cells.Where(cell => !Board.IsFloor(cell))
            .Select(cell => (X: grid.Column(cell), Y: grid.Row(cell)))
            .ToList();
        var light = Colour.Hex(look.ThinEdge);
        // The blob takes its blocks as columns and rows, so its origin is put on the first cell.
        CellBlob
            .Create(Field, blocks, cells.Cell, Colour.Hex(look.Block), MazeColours.Shade(Colour.Hex(look.DarkEdge), 0.45f), light)
            .Anchored = cells.At(0);
        // The kind depends on the position alone, so a redrawn maze keeps its decoration. Block
        // (2, 1) gives 14 + 11 + 6 = 31, remainder 4, which is the shell.
        foreach (var (x, y) in blocks)
            Decorate(grid.At(x, y)!.Value, cells.At(x, y), kind: (x * 7 + y * 11 + x * y * 3) % 9, light);
    }

    /// <summary>
    /// Colours as hex text, turned into Colour values when the board is drawn.
    /// </summary>
    protected sealed record Look(string Block, string DarkEdge, string ThinEdge, string Floor, string Piece);
}
