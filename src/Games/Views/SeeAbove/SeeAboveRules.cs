using Games.Kit.Solids;

namespace Games.SeeAbove;

/// <summary>Any of a question's three mazes may be flown. The move names a map by its part in the play: "ans" is the one of the maze being flown.</summary>
public sealed class SeeAboveRules : ChoiceRules
{
    public const string Ans = "ans",
        FakeA = "fakeA",
        FakeB = "fakeB";

    public static IReadOnlyList<string> Keys { get; } = [Ans, FakeA, FakeB];

    public override string Qtype => "seeabove";

    public override bool IsShuffled => true;

    public override IReadOnlyList<Offer> Offers(JsonMap question)
    {
        var mapsDiffer = Pairs(question)
            .All(pair => pair.One.Size != pair.Other.Size || !pair.One.FreeCells.SequenceEqual(pair.Other.FreeCells));
        return
        [
            .. Keys.Select(key => new Offer(key, key == Ans && mapsDiffer).MadeOf(SeeAboveMaze.Read(question, key).FreeCells)),
        ];
    }

    public override string Form(JsonMap question) =>
        string.Join(
            '|',
            Keys.Select(key => CubeForms.Standing(SeeAboveMaze.Read(question, key).FreeCells.Select(cell => (cell, ""))))
                .Order(StringComparer.Ordinal)
        );

    public override IEnumerable<string> Check(JsonMap question)
    {
        foreach (var key in Keys)
        {
            var maze = SeeAboveMaze.Read(question, key);
            if (maze.Start is not { } start)
            {
                yield return $"has no start in \"{key}\"";
                yield break;
            }
            var (column, row) = maze.CellAt(start.Position);
            if (maze.IsWall(column, row))
                yield return $"starts inside a wall in \"{key}\"";
            if (!new CubeFigure(maze.FreeCells).IsConnected())
                yield return $"has a room that cannot be reached in \"{key}\"";
        }
        // From inside nobody knows which way the map's top lies.
        if (Pairs(question).Any(pair => Turned(pair.One).Any(turned => turned.Key == new CubeFigure(pair.Other.FreeCells).Key)))
            yield return "has two mazes that look the same from inside";
    }

    /// <summary>Much to fly through, and few cells in which the maps differ.</summary>
    protected override double Effort(JsonMap question) =>
        Pairs(question)
            .Average(pair =>
            {
                var (one, other) = (pair.One.FreeCells, pair.Other.FreeCells);
                return one.Count + 2.0 * one.Intersect(other).Count() * one.Count / Math.Max(1, one.Union(other).Count());
            });

    private static List<(SeeAboveMaze One, SeeAboveMaze Other)> Pairs(JsonMap question)
    {
        var mazes = Keys.Select(key => SeeAboveMaze.Read(question, key)).ToList();
        return [(mazes[0], mazes[1]), (mazes[1], mazes[2]), (mazes[2], mazes[0])];
    }

    private static IEnumerable<CubeFigure> Turned(SeeAboveMaze maze) =>
        CubeTurn.All.Where(turn => turn.Up == CubeTurn.None.Up).Select(new CubeFigure(maze.FreeCells).Turned);
}
