/*
 * Makes a road with holes and a tray of panels to fill them. Draw lays a random path, picks the
 * holes among its inner steps and notes for each cell, as bits, the ways in which the road leaves
 * it. The masks of the holes become the panels needed, and other shapes fill up the tray. Holes
 * are steps along the road, while masks are kept by cell, so road[step] leads from one to the
 * other.
 */
using Brelvox.Engine.Storage;
using Games.JrPiping;
using Games.Kit;

namespace Brelvox.Questions.Routes;

/// <param name="Length">Of the road, with start and goal.</param>
/// <param name="Tray">Those panels that no hole needs are decoys.</param>
/// <param name="HolesTouch">Two holes follow each other, so that the road beside a hole does not tell all.</param>
public sealed record RoadRecipe(CellGrid Grid, int Length, int Holes, CellGrid Tray, bool HolesTouch = false);

/// <summary>Lays a winding road and digs holes into it.</summary>
public sealed class JrPipingMaker() : BoardMaker<RoadRecipe>(new JrPipingRules())
{
    public override int ThinkingSeconds => 6;

    protected override IReadOnlyList<Stretch<RoadRecipe>> Stretches { get; } =
    [
        new(1, 1, 1, 1, new(new(3, 1), 3, 1, new(1, 1))),
        new(2, 4, 1, 1, new(new(3, 2), 4, 1, new(1, 2))),
        new(5, 8, 2, 2, new(new(4, 2), 6, 2, new(2, 2))),
        new(9, 12, 2, 2, new(new(4, 3), 8, 2, new(2, 2), HolesTouch: true)),
        new(13, 16, 3, 3, new(new(4, 3), 10, 3, new(2, 3))),
        new(17, 20, 4, 4, new(new(5, 3), 12, 4, new(2, 3), HolesTouch: true)),
    ];

    protected override JsonMap? Draw(RoadRecipe recipe, Random random)
    {
        var grid = recipe.Grid;
        var road = RandomPath.Of(grid, recipe.Length, random);
        // Start and goal are never holes: a road of 6 cells offers steps 1 to 4.
        var holes = Enumerable.Range(1, road.Count - 2).Shuffled(random).Take(recipe.Holes).ToList();
        // This holds both ways: holes at steps 2 and 3 are refused if the recipe wants none that
        // touch, and holes at 2 and 4 if it does.
        if (holes.Exists(step => holes.Contains(step + 1)) != recipe.HolesTouch)
            return null;
        var masks = new int[grid.Count];
        // Each step of the road marks both its cells, so the inner ones end with two ways and the
        // two ends with one.
        foreach (var (from, to) in road.Zip(road.Skip(1)))
        {
            var way = Ways.All.First(way => grid.Next(from, way) == to);
            masks[from] |= RoadMask.Of(way);
            masks[to] |= RoadMask.Of(way.Opposite());
        }
        // Off the road IndexOf gives -1, which is never among the holes, so such cells fall
        // through to the default.
        TileType Kind(int cell) =>
            cell == road[0] ? TileType.Start
            : cell == road[^1] ? TileType.Goal
            : holes.Contains(road.IndexOf(cell)) ? TileType.Hole
            : TileType.Default;
        // One mask for each hole, so a shape that two holes need is there twice.
        var needed = holes.ConvertAll(step => masks[road[step]]);
        // The needed panels come first, so that Take cuts decoys only. Except leaves out their
        // shapes, so no decoy fits a hole. The last shuffle hides which are which.
        var panels = needed.Concat(RoadMask.TwoWays.Except(needed).Shuffled(random)).Take(recipe.Tray.Count).Shuffled(random);
        // The lines of the maze are as long as its columns are many, those of the tray as its
        // rows: a tray of (2, 3) gives two lines of three.
        return new()
        {
            ["maze"] = Lines(grid.Cells.Select(cell => $"{(char)Kind(cell)}{masks[cell]}"), grid.Columns),
            ["select"] = Lines(panels.Select(mask => $"{mask}"), recipe.Tray.Rows),
        };
    }

    private static List<object?> Lines(IEnumerable<string> entries, int length) =>
        [.. entries.Chunk(length).Select(line => string.Join(',', line))];
}
