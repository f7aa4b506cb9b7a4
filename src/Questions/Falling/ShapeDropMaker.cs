/*
 * Builds boards on which tilts slide blocks between stones into ponds of their own shape. Sketch
 * lays a first board by chance, Change moves one thing to a random free place, IsTwist tells
 * whether a tilt left one block resting against another, and Write turns a sketch into the
 * question. They share the codes in a sketch's cells: empty text for free ground, "b" for a stone,
 * and "p" or "g" with a number for a block and its pond. Put lays down blocks and ponds and relies
 * on free cells being empty.
 */
using Brelvox.Engine.Storage;
using Core;
using Games.Kit;
using Games.Kit.Solids;
using Games.ShapeDrop;

namespace Brelvox.Questions.Falling;

/// <param name="Blocks">The number of cells of each. Each has a pond of its shape.</param>
/// <param name="Twists">Tilts in which a block is stopped by another.</param>
public sealed record ShapeDropRecipe(int Size, int[] Blocks, int Stones, int Twists) : MazeRecipe(Twists);

public class ShapeDropMaker : MazeMaker<ShapeDropRecipe, ShapeDropBoard>
{
    private const string Stone = "b";

    public ShapeDropMaker()
        : this(new ShapeDropRules()) { }

    protected ShapeDropMaker(ShapeDropRules rules)
        : base(rules) { }

    public override int ThinkingSeconds => 9;

    protected override int MostChanges => 400;

    protected override int SearchLimit => 1500;

    /// <summary>
    /// A recipe needs room for each block twice, as its pond has the same cells, plus the stones.
    /// The last one fills 2 * (4 + 3 + 2) + 5 = 23 of its 49 cells.
    /// </summary>
    protected override IReadOnlyList<Stretch<ShapeDropRecipe>> Stretches { get; } =
    [
        new(1, 1, 1, 1, new(4, [2], 1, 0)) { FirstMove = ShapeDropRules.FirstTilt.ToString() },
        new(2, 6, 2, 3, new(4, [2], 2, 0)),
        new(7, 14, 3, 5, new(5, [3], 2, 0)),
        new(15, 27, 4, 6, new(5, [2, 1], 3, 1)),
        new(28, 44, 6, 8, new(5, [3, 2], 2, 2)),
        new(45, 62, 8, 11, new(6, [3, 2], 4, 2)),
        new(63, 80, 10, 14, new(6, [3, 2, 1], 4, 3)),
        new(81, 100, 14, 20, new(7, [4, 3, 2], 5, 5)),
    ];

    protected override MazeSketch[] Sketch(ShapeDropRecipe recipe, Random random)
    {
        // A block or pond without room spoils the whole sketch, so the next round starts on an
        // empty grid. The loop ends only once everything fits.
        while (true)
        {
            var sketch = new MazeSketch(new CellGrid(recipe.Size, recipe.Size));
            if (recipe.Blocks.Index().All(block => AddBlock(sketch, block.Index + 1, block.Item, random)))
                return [sketch.Scatter(Stone, recipe.Stones, random)];
        }
    }

    /// <summary>In a sketch a pond carries its block's number, so that it can be moved whole.</summary>
    protected override JsonMap Write(MazeSketch[] floors)
    {
        // Works on a copy, because Change needs the numbers to find a pond's cells again.
        var sketch = floors[0].Copy();
        foreach (var cell in sketch.Grid.Cells.Where(cell => sketch[cell].StartsWith('g')))
            sketch[cell] = "g";
        return new() { ["board"] = sketch.Rows(plain: "0") };
    }

    protected override void Change(MazeSketch[] floors, Random random)
    {
        var sketch = floors[0];
        var grid = sketch.Grid;
        // The draw is by cell, so a block of three cells is picked three times as often as a
        // single stone.
        var taken = grid.Cells.Where(cell => sketch[cell] != "").ToList();
        var picked = random.OneOf(taken);
        var thing = sketch[picked];
        // Stones share one code, so only the picked one moves, while a block or pond moves with
        // all its cells.
        var cells = thing == Stone ? [picked] : taken.FindAll(cell => sketch[cell] == thing);
        // Cleared before the search, so that the new place may overlap the old one.
        foreach (var cell in cells)
            sketch[cell] = "";
        if (Put(sketch, thing, new CubeFigure(cells.Select(cell => new Cube(grid.Column(cell), grid.Row(cell), 0))), random))
            return;
        foreach (var cell in cells)
            sketch[cell] = thing;
    }

    protected override bool IsTwist(ShapeDropBoard before, Direction way, ShapeDropBoard after)
    {
        // Only the board after the tilt is read, so a block that already leaned on its neighbour
        // counts too. Sunk blocks stop nothing and are left out.
        var standing = after.Blocks.Where(block => !block.HasSunk).ToList();
        return standing.Any(block =>
            standing.Any(other =>
                other != block && block.Cells.Any(cell => other.Cells.Contains(after.Grid.Next(cell, way) ?? -1))
            )
        );
    }

    private static bool AddBlock(MazeSketch sketch, int id, int cells, Random random)
    {
        // The box is one cube deep, which keeps the shape flat. Block and pond get it unturned,
        // since tilting does not turn a block.
        var shape = RandomFigures.Grow(random, cells, new Cube(3, 3, 1));
        return Put(sketch, "p" + id, shape, random) && Put(sketch, "g" + id, shape, random);
    }

    /// <returns>False when the shape finds no room.</returns>
    private static bool Put(MazeSketch sketch, string thing, CubeFigure shape, Random random)
    {
        var grid = sketch.Grid;
        // Tries each cell as the corner of the shape's box. Subtracting Min makes the shape's own
        // position irrelevant: a cube at X 2 with Min.X 1 lands one column right of the corner.
        // Cells off the grid come out as null and rule the place out.
        var places = grid
            .Cells.Select(corner =>
                shape
                    .Cubes.Select(cube =>
                        grid.At(grid.Column(corner) + cube.X - shape.Min.X, grid.Row(corner) + cube.Y - shape.Min.Y)
                    )
                    .ToList()
            )
            .Where(cells => cells.All(cell => cell is { } inside && sketch[inside] == ""))
            .ToList();
        if (places.Count == 0)
            return false;
        foreach (var cell in random.OneOf(places))
            sketch[cell!.Value] = thing;
        return true;
    }
}
