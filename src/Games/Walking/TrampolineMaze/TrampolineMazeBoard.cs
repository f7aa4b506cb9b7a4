namespace Games.TrampolineMaze;

/// <summary>
/// A walker between walls. A trampoline throws it one cell further, also over a wall, and the next one throws it again.
/// A throw off the board makes the whole move void.
/// </summary>
public sealed class TrampolineMazeBoard : PadBoard
{
    private readonly CellCodes codes;

    public TrampolineMazeBoard(JsonMap question)
    {
        codes = CellCodes.ByCommas(question.Texts("maze"));
        Walls = new EdgeWalls(codes);
        Player = codes.Last("start", code => code.Contains('s'));
        Goal = codes.Last("goal", code => code.Contains('g') && !code.Contains('s'));
    }

    public CellGrid Grid => codes.Grid;

    public EdgeWalls Walls { get; }

    public int Goal { get; }

    public int Player { get; private set; }

    public override bool IsSolved => Player == Goal;

    public override string Key => $"{Player}";

    public bool IsJump(int cell) => codes.Has(cell, 'j') && !codes.Has(cell, 's') && !codes.Has(cell, 'g');

    /// <summary>The cells that a press leads over: none at a wall, and the last one is a trampoline only when the board ends behind it.</summary>
    public List<int> Route(Direction way)
    {
        var route = new List<int>();
        for (var next = Walls.Through(Player, way); next is { } cell; next = IsJump(cell) ? Grid.Next(cell, way) : null)
            route.Add(cell);
        return route;
    }

    public override bool Apply(Direction move)
    {
        if (Route(move) is not [.., var landing] || IsJump(landing))
            return false;
        Player = landing;
        return true;
    }
}
