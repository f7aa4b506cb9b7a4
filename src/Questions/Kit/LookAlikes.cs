using Games.Kit.Solids;

namespace Brelvox.Questions;

public enum Likeness
{
    /// <summary>Outlines of quite other figures.</summary>
    Far,

    /// <summary>What is seen when a cube or two lie elsewhere.</summary>
    Near,

    /// <summary>Also what is seen from other sides, the mirror image above all.</summary>
    OtherSides,

    /// <summary>The same, but the true outline is large and lopsided, and the others are as wide and as high.</summary>
    Close,
}

/// <summary>Wrong answers to "what is seen of this figure from there?".</summary>
public static class LookAlikes
{
    private const int Tries = 60,
        FarDifference = 2,
        LargeOutline = 7;

    /// <param name="vary">Makes a figure of the same kind with one cube elsewhere, or fails with null.</param>
    /// <returns>Two outlines unlike the true one and each other, or null when the dice fell badly.</returns>
    public static FlatFigure[]? Two(
        Random random,
        CubeFigure figure,
        LookFrom side,
        Likeness likeness,
        Func<CubeFigure, CubeFigure?> vary
    )
    {
        var truth = FlatFigure.Of(figure, side);
        if (
            likeness == Likeness.Close
            && (truth.Cells.Count < LargeOutline || truth.IsLike(FlatFigure.Of(figure, Opposite(side))))
        )
            return null;
        var seen = new List<FlatFigure> { truth };
        var leastDifference = likeness == Likeness.Far ? FarDifference : 1;
        // The second may stem from the first, or the true one would always be the one between the others.
        var source = figure;
        for (var i = 0; i < Tries && seen.Count < 3; i++)
        {
            var isOtherSide = likeness >= Likeness.OtherSides && random.Next(2) == 0;
            var varied = isOtherSide && random.Next(3) > 0 ? source : vary(source);
            if (varied is null)
                continue;
            var outline = FlatFigure.Of(varied, isOtherSide ? OtherSide(random, side) : side);
            if (likeness == Likeness.Close && (outline.Width != truth.Width || outline.Height != truth.Height))
                continue;
            var isNew = seen.TrueForAll(other => other.Difference(outline) >= leastDifference);
            if (isNew)
                seen.Add(outline);
            if (likeness == Likeness.Far || isNew && random.Next(3) > 0)
                source = varied;
        }
        return seen.Count == 3 ? [seen[1], seen[2]] : null;
    }

    private static LookFrom OtherSide(Random random, LookFrom side) =>
        random.Next(3) > 0 ? Opposite(side)
        : side is LookFrom.Front or LookFrom.Back ? LookFrom.Right
        : LookFrom.Front;

    /// <summary>The sides stand in pairs.</summary>
    private static LookFrom Opposite(LookFrom side) => (LookFrom)((int)side ^ 1);
}
