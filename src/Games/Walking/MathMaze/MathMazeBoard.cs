using Games.Tiles;

namespace Games.MathMaze;

/// <summary>
/// Tiles joined by paths, each to be entered once. A tile adds to the walker's number, takes from it or multiplies it.
/// The goal can be entered with any number, but only 0 wins. A move is a tap on a joined tile.
/// </summary>
public sealed class MathMazeBoard : Board<TilePosition>
{
    private CellSet passed;

    public MathMazeBoard(JsonMap question)
    {
        Map = new(question.Texts("board"), question.Texts("path"), MathMazeCell.Read, cutsLongRows: true);
        PlayerPos = Map.Last("start", cell => cell.Start is not null);
        GoalPos = Map.Last("goal", cell => cell.IsGoal);
        CurrentNumber = Map[PlayerPos].Start ?? 0;
        Way = [PlayerPos];
    }

    public TileMap<MathMazeCell> Map { get; }

    public TilePosition GoalPos { get; }

    public TilePosition PlayerPos { get; private set; }

    public int CurrentNumber { get; private set; }

    /// <summary>The tiles that the walker has stood on, the start first.</summary>
    public IReadOnlyList<TilePosition> Way { get; private set; }

    public bool IsGoal => PlayerPos == GoalPos;

    public override bool IsSolved => IsGoal && CurrentNumber == 0;

    public override string Key => $"{PlayerPos} {passed} {CurrentNumber}";

    /// <summary>The walker has left this tile.</summary>
    public bool IsPassing(TilePosition tile) => passed.Has(tile.Cell);

    public bool IsMovable(TilePosition toTile) => Moves().Contains(toTile);

    public override IEnumerable<TilePosition> Moves() =>
        IsGoal ? [] : Map.Joined(PlayerPos).Where(tile => tile != PlayerPos && !IsPassing(tile));

    public override bool Apply(TilePosition move)
    {
        if (!IsMovable(move))
            return false;
        passed = passed.With(PlayerPos.Cell);
        PlayerPos = move;
        Way = [.. Way, move];
        CurrentNumber = Map[move].Calculation(CurrentNumber);
        return true;
    }

    public override MathMazeBoard Copy() => (MathMazeBoard)MemberwiseClone();
}
