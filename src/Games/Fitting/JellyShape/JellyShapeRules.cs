/*
 * Solves, checks and identifies questions from their data alone; each method reads the question
 * afresh.
 */
namespace Games.JellyShape;

public sealed class JellyShapeRules : GameRules
{
    public override string Qtype => "jellyshape";

    public override GameKind Kind => GameKind.Junior;

    public override Solution? Solve(JsonMap question, int limit = 10_000_000)
    {
        var puzzle = JellyShapePuzzle.Read(question);
        // Empty slots count in the index: items 101, none, 103 with answer 103 give the move "2".
        // An answer that is not on offer gives -1, hence no solution.
        var slot = puzzle.itemList.ToList().IndexOf(puzzle.answer);
        return slot < 0 ? null : new([$"{slot}"], puzzle.Level + puzzle.itemList.Count(item => item is not null));
    }

    public override IEnumerable<string> Check(JsonMap question)
    {
        // This runs only when the result is enumerated, so a FormatException surfaces there.
        var puzzle = JellyShapePuzzle.Read(question);
        if (!puzzle.HasLevel || puzzle.Hole != puzzle.answer)
            yield return "has a hole that is not the answer's outline";
        if (puzzle.itemList.Count(item => item == puzzle.answer) > 1)
            yield return "offers its answer twice";
    }

    /// <summary>No hole comes twice.</summary>
    public override string Form(JsonMap question) => $"{JellyShapePuzzle.Read(question).Hole.Code}";
}
