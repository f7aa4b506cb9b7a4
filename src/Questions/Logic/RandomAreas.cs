/*
 * Divides a grid into areas by planting one random seed for each, then giving free cells one by
 * one to a neighbouring area, with small areas preferred.
 */
using Games.Kit;

namespace Brelvox.Questions.Logic;

public static class RandomAreas
{
    /// <summary>Divides a grid into connected areas of rather like sizes.</summary>
    /// <returns>Each cell's area, numbered from 1 in reading order.</returns>
    public static int[] Grow(Random random, CellGrid grid, int count)
    {
        var seeds = grid.Cells.ToArray();
        random.Shuffle(seeds);
        var areas = new int[grid.Count];
        var sizes = new int[count + 1];
        for (var area = 1; area <= count; area++)
            areas[seeds[area - 1]] = area;
        for (var free = grid.Count - count; free > 0; free--)
        {
            // The random part stays below 5, so an area never grows while it is 5 or more cells
            // ahead of another that still can.
            var (cell, area) = grid
                .Cells.Where(cell => areas[cell] == 0)
                .SelectMany(cell => grid.Neighbours(cell).Select(next => (Cell: cell, Area: areas[next])))
                .Where(step => step.Area > 0)
                .MinBy(step => sizes[step.Area] + random.NextDouble() * 5);
            areas[cell] = area;
            sizes[area]++;
        }
        // Areas 3, 3, 1, 2 become 1, 1, 2, 3.
        var order = areas.Distinct().ToList();
        return Array.ConvertAll(areas, area => order.IndexOf(area) + 1);
    }
}
