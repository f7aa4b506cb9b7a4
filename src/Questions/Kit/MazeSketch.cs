/*
 * Holds a maze that a maker fills at random, alters in small steps and finally writes as rows of
 * text. Things are kept by cell and walls by edge, and both are changed in place. A maker that may
 * want to go back therefore takes a Copy before it calls Stir. Stirring only swaps values, so the
 * numbers of things and walls stay as they were scattered.
 */
using Core;
using Games.Kit;

namespace Brelvox.Questions;

/// <summary>One floor of a maze in the making: a thing for each cell, and walls between cells.</summary>
public sealed class MazeSketch
{
    /// <summary>
    /// Shares its index with walls: walls[i] tells whether edges[i] is closed.
    /// </summary>
    private readonly (int Cell, Direction Side)[] edges;
    private readonly string[] things;
    private readonly bool[] walls;
    private CellSet pinned;

    public MazeSketch(CellGrid grid)
    {
        Grid = grid;
        // Looking only right and down lists each inner edge once: a grid of 3 columns and 2 rows
        // has 4 + 3 = 7.
        edges =
        [
            .. from cell in grid.Cells
            from side in (Direction[])[Direction.Right, Direction.Down]
            where grid.Next(cell, side) != null
            select (cell, side),
        ];
        things = [.. grid.Cells.Select(_ => "")];
        walls = new bool[edges.Length];
    }

    /// <summary>
    /// The grid and the edges stay the same for all copies and are shared; things and walls are
    /// copied, so that stirring one sketch leaves the other alone.
    /// </summary>
    private MazeSketch(MazeSketch from)
    {
        Grid = from.Grid;
        edges = from.edges;
        things = [.. from.things];
        walls = [.. from.walls];
        pinned = from.pinned;
    }

    public CellGrid Grid { get; }

    /// <summary>Empty for plain floor.</summary>
    public string this[int cell]
    {
        get => things[cell];
        set => things[cell] = value;
    }

    public MazeSketch Copy() => new(this);

    /// <summary>Puts a thing where <see cref="Stir"/> leaves it.</summary>
    public void Pin(int cell, string thing)
    {
        things[cell] = thing;
        pinned = pinned.With(cell);
    }

    /// <summary>Puts things on free cells.</summary>
    public MazeSketch Scatter(string thing, int count, Random random)
    {
        // Some makes its array before the first thing is placed, so no cell is drawn twice. With
        // fewer free cells than count, all of them are filled.
        foreach (var cell in Some(Grid.Cells.Where(cell => things[cell] == ""), count, random))
            things[cell] = thing;
        return this;
    }

    public MazeSketch ScatterWalls(int count, Random random)
    {
        // Edges that already have a wall can be drawn again, so a second call may add fewer than
        // count.
        foreach (var edge in Some(Enumerable.Range(0, edges.Length), count, random))
            walls[edge] = true;
        return this;
    }

    /// <summary>One thing changes places with another cell's, or one wall moves.</summary>
    public void Stir(Random random)
    {
        // Without walls the coin is not tossed, and a thing is moved.
        if (walls.Contains(true) && random.Next(2) == 0)
            Swap(walls, Enumerable.Range(0, walls.Length), false, random);
        else
            Swap(things, Grid.Cells.Where(cell => !pinned.Has(cell)), "", random);
    }

    /// <summary>As a question writes them.</summary>
    public List<object?> Rows(string separator = ",", char rightWall = '|', char downWall = '_', string plain = ".")
    {
        var codes = things.Select(thing => thing == "" ? plain : thing).ToArray();
        // A cell's right edge comes before its lower one, so plain floor with both walls reads
        // ".|_".
        foreach (var (cell, side) in edges.Where((_, edge) => walls[edge]))
            codes[cell] += side == Direction.Right ? rightWall : downWall;
        return [.. codes.Chunk(Grid.Columns).Select(row => string.Join(separator, row))];
    }

    private static IEnumerable<int> Some(IEnumerable<int> places, int count, Random random)
    {
        var shuffled = places.ToArray();
        random.Shuffle(shuffled);
        return shuffled.Take(count);
    }

    /// <summary>
    /// The first place holds something, the second may be any, even the same one, so a swap can
    /// leave all as it was.
    /// </summary>
    private static void Swap<T>(T[] values, IEnumerable<int> places, T nothing, Random random)
        where T : IEquatable<T>
    {
        var all = places.ToList();
        var taken = all.FindAll(place => !values[place].Equals(nothing));
        if (taken.Count == 0)
            return;
        var from = random.OneOf(taken);
        var to = random.OneOf(all);
        (values[from], values[to]) = (values[to], values[from]);
    }
}
