using Games.Kit;

namespace Brelvox.Questions;

public static class RandomPath
{
    /// <summary>How often, for each cell, the finished path wriggles on, so that the cells it leaves out don't all lie together.</summary>
    private const int Wriggles = 6;

    /// <summary>A winding path that never meets itself. It may fill the whole grid.</summary>
    public static List<int> Of(CellGrid grid, int length, Random random)
    {
        List<int> path = [random.Next(grid.Count)];
        for (var wriggles = 0; wriggles < Wriggles * length; wriggles += path.Count == length ? 1 : 0)
        {
            if (random.Next(2) == 0)
                path.Reverse();
            var neighbours = grid.Neighbours(path[^1]);
            var next = random.OneOf(neighbours);
            // Where the head runs into the path it joins there, and the loop that this makes is opened at its other end.
            if (path.IndexOf(next) is var place and >= 0)
                path.Reverse(place + 1, path.Count - place - 1);
            else
                path.Add(next);
            if (path.Count > length)
                path.RemoveAt(0);
        }
        return path;
    }
}
