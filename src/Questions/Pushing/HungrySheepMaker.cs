/*
 * Turns a recipe into a board by working from the sheep outwards: stumps and chains come first,
 * the grass last. Draw lays each chain with LayChain, reads the sketch as a board without grass,
 * and lets Roam search breadth-first for sheep positions that take many steps to reach. The tiles
 * covered in one of these become the grass in the same sketch, which is then written a second
 * time. Draw gives null when a chain gets stuck or the search stays too short.
 */
using Brelvox.Engine.Storage;
using Games.HungrySheep;
using Games.Kit;

namespace Brelvox.Questions.Pushing;

/// <param name="Chains">The length of each.</param>
/// <param name="TwoParents">So many of the chains can be led from both ends.</param>
/// <param name="SpareGrass">Tiles of grass on which no sheep needs to end.</param>
public sealed record HungrySheepRecipe(int Columns, int Rows, int Stumps, int[] Chains, int TwoParents = 0, int SpareGrass = 0);

/// <summary>Lays out the chains, walks them as far from there as the stretch asks, and sows the grass where they then stand.</summary>
public sealed class HungrySheepMaker() : BoardMaker<HungrySheepRecipe>(new HungrySheepRules())
{
    /// <summary>
    /// Draw shuffles these and takes one per chain by index, so a recipe can have four chains at
    /// most.
    /// </summary>
    private const string ColourLetters = "rbyg";

    protected override int SearchLimit => 6000;

    protected override int MostTries => 3000;

    protected override int Choice => 1;

    protected override IReadOnlyList<Stretch<HungrySheepRecipe>> Stretches { get; } =
    [
        new(1, 1, 2, 3, new(3, 3, 0, [2])),
        new(2, 5, 4, 6, new(4, 3, 1, [3])),
        new(6, 9, 6, 9, new(4, 4, 2, [5])),
        new(10, 14, 5, 8, new(4, 3, 1, [2, 3])),
        new(15, 19, 7, 10, new(4, 4, 3, [5], TwoParents: 1)),
        new(20, 34, 9, 12, new(4, 4, 2, [3, 4])),
        new(35, 49, 11, 15, new(5, 4, 3, [4, 5], TwoParents: 1)),
        new(50, 67, 13, 17, new(5, 4, 2, [3, 4, 4], SpareGrass: 1)),
        new(68, 85, 16, 21, new(5, 5, 4, [4, 4, 5], TwoParents: 1)),
        new(86, 100, 19, 26, new(6, 5, 6, [3, 4, 4, 5], TwoParents: 1)),
    ];

    /// <summary>
    /// The name goes to the first question by index, so the base must return at least one.
    /// </summary>
    public override List<JsonMap> Make()
    {
        var questions = base.Make();
        questions[0]["name"] = HungrySheepRules.Tutorial;
        return questions;
    }

    protected override JsonMap? Draw(HungrySheepRecipe recipe, Random random)
    {
        // The recipe does not carry its range of moves, so its stretch is found by identity; a
        // copy of the recipe would match none and First would throw.
        var stretch = Stretches.First(stretch => ReferenceEquals(stretch.Recipe, recipe));
        var sketch = new MazeSketch(new CellGrid(recipe.Columns, recipe.Rows)).Scatter("s", recipe.Stumps, random);
        var letters = ColourLetters.Shuffled(random).ToList();
        foreach (var (chain, length) in recipe.Chains.Index())
            if (!LayChain(sketch, letters[chain], length, chain < recipe.TwoParents, random))
                return null;
        var start = new HungrySheepBoard(Write(sketch));
        var (farthest, steps) = Roam(start, random.Next(stretch.FewestMoves, stretch.MostMoves + 1));
        if (steps < stretch.FewestMoves)
            return null;
        // One patch of grass can be covered in many ways, of which few work.
        var grass = farthest.Select(Occupied).MaxBy(tiles => Touches(sketch.Grid, tiles) + random.NextDouble())!;
        // Stumps and tiles already chosen are left out, so spare grass adds to the count instead
        // of falling on grass.
        var spare = sketch.Grid.Cells.Where(cell => sketch[cell] != "s" && !grass.Contains(cell)).Shuffled(random);
        // A sheep may start on grass, so its code is kept behind the new ground: "dR0" becomes
        // "wR0", and an empty cell becomes "w".
        foreach (var cell in grass.Concat(spare.Take(recipe.SpareGrass)))
            sketch[cell] = "w" + sketch[cell].TrimStart('d');
        return Write(sketch);
    }

    private static JsonMap Write(MazeSketch sketch) => new() { ["maze"] = sketch.Rows(plain: "d") };

    private static HashSet<int> Occupied(HungrySheepBoard board) => [.. board.Flock.Select(sheep => sheep.TileIndex)];

    /// <summary>
    /// Each adjoining pair counts from both sides: three tiles in a row give 4, a square of four
    /// gives 8. As scores are whole numbers, the fraction below 1 that Draw adds only breaks ties.
    /// </summary>
    private static int Touches(CellGrid grid, HashSet<int> tiles) =>
        tiles.Sum(tile => grid.Neighbours(tile).Count(tiles.Contains));

    /// <summary>
    /// A random walk without going back: false means it was boxed in, with the part laid so far
    /// still in the sketch, which the caller must then drop.
    /// </summary>
    private static bool LayChain(MazeSketch sketch, char letter, int length, bool hasTwoParents, Random random)
    {
        var choices = sketch.Grid.Cells;
        for (var place = 0; place < length; place++)
        {
            var free = choices.Where(cell => sketch[cell] == "").ToList();
            if (free.Count == 0)
                return false;
            var cell = random.OneOf(free);
            var isParent = place == 0 || hasTwoParents && place == length - 1;
            // With letter r and length 3 this gives dR0, dr1, dr2, or dR2 at the end with two
            // parents.
            sketch[cell] = $"d{(isParent ? char.ToUpperInvariant(letter) : letter)}{place}";
            choices = sketch.Grid.Neighbours(cell);
        }
        return true;
    }

    /// <returns>The boards whose sheep cover tiles that they cannot cover in fewer steps, and how many steps that is.</returns>
    private (List<HungrySheepBoard> Boards, int Steps) Roam(HungrySheepBoard start, int mostSteps)
    {
        HashSet<string> seen = [start.Key];
        HashSet<CellSet> covered = [Cover(start)];
        List<HungrySheepBoard> front = [start];
        var farthest = (front, 0);
        for (var steps = 1; steps <= mostSteps && seen.Count < SearchLimit; steps++)
        {
            front = [.. front.SelectMany(Following).Where(board => seen.Add(board.Key))];
            // Boards with known cover stay in the front, as they may lead to new covers later;
            // they just do not count as farthest. Of several new boards with equal cover the first
            // is kept. A layer that reaches the limit is not recorded, so the result stays with an
            // earlier one.
            if (seen.Count < SearchLimit && front.FindAll(board => covered.Add(Cover(board))) is [_, ..] fresh)
                farthest = (fresh, steps);
        }
        return farthest;
    }

    private static CellSet Cover(HungrySheepBoard board) =>
        board.Flock.Aggregate(default(CellSet), (tiles, sheep) => tiles.With(sheep.TileIndex));

    /// <summary>
    /// Apply changes the board it is called on, so each move gets its own copy.
    /// </summary>
    private static IEnumerable<HungrySheepBoard> Following(HungrySheepBoard board)
    {
        foreach (var move in board.Moves())
        {
            var next = board.Copy();
            next.Apply(move);
            yield return next;
        }
    }
}
