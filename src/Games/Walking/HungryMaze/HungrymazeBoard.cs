using Games.Tiles;

namespace Games.HungryMaze;

public enum Status
{
    None,
    Normal,
    Oasis,
    Start,
    Goal,
}

/// <summary>Each step along a link costs a charge. An oasis, the start and the goal fill the battery; with an empty one nothing goes.</summary>
public sealed class HungrymazeBoard : PadBoard
{
    public const int FullBattery = 3;

    /// <exception cref="FormatException">The question cannot be read.</exception>
    public HungrymazeBoard(JsonMap question)
    {
        Map = new TileMap<Status>(question.Texts("maze"), question.Texts("path"), StatusOf, cutsLongRows: true);
        PlayerPos = StartPos = Map.Last("start", status => status == Status.Start);
        GoalPos = Map.Last("goal", status => status == Status.Goal);
    }

    public TileMap<Status> Map { get; }

    public TilePosition StartPos { get; }

    public TilePosition GoalPos { get; }

    public TilePosition PlayerPos { get; private set; }

    public int BatteryCount { get; private set; } = FullBattery;

    public bool IsCharging => Map[PlayerPos] is Status.Oasis or Status.Start;

    public override bool IsSolved => PlayerPos == GoalPos;

    public override string Key => $"{PlayerPos} {BatteryCount}";

    public bool CheckCanMove(Direction way) => Map.Joined(PlayerPos).Contains(PlayerPos.Next(way));

    public override bool Apply(Direction move)
    {
        if (BatteryCount == 0 || !CheckCanMove(move))
            return false;
        PlayerPos = PlayerPos.Next(move);
        BatteryCount = IsCharging || IsSolved ? FullBattery : BatteryCount - 1;
        return true;
    }

    private static Status StatusOf(string code) =>
        code switch
        {
            "." => Status.None,
            "1" => Status.Oasis,
            "s" => Status.Start,
            "g" => Status.Goal,
            _ => Status.Normal,
        };
}
