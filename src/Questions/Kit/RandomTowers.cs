using Games.Kit.Solids;
using Games.Towers;

namespace Brelvox.Questions;

/// <param name="Cubes">In each piece.</param>
/// <param name="Depth">In cubes; a tower of depth 1 is flat.</param>
/// <param name="Feet">So many pieces may stand on the ground.</param>
public sealed record TowerPlan(int Pieces, int Cubes, int Depth, int Feet, int MostHeight = 8);

/// <summary>Stacks towers for the makers.</summary>
public static class RandomTowers
{
    private const int Width = 6,
        TriesForAPiece = 40;

    /// <summary>Drops piece after piece from above.</summary>
    /// <param name="keeps">Whether the tower so far is worth building on.</param>
    /// <returns>Null when a piece found no place, or stands by itself.</returns>
    public static Tower? Stack(TowerPlan plan, Random random, Func<Tower, bool> keeps)
    {
        var tower = new Tower([]);
        while (tower.Pieces.Count < plan.Pieces)
        {
            var below = tower;
            var higher = Enumerable
                .Range(0, TriesForAPiece)
                .Select(_ => Dropped(below, plan, random))
                .Where(piece =>
                    piece.Max.Y < plan.MostHeight
                    && (piece.Min.Y > 0 || below.Pieces.Count(other => other.Min.Y == 0) < plan.Feet)
                )
                .Select(piece => new Tower([.. below.Pieces, piece]))
                .FirstOrDefault(keeps);
            if (higher is null)
                return null;
            tower = higher;
        }
        var hasLoner = tower.Pieces.Index().Any(piece => piece.Item.Min.Y == 0 && !tower.Carries(piece.Index));
        return hasLoner ? null : AtOrigin(tower);
    }

    private static CubeFigure Dropped(Tower tower, TowerPlan plan, Random random)
    {
        var shape = RandomFigures.Grow(random, plan.Cubes, new Cube(4, 3, Math.Min(plan.Depth, 3)));
        var piece = shape.Moved(
            new Cube(random.Next(Width - shape.Size.X + 1), 0, random.Next(plan.Depth - shape.Size.Z + 1)) - shape.Min
        );
        var lifts =
            from cube in piece.Cubes
            from other in tower.Pieces.SelectMany(other => other.Cubes)
            where other.X == cube.X && other.Z == cube.Z
            select other.Y + 1 - cube.Y;
        return piece.Moved(new Cube(0, lifts.Append(0).Max(), 0));
    }

    /// <summary>So that two towers that differ only in their place count as one.</summary>
    private static Tower AtOrigin(Tower tower)
    {
        var back = default(Cube) - tower.Whole.Min;
        return new Tower([.. tower.Pieces.Select(piece => piece.Moved(back))]);
    }
}
