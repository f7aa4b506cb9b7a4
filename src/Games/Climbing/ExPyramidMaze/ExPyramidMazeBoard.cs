using Games.PyramidMaze;

namespace Games.ExPyramidMaze;

/// <summary>The climber has a hammer, which makes the higher stack that it faces one block lower. A pad that leads nowhere still turns it.</summary>
public sealed class ExPyramidMazeBoard(JsonMap question) : PyramidMazeBoard(question)
{
    /// <summary>The hammer's name, in the solver's moves and on the screen.</summary>
    public const string Break = "Break";

    private string? heightsKey;

    public Direction PlayerFacePos { get; private set; } = Direction.Down;

    /// <summary>The stack that the hammer would hit; null while it can't be used.</summary>
    public int? Target =>
        Grid.Next(CurrentTile, PlayerFacePos) is { } faced
        && faced != GoalTile
        && TileFloorLayer[faced] > TileFloorLayer[CurrentTile]
            ? faced
            : null;

    /// <summary>All that undo takes back: turning on the spot is not among it.</summary>
    public string DeedsKey => (heightsKey ??= string.Concat(TileFloorLayer.Select(height => (char)height))) + (char)CurrentTile;

    /// <summary>Where the climber looks only matters to the hammer.</summary>
    public override string Key => Target is null ? DeedsKey : DeedsKey + (char)PlayerFacePos;

    public override bool Apply(Direction move)
    {
        var turns = move != PlayerFacePos;
        PlayerFacePos = move;
        return base.Apply(move) || turns;
    }

    /// <returns>False without a <see cref="Target"/>.</returns>
    public bool Hammer()
    {
        if (Target is not { } hit)
            return false;
        int[] lowered = [.. TileFloorLayer];
        lowered[hit]--;
        (TileFloorLayer, heightsKey) = (lowered, null);
        return true;
    }
}
