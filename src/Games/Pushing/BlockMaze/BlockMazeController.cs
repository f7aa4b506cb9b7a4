/*
 * Shows a BlockMazeBoard as a bunny, clouds and lightning, and plays its moves, bumps, shocks and
 * undos. The board decides what happened: when Animate or TakeBack runs, Board already holds the
 * new state, and the argument is the board before the move or the one undone. The clouds are
 * listed in the order of Board.Blocks, so an index from BlockAhead also finds the cloud. After a
 * block changes place, the beams are all measured again from the board.
 */
using Games.MoaiMaze;

namespace Games.BlockMaze;

/// <summary>A bunny shoves thunderclouds about until their lightning leaves it a way to the rainbow.</summary>
[Game("blockmaze", Preview = 6)]
public sealed class BlockMazeController : PadMaze<BlockMazeBoard>
{
    private const float GoalBeamSeconds = 1;

    private static readonly Vector2 GoalBeamSize = new(190, 1400);

    private static readonly ColourBands<(string Sky, string Floor, string Light, string Dark)> Bands = new(
        (1, ("#b5e6ff", "#3f9bf0", "#b2d3cb", "#4d7f98")),
        (20, ("#ffd3e8", "#8a6ff0", "#e1dbdf", "#5a5094")),
        (40, ("#ffd9a8", "#3f86ea", "#fcdaba", "#786456")),
        (60, ("#b8f2dc", "#6466e6", "#bcd3c8", "#416e69"))
    );

    private CellField cells;
    private BlockMazePlayer player = null!;
    private List<BlockMazeBeamBlock> beamBlockList = [];
    private Image goalBeam = null!;

    protected override bool WalksOn => true;

    protected override CommitTime Commits => CommitTime.AtWinningMove;

    /// <summary>
    /// A shocked board refuses further moves in Apply, so play can go on only from an earlier
    /// board.
    /// </summary>
    protected override bool IsDeadEnd => Board.IsShocked;

    protected override BlockMazeBoard Read(JsonMap question) => new(question);

    protected override void Build()
    {
        var (sky, floor, light, dark) = Bands[question.sortingnum];
        cells = new CellField(Board.Grid);
        Fit(cells);
        Screen.Tint(Colour.Hex(sky));
        DrawFloor(Colour.Hex(floor), Colour.Hex(dark));
        Make.Picture(Field, Art("puddle"), "start", new Vector2(cells.Cell), cells.At(Board.StartPos));
        MazePictures.Goal(Field, Art("rainbow"), cells.At(Board.GoalPos));
        // Made before the walls and clouds, so that the lightning lies beneath them.
        var beams = new Node("beams", Field);
        MazePictures.Walls(Field, cells, Board.Walls.All, Colour.Hex(light));
        beamBlockList = [.. Board.Blocks.Select(block => BlockMazeBeamBlock.Create(Field, beams, block.BeamDirection))];
        // The picture is placed by its centre, so this lifts it until its lower edge meets that of
        // the goal cell. With a cell of 100 the centre is 650 above the goal's, and the edge lies
        // at 650 - 700 = -50.
        var foot = cells.At(Board.GoalPos) + new Vector2(0, (GoalBeamSize.Y - cells.Cell) / 2);
        goalBeam = Make.Picture(Field, Art("goal_beam"), "goal beam", GoalBeamSize, foot);
        goalBeam.Node.SetActive(false);
        player = MazeWalker.Create<BlockMazePlayer>(Field, "bunny", cells.Cell * 0.96f);
        player.Speed = MoaiMazePlayer.SpeedOn(Board.Grid);
    }

    /// <summary>
    /// Build neither places the clouds nor lays their beams, so this has to follow it.
    /// </summary>
    protected override void ShowBoard()
    {
        player.Place(cells.At(Board.Player));
        player.StartWalk(Direction.Down);
        foreach (var (cloud, block) in beamBlockList.Zip(Board.Blocks))
            cloud.Node.Anchored = cells.At(block.Pos);
        ApplyBeamToOtherTiles();
    }

    protected override async Task Animate(BlockMazeBoard before, Direction way)
    {
        Play("move");
        // Only the board before the move still has the pushed block next to the player; on Board
        // the player already stands in that block's old cell.
        if (before.BlockAhead(way) is not { } pushed)
        {
            await player.Move(way, cells.At(Board.Player));
            return;
        }
        Play("push");
        // Not awaited, so cloud and bunny move together.
        BeamBlockMove(pushed);
        await player.Push(way, cells.At(Board.Player));
    }

    protected override async Task Bump(Direction way)
    {
        // A refused move leaves Board as it was, so a block ahead means that the block is stuck,
        // and none means a wall.
        if (Board.BlockAhead(way) is not { } stuck)
        {
            Play("move");
            await player.WallCollision(way);
            return;
        }
        Play("bounce");
        beamBlockList[stuck].Collision(way);
        player.MoaiCollision(way);
        // Neither collision is awaited, so this waits for the longer of the player's step and the
        // cloud's recoil, which is about 0.09 seconds.
        await Wait.Seconds(Math.Max(player.Speed, BlockMazeBeamBlock.CollisionSeconds));
    }

    protected override async Task LeaveDeadEnd()
    {
        Play("shock");
        Buddy.Startle();
        await player.HitBeamAnimation();
        await base.LeaveDeadEnd();
    }

    protected override Task TakeBack(BlockMazeBoard undone)
    {
        // Board is back before the move, so a block ahead in that direction must be the one the
        // move pushed. If the player went from cell 4 to 5 and pushed a block from 5 to 6, the
        // block is at 5 again here, and its cloud slides back there.
        if (Board.BlockAhead(undone.LastMove) is { } pushed)
            BeamBlockMove(pushed);
        return player.MoveUndo(undone.LastMove, cells.At(Board.Player), undone.IsShocked);
    }

    /// <summary>
    /// The light narrows to nothing while the bunny rises. The task is complete at once, so the
    /// caller does not wait for either.
    /// </summary>
    protected override Task Celebrate()
    {
        Play("goal");
        player.GoalAnimation();
        goalBeam.Node.SetActive(true);
        goalBeam.Node.ScaleXTo(0, GoalBeamSeconds).Ease(Ease.Linear);
        return Task.CompletedTask;
    }

    private void BeamBlockMove(int id)
    {
        beamBlockList[id].Move(cells.At(Board.Blocks[id].Pos));
        // One moved block can cut or free the beams of others, so re-laying its own would not be
        // enough.
        ApplyBeamToOtherTiles();
    }

    private void ApplyBeamToOtherTiles()
    {
        // The count ends before the first wall or block: two free cells and then a wall give 2. A
        // cloud with its way blocked at once gives 0, which leaves its lightning without points.
        foreach (var (cloud, block) in beamBlockList.Zip(Board.Blocks))
            cloud.Interrupt(cells.At(block.Pos), Board.BeamPosList(block).Count());
    }

    /// <summary>A rainy sky, deep enough for the lightning to stand out.</summary>
    private void DrawFloor(Colour floor, Colour slab)
    {
        MazePictures.Slab(Field, cells.Size, cells.Cell, slab);
        foreach (var cell in Board.Grid.Cells)
        {
            var isEven = Board.Grid.IsEven(cell);
            MazePictures.Tile(Field, cells, cell, Colour.Lerp(floor, Colour.White, isEven ? 0.16f : 0));
            if (isEven)
                Make.Picture(Field, Art("drops"), "drops", new Vector2(cells.Cell), cells.At(cell));
        }
    }
}
