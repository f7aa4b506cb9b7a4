using Games.Kit;
using Games.Kit.Solids;

namespace Brelvox.Questions;

public enum Likeness
{
    /// <summary>Outlines of quite different figures.</summary>
    Far,

    /// <summary>What is seen when a cube or two lie elsewhere.</summary>
    Near,

    /// <summary>Often one is the mirror image of another: what is seen from the opposite side.</summary>
    OtherSides,

    /// <summary>The same, but the outlines are large, and all are as wide and as high.</summary>
    Close,
}

/// <summary>The candidates for "what is seen of this figure from there?".</summary>
public static class LookAlikes
{
    private const int Count = 3,
        Tries = 60,
        FarDifference = 2,
        LargeOutline = 7;

    /// <summary>Figures with different outlines, each of which could be the one on show.</summary>
    /// <param name="vary">Makes a figure of the same kind with one cube elsewhere, or fails with null.</param>
    /// <param name="canBeShown">Asked of all, or the true one would be the one that looks as if it could be shown.</param>
    /// <returns>Null when the dice fell badly.</returns>
    public static Lineup<CubeFigure>? Three(
        Random random,
        CubeFigure parent,
        LookFrom side,
        Likeness likeness,
        Func<CubeFigure, CubeFigure?> vary,
        Func<CubeFigure, bool> canBeShown
    )
    {
        var found = new List<CubeFigure>();
        var wantsTwin = likeness >= Likeness.OtherSides && random.Next(3) > 0;
        var source = parent;
        for (var i = 0; i < Tries && found.Count < Count; i++)
        {
            if (vary(source) is not { } figure)
                continue;
            if (likeness == Likeness.Far)
                source = figure;
            CubeFigure[] offered = wantsTwin && found.Count == 0 ? [figure, Reversed(figure, side)] : [figure];
            if (AreApart([.. found, .. offered], side, likeness) && offered.All(canBeShown))
                found.AddRange(offered);
        }
        return found.Count == Count ? Lineup.Of(random, found) : null;
    }

    private static bool AreApart(List<CubeFigure> figures, LookFrom side, Likeness likeness)
    {
        var outlines = figures.ConvertAll(figure => FlatFigure.Of(figure, side));
        // From above, nothing tells which way up an outline is meant.
        var unseen = side == LookFrom.Top ? Symmetry.Turns : default;
        // Telling left from right comes later.
        if (likeness == Likeness.Far)
            unseen |= Symmetry.Mirror;
        return outlines.DistinctBy(outline => outline.Form(unseen)).Count() == outlines.Count
            && likeness switch
            {
                Likeness.Far => outlines.SkipLast(1).All(other => other.Difference(outlines[^1]) >= FarDifference),
                Likeness.Close => outlines.TrueForAll(outline =>
                    outline.Cells.Count >= LargeOutline
                    && (outline.Width, outline.Height) == (outlines[0].Width, outlines[0].Height)
                ),
                _ => true,
            };
    }

    /// <summary>Left and right change places for the viewer on this side.</summary>
    private static CubeFigure Reversed(CubeFigure figure, LookFrom side) =>
        new(
            figure.Cubes.Select(cube =>
                side is LookFrom.Left or LookFrom.Right
                    ? cube with
                    {
                        Z = figure.Min.Z + figure.Max.Z - cube.Z,
                    }
                    : cube with
                    {
                        X = figure.Min.X + figure.Max.X - cube.X,
                    }
            )
        );
}
