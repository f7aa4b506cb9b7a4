using Brelvox.Engine.Storage;
using Game.MissionMaze;

namespace Brelvox.Questions.Walking;

/// <param name="Kinds">The codes of the cards that come beside left and right.</param>
/// <param name="Plates">Turn cells and cheeses together.</param>
/// <param name="Headings">The first directions to draw from.</param>
public sealed record MissionMazeRecipe(
    int Columns,
    int Rows,
    int Cards,
    string Kinds,
    int Plates,
    int Cheeses,
    int Blocks,
    string Headings = "udlr"
)
{
    /// <summary>A card that is new here, and so comes in every question.</summary>
    public InstructionType? Lesson { get; init; }
}

/// <summary>Lays out plates, lets the mouse run several sets of cards, puts a cheese where each run ends, and draws the set that is shown.</summary>
public sealed class MissionMazeMaker() : BoardMaker<MissionMazeRecipe>(new MissionMazeRules())
{
    private const int RunsTried = 150;

    public override int ThinkingSeconds => 6;

    protected override IReadOnlyList<Stretch<MissionMazeRecipe>> Stretches { get; } =
    [
        new(1, 1, 1, 1, new(5, 3, 1, "", 3, 2, 0, "u")),
        new(2, 5, 1, 1, new(5, 4, 1, "f", 4, 3, 0, "u")),
        new(6, 12, 1, 1, new(5, 4, 1, "f", 5, 3, 0)),
        new(13, 19, 1, 1, new(5, 4, 2, "", 7, 3, 0)),
        new(20, 29, 1, 1, new(6, 4, 2, "f", 10, 4, 2)),
        new(30, 34, 1, 1, new(5, 4, 2, "b", 9, 3, 0) { Lesson = InstructionType.Back }),
        new(35, 49, 1, 1, new(7, 4, 3, "fb", 14, 5, 3)),
        new(50, 64, 1, 1, new(8, 5, 4, "fb", 19, 6, 4)),
        new(65, 79, 1, 1, new(9, 5, 5, "fb", 23, 7, 5)),
        new(80, 90, 1, 1, new(10, 6, 6, "fb", 29, 8, 6)),
        new(91, 100, 1, 1, new(10, 6, 8, "fb", 32, 8, 6)),
    ];

    protected override JsonMap? Draw(MissionMazeRecipe recipe, Random random)
    {
        var places = Enumerable.Range(0, recipe.Columns * recipe.Rows).ToArray();
        random.Shuffle(places);
        string[] things = ["s", .. Enumerable.Repeat("2", recipe.Plates), .. Enumerable.Repeat("1", recipe.Blocks)];
        var cells = Array.ConvertAll(places, place => place < things.Length ? things[place] : "0");
        var heading = $"{random.OneOf(recipe.Headings)}";
        var board = new MissionMazeBoard(Write([]));
        var runs = Enumerable
            .Range(0, RunsTried)
            .Select(_ => Cards(recipe, random))
            .Where(cards => recipe.Lesson is not { } lesson || cards.Contains(lesson))
            .Select(cards => (Cards: cards, Legs: board.Follow(cards)))
            .Where(run => IsClear(board, run.Legs))
            .DistinctBy(run => run.Legs[^1].To)
            .Take(recipe.Cheeses)
            .ToList();
        if (runs.Count < recipe.Cheeses)
            return null;
        foreach (var run in runs)
            cells[run.Legs[^1].To] = "t";
        return Write(Lineup.Of(random, runs).True.Cards);

        JsonMap Write(InstructionType[] cards) =>
            new()
            {
                ["board"] = cells.Chunk(recipe.Columns).Select(row => string.Join(',', row)).ToList<object?>(),
                ["instruction"] = cards.Select(card => $"{card}"[..1].ToLowerInvariant()).ToList<object?>(),
                ["firstDirection"] = heading,
            };
    }

    /// <summary>Mostly turns, and never two of the other cards in a row.</summary>
    private static InstructionType[] Cards(MissionMazeRecipe recipe, Random random)
    {
        var codes = "rlrl" + recipe.Kinds;
        var cards = new InstructionType[recipe.Cards];
        for (var i = 0; i < cards.Length; i++)
        {
            var from = i > 0 && cards[i - 1] is InstructionType.Forward or InstructionType.Back ? "rl" : codes;
            cards[i] = MissionMazeBoard.InstructionOf($"{random.OneOf(from)}");
        }
        return cards;
    }

    private static bool IsClear(MissionMazeBoard board, List<MouseLeg> legs) =>
        legs.TrueForAll(leg => leg.Length > 0 && board.Stops(leg.To));
}
