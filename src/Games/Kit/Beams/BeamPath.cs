namespace Games.Kit.Beams;

public enum BeamEnd
{
    Edge,
    Goal,
    Stopped,
    Loop,
}

/// <summary>The way of a beam over a grid.</summary>
/// <param name="Cells">All that it enters, in order.</param>
/// <param name="Turns">Those in which it changes its heading.</param>
/// <param name="Heading">At its end.</param>
public sealed record BeamPath(int From, IReadOnlyList<int> Cells, IReadOnlyList<int> Turns, Direction Heading, BeamEnd End)
{
    /// <summary>A beam that gets somewhere meets a piece twice at most, once from each side.</summary>
    private const int TurnsOfALoop = 3;

    /// <summary>A piece stops a beam so far before its middle, in cells.</summary>
    private const float StopShort = 0.1f;

    public int Last => Cells.Count > 0 ? Cells[^1] : From;

    /// <param name="leads">How a beam that enters a cell goes on; null when it is stopped there.</param>
    public static BeamPath Trace(CellGrid grid, int from, Direction heading, Func<int, Direction, Direction?> leads, int? goal)
    {
        List<int> cells = [],
            turns = [];
        BeamPath Ending(BeamEnd end) => new(from, cells, turns, heading, end);
        for (var at = grid.Next(from, heading); at is { } cell; at = grid.Next(cell, heading))
        {
            cells.Add(cell);
            if (cell == goal)
                return Ending(BeamEnd.Goal);
            if (leads(cell, heading) is not { } onward)
                return Ending(BeamEnd.Stopped);
            if (onward == heading)
                continue;
            heading = onward;
            turns.Add(cell);
            if (turns.Count(turn => turn == cell) == TurnsOfALoop)
                return Ending(BeamEnd.Loop);
        }
        return Ending(BeamEnd.Edge);
    }

    /// <summary>Its start, its corners and its end.</summary>
    /// <param name="beyond">How far it shines past the edge.</param>
    public List<Vector2> Points(CellField field, float beyond = 0)
    {
        List<Vector2> points = [field.At(From), .. Turns.Select(cell => field.At(cell))];
        if (End == BeamEnd.Edge)
            points.Add(Exit(field, beyond));
        else if (End == BeamEnd.Goal)
            points.Add(field.At(Last));
        else if (End == BeamEnd.Stopped)
            points.Add(field.At(Last) - CellField.Way(Heading) * StopShort * field.Cell);
        return points;
    }

    /// <summary>Where it would leave the board if it went straight on from its end.</summary>
    public Vector2 Exit(CellField field, float beyond)
    {
        var way = CellField.Way(Heading);
        return field.At(Last) * (Vector2.One - Vector2.Abs(way)) + way * (field.Size / 2 + new Vector2(beyond));
    }
}
