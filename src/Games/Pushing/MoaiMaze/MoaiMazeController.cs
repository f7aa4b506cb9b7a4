/*
 * Shows the statue maze and animates what each press does. Build makes the pictures for a board
 * and ShowBoard puts them where the board has them; statues and walkers are listed in the board's
 * order, so an index found there picks the picture here. Animate runs when Board already holds the
 * new state, Bump when the press changed nothing. During live editing an editor paints on the same
 * maze and passes each changed board to Replace.
 */
using Games.InGameEditor;

namespace Games.MoaiMaze;

/// <summary>A monkey explores an island and shoves its stone heads out of the way to the bananas.</summary>
[Game("moaimaze")]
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

    private List<MoaiMazeMoai> moaiList = [];
    private Image goal = null!;
    private MoaiMazeEditor? editor;

    /// <summary>The editing panel.</summary>
    public InGameLevelEditor EditorSet { get; private set; } = null!;

    protected override Direction? Finger => Direction.Down;

    protected override CommitTime Commits => CommitTime.AtWinningMove;

    /// <summary>
    /// Without an editor undo is open. With one, an edit or a push closes it until the maze is
    /// opened or created anew.
    /// </summary>
    protected override bool AllowsUndo => editor?.EditorModeCanUndoFlag ?? true;

    protected CellField Cells { get; private set; }

    /// <summary>In the order of the board's.</summary>
    protected List<MoaiMazePlayer> PlayerList { get; private set; } = [];

    protected MoaiMazePlayer Player => PlayerList[Board.PlayerNum];

    protected virtual MazeColours Colours => Bands[question.sortingnum];

    protected virtual string Prize => "bananas";

    /// <summary>The colours of the ground around the walls, and of what laps at it.</summary>
    protected virtual (string Shore, string Surf) Rim => ("#ffe6a3", "#ffffff");

    /// <summary>Seconds for a step.</summary>
    protected virtual float BaseSpeed => MoaiMazePlayer.SpeedOn(Board.Grid);

    private bool EditorMode => EditorSet.IsLiveEditing();

    public override void Furnish()
    {
        base.Furnish();
        // EditorMode asks this panel, so it has to exist before a question is loaded.
        EditorSet = InGameLevelEditor.Create(Node);
    }

    public override void LoadQuestion(JsonMap question)
    {
        base.LoadQuestion(question);
        if (!EditorMode)
            return;
        // Editor and brush are made once and serve later questions too. The brush gets its targets
        // through a function, because they change with the paint and the maze's size.
        if (editor is null)
        {
            // While the game isn't ready the editor gets null, and then neither paints nor
            // resizes.
            editor = CreateEditor(() => IsReady ? Board : null);
            Screen.Board.Add(new CellBrush(Field, () => editor.Targets, editor.Paint));
        }
        editor.Open(Board);
    }

    protected override MoaiMazeBoard Read(JsonMap question) => new(question);

    protected virtual MoaiMazeEditor CreateEditor(Func<MoaiMazeBoard?> boardAtRest) => new(EditorSet, boardAtRest, Replace);

    protected virtual MoaiMazePlayer CreatePlayer(int number, float size) =>
        MazeWalker.Create<MoaiMazePlayer>(Field, "monkey", size);

    protected virtual MoaiMazeMoai CreateMoai() => CreateMoai<MoaiMazeMoai>();

    protected T CreateMoai<T>()
        where T : MoaiMazeMoai, new() => MoaiMazeMoai.Create<T>(Field, Art("moai"), Art("moai_moved"), BaseSpeed);

    protected override void Build()
    {
        var colours = Colours;
        Cells = new CellField(Board.Grid);
        Field.Size = Cells.Size + new Vector2(Cells.Cell * ShoreRoom);
        Field.Zoom = Screen.FillScale(Field.Size);
        Screen.Tint(colours.Panel);
        Screen.FitScenery(Field);
        DrawIsland(colours);
        if (EditorMode)
            DrawWallHandles();
        MazePictures.Walls(Field, Cells, Board.Walls.All, colours.Wall);
        goal = MazePictures.Goal(Field, Art(Prize), Cells.At(Board.GoalPos));
        // Statues get no place here; ShowBoard sets it.
        moaiList = [.. Board.MoaiList.Select(_ => CreateMoai())];
        PlayerList = [.. Board.PlayerList.Select((_, number) => CreatePlayer(number, Cells.Cell * 0.94f))];
        // A walker's Speed starts at zero, and its steps, pushes and lunges take their length from
        // it.
        PlayerList.ForEach(player => player.Speed = BaseSpeed);
    }

    protected override void ShowBoard()
    {
        foreach (var (player, walker) in PlayerList.Zip(Board.PlayerList))
            player.Place(Cells.At(walker.Pos));
        // Only the walker that the pads move treads on the spot; others are just placed.
        Player.StartWalk(Board.BeforeMoveDir);
        foreach (var (moai, statue) in moaiList.Zip(Board.MoaiList))
            moai.Node.Anchored = Cells.At(statue.Pos);
    }

    protected override async Task Animate(MoaiMazeBoard before, Direction way)
    {
        Play("button");
        // The earlier board is asked, since on Board the statue has already moved on.
        if (before.MoaiAhead(way) is not { } pushed)
        {
            Play("walk");
            await Player.Move(way, Cells.At(Board.Player));
            return;
        }
        editor?.EditorModeCanUndoFlag = false;
        Play("push");
        // The walker isn't awaited, as the statue takes at least as long: at a step of 0.3 seconds
        // the standard statue needs about 0.35, the junior one 0.3.
        Player.Push(way, Cells.At(Board.Player));
        await moaiList[pushed].Move(Cells.At(Board.MoaiList[pushed].Pos));
    }

    protected override async Task Bump(Direction way)
    {
        Play("button");
        if (Board.MoaiAhead(way) is not { } stuck)
        {
            Play("not_walk");
            await Player.WallCollision(way);
            return;
        }
        // Looks from the statue's cell, not the walker's. False means that the goal, another
        // statue or a walker blocks the way.
        var wallFlag = Board.Walls.Through(Board.MoaiList[stuck].Pos, way) is null;
        PlayStrain();
        // Started before the statue is awaited, so that both move together; awaiting both then
        // covers the longer one.
        var strain = Player.MoaiCollision(way);
        await moaiList[stuck].Collision(way, wallFlag);
        await strain;
    }

    /// <summary>The sound of a push that moves nothing.</summary>
    protected virtual void PlayStrain() => Play("push");

    protected override Task TakeBack(MoaiMazeBoard undone)
    {
        Play("back");
        return base.TakeBack(undone);
    }

    protected override Task Celebrate()
    {
        // While an editor exists, solving the maze also logs its JSON.
        editor?.OutPutJson();
        goal.Node.SetActive(false);
        // The hops aren't awaited: the task returned is already complete.
        Player.GoalAnimation(PlayJoy);
        return Task.CompletedTask;
    }

    protected virtual void PlayJoy() => Play("walk");

    private void DrawIsland(MazeColours colours)
    {
        var surf = Make.Box(Field, "surf", Field.Size);
        surf.Add(
            new RoundBox
            {
                Colour = Colour.Hex(Rim.Surf).WithAlpha(0.55f),
                Radius = Cells.Cell * 0.42f,
                IsHollow = true,
            }
        );
        surf.Pulse(0.975f, 1.8f);
        // The shore is 0.54 of a cell wider than the cells and the surf 0.75, which leaves about a
        // tenth of a cell of surf on each side.
        Make.Box(Field, "shore", Cells.Size + new Vector2(Cells.Cell * 0.54f))
            .Add(new RoundBox { Colour = Colour.Hex(Rim.Shore), Radius = Cells.Cell * 0.32f });
        MazePictures.Floor(Field, Cells, colours);
        // Picks two cells in seven, the same ones each time a question is shown: with sortingnum 1
        // these are 0, 2, 7, 9 and so on.
        foreach (var cell in Board.Grid.Cells.Where(cell => (cell * 3 + question.sortingnum) % 7 < 2))
            Make.Picture(Field, Art("grass"), "grass", new Vector2(Cells.Cell * 0.8f), Cells.At(cell)).Mirrored = cell % 2 == 0;
    }

    /// <summary>Shows the editor's user where a wall can be painted.</summary>
    private void DrawWallHandles()
    {
        // Right and down are enough, as a cell's left and upper sides belong to its neighbours.
        // Sides on the board's edge get no handle.
        foreach (var cell in Board.Grid.Cells)
        foreach (var side in (Direction[])[Direction.Right, Direction.Down])
        {
            if (Board.Grid.Next(cell, side) is null)
                continue;
            var size = (side.IsVertical() ? new Vector2(0.5f, 0.1f) : new Vector2(0.1f, 0.5f)) * Cells.Cell;
            Make.Box(Field, "wall handle", size, Cells.Side(cell, side)).Add(new RoundBox { Colour = Make.Ink.WithAlpha(0.25f) });
        }
    }
}
