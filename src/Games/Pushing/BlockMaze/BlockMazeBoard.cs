namespace Games.BlockMaze;

/// <param name="FirstPos">The cell in which the question writes it.</param>
public readonly record struct BeamBlock(int FirstPos, int Pos, Direction BeamDirection);

/// <summary>
/// A walker between walls, and blocks that shine a beam as far as the next wall or block. The walker pushes one block at a time, never onto the goal.
/// A move that ends in a beam is made, and then has to be taken back.
/// </summary>
public sealed class BlockMazeBoard : PadBoard
{
    /// <summary>The blocks' letters, in the order of <see cref="Direction"/>.</summary>
    public const string BeamLetters = "udlr";

    private BeamBlock[] blocks;
    private bool hasArrived;

    public BlockMazeBoard(JsonMap question)
    {
        var codes = CellCodes.ByCommas(question.Texts("maze").Select(row => row.ToLowerInvariant()), cutsLongRows: true);
        Walls = new EdgeWalls(codes);
        Player = StartPos = codes.Last("start", code => code.Contains('s'));
        GoalPos = codes.Last("goal", code => code.Contains('g'));
        blocks =
        [
            .. from cell in Grid.Cells
            from mark in codes[cell]
            where BeamLetters.Contains(mark)
            select new BeamBlock(cell, cell, (Direction)BeamLetters.IndexOf(mark)),
        ];
    }

    public CellGrid Grid => Walls.Grid;

    public EdgeWalls Walls { get; }

    public int StartPos { get; }

    public int GoalPos { get; }

    public int Player { get; private set; }

    public Direction LastMove { get; private set; }

    public bool IsShocked { get; private set; }

    public IReadOnlyList<BeamBlock> Blocks => blocks;

    public override bool IsSolved => hasArrived;

    public override string Key => IsShocked ? "" : new([.. blocks.Select(block => (char)block.Pos), (char)Player]);

    /// <returns>The block's place in <see cref="Blocks"/>, or null.</returns>
    public int? GetBeamBlock(int cell)
    {
        for (var id = 0; id < blocks.Length; id++)
            if (blocks[id].Pos == cell)
                return id;
        return null;
    }

    /// <summary>The block that a press would push against.</summary>
    public int? BlockAhead(Direction way) => Walls.Through(Player, way) is { } next ? GetBeamBlock(next) : null;

    /// <summary>The cells that a block's beam covers, nearest first.</summary>
    public IEnumerable<int> BeamPosList(BeamBlock block)
    {
        for (var at = block.Pos; Walls.Through(at, block.BeamDirection) is { } next && GetBeamBlock(next) is null; at = next)
            yield return next;
    }

    public bool IsBeamedTile(int cell)
    {
        foreach (var block in blocks)
        {
            var isInLine = block.BeamDirection.IsVertical()
                ? Grid.Column(block.Pos) == Grid.Column(cell)
                : Grid.Row(block.Pos) == Grid.Row(cell);
            if (isInLine && BeamPosList(block).Contains(cell))
                return true;
        }
        return false;
    }

    public override bool Apply(Direction move)
    {
        if (IsShocked || Walls.Through(Player, move) is not { } next)
            return false;
        if (GetBeamBlock(next) is { } pushed)
        {
            if (!CanMoveBlock(next, move))
                return false;
            blocks = [.. blocks];
            blocks[pushed] = blocks[pushed] with { Pos = Grid.Next(next, move)!.Value };
            // A goal that a block has shielded is won before the beam gets there.
            IsShocked = next != GoalPos && IsBeamedTile(next);
        }
        else
            IsShocked = IsBeamedTile(next);
        Player = next;
        LastMove = move;
        hasArrived = next == GoalPos && !IsShocked;
        return true;
    }

    private bool CanMoveBlock(int cell, Direction way) =>
        Walls.Through(cell, way) is { } beyond && beyond != GoalPos && GetBeamBlock(beyond) is null;
}
