using Games.InGameEditor;

namespace Games.ThroughMaze;

/// <summary>A jelly looks for the gaps in a coral reef that its shape fits through.</summary>
public sealed class ThroughMazeController : PadMaze<ThroughMazeBoard>
{
    private const float StepSeconds = 0.1f,
        BumpShare = 20f / 128;

    private static readonly ColourBands<Look> Looks = new(
        (0, new("#7AC8CF", "#508D8B", "#B7E5E0", "#D9EEF1", "#F6E062")),
        (20, new("#8BC599", "#62996A", "#BCD9BD", "#D9EDE4", "#F08719")),
        (40, new("#E6BE5A", "#9C7A2E", "#F7E3A8", "#FDFBE8", "#60B631")),
        (60, new("#F09DBC", "#C2608A", "#FBD6E4", "#FBF3F1", "#2882C6")),
        (80, new("#96509B", "#6F3775", "#CEB1D3", "#FDF2F7", "#FFD02E"))
    );

    private static readonly Colour Sea = Colour.Hex("#3f9be0");

    private CellField cells;
    private ThroughMazePlayer player = null!;
    private ThroughMazeEditor? editor;

    /// <summary>The editing panel.</summary>
    public InGameLevelEditor EditorSet { get; set; } = null!;

    protected override Direction? Finger => Direction.Right;

    protected override CommitTime Commits => CommitTime.AtWinningMove;

    private Vector2 Place => cells.At(Board.PlayerPos.X, Board.PlayerPos.Y);

    public override void LoadQuestion(JsonMap question)
    {
        base.LoadQuestion(question);
        if (!EditorSet.IsLiveEditing())
            return;
        editor ??= CreateEditor();
        editor.Open(Board, question.Int("playertype"));
    }

    protected override ThroughMazeBoard Read(JsonMap question) => new(question);

    protected override void Build()
    {
        var look = Looks[question.sortingnum];
        cells = new CellField(Board.Grid);
        Fit(cells);
        Field.Size = cells.Size;
        Screen.FitScenery(Field);
        Screen.Tint(Sea);
        // The piece that swims off must not end up over the buttons.
        Screen.Panel.GetOrAdd<ClipBox>();
        DrawFloor(look);
        DrawBlocks(look);
        player = new Node("player", Field).Add<ThroughMazePlayer>();
        player.SetPlayer(Board.Shape, Colour.Hex(look.Piece));
    }

    protected override void ShowBoard() => player.Node.Anchored = Place;

    protected override async Task Animate(ThroughMazeBoard before, Direction way)
    {
        Play("move");
        await player.Node.AnchoredTo(Place, StepSeconds).Ease(Ease.Linear);
    }

    protected override async Task Bump(Direction way)
    {
        player.StartPainReaction();
        Play("bump");
        await Tween
            .Sequence(player)
            .Append(player.Node.AnchoredTo(Place + CellField.Way(way) * cells.Cell * BumpShare, StepSeconds / 2))
            .Append(player.Node.AnchoredTo(Place, StepSeconds / 2));
    }

    protected override async Task Celebrate()
    {
        if (editor is not null)
            Log.Info(Json.Write(editor.OutPutJson));
        Run(GoalAnimation);
        Play("move");
        player.StartGoalReaction();
        await player.Node.MoveBy(CellField.Way(Board.GoalDir!.Value) * player.Size, 0.125f).Delay(0.2f);
    }

    private ThroughMazeEditor CreateEditor()
    {
        var made = new ThroughMazeEditor(EditorSet, () => IsReady, edited => Replace(Read(edited)));
        Screen.Board.Add(new CellBrush(Field, () => cells, made.TileEditor));
        return made;
    }

    private async Task GoalAnimation()
    {
        var exits = Board.GoalPosList.Select(cell => cells.At(cell)).ToList();
        await Wait.Seconds(0.225);
        Play("goal");
        await Wait.Seconds(0.05);
        Effects.Stars(new Node("goal", Field) { Anchored = exits.Aggregate(Vector2.Add) / exits.Count, Zoom = 1 / Field.Zoom });
    }

    private void DrawFloor(Look look)
    {
        var floor = Colour.Hex(look.Floor);
        var frame = Colour.Lerp(floor, Colour.Hex(look.Block), 0.5f);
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
        CellBlob
            .Create(Field, blocks, cells.Cell, Colour.Hex(look.Block), MazeColours.Shade(Colour.Hex(look.DarkEdge), 0.45f), light)
            .Anchored = cells.At(0);
        foreach (var (x, y) in blocks)
        {
            var kind = (x * 7 + y * 11 + x * y) % 9;
            var art = kind switch
            {
                0 => "starfish_tint",
                4 => "shell_tint",
                _ => "pores_tint",
            };
            var mark = Make.Picture(Field, Art(art), "mark", new Vector2(cells.Cell * 0.55f), cells.At(x, y));
            mark.Colour = light;
            mark.Node.Angle = kind * 40 - 160;
        }
    }

    private sealed record Look(string Block, string DarkEdge, string ThinEdge, string Floor, string Piece);
}
