using Games.InGameEditor;

namespace Games.MoaiMaze;

/// <summary>A monkey explores an island and shoves its stone heads out of the way to the bananas.</summary>
public class MoaiMazeController : PadMaze<MoaiMazeBoard>
{
    private const float ShoreRoom = 0.75f;

    private static readonly ColourBands<MazeColours> Bands = new(
        (1, new("#63d3ec", "#dcf7b4", "#d9915a")),
        (20, new("#55c6f2", "#d2f5c6", "#e0785e")),
        (40, new("#4fd0cc", "#d8f7c0", "#c98250")),
        (60, new("#7fb0f7", "#d6f2d0", "#d96c6c")),
        (80, new("#8f90ee", "#cff5de", "#c9705f"))
    );

    private CellField cells;
    private MoaiMazePlayer player = null!;
    private List<MoaiMazeMoai> moaiList = [];
    private Image goal = null!;
    private MoaiMazeEditor? editor;

    /// <summary>The editing panel.</summary>
    public InGameLevelEditor EditorSet { get; set; } = null!;

    protected override Direction? Finger => Direction.Down;

    protected override CommitTime Commits => CommitTime.AtWinningMove;

    protected override bool AllowsUndo => editor?.EditorModeCanUndoFlag ?? true;

    /// <summary>Seconds for a step: the larger the board, the quicker.</summary>
    protected virtual float BaseSpeed =>
        Board.Grid.Rows switch
        {
            3 => 0.3f,
            >= 4 and <= 8 and var rows => 0.3f - 0.05f * (rows - 4),
            _ => 0.1f,
        };

    private bool EditorMode => EditorSet.IsLiveEditing();

    public override void LoadQuestion(JsonMap question)
    {
        base.LoadQuestion(question);
        if (!EditorMode)
            return;
        if (editor is null)
        {
            editor = new MoaiMazeEditor(EditorSet, () => IsReady ? Board : null, Replace);
            Screen.Board.Add(new CellBrush(Field, () => editor.Targets, editor.Paint));
        }
        editor.Open(Board);
    }

    protected override MoaiMazeBoard Read(JsonMap question) => new(question);

    protected override void Build()
    {
        var colours = Bands[question.sortingnum];
        cells = new CellField(Board.Grid);
        Field.Size = cells.Size + new Vector2(cells.Cell * ShoreRoom);
        Field.Zoom = Screen.FillScale(Field.Size);
        Screen.Tint(colours.Panel);
        Screen.FitScenery(Field);
        DrawIsland(colours);
        if (EditorMode)
            DrawWallHandles();
        MazePictures.Walls(Field, cells, Board.Walls.All, colours.Wall);
        goal = MazePictures.Goal(Field, Art("bananas"), cells.At(Board.GoalPos));
        moaiList = [.. Board.MoaiList.Select(_ => MoaiMazeMoai.Create(Field, Art("moai"), Art("moai_moved"), BaseSpeed))];
        player = MazeWalker.Create<MoaiMazePlayer>(Field, "monkey", cells.Cell * 0.94f);
        player.Speed = BaseSpeed;
    }

    protected override void ShowBoard()
    {
        player.Place(cells.At(Board.Player));
        player.StartWalk(Board.BeforeMoveDir);
        foreach (var (moai, statue) in moaiList.Zip(Board.MoaiList))
            moai.Node.Anchored = cells.At(statue.Pos);
    }

    protected override async Task Animate(MoaiMazeBoard before, Direction way)
    {
        Play("button");
        if (before.MoaiAhead(way) is not { } pushed)
        {
            Play("walk");
            await player.Move(way, cells.At(Board.Player));
            return;
        }
        editor?.EditorModeCanUndoFlag = false;
        Play("push");
        player.Push(way, cells.At(Board.Player));
        await moaiList[pushed].Move(cells.At(Board.MoaiList[pushed].Pos));
    }

    protected override async Task Bump(Direction way)
    {
        Play("button");
        if (Board.MoaiAhead(way) is not { } stuck)
        {
            Play("not_walk");
            await player.WallCollision(way);
            return;
        }
        Play("push");
        player.MoaiCollision(way);
        await moaiList[stuck].Collision(way);
    }

    protected override Task TakeBack(MoaiMazeBoard undone)
    {
        Play("back");
        return base.TakeBack(undone);
    }

    protected override Task Celebrate()
    {
        if (editor is not null)
            Log.Info(Json.Write(editor.OutPutJson));
        goal.Node.SetActive(false);
        player.GoalAnimation(() => Play("walk"));
        return Task.CompletedTask;
    }

    private void DrawIsland(MazeColours colours)
    {
        var surf = Make.Box(Field, "surf", Field.Size);
        surf.Add(new RoundBox { Colour = Colour.White.WithAlpha(0.55f), Radius = cells.Cell * 0.42f });
        surf.ScaleTo(0.975f, 1.8f).Ease(Ease.InOutSine).Loop(Loops.Yoyo);
        Make.Box(Field, "shore", cells.Size + new Vector2(cells.Cell * 0.54f))
            .Add(new RoundBox { Colour = Colour.Hex("#ffe6a3"), Radius = cells.Cell * 0.32f });
        MazePictures.Floor(Field, cells, colours);
        foreach (var cell in Board.Grid.Cells.Where(cell => (cell * 3 + question.sortingnum) % 7 < 2))
            Make.Picture(Field, Art("grass"), "grass", new Vector2(cells.Cell * 0.8f), cells.At(cell)).Mirrored = cell % 2 == 0;
    }

    /// <summary>Shows the editor's user where a wall can be painted.</summary>
    private void DrawWallHandles()
    {
        foreach (var cell in Board.Grid.Cells)
        foreach (var side in (Direction[])[Direction.Right, Direction.Down])
        {
            if (Board.Grid.Next(cell, side) is null)
                continue;
            var size = (side.IsVertical() ? new Vector2(0.5f, 0.1f) : new Vector2(0.1f, 0.5f)) * cells.Cell;
            Make.Box(Field, "wall handle", size, cells.Side(cell, side)).Add(new RoundBox { Colour = Make.Ink.WithAlpha(0.25f) });
        }
    }
}
