using Games.Kit.Solids;

namespace Games.RotateProjection;

public sealed class RotateProjectionRules : BoardRules<Move>
{
    public override string Qtype => "rotateprojection";

    public override Board<Move> Read(JsonMap question) => new RotateProjectionBoard(question);

    /// <summary>Every figure has the same 24 poses, so it is the cubes that make one harder than another.</summary>
    public override Solution? Solve(JsonMap question, int limit = 10_000_000)
    {
        var board = new RotateProjectionBoard(question);
        return board.Solve(limit) is { } way
            ? new Solution(
                [.. way.Select(move => move.ToString())],
                way.Count * 2 + board.Figure.Cubes.Count + board.Hole.Cells.Count
            )
            : null;
    }

    public override IReadOnlyList<string>? Miss(JsonMap question) =>
        new RotateProjectionBoard(question).Fits ? null : [nameof(Move.Decide)];

    /// <summary>One of the figure's outlines is the hole's.</summary>
    public override int? PossibleAnswers(JsonMap question)
    {
        var board = new RotateProjectionBoard(question);
        var fitting = CubeTurn.All.Count(turn => FlatFigure.Of(board.Figure.Turned(turn), LookFrom.Left).IsLike(board.Hole));
        return Math.Max(2, CubeTurn.All.Count() / Math.Max(1, fitting));
    }

    /// <summary>Figure and hole may be turned together about the way to the wall. Places count in half cells from the middle of each.</summary>
    public override string Form(JsonMap question)
    {
        var board = new RotateProjectionBoard(question);
        var cubes = board.Figure.Cubes.Select(cube => 2 * (cube.Centre - board.Figure.Middle));
        return Forms.OfCells([
            .. cubes.Select(place => ((int)-place.Z, (int)place.Y, $"{(int)place.X}")),
            .. board.Hole.Places.Select(place => ((int)(2 * place.X), (int)(2 * place.Y), "hole")),
        ]);
    }

    public override IEnumerable<string> Check(JsonMap question)
    {
        var board = new RotateProjectionBoard(question);
        if (board.Fits)
            yield return "fits before it is turned";
        if (!board.Figure.IsConnected())
            yield return "has a figure that falls apart";
        var outlines = CubeTurn.All.Select(turn => FlatFigure.Of(board.Figure.Turned(turn), LookFrom.Left).AtCorner());
        if (outlines.Any(outline => !outline.IsLike(board.Hole) && HasRoom(board.Hole, outline)))
            yield return "has a hole with room for another outline than its own";
        if (board.Hole.HasIsland)
            yield return "has a piece of wall that floats in the hole";
    }

    /// <summary>Anywhere in it: a child could not tell whether such a figure will pass.</summary>
    private static bool HasRoom(FlatFigure hole, FlatFigure outline) =>
        (from x in Enumerable.Range(0, hole.Width) from y in Enumerable.Range(0, hole.Height) select outline.Moved(x, y)).Any(
            moved => moved.Cells.IsSubsetOf(hole.Cells)
        );
}
