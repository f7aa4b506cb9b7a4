namespace Games.ExTwinMaze;

public enum TileType
{
    NormalPlayer = 's',
    OppositePlayer = 'S',
    Tornado = 't',
    Goal = 'g',
    Floor = '.',
}

/// <param name="Type">Normal or opposite.</param>
public readonly record struct Twin(int MazeNum, int Pos, TileType Type)
{
    /// <summary>Where it goes when this pad is pressed.</summary>
    public Direction WayFor(Direction pad) => Type == TileType.OppositePlayer && !pad.IsVertical() ? pad.Opposite() : pad;
}

/// <summary>Players in mazes side by side all step at once, some with left and right mirrored. An edge or a tornado before one of them stops all.</summary>
public sealed class ExTwinMazeBoard : PadBoard
{
    private Twin[] playerList;
    private bool hasMoved;

    /// <param name="isLefty">The kinds change places, so that the player next to the pads still follows them.</param>
    public ExTwinMazeBoard(JsonMap question, bool isLefty = false)
    {
        Mazes = CellCodes.RowLists(question, "maze").ConvertAll(rows => CellCodes.ByCharacters(rows));
        if (Mazes.Count == 0)
            throw new FormatException("The question has no maze.");
        playerList =
        [
            .. from number in Enumerable.Range(0, Mazes.Count)
            from cell in Mazes[number].Grid.Cells
            let code = (TileType)Mazes[number][cell][0]
            where code is TileType.NormalPlayer or TileType.OppositePlayer
            select new Twin(
                number,
                cell,
                code == TileType.NormalPlayer != isLefty ? TileType.NormalPlayer : TileType.OppositePlayer
            ),
        ];
    }

    public IReadOnlyList<CellCodes> Mazes { get; }

    public IReadOnlyList<Twin> PlayerList => playerList;

    public override bool IsSolved => hasMoved && playerList.All(twin => TypeAt(twin.MazeNum, twin.Pos) == TileType.Goal);

    public override string Key => new([.. playerList.Select(twin => (char)twin.Pos), IsSolved ? '!' : '?']);

    public TileType TypeAt(int maze, int cell) =>
        (TileType)Mazes[maze][cell][0] is var type and (TileType.Goal or TileType.Tornado) ? type : TileType.Floor;

    /// <summary>A maze looks like the last of its players.</summary>
    public TileType KindOf(int maze) =>
        playerList.Where(twin => twin.MazeNum == maze).Select(twin => twin.Type).LastOrDefault(TileType.NormalPlayer);

    /// <returns>Null beyond the edge of its maze.</returns>
    public int? Target(Twin twin, Direction pad) => Mazes[twin.MazeNum].Grid.Next(twin.Pos, twin.WayFor(pad));

    public bool HitsBorder(Direction pad) => playerList.Any(twin => Target(twin, pad) is null);

    public bool HitsTornado(Twin twin, Direction pad) =>
        Target(twin, pad) is { } cell && TypeAt(twin.MazeNum, cell) == TileType.Tornado;

    public override bool Apply(Direction move)
    {
        if (HitsBorder(move) || playerList.Any(twin => HitsTornado(twin, move)))
            return false;
        playerList = Array.ConvertAll(playerList, twin => twin with { Pos = Target(twin, move)!.Value });
        hasMoved = true;
        return true;
    }
}
