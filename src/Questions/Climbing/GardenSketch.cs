using Games.Kit;
using Games.Rittai;
using static Games.Kit.BlockStage;

namespace Brelvox.Questions.Climbing;

/// <summary>One of several mazes in the making: a <see cref="RittaiSketch"/> with one more row and column, and the regions into which it falls without pads.</summary>
public sealed class GardenSketch
{
    /// <summary>A smaller region is of no use to a way.</summary>
    private const int LeastPlaces = 5,
        Changes = 120;

    private readonly RittaiStage stage;

    private GardenSketch(RittaiSketch sketch, int size)
    {
        var (inner, grid) = (sketch.Codes(), new CellGrid(size, size));
        string CodeOf(int cell)
        {
            var (column, row) = (grid.Column(cell), grid.Row(cell));
            var nearest = inner[Math.Min(row, size - 2) * (size - 1) + Math.Min(column, size - 2)];
            if (Math.Max(column, row) < size - 1)
                return nearest;
            // The last posts reach on to the rim, or the ground would lead round them.
            return Math.Min(column, row) % 2 == 0 && nearest == Block ? Block : Open;
        }
        Codes = [.. grid.Cells.Select(CodeOf)];
        stage = RittaiStage.JsonStageReader(Codes);
        var seen = new HashSet<Footing>();
        foreach (
            var place in grid.Cells.Where(cell => Codes[cell] != Stone).Select(cell => new Footing(cell, stage.IsBlock(cell)))
        )
        {
            if (seen.Contains(place))
                continue;
            Regions.Add(From(place));
            seen.UnionWith(Regions[^1]);
        }
    }

    public string[] Codes { get; }

    public List<List<Footing>> Regions { get; } = [];

    public IEnumerable<List<Footing>> UsefulRegions => Regions.Where(region => region.Count >= LeastPlaces);

    /// <summary>As a question writes it: column by column.</summary>
    public List<object?> Lines =>
        [.. stage.Grid.Cells.GroupBy(stage.Grid.Column, cell => Codes[cell]).Select(column => string.Join(',', column))];

    /// <summary>Changes a sketch until it has few scraps, no region that is the whole maze, and its ladders and bridges.</summary>
    public static GardenSketch Draw(RittaiRecipe recipe, Random random)
    {
        var sketch = RittaiSketch.Random(recipe with { Size = recipe.Size - 1, Pairs = 0 }, random);
        var best = new GardenSketch(sketch, recipe.Size);
        for (var change = 0; change < Changes && best.Lack(recipe) > 0; change++)
        {
            var changed = sketch.Changed(random);
            var found = new GardenSketch(changed, recipe.Size);
            if (found.Lack(recipe) <= best.Lack(recipe))
                (sketch, best) = (changed, found);
        }
        return best;
    }

    /// <summary>All places that can be walked to, the nearest first.</summary>
    public List<Footing> From(Footing start) =>
        Flood.From(start, here => Ways.All.Select(way => stage.Step(here, way)).OfType<Footing>());

    /// <summary>Plain ground or a plain block that gives no ladder and no bridge its direction, and has nothing beside it that would be hidden.</summary>
    public bool IsFree(Footing place) =>
        Codes[place.Cell] == (place.IsUp ? Block : Open)
        && stage.Grid.Neighbours(place.Cell).All(near => Codes[near] is Block or Open || place.IsUp && stage.HasBridge(near));

    /// <summary>In the far row there is no room for the pointer above the walker, and a block has no fence towards a start on the ground.</summary>
    public bool SuitsStart(Footing place) =>
        stage.Grid.Row(place.Cell) > 0 && (place.IsUp || !stage.Grid.Neighbours(place.Cell).Any(stage.IsBlock));

    /// <summary>Takes away the blocks that are in none of these regions.</summary>
    public void KeepOnly(IEnumerable<Footing> used)
    {
        foreach (var cell in stage.All(Block).Except(used.Select(place => place.Cell)).Where(cell => IsAlone(cell)).ToList())
            Codes[cell] = Open;

        bool IsAlone(int cell) => From(new Footing(cell, true)).TrueForAll(place => place.IsUp && stage.IsBlock(place.Cell));
    }

    private int Lack(RittaiRecipe recipe)
    {
        const int PlacesAPieceIsWorth = 4;
        var scraps = Regions.Where(region => region.Count < LeastPlaces).Sum(region => region.Count);
        var sprawl = Math.Max(0, Regions.Max(region => region.Count) - stage.Grid.Count / 2);
        var pieces =
            Math.Abs(recipe.Ladders - stage.All(Ladder).Count())
            + Math.Max(0, recipe.Bridges - stage.Bridges.Count)
            + Math.Abs(recipe.Stones - stage.All(Stone).Count());
        return scraps + sprawl + PlacesAPieceIsWorth * pieces;
    }
}
