/*
 * Makes puzzles of tiles that have to be turned until the fruits at their corners match. Draw
 * gives each lattice point one fruit and reads the tiles from these points, so the unturned tiles
 * are an answer by construction. Guides in the frame around the tiles, and in gaps, show some of
 * the fruits. The local functions share colours, turns and guides, so each call of Question shows
 * the guides as they stand, which the last loop uses to test every removal.
 */
using Brelvox.Engine.Storage;
using Games.ColorPuzzle;
using Games.Kit;

namespace Brelvox.Questions.Logic;

/// <param name="Guides">So many stay, and more where the answer would else not be the only one.</param>
/// <param name="Gaps">Corner tiles that are left out.</param>
public sealed record FruitRecipe(TileShape Shape, int Columns, int Rows, int Guides, int Fixed = 0, int Gaps = 0, int Fruits = 4);

/// <summary>Colours the points of the lattice, reads the tiles off them, turns these, and takes guides away while one answer remains.</summary>
public sealed class ColorPuzzleMaker() : BoardMaker<FruitRecipe>(new ColorPuzzleRules())
{
    private const TileShape Squares = TileShape.Square,
        Triangles = TileShape.Triangle;

    protected override int MostTries => 10_000;

    protected override IReadOnlyList<Stretch<FruitRecipe>> Stretches { get; } =
    [
        new(1, 1, 1, 1, new(Squares, 1, 1, Guides: 4)),
        new(2, 3, 2, 3, new(Squares, 1, 1, Guides: 4)),
        new(4, 6, 2, 4, new(Squares, 2, 1, Guides: 6)),
        new(7, 9, 1, 3, new(Squares, 2, 1, Guides: 0, Fixed: 1)),
        new(10, 14, 2, 4, new(Triangles, 2, 1, Guides: 4)),
        new(15, 21, 3, 6, new(Squares, 3, 1, Guides: 3)),
        new(22, 29, 4, 8, new(Squares, 2, 2, Guides: 3)),
        new(30, 39, 4, 8, new(Triangles, 5, 1, Guides: 3, Fixed: 1)),
        new(40, 49, 5, 10, new(Squares, 3, 2, Guides: 2, Fixed: 1)),
        new(50, 59, 5, 10, new(Triangles, 3, 2, Guides: 2)),
        new(60, 69, 7, 12, new(Squares, 4, 2, Guides: 3, Gaps: 1)),
        new(70, 79, 7, 13, new(Triangles, 5, 2, Guides: 1)),
        new(80, 88, 9, 16, new(Squares, 4, 3, Guides: 3, Fixed: 1, Gaps: 2, Fruits: 3)),
        new(89, 94, 10, 18, new(Triangles, 7, 3, Guides: 1, Gaps: 4, Fruits: 3)),
        new(95, 100, 12, 20, new(Squares, 5, 3, Guides: 3, Fixed: 1, Gaps: 1, Fruits: 3)),
    ];

    /// <summary>A question's level, which tints the panel and speeds up the turns, is its difficulty number.</summary>
    public override List<JsonMap> Make()
    {
        // The base has to run first, since the number that is copied is read from its finished
        // questions.
        var questions = base.Make();
        questions.ForEach(question => question["level"] = question["sortingnum"]);
        return questions;
    }

    protected override JsonMap? Draw(FruitRecipe recipe, Random random)
    {
        var outline = ColorPuzzleGameData.OutlineColumns(recipe.Shape);
        // The frame of outline columns and one row on each side gives tiles at the border
        // neighbouring cells that can carry guides.
        var grid = new CellGrid(recipe.Columns + 2 * outline, recipe.Rows + 2);
        var inner = new CellGrid(recipe.Columns, recipe.Rows);
        int Framed(int cell) => grid.At(inner.Column(cell) + outline, inner.Row(cell) + 1)!.Value;
        List<T> Shuffled<T>(IEnumerable<T> things) => [.. things.Shuffled(random)];

        // The four corner cells of the inner grid, shuffled, of which the first few become gaps.
        var gaps = Shuffled([0, inner.Columns - 1, inner.Count - inner.Columns, inner.Count - 1]).Take(recipe.Gaps);
        var drawn = Shuffled(inner.Cells.Except(gaps).Select(Framed));
        // The first tiles in the shuffled list stay fixed and get no entry here. The others get 0
        // to 11 steps; 12 divides evenly by the 4 corners of a square and the 3 of a triangle. A
        // tile may draw 0 and start unturned.
        var turns = drawn.Skip(recipe.Fixed).ToDictionary(cell => cell, _ => random.Next(12));
        var pointsUp = random.Next(2) == 0;
        char Option(int cell) =>
            recipe.Shape == Squares ? '*'
            : grid.IsEven(cell) == pointsUp ? 'u'
            : 'd';
        TileBase Tile(int cell, string colors) => ColorPuzzleDataGenerator.ConstructTile(cell + 1, $"h{Option(cell)}{colors}");
        // Only the positions of the corners matter here, so the tiles are built without colours.
        var corners = grid
            .Cells.Select(cell => Tile(cell, recipe.Shape == Squares ? "----" : "---").Corners(grid.Columns))
            .ToList();
        var fruits = Shuffled("0123")[..recipe.Fruits];
        // A corner shared by several tiles is a single key, and so has the same fruit in all of
        // them.
        var colours = drawn.SelectMany(cell => corners[cell]).Distinct().ToDictionary(point => point, _ => random.OneOf(fruits));
        string Colours(int cell) => string.Concat(corners[cell].Select(point => colours[point]));
        // A tile of one fruit could not be turned wrong: paint it again.
        while (drawn.FindIndex(cell => Colours(cell).Distinct().Count() == 1) is var plain and >= 0)
            colours[corners[drawn[plain]][0]] = random.OneOf(fruits);
        // Points that a tile shares with a cell without one, be it frame or gap. Points between
        // tiles alone can't have a guide.
        var edge = grid.Cells.Except(drawn).SelectMany(cell => corners[cell]).Intersect(colours.Keys);
        var guides = Shuffled(edge);

        // A point of a tile whose guide is gone shows a placeholder, and one that touches no tile
        // shows no colour.
        char Guide((int, int) point) =>
            guides.Contains(point) ? colours[point]
            : colours.ContainsKey(point) ? TileBase.Placeholder
            : TileBase.NoColor;
        // The first letter tells the kind of cell: r can be turned, f is fixed, g has guides or
        // placeholders, and h has no point in common with a tile. The answer takes the same way
        // with 0 steps, so both lists differ only in the turns.
        string Code(int cell, bool isTurned)
        {
            if (turns.TryGetValue(cell, out var steps))
                return $"r{Option(cell)}{Tile(cell, Colours(cell)).Turned(isTurned ? steps : 0).CurrentRotation()}";
            if (drawn.Contains(cell))
                return $"f{Option(cell)}{Colours(cell)}";
            var shown = string.Concat(corners[cell].Select(Guide));
            return $"{(shown.Trim(TileBase.NoColor) == "" ? 'h' : 'g')}{Option(cell)}{shown}";
        }
        List<object?> Rows(bool isTurned) =>
            [.. grid.Cells.Select(cell => Code(cell, isTurned)).Chunk(grid.Columns).Select(row => string.Join(',', row))];
        // The level is only filled in here; Make overwrites it.
        JsonMap Question() =>
            new()
            {
                ["level"] = 1,
                ["tiles"] = Rows(isTurned: true),
                ["answer"] = Rows(isTurned: false),
            };

        // Walks over a copy, because guides changes on the way. Each guide is tried once, and put
        // back if the answer is no longer unique without it, so more than recipe.Guides may
        // remain: with 3 wanted and 5 indispensable, 5 stay. A guide put back needn't be tried
        // again, as fewer guides never narrow the answers.
        foreach (var point in guides.ToList().TakeWhile(_ => guides.Count > recipe.Guides))
        {
            guides.Remove(point);
            if (!new CornerSearch(new ColorPuzzleBoard(Question())).IsUnique)
                guides.Add(point);
        }
        return Question();
    }
}
