using Games.Tiles;

namespace Games.RiverMaze;

public enum TileTypes
{
    Empty,
    Floor,
    Switch,
    Start,
    Goal,
}

public enum RiverDirection
{
    Left,
    Right,
}

/// <summary>
/// Tiles joined by bridges (up and down, free both ways) and rivers (only with the flow).
/// The first arrival on a switch turns all rivers round. A move is a tap on a joined tile.
/// </summary>
public sealed class RiverMazeBoard : Board<TilePosition>
{
    private CellSet pressed;

    public RiverMazeBoard(JsonMap question)
    {
        Map = new(question.Texts("maze"), question.Texts("path"), TypeOf);
        Player = Map.Last("start", type => type == TileTypes.Start);
    }

    public TileMap<TileTypes> Map { get; }

    public TilePosition Player { get; private set; }

    public RiverDirection Flow => pressed.Count % 2 == 0 ? RiverDirection.Right : RiverDirection.Left;

    public override bool IsSolved => Map[Player] == TileTypes.Goal;

    public override string Key => $"{Player} {pressed}";

    public bool AlreadyPushed(TilePosition tile) => pressed.Has(tile.Cell);

    /// <summary>Can the character try to go there? Against the flow it will only try.</summary>
    public bool IsJoined(TilePosition target) =>
        target != Player && Map[Player] != TileTypes.Empty && Map.Joined(Player).Contains(target);

    public bool BackFlow(TilePosition target) => Flow == RiverDirection.Right ? target.X < Player.X : target.X > Player.X;

    public override IEnumerable<TilePosition> Moves() => Map.Joined(Player);

    public override bool Apply(TilePosition move)
    {
        if (!IsJoined(move) || BackFlow(move))
            return false;
        Player = move;
        if (Map[move] == TileTypes.Switch)
            pressed = pressed.With(move.Cell);
        return true;
    }

    public override RiverMazeBoard Copy() => (RiverMazeBoard)MemberwiseClone();

    private static TileTypes TypeOf(string cell) =>
        cell switch
        {
            "n" => TileTypes.Floor,
            "w" => TileTypes.Switch,
            "s" => TileTypes.Start,
            "g" => TileTypes.Goal,
            _ => TileTypes.Empty,
        };
}
