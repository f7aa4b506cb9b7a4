namespace Games.PuddleMaze;

/// <summary>A square without walls. Nobody steps into a puddle, but a single one is jumped when there is dry ground behind it.</summary>
public sealed class PuddleMazeBoard : PadBoard
{
    private readonly CellCodes codes;

    public PuddleMazeBoard(JsonMap question)
    {
        codes = CellCodes.ByCommas(question.Texts("board"));
        PlayerPositionIndex = codes.Last("start", code => code == "s");
        GoalIndex = codes.Last("goal", code => code == "g");
    }

    public CellGrid Grid => codes.Grid;

    public int GoalIndex { get; }

    public int PlayerPositionIndex { get; private set; }

    public override bool IsSolved => PlayerPositionIndex == GoalIndex;

    public override string Key => $"{PlayerPositionIndex}";

    public bool NeedsJump => new EdgeWalls(codes).Steps(PlayerPositionIndex, cell => cell == GoalIndex, IsPuddle) is null;

    public bool IsPuddle(int cell) => codes[cell] == "p";

    /// <returns>Null when the next cell that way is dry, or off the board.</returns>
    public int? PuddleAhead(Direction way) => Grid.Next(PlayerPositionIndex, way) is { } one && IsPuddle(one) ? one : null;

    public override bool Apply(Direction move)
    {
        if (Grid.Next(PuddleAhead(move) ?? PlayerPositionIndex, move) is not { } landing || IsPuddle(landing))
            return false;
        PlayerPositionIndex = landing;
        return true;
    }
}
