/*
 * Judges and describes questions about filling a figure up to a box, working from the pieces that
 * LevelData derives. The first piece is the gap itself, and the others are compared with it by
 * shape key, so position in the box does not decide what is right. Check reports questions that
 * would be ambiguous or hard to see from the fixed view.
 */
using Games.Kit.Solids;

namespace Games.MakeCube;

public sealed class MakeCubeRules : ChoiceRules
{
    /// <summary>In the order of <see cref="LevelData.Pieces"/>.</summary>
    public static readonly string[] Answers = ["blocks", "choicefake1", "choicefake2"];

    private static readonly Vector3 ToViewer = Sight.ToViewer(LevelData.View);

    public override string Qtype => "makecube";

    public override bool IsShuffled => true;

    /// <summary>A piece that could be turned to fit counts as right.</summary>
    public override IReadOnlyList<Offer> Offers(JsonMap question)
    {
        var pieces = LevelData.Read(question).Pieces;
        var gap = pieces[0].ShapeKey;
        return [.. pieces.Select((piece, i) => new Offer(Answers[i], piece.ShapeKey == gap).MadeOf(piece.Cubes))];
    }

    public override string Form(JsonMap question)
    {
        var level = LevelData.Read(question);
        return $"{level.Side} {level.CubeMaxHeight} {CubeForms.OfShapes(level.Pieces[0], level.Pieces[1..])}";
    }

    public override IEnumerable<string> Check(JsonMap question)
    {
        foreach (var fault in base.Check(question))
            yield return fault;
        var level = LevelData.Read(question);
        var pieces = level.Pieces;
        if (level.CubeMaxHeight is < 2 or > 6)
            yield return "has a box that is too low or too high";
        if (!pieces.All(piece => piece.IsConnected()))
            yield return "has a piece that falls apart";
        if (pieces[1].ShapeKey == pieces[2].ShapeKey)
            yield return "offers one piece twice";
        // Turned as on the cards, the hanging columns stand upright. AtCorner then moves them to
        // the origin, where HidesAColumn starts counting.
        if (pieces.Select(piece => piece.Turned(LevelData.Opened).AtCorner()).Append(level.Figure).Any(HidesAColumn))
            yield return "hides the top of a column";
    }

    /// <summary>Hard are large pieces, and wrong ones that differ little.</summary>
    protected override double Effort(JsonMap question)
    {
        var pieces = LevelData.Read(question).Pieces;
        // The right piece counts in full, wrong ones only by the cubes they share with it: 10
        // cubes, with 8 and 7 shared, give 25.
        return pieces.Sum(piece => piece.Cubes.Count(pieces[0].Has));
    }

    /// <summary>
    /// Takes columns to be solid from the floor, so the number of cubes gives the top: three cubes
    /// end at y = 2. An empty column gives y = -1, which tests whether its floor can be seen.
    /// </summary>
    private static bool HidesAColumn(CubeFigure stack) =>
        (
            from x in Enumerable.Range(0, stack.Max.X + 1)
            from z in Enumerable.Range(0, stack.Max.Z + 1)
            select new Cube(x, stack.Cubes.Count(cube => cube.X == x && cube.Z == z) - 1, z)
        ).Any(top => !stack.ShowsFace(top, new Cube(0, 1, 0), ToViewer));
}
