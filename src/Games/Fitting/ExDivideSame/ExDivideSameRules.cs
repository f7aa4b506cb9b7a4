/*
 * Applies the dividing rules to triangles: the inherited methods read, solve and compare through
 * the overridden Lattice.
 */
using Games.DivideSame;
using Games.Painting;

namespace Games.ExDivideSame;

public sealed class ExDivideSameRules : DivideSameRules
{
    public override string Qtype => "exdividesame";

    public override Lattice Lattice => TriangleLattice.Triangles;
}
