using Games.Kit;

namespace Brelvox.Questions;

/// <summary>Tiles that point one way or several, for a <see cref="MazeSketch"/>.</summary>
public static class ArrowTiles
{
    /// <param name="arrows">How many each tile has.</param>
    /// <param name="pointers">The marks that mean up, right, down and left.</param>
    public static MazeSketch ScatterArrows(this MazeSketch sketch, int count, int arrows, string pointers, Random random)
    {
        var kinds = Enumerable
            .Range(0, WaySet.All.Bits + 1)
            .Select(bits => new WaySet(bits))
            .Where(ways => ways.Count == arrows)
            .ToList();
        for (var i = 0; i < count; i++)
            sketch.Scatter(random.OneOf(kinds).Write(pointers), 1, random);
        return sketch;
    }

    /// <summary>Gives one of the tiles that point somewhere a quarter turn.</summary>
    public static void TurnArrows(this MazeSketch sketch, string pointers, Random random)
    {
        var tiles = sketch.Grid.Cells.Where(cell => WaySet.Read(sketch[cell], pointers).Count > 0).ToList();
        if (tiles.Count == 0)
            return;
        var tile = random.OneOf(tiles);
        sketch[tile] = WaySet.Read(sketch[tile], pointers).Turned().Write(pointers);
    }
}
