using Games.Tiles;

namespace Games.MagicMaze;

public enum TileTypes
{
    Empty,
    Floor,
    Gem,
    MagicCircle,
    Start,
    Goal,
}

/// <summary>
/// Tiles joined by paths; each closes behind the walker. Gems are carried one at a time to the magic circles,
/// and the goal opens when every circle has had one.
/// </summary>
public sealed class MagicMazeBoard : PadBoard
{
    private CellSet closed;

    public MagicMazeBoard(JsonMap question)
    {
        Map = new(question.Texts("maze"), question.Texts("path"), TypeOf);
        CurrentTile = Map.Last("start", type => type == TileTypes.Start);
        Goal = Map.Last("goal", type => type == TileTypes.Goal);
        GoalDurability = Map.Tiles.Values.Count(type => type == TileTypes.MagicCircle);
    }

    public TileMap<TileTypes> Map { get; }

    public TilePosition Goal { get; }

    public TilePosition CurrentTile { get; private set; }

    /// <summary>The walker carries a gem.</summary>
    public bool IsLifting { get; private set; }

    /// <summary>The circles that still wait for their gem.</summary>
    public int GoalDurability { get; private set; }

    public override bool IsSolved => Map[CurrentTile] == TileTypes.Goal;

    public override string Key => $"{CurrentTile} {closed}";

    /// <summary>The walker has left this tile.</summary>
    public bool Used(TilePosition tile) => closed.Has(tile.Cell);

    /// <summary>No path leads there.</summary>
    public bool OutSideWall(TilePosition target) => !Map.Joined(CurrentTile).Contains(target) || Map[target] == TileTypes.Empty;

    public override bool Apply(Direction move)
    {
        var target = CurrentTile.Next(move);
        if (OutSideWall(target) || Used(target) || !LetsIn(Map[target]))
            return false;
        closed = closed.With(CurrentTile.Cell);
        CurrentTile = target;
        if (Map[target] is TileTypes.Gem or TileTypes.MagicCircle)
            IsLifting = !IsLifting;
        if (Map[target] == TileTypes.MagicCircle)
            GoalDurability--;
        return true;
    }

    private static TileTypes TypeOf(string cell) =>
        cell switch
        {
            "*" => TileTypes.Empty,
            "f" => TileTypes.Floor,
            "a" => TileTypes.Gem,
            "c" => TileTypes.MagicCircle,
            "s" => TileTypes.Start,
            "g" => TileTypes.Goal,
            _ => throw new FormatException($"\"{cell}\" is no cell."),
        };

    private bool LetsIn(TileTypes type) =>
        type switch
        {
            TileTypes.Gem => !IsLifting,
            TileTypes.MagicCircle => IsLifting,
            TileTypes.Goal => GoalDurability == 0,
            _ => true,
        };
}
