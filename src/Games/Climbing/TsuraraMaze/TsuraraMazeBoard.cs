namespace Games.TsuraraMaze;

public enum Floor
{
    Upper,
    Lower,
}

/// <summary>
/// Two floors joined by stairs. Stepping on an upper cell drops the icicle below it: into a hole, which it fills,
/// or onto plain floor, where it stands in the way.
/// </summary>
public sealed class TsuraraMazeBoard : PadBoard
{
    private readonly CellCodes[] codes;
    private readonly EdgeWalls[] walls;
    private CellSet dropped;
    private bool atGoal;

    /// <summary>Where the last step was made, before a stair led on.</summary>
    private Floor arrivalFloor;

    public TsuraraMazeBoard(JsonMap question)
    {
        if (CellCodes.RowLists(question, "maze") is not [var upper, var lower, ..])
            throw new FormatException("The maze needs two floors.");
        codes = [CellCodes.ByCommas(upper), CellCodes.ByCommas(lower.Take(upper.Count))];
        if (codes[1].Grid != Grid)
            throw new FormatException("The floors differ in size.");
        walls = Array.ConvertAll(codes, floor => new EdgeWalls(floor));
        (Floor, Player) = First('s', "start");
        Goal = First('g', "goal");
        arrivalFloor = Floor;
    }

    public CellGrid Grid => codes[0].Grid;

    public (Floor Floor, int Cell) Goal { get; }

    public Floor Floor { get; private set; }

    public int Player { get; private set; }

    /// <summary>A stair has just been taken; the next one works only after a step away.</summary>
    public bool IsOnStair { get; private set; }

    public override bool IsSolved => atGoal;

    public override string Key => atGoal ? "goal" : $"{(int)Floor}{(IsOnStair ? 1 : 0)}{Player} {dropped}";

    public bool Has(Floor floor, int cell, char mark) => codes[(int)floor].Has(cell, mark);

    public EdgeWalls Walls(Floor floor) => walls[(int)floor];

    public bool IsTsurara(int cell) => Has(Floor.Upper, cell, 't');

    public bool IsDropped(int cell) => dropped.Has(cell);

    public bool IsHole(int cell) => Has(Floor.Lower, cell, '*');

    /// <summary>Stairs lead somewhere only where both floors have one.</summary>
    public bool IsStair(int cell) => Has(Floor.Upper, cell, 'h') && Has(Floor.Lower, cell, 'h');

    /// <summary>A press against a wall makes no step, yet the cell is looked at again: an icicle may drop or a stair be taken.</summary>
    public override bool Apply(Direction move)
    {
        var before = (Floor, Player, dropped, atGoal);
        var stepped = !CheckingBlock(move);
        if (stepped)
        {
            Player = Grid.Next(Player, move)!.Value;
            arrivalFloor = Floor;
        }
        CheckTile(stepped);
        return before != (Floor, Player, dropped, atGoal);
    }

    /// <summary>Onto the same cell of that floor, also where no stair leads there.</summary>
    public void SwitchFloor(Floor floor) => Floor = arrivalFloor = floor;

    /// <summary>True lets the next step pass over a stair.</summary>
    public void OnStair(bool isOnStair) => IsOnStair = isOnStair;

    /// <summary>One cell on, through walls and over holes, and nothing is set off there. Only the board's edge stops it.</summary>
    public int GetCurrentTile(Direction way) => Player = Grid.Next(Player, way) ?? Player;

    /// <summary>The board as an undo brings it back: on a stair, the character stands on the floor where it entered it.</summary>
    public TsuraraMazeBoard AsArrived()
    {
        var board = (TsuraraMazeBoard)Copy();
        board.Floor = arrivalFloor;
        board.IsOnStair = false;
        return board;
    }

    /// <summary>A wall, the edge, and on the lower floor also an open hole or a standing icicle.</summary>
    private bool CheckingBlock(Direction way) =>
        Walls(Floor).Through(Player, way) is not { } next || Floor == Floor.Lower && IsHole(next) != IsDropped(next);

    private void CheckTile(bool stepped)
    {
        CheckedDropTsurara();
        if (IsOnStair)
            IsOnStair = !stepped;
        else
            CheckedStair();
        atGoal = (Floor, Player) == Goal;
    }

    private void CheckedDropTsurara()
    {
        if (Floor == Floor.Upper && IsTsurara(Player))
            dropped = dropped.With(Player);
    }

    private void CheckedStair()
    {
        if (!IsStair(Player))
            return;
        Floor = Floor == Floor.Upper ? Floor.Lower : Floor.Upper;
        IsOnStair = true;
    }

    private (Floor Floor, int Cell) First(char mark, string what)
    {
        foreach (var cell in Grid.Cells)
        {
            if (Has(Floor.Upper, cell, mark))
                return (Floor.Upper, cell);
            if (Has(Floor.Lower, cell, mark))
                return (Floor.Lower, cell);
        }
        throw new FormatException($"The maze has no {what}.");
    }
}
