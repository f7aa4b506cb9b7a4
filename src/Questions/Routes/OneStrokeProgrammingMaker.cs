/*
 * Makes puzzles in which a program of moves and loops has to light bulbs. Draw picks a shape, and
 * Write fills it with random moves and unrolls its loops into steps. The steps are walked from the
 * origin, and the cells passed become the map. Spare pieces are mixed in, and the board is kept
 * only if the solver finds nothing shorter than the program. Write both returns the steps and adds
 * to the list of pieces, so it must have run before the pieces are counted.
 */
using Brelvox.Engine.Storage;
using Games.Kit.Dots;
using Games.OneStrokeProgramming;

namespace Brelvox.Questions.Routes;

/// <param name="Shapes">Programs with blanks between them: "m" is any move, brackets are a loop.</param>
/// <param name="Rounds">Of a loop.</param>
/// <param name="Spares">Pieces that are not needed.</param>
public sealed record ProgramRecipe(string Shapes, Range Rounds, int Spares = 0);

/// <summary>Writes a program by chance and lays the bulbs where it walks.</summary>
public sealed class OneStrokeProgrammingMaker() : BoardMaker<ProgramRecipe>(new OneStrokeProgrammingRules())
{
    /// <summary>The rug lies on its side, and so do the maps: their tiles stay large.</summary>
    private const int MostColumns = 8,
        MostRows = 5,
        MostUprightRows = 3;

    private const int MostPiecesOfALine = 3,
        AnyLength = 9;

    public override int ThinkingSeconds => 10;

    protected override int SearchLimit => 20_000;

    // The fewest moves count the press on Go.
    protected override IReadOnlyList<Stretch<ProgramRecipe>> Stretches { get; } =
    [
        new(1, 1, 2, AnyLength, new("m mm", 2..2)),
        new(2, 4, 4, AnyLength, new("mmm mmmm", 2..2)),
        new(5, 5, 3, AnyLength, new("(m)", 3..5)),
        new(6, 10, 4, AnyLength, new("(m)m m(m) (m)(m)", 2..4)),
        new(11, 11, 4, AnyLength, new("(mm)", 2..4)),
        new(12, 19, 5, AnyLength, new("(mm)m m(mm) m(m)m", 2..4)),
        new(20, 34, 5, AnyLength, new("(mmm) (m)m(m) (mm)(m) (m)(mm) m(mm)m", 2..4)),
        new(35, 49, 6, AnyLength, new("(mmm)m m(mmm) (mm)(m) (m)(mm) (mm)(mm)", 2..4, Spares: 1)),
        new(50, 51, 5, AnyLength, new("((m)m) (m(m))", 2..3)),
        new(52, 66, 6, AnyLength, new("((m)m)m m(m(m)) ((m)mm) (m(m)m) (mmmm) (mm)m(mm)", 2..4, Spares: 1)),
        new(67, 83, 7, AnyLength, new("((m)mm)m m(m(m)m) ((m)(m)m) (mmmm)m (mmm)(mm) ((mm)m)m", 2..4, Spares: 1)),
        new(84, 100, 8, AnyLength, new("((m)m(m)m) m((m)mmm) (m(mm)m)m (mmm)m(mm) (mm(m)m)m ((m)mm)(m)", 2..4, Spares: 1)),
    ];

    protected override JsonMap? Draw(ProgramRecipe recipe, Random random)
    {
        var shapes = recipe.Shapes.Split(' ');
        var pieces = new List<Command>();
        // The walk begins at the origin and may go below zero, so it is moved to the corner later
        // on.
        var walk = new List<Dot> { default };
        foreach (var step in Write(new Queue<char>(random.OneOf(shapes)), recipe, pieces, random))
            walk.Add(step.From(walk[^1]));
        // Both ends count: a walk from -1 to 2 is four columns wide.
        var (left, top) = (walk.Min(cell => cell.X), walk.Min(cell => cell.Y));
        var (columns, rows) = (walk.Max(cell => cell.X) - left + 1, walk.Max(cell => cell.Y) - top + 1);
        // The rows allowed grow with the columns: 2 columns allow 3 rows, 4 allow 4, and 8 allow
        // 5. A walk that comes back to a cell is refused, so each step has a bulb of its own.
        if (
            columns > MostColumns
            || rows > Math.Clamp(columns, MostUprightRows, MostRows)
            || walk.Distinct().Count() < walk.Count
        )
            return null;
        // In a single row or column a longer program would have too plain a way to follow.
        if (pieces.Count > MostPiecesOfALine && Math.Min(columns, rows) == 1)
            return null;
        // The map is square, with the walk in its upper left and zeros elsewhere. On a side of 4,
        // the cell one row down and two to the right has index 1 · 4 + 2 = 6.
        var side = Math.Max(columns, rows);
        var map = new int[side * side];
        foreach (var cell in walk)
            map[(cell.Y - top) * side + cell.X - left] = (int)(cell == walk[0] ? TileTypes.Start : TileTypes.LightBulb);
        // Counted before the spares join the list, since the check at the end is about the program
        // alone.
        var needed = pieces.Count;
        for (var spare = 0; spare < recipe.Spares; spare++)
            pieces.Add(AnyMove(random));
        // The pieces are sorted by type and rounds, so their order gives away neither the program
        // nor the spares.
        var question = new JsonMap
        {
            ["map_dimensions"] = side,
            ["map"] = map.Select(code => (object?)code).ToList(),
            ["pieces"] = pieces
                .OrderBy(piece => (piece.Type, piece.LoopCount))
                .Select(piece => (object?)piece.ToString())
                .ToList(),
        };
        // One more for the press on Go: "(m)m" has three pieces and must take four moves. If a
        // shorter program does it too, or no solution comes back, the question is dropped.
        return Rules.Solve(question, SearchLimit)?.Moves.Count == needed + 1 ? question : null;
    }

    /// <summary>
    /// The cast counts on the moves being the first values of the enum, as many as there are move
    /// codes.
    /// </summary>
    private static Command AnyMove(Random random) => new((PuzzlePieceTypes)random.Next(Command.MoveCodes.Length));

    /// <summary>Reads the shape up to the end of its row, and notes the pieces that it draws.</summary>
    /// <returns>The steps that the row walks.</returns>
    private static List<Command> Write(Queue<char> shape, ProgramRecipe recipe, List<Command> pieces, Random random)
    {
        var steps = new List<Command>();
        // All levels take from the same queue, so a loop's call eats its closing bracket and the
        // caller goes on right behind it. Any sign but a bracket is a move.
        while (shape.TryDequeue(out var sign) && sign != ')')
        {
            var piece = sign == '(' ? new Command(PuzzlePieceTypes.Loop, random.Within(recipe.Rounds)) : AnyMove(random);
            pieces.Add(piece);
            // The body is written once, as an argument, and then repeated, so all rounds walk the
            // same steps and its pieces are noted once. "(m)" with 3 rounds makes two pieces and
            // three steps.
            if (sign == '(')
                steps.AddRange(Enumerable.Repeat(Write(shape, recipe, pieces, random), piece.LoopCount).SelectMany(body => body));
            else
                steps.Add(piece);
        }
        return steps;
    }
}
