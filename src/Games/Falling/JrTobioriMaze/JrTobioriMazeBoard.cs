namespace Games.JrTobioriMaze;

/// <summary>The marks of a cell. Floors ("_") and walls ("|") are those of <see cref="EdgeWalls"/>.</summary>
public enum Type
{
    Start = 's',
    Goal = 'g',
    Return = 'r',

    /// <summary>Plain air.</summary>
    Floor = '.',

    /// <summary>Only a picture: the walker passes it.</summary>
    Block = 'b',
    RightWall = '|',
    DownWall = '_',
}

/// <summary>A maze seen from the side: a step left or right, then down to the first floor. Only the cell where the walker ends up counts.</summary>
public sealed class JrTobioriMazeBoard : PadBoard
{
    private readonly CellCodes codes;
    private readonly EdgeWalls walls;

    public JrTobioriMazeBoard(JsonMap question)
    {
        codes = CellCodes.ByCommas(question.Texts("maze").Select(row => row.ToLowerInvariant()), cutsLongRows: true);
        walls = new EdgeWalls(codes);
        Landing = playerPos = startPos = codes.Last("start", code => code.Contains((char)Type.Start));
        goalPos = codes.Last("goal", code => code.Contains((char)Type.Goal));
    }

    public CellGrid Grid => codes.Grid;
    public int startPos { get; }
    public int goalPos { get; }
    public int playerPos { get; private set; }

    /// <summary>Where the last move ended, before any bird came.</summary>
    public int Landing { get; private set; }

    public bool IsReturned => Landing != playerPos;

    public override bool IsSolved => playerPos == goalPos;

    public override string Key => $"{playerPos}";

    public bool Has(int pos, Type mark) => codes.Has(pos, (char)mark);

    public bool IsPosDownWall(int pos) => walls.Through(pos, Direction.Down) is null;

    public override IEnumerable<Direction> Moves() => [Direction.Left, Direction.Right];

    public override bool Apply(Direction way)
    {
        if (way.IsVertical() || walls.Through(playerPos, way) is not { } next)
            return false;
        Landing = GetFallPoint(next);
        playerPos = Landing != goalPos && Has(Landing, Type.Return) ? startPos : Landing;
        return true;
    }

    /// <summary>This board, and one for each other cell that the walker can come to stand on.</summary>
    public List<JrTobioriMazeBoard> Reachable()
    {
        List<JrTobioriMazeBoard> found = [this];
        for (var i = 0; i < found.Count; i++)
        {
            foreach (var way in Moves())
            {
                var next = (JrTobioriMazeBoard)found[i].Copy();
                if (!next.IsSolved && next.Apply(way) && !found.Exists(known => known.playerPos == next.playerPos))
                    found.Add(next);
            }
        }
        return found;
    }

    /// <summary>The cells from which neither the goal nor a bird can be reached.</summary>
    public List<int> Traps() => [.. Reachable().Where(board => board.Solve() is null).Select(board => board.playerPos)];

    private int GetFallPoint(int pos) => IsPosDownWall(pos) ? pos : GetFallPoint(pos + Grid.Columns);
}
