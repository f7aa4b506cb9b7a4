namespace Games.RotateDoor;

/// <summary>What comes of a step towards a neighbouring tile.</summary>
/// <param name="Doors">As they stand afterwards.</param>
/// <param name="Pivot">The door that was met: it has turned, or it has refused.</param>
public readonly record struct Push(bool IsRefused, Doors Doors, int? Pivot, bool IsClockwiseRotation);

/// <summary>
/// A walker among stones and revolving doors. Walking against an arm turns its door by a quarter, unless something jams it.
/// The goal is not entered: it is touched from a neighbouring tile with no arm between.
/// </summary>
public sealed class RotateDoorBoard : PadBoard
{
    private readonly CellCodes codes;
    private bool touchedGoal;

    public RotateDoorBoard(JsonMap question)
    {
        codes = CellCodes.ByCommas(question.Texts("maze"));
        if (Grid.Columns != Grid.Rows || Grid.Rows is < 3 or > 10)
            throw new FormatException("The maze is no square of 3 to 10 tiles a side.");
        Player = codes.Last("start", code => code.Contains('s') || code.Contains('p'));
        Goal = codes.Last("goal", code => code.Contains('g'));
        LastPush = new Push(false, Doors.Read(codes), null, false);
    }

    public CellGrid Grid => codes.Grid;

    public int Goal { get; private set; }

    public int Player { get; private set; }

    public Doors Doors => LastPush.Doors;

    /// <summary>The move that led here.</summary>
    public Push LastPush { get; private set; }

    public override bool IsSolved => touchedGoal;

    public override string Key => touchedGoal ? "goal" : Doors.Bits + (char)Player;

    /// <summary>Another goal and another place for the walker. The doors stay, and the old goal stays in the way.</summary>
    public void SetPlayerSetting(int goal, int player) => (Goal, Player) = (goal, player);

    public bool CheckForStoneBlock(int tile) => tile == Goal || codes.Has(tile, 'b') || codes.Has(tile, 'g');

    /// <returns>Null at the board's edge.</returns>
    public Push? CheckDoorBlock(Direction way)
    {
        if (Grid.Next(Player, way) is not { } target)
            return null;
        var push = new Push(CheckForStoneBlock(target), Doors, null, false);
        if (!Doors.LieBetween(Player, target))
            return push;
        foreach (var (pivot, arm, clockwise) in EndsOfEdge(way))
        {
            if (!push.Doors.LieBetween(Player, target) || !push.Doors.Has(pivot, arm))
                continue;
            var refused = CheckForStoneBlock(target) || push.Doors.AreJammed(pivot, arm, clockwise, CheckForStoneBlock);
            push = new Push(refused, refused ? push.Doors : push.Doors.Turn(pivot, clockwise), pivot, clockwise);
        }
        return push;
    }

    public override bool Apply(Direction move)
    {
        if (CheckDoorBlock(move) is not { } push)
            return false;
        var target = Grid.Next(Player, move)!.Value;
        if (target == Goal && !Doors.LieBetween(Player, target))
            touchedGoal = true;
        else if (!push.IsRefused)
            Player = target;
        // Where arms of two doors share an edge, one may have turned before the other jammed.
        else if (push.Doors == Doors)
            return false;
        LastPush = push;
        return true;
    }

    /// <summary>The two pivots whose arm could lie across the way, and how that arm would turn its door.</summary>
    private (int Pivot, Arm Arm, bool Clockwise)[] EndsOfEdge(Direction way)
    {
        var above = Player - Grid.Columns;
        return way switch
        {
            Direction.Up => [(above - 1, Arm.Right, false), (above, Arm.Left, true)],
            Direction.Right => [(Player, Arm.Up, true), (above, Arm.Down, false)],
            Direction.Down => [(Player, Arm.Left, false), (Player - 1, Arm.Right, true)],
            _ => [(Player - 1, Arm.Up, false), (above - 1, Arm.Down, true)],
        };
    }
}
