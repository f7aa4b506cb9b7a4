/*
 * Applies the shared dot-shape rules to triangles for "findtriangle" questions.
 */
using Games.FindSquare;

namespace Games.FindTriangle;

public sealed class FindTriangleRules() : DotShapeRules(DotLattice.Triangles)
{
    public override string Qtype => "findtriangle";
}
