/*
 * Judges "icfindsquare" questions by trying which empty places complete a square with the fixed
 * dots. Solve searches for itself instead of trusting AnsNum, and Check reports where the named
 * answer and the dots disagree.
 */
using Games.FindSquare;

namespace Games.IcFindSquare;

/// <summary>The one move is the place that is tapped.</summary>
public sealed class IcFindSquareRules : GameRules
{
    public override string Qtype => "icfindsquare";

    public override Solution? Solve(JsonMap question, int limit = 10_000_000)
    {
        var puzzle = MissingCorner.Read(question);
        if (puzzle.EmptyPlaces.SelectMany(puzzle.SquaresAt).FirstOrDefault() is not { } square)
            return null;
        var lattice = DotLattice.Squares;
        // SquaresAt puts the tried place first, so square[0] is the move. Seven fixed dots, a tilt
        // of 0 and a side of 2 give 14 + 0 + 1 = 15.
        return new([$"{square[0]}"], 2 * puzzle.Fixed.Count + 3 * lattice.Tilt(square) + lattice.SideOf(square) / 2);
    }

    public override IReadOnlyList<string> Miss(JsonMap question)
    {
        var puzzle = MissingCorner.Read(question);
        // First throws if the answer is the only empty place.
        return [$"{puzzle.EmptyPlaces.First(place => place != puzzle.AnsNum)}"];
    }

    public override int? PossibleAnswers(JsonMap question) => MissingCorner.Read(question).EmptyPlaces.Count();

    public override string Form(JsonMap question) => DotLattice.Squares.Form(MissingCorner.Read(question).Fixed);

    public override IEnumerable<string> Check(JsonMap question)
    {
        var puzzle = MissingCorner.Read(question);
        if (!puzzle.SquaresAt(puzzle.AnsNum).Any())
            yield return "names a corner that completes no square";
        if (puzzle.EmptyPlaces.Any(place => place != puzzle.AnsNum && puzzle.SquaresAt(place).Any()))
            yield return "has a second place that completes a square";
        // A fixed dot that completes a square has its other three corners among the fixed dots as
        // well.
        if (puzzle.Fixed.Any(dot => puzzle.SquaresAt(dot).Any()))
            yield return "shows a whole square";
    }
}
