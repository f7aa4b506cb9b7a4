namespace Games.FindSquare;

/// <summary>Among some dots lie the corners of one regular shape. A move is the dot that is tapped.</summary>
public abstract class DotShapeRules(DotLattice lattice) : GameRules
{
    /// <summary>A shape with less skew than this looks regular, and could not fairly be called wrong.</summary>
    public const float VisibleSkew = 1.2f;

    /// <summary>Up to this skew a shape is worth a second look.</summary>
    public const float TemptingSkew = 1.55f;

    public override Solution? Solve(JsonMap question, int limit = 10_000_000)
    {
        var picks = Picks(question);
        if (picks.Find(lattice.IsRegular) is not { } shape)
            return null;
        var lures = picks.Count(pick => lattice.Skew(pick) < TemptingSkew);
        return new(Moves(shape), Read(question).Count + Math.Log2(lures) + lattice.SideOf(shape) / 2 + 2 * lattice.Tilt(shape));
    }

    public override IReadOnlyList<string>? Miss(JsonMap question) =>
        Picks(question).Where(pick => !lattice.IsRegular(pick)).Select(Moves).FirstOrDefault();

    public override int? PossibleAnswers(JsonMap question) => Picks(question).Count;

    public override string Form(JsonMap question) => lattice.Form(Read(question));

    public override IEnumerable<string> Check(JsonMap question)
    {
        var picks = Picks(question);
        var answer = picks[0];
        if (!lattice.IsRegular(answer))
            yield return "does not begin with the shape's corners";
        else if (MathF.Abs(lattice.SideOf(answer) - lattice.SideOf([answer[0], answer[2]])) > 0.01f)
            yield return "lists the corners in an order that crosses the outline";
        if (picks.Skip(1).Any(pick => lattice.Skew(pick) < VisibleSkew))
            yield return "has a second shape that looks right";
    }

    private static string[] Moves(int[] dots) => Array.ConvertAll(dots, dot => $"{dot}");

    private List<int> Read(JsonMap question) => lattice.Read(question, lattice.Corners);

    private List<int[]> Picks(JsonMap question) => [.. DotLattice.Picks(Read(question), lattice.Corners)];
}
