/*
 * Draws the tree house and plays what the board has already decided. Build fits and places the
 * field first, because the width of the scenery and the bird's perch are worked out from its zoom
 * and position. A move is shown in up to three parts: the step sideways, the fall to Landing and,
 * if a nest lies there, the flight back to the start. At turns cells into places for all of them.
 */
using static Games.JrTobioriMaze.JrTobioriMazeTile;

namespace Games.JrTobioriMaze;

/// <summary>A koala drops from deck to deck of a tree house. If it lands in a nest, the bird takes it back up.</summary>
[Game("jrtobiorimaze", Preview = 5)]
public sealed class JrTobioriMazeController : TwoPadGame<JrTobioriMazeBoard>
{
    /// <summary>Above the maze, for the bird.</summary>
    private const float Sky = 230;

    private const float LargestScale = 0.8f,
        GoalSize = 250;

    private JrTobioriMazePlayer player = null!;
    private JrTobioriMazeBird bird = null!;
    private Node goal = null!;

    protected override Colour Frame { get; } = Colour.Hex("#d9a05f");

    protected override JrTobioriMazeBoard Read(JsonMap question) => new(question);

    protected override void Build()
    {
        var size = new Vector2(Board.Grid.Columns, Board.Grid.Rows) * Step;
        Field.Zoom = Screen.FillScale(size + new Vector2(0, Sky), LargestScale);
        // Puts the lower edge of the bottom floor on the lower edge of the parent, so the spare
        // height is left above as sky. The floor's middle lies on the edge of the cells, hence the
        // extra half floor.
        Field.Y = -Field.Parent!.Size.Y / 2 + (size.Y / 2 + floorHeight / 2) * Field.Zoom;
        CreateMaze();
        CreateGoal();
        CreatePlayerAndBird(size.X);
    }

    protected override void ShowBoard() => player.SetPos(At(Board.playerPos));

    protected override Task Bump(Direction way) => player.WallCollision(way);

    protected override async Task Animate(JrTobioriMazeBoard before, Direction way)
    {
        // The board has already taken this step, so there is a cell on that side.
        var next = Board.Grid.Next(before.playerPos, way)!.Value;
        Play("step");
        await player.Move(way, At(next));
        // Without a fall, the walk runs on into its own standing frames.
        if (Board.Landing != next)
        {
            Play("fall");
            // Falls to Landing, not to playerPos, which is already the start if a bird is due.
            await player.Fall(At(Board.Landing), Board.Grid.Row(Board.Landing) - Board.Grid.Row(next));
            player.Idle();
        }
        if (Board.IsReturned)
            await bird.PlayerReturnStartPos(player, At(Board.startPos));
    }

    protected override Task Celebrate()
    {
        goal.SetActive(false);
        Play("goal");
        player.Goal();
        return Task.CompletedTask;
    }

    private Vector2 At(int pos) => At(Board.Grid.Column(pos), Board.Grid.Row(pos));

    /// <summary>
    /// Cells aren't square, so the field is laid out with cells of size 1 and then stretched by
    /// Step, 320 across and 384 down. Columns outside the grid work too, which CreateMaze uses.
    /// </summary>
    private Vector2 At(int column, int row) => new CellField(Board.Grid.Columns, Board.Grid.Rows, 1).At(column, row) * Step;

    private void CreateMaze()
    {
        var grid = Board.Grid;
        // How many columns of blocks fill the panel on each side, rounded up and at least 1. If
        // 8.5 columns fit and the maze has 5, that is 3.5 / 2 = 1.75, so 2.
        var beside = Math.Max(1, (int)MathF.Ceiling((Screen.Panel.Size.X / Field.Zoom / tileWidth - grid.Columns) / 2));
        for (var row = 0; row < grid.Rows; row++)
        {
            for (var column = -beside; column < grid.Columns + beside; column++)
            {
                // Outside the grid there is no cell, and a block goes there as well.
                if (grid.At(column, row) is not { } pos || Board.Has(pos, Type.Block))
                    AddBlock(Field, At(column, row), Art);
            }
        }
        foreach (var pos in grid.Cells.Where(Board.IsPosDownWall))
            AddFloor(Field, At(pos), Art);
        foreach (var pos in grid.Cells.Where(pos => Board.Has(pos, Type.RightWall)))
            AddWall(Field, Board, pos, At(pos), Art);
        // A goal with a return mark gets no nest, since the board lets the goal win over the bird.
        foreach (var pos in grid.Cells.Where(pos => pos != Board.goalPos && Board.Has(pos, Type.Return)))
            Make.Picture(Field, Art("nest"), "nest", new Vector2(270), At(pos) - new Vector2(0, 35));
    }

    private void CreateGoal()
    {
        goal = Make.Box(Field, "goal", new Vector2(GoalSize), At(Board.goalPos) - new Vector2(0, 20));
        Make.Picture(goal, Art("glow"), "glow", new Vector2(tileWidth)).Node.KeepTurning(12);
        Make.Picture(goal, Art("doughnut"), "doughnut", goal.Size).Node.Pulse(1.08f, 0.7f);
    }

    /// <summary>The bird waits in the sky, on the other side than the start.</summary>
    private void CreatePlayerAndBird(float width)
    {
        // Has no place yet: ShowBoard sets it.
        player = Make.Box(Field, "player", new Vector2(JrTobioriMazePlayer.Size)).Add<JrTobioriMazePlayer>();
        bird = new Node("bird", Field).Add<JrTobioriMazeBird>();
        // The parent's upper edge in the field's own units, which undoes the shift and zoom set in
        // Build.
        var top = (Field.Parent!.Size.Y / 2 - Field.Y) / Field.Zoom;
        // A start in the middle column counts as left, so the bird waits on the right.
        var farSide = At(Board.startPos).X > 0 ? -1 : 1;
        // Above the middle of the outermost column: with 5 columns, (1600 - 320) / 2 = 640 from
        // the centre.
        bird.Initialize(new Vector2(farSide * (width - tileWidth) / 2, top - JrTobioriMazePlayer.Size), JrTobioriMazePlayer.Size);
    }
}
