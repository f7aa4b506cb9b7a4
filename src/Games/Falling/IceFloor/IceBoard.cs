namespace Games.IceFloor;

/// <summary>Where a slide ends.</summary>
/// <param name="IsLost">No wall came: the cell is the last one before the board's edge.</param>
public readonly record struct IceSlide(int To, int Steps, bool IsLost);

/// <summary>Ice on which the player slides until something is in the way. Sliding into the goal wins, wall or not.</summary>
public abstract class IceBoard : PadBoard
{
    public CellGrid Grid { get; protected init; }

    public int Goal { get; protected init; }

    public int Player { get; protected set; }

    public override bool IsSolved => Player == Goal;

    public override string Key => ((char)Player).ToString();

    public abstract bool HasFloor(int cell);

    public abstract bool IsBlocked(int cell, Direction way);

    public IceSlide Slide(int from, Direction way)
    {
        var steps = 0;
        for (; from != Goal && !IsBlocked(from, way); steps++)
        {
            if (Grid.Next(from, way) is not { } next)
                return new(from, steps, IsLost: true);
            from = next;
        }
        return new(from, steps, IsLost: false);
    }

    public override bool Apply(Direction move)
    {
        if (Slide(Player, move) is not { IsLost: false, Steps: > 0 } slide)
            return false;
        Player = slide.To;
        return true;
    }

    /// <summary>Every cell on which the player can come to rest, with the four slides from there.</summary>
    public Dictionary<int, IceSlide[]> Stops()
    {
        var stops = new Dictionary<int, IceSlide[]>();
        var open = new Stack<int>([Player]);
        while (open.TryPop(out var cell))
        {
            if (stops.ContainsKey(cell))
                continue;
            stops[cell] = [.. Ways.All.Select(way => Slide(cell, way))];
            foreach (var slide in stops[cell].Where(slide => !slide.IsLost))
                open.Push(slide.To);
        }
        return stops;
    }
}
