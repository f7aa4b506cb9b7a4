namespace Game.MissionMaze;

public enum CellType
{
    None,
    Block,
    Move,
    Cheese,
    Start,
}

public enum InstructionType
{
    Right,
    Left,
    Forward,
    Back,
}

/// <summary>A straight run of the mouse, up to the cell where it stops.</summary>
public readonly record struct MouseLeg(Direction Heading, int From, int To, int Length);

/// <summary>The mouse runs straight. Only turn cells and cheeses stop it, and at each stop it takes the next instruction.</summary>
public sealed class MissionMazeBoard
{
    private static readonly Direction[] Clockwise = [Direction.Up, Direction.Right, Direction.Down, Direction.Left];

    /// <exception cref="FormatException">The question cannot be read.</exception>
    public MissionMazeBoard(JsonMap question)
    {
        Codes = CellCodes.ByCommas(question.Texts("board").Select(row => row.TrimEnd(',')));
        Start = Codes.Last("start", code => code == "s");
        Instructions = [.. string.Join(',', question.Texts("instruction")).TrimEnd(',').Split(',').Select(InstructionOf)];
        FirstDirection = question.Text("firstDirection") switch
        {
            "u" => Direction.Up,
            "d" => Direction.Down,
            "r" => Direction.Right,
            "l" => Direction.Left,
            var other => throw new FormatException($"\"{other}\" is no first direction."),
        };
        Legs = Follow(Instructions);
    }

    public CellCodes Codes { get; }

    public CellGrid Grid => Codes.Grid;

    public int Start { get; }

    public Direction FirstDirection { get; }

    public IReadOnlyList<InstructionType> Instructions { get; }

    /// <summary>One more than there are instructions: the mouse never turns on the start.</summary>
    public IReadOnlyList<MouseLeg> Legs { get; }

    public int End => Legs[^1].To;

    public IEnumerable<int> Cheeses => Grid.Cells.Where(cell => TypeOf(cell) == CellType.Cheese);

    public static InstructionType InstructionOf(string code) =>
        code switch
        {
            "l" => InstructionType.Left,
            "f" => InstructionType.Forward,
            "b" => InstructionType.Back,
            _ => InstructionType.Right,
        };

    /// <summary>As the mouse sees it, not the child.</summary>
    public static Direction UpdateMoveDirection(Direction heading, InstructionType instruction)
    {
        var quarters = instruction switch
        {
            InstructionType.Right => 1,
            InstructionType.Back => 2,
            InstructionType.Left => 3,
            _ => 0,
        };
        return Clockwise[(Array.IndexOf(Clockwise, heading) + quarters) % Clockwise.Length];
    }

    public CellType TypeOf(int cell) =>
        Codes[cell] switch
        {
            "1" => CellType.Block,
            "2" => CellType.Move,
            "t" => CellType.Cheese,
            "s" => CellType.Start,
            _ => CellType.None,
        };

    public bool Stops(int cell) => TypeOf(cell) is CellType.Move or CellType.Cheese;

    public string NameOf(int cell) => $"{Grid.Column(cell)},{Grid.Row(cell)}";

    /// <summary>The run that these instructions would give. A leg that meets no stop ends at the board's edge.</summary>
    public List<MouseLeg> Follow(IEnumerable<InstructionType> instructions)
    {
        List<MouseLeg> legs = [Leg(Start, FirstDirection)];
        foreach (var instruction in instructions)
            legs.Add(Leg(legs[^1].To, UpdateMoveDirection(legs[^1].Heading, instruction)));
        return legs;
    }

    private MouseLeg Leg(int from, Direction heading)
    {
        var leg = new MouseLeg(heading, from, from, 0);
        while (Grid.Next(leg.To, heading) is { } next)
        {
            leg = leg with { To = next, Length = leg.Length + 1 };
            if (Stops(next))
                break;
        }
        return leg;
    }
}
