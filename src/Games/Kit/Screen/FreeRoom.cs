namespace Games.Kit;

/// <summary>Where around a board there is still nothing, in small squares.</summary>
internal sealed class FreeRoom
{
    private const float Pitch = 6;

    /// <summary>Pictures have an empty margin, which may lie on anything.</summary>
    private const float Slack = 4;

    private readonly Area room;
    private readonly int width,
        height;
    private readonly bool[,] taken;

    /// <summary>How many squares are taken to the left of a corner and below it.</summary>
    private readonly int[,] sums;
    private bool isCounted;

    public FreeRoom(Area room)
    {
        this.room = room;
        (width, height) = ((int)MathF.Round(room.Width / Pitch), (int)MathF.Round(room.Height / Pitch));
        taken = new bool[width, height];
        sums = new int[width + 1, height + 1];
    }

    /// <param name="covers">Tells of a point in the area whether it is really taken; without it all of it is.</param>
    public void Take(Area area, Func<Vector2, bool>? covers = null)
    {
        isCounted = false;
        var (from, to) = ((area.Min - room.Min) / Pitch, (area.Max - room.Min) / Pitch);
        for (var x = Math.Max((int)from.X, 0); x < Math.Min(to.X, width); x++)
        for (var y = Math.Max((int)from.Y, 0); y < Math.Min(to.Y, height); y++)
            taken[x, y] |= covers?.Invoke(room.Min + new Vector2(x + 0.5f, y + 0.5f) * Pitch) ?? true;
    }

    /// <summary>Takes what lies between two taken places, side by side or one above the other: gaps in a board belong to it.</summary>
    public void TakeGaps()
    {
        isCounted = false;
        var gaps = new List<(int X, int Y)>();
        for (var x = 0; x < width; x++)
            gaps.AddRange(Between(height, y => taken[x, y]).Select(y => (x, y)));
        for (var y = 0; y < height; y++)
            gaps.AddRange(Between(width, x => taken[x, y]).Select(x => (x, y)));
        foreach (var (x, y) in gaps)
            taken[x, y] = true;

        static IEnumerable<int> Between(int count, Func<int, bool> isTaken)
        {
            var places = Enumerable.Range(0, count);
            var (first, last) = (places.FirstOrDefault(isTaken, count), places.LastOrDefault(isTaken, -1));
            return places.Where(place => place > first && place < last && !isTaken(place));
        }
    }

    public FreeRoom Copy()
    {
        var copy = new FreeRoom(room);
        Array.Copy(taken, copy.taken, taken.Length);
        return copy;
    }

    /// <summary>The same squares of the same room are taken.</summary>
    public bool IsLike(FreeRoom other)
    {
        for (var x = 0; x < width; x++)
        for (var y = 0; y < height; y++)
            if (taken[x, y] != other.taken[x, y])
                return false;
        return true;
    }

    public bool IsFree(Area area)
    {
        Count();
        // A place that was found lies on the squares.
        var from = (area.Min - room.Min) / Pitch + new Vector2(0.01f);
        var (columns, rows) = SquaresOf(area.Size);
        var (x, y) = ((int)from.X, (int)from.Y);
        return from.X >= 0 && from.Y >= 0 && x + columns <= width && y + rows <= height && IsFree(x, y, columns, rows);
    }

    /// <returns>The middle of the free place that is nearest to a point. What belongs to the sky rather moves aside than down.</returns>
    public Vector2? PlaceNear(Vector2 point, Vector2 size)
    {
        const float Steepness = 2;
        var weight = new Vector2(1, Steepness);
        Vector2? best = null;
        var least = float.MaxValue;
        foreach (var place in PlacesFor(size))
            if (((place - point) * weight).LengthSquared() is var distance && distance < least)
                (best, least) = (place, distance);
        return best;
    }

    /// <summary>All free places for something of this size, by their middles.</summary>
    public IEnumerable<Vector2> PlacesFor(Vector2 size)
    {
        Count();
        var (columns, rows) = SquaresOf(size);
        for (var x = 0; x <= width - columns; x++)
        for (var y = 0; y <= height - rows; y++)
            if (IsFree(x, y, columns, rows))
                yield return room.Min + new Vector2(x + columns / 2f, y + rows / 2f) * Pitch;
    }

    /// <summary>Moves something at a free place into the middle between what stands at both sides of it, and then above and below.</summary>
    public Vector2 Settle(Vector2 place, Vector2 size)
    {
        foreach (var way in (Vector2[])[Vector2.UnitX, Vector2.UnitY])
            place += way * (StepsFrom(way) - StepsFrom(-way)) * Pitch / 2;
        return place;

        int StepsFrom(Vector2 way)
        {
            const int Most = 6;
            var steps = 0;
            while (steps < Most && IsFree(Area.At(place + way * (steps + 1) * Pitch, size)))
                steps++;
            return steps;
        }
    }

    private static (int Columns, int Rows) SquaresOf(Vector2 size) =>
        ((int)MathF.Ceiling((size.X - Slack) / Pitch), (int)MathF.Ceiling((size.Y - Slack) / Pitch));

    private bool IsFree(int x, int y, int columns, int rows) =>
        sums[x + columns, y + rows] - sums[x, y + rows] - sums[x + columns, y] + sums[x, y] == 0;

    private void Count()
    {
        if (isCounted)
            return;
        isCounted = true;
        for (var x = 0; x < width; x++)
        for (var y = 0; y < height; y++)
            sums[x + 1, y + 1] = sums[x, y + 1] + sums[x + 1, y] - sums[x, y] + (taken[x, y] ? 1 : 0);
    }
}
