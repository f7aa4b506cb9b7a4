/*
 * Applies the shared dot-shape rules to squares for "findsquare" questions.
 */
namespace Games.FindSquare;

public sealed class FindSquareRules() : DotShapeRules(DotLattice.Squares)
{
    public override string Qtype => "findsquare";
}
