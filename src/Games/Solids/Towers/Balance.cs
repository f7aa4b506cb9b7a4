namespace Games.Towers;

/// <summary>
/// A tower stands when there are upward forces at the corners of the faces on which its pieces lie that carry each piece and keep it from tipping.
/// That is "the middle of the weight lies over the support", and it also holds where a piece rests on several others.
/// </summary>
internal static class Balance
{
    /// <summary>For each piece: its weight, and the weight's leverage along x and along z.</summary>
    private const int Equations = 3;
    private const double Tiny = 1e-7;

    /// <param name="inset">By so much the corners are moved towards the middle of their face.</param>
    public static bool Holds(Tower tower, double inset)
    {
        var owners = tower
            .Pieces.Index()
            .SelectMany(piece => piece.Item.Cubes.Select(cube => (cube, piece.Index)))
            .ToDictionary();
        var loads = new double[tower.Pieces.Count * Equations];
        var forces = new List<double[]>();
        double[] corners = [inset - 0.5, 0.5 - inset];
        foreach (var (cube, piece) in owners)
        {
            Add(loads, piece, 1, cube.X, cube.Z);
            var liesOnAPiece = owners.TryGetValue(cube with { Y = cube.Y - 1 }, out var below);
            if (liesOnAPiece ? below == piece : cube.Y > 0)
                continue;
            foreach (var (x, z) in corners.SelectMany(_ => corners, (x, z) => (cube.X + x, cube.Z + z)))
            {
                var force = new double[loads.Length];
                Add(force, piece, 1, x, z);
                if (liesOnAPiece)
                    Add(force, below, -1, x, z);
                forces.Add(force);
            }
        }
        return CanMakeUp(forces, loads);
    }

    private static void Add(double[] sums, int piece, double force, double x, double z)
    {
        sums[piece * Equations] += force;
        sums[piece * Equations + 1] += force * x;
        sums[piece * Equations + 2] += force * z;
    }

    /// <summary>
    /// Whether some share of each force, none negative, adds up to the loads: the first phase of the simplex method, with Bland's rule against circling.
    /// </summary>
    /// <param name="loads">None negative.</param>
    private static bool CanMakeUp(List<double[]> forces, double[] loads)
    {
        var rows = loads.Select((load, i) => forces.Select(force => force[i]).Append(load).ToArray()).ToArray();
        var basis = Enumerable.Range(forces.Count, rows.Length).ToArray();
        var unmet = Enumerable.Range(0, forces.Count + 1).Select(column => rows.Sum(row => row[column])).ToArray();
        while (Array.FindIndex(unmet, 0, forces.Count, gain => gain > Tiny * 100) is var column and >= 0)
        {
            var leaving = Enumerable
                .Range(0, rows.Length)
                .Where(i => rows[i][column] > Tiny)
                .MinBy(i => (Math.Round(rows[i][^1] / rows[i][column], 9), basis[i]));
            var pivot = rows[leaving];
            foreach (var row in rows.Append(unmet).Where(row => row != pivot))
                Subtract(row, pivot, row[column] / pivot[column]);
            Subtract(pivot, pivot, 1 - 1 / pivot[column]);
            basis[leaving] = column;
        }
        return unmet[^1] < Tiny * 100;
    }

    private static void Subtract(double[] row, double[] other, double times)
    {
        if (times == 0)
            return;
        for (var i = 0; i < row.Length; i++)
            row[i] -= other[i] * times;
    }
}
