using System.Numerics;
using Brelvox.Server.Pictures;

namespace Brelvox.Server.Comets;

/// <summary>
/// Each brick is the sum of the two it lies on. The first steps can be worked out from the top down;
/// in the later ones no two known bricks touch the asked one, and only trying a number shows the way.
/// </summary>
public sealed class Pyramid : CometPuzzle
{
    private static readonly int[] RowCounts = [3, 5, 4, 5];
    private static readonly Vector2 Brick = new(210, 122);

    private readonly bool isByTrying;
    private readonly int[] ground;

    public Pyramid(int step, Random random)
    {
        int rows = RowCounts[step];
        isByTrying = step >= 2;
        ground = Different(random, rows, step == 1 ? 1 : 2, step == 1 ? 8 : 13);
        Asked = step switch
        {
            2 => [random.Next(1, 3)],
            3 => [.. Different(random, 2, 1, 3)],
            _ => [random.Next(2) * (rows - 1)],
        };
        ground[Asked[^1]] = Answer;
        var bricks = Built(ground);
        Shown = [.. bricks.Select(row => new int?[row.Length])];
        for (int row = 0; row < rows; row++)
        {
            int length = rows - row;
            // From the top down each row needs one known brick; at the ground it is the one farthest from the asked.
            IEnumerable<int> known =
                isByTrying ? Enumerable.Range(0, length).Where(place => length == 1 || (row == 0 && !Asked.Contains(place)))
                : row == 0 ? [rows - 1 - Asked[0]]
                : [random.Next(length)];
            foreach (int place in known)
                Shown[row][place] = bricks[row][place];
        }
    }

    /// <summary>The numbers that are given, the ground row first.</summary>
    public int?[][] Shown { get; }

    /// <summary>The places in the ground row that bear the question mark. They hide the same number.</summary>
    public int[] Asked { get; }

    public override int Answer => ground[Asked[0]];

    internal override Words Question => new(Asked.Length > 1 ? "pyramid/twins" : "pyramid");

    internal override IReadOnlyList<SolutionPage> Solution
    {
        get
        {
            var solved = Built(ground);
            if (!isByTrying)
                return
                [
                    new(new("pyramid/down"), painting => Paint(painting, solved, fromRow: solved.Length - 2)),
                    new(new("pyramid/on"), painting => Paint(painting, solved)),
                ];
            int top = solved[^1][0],
                withZero = Trying(0)[^1][0],
                rise = Trying(1)[^1][0] - withZero;
            return
            [
                new(new("pyramid/zero", withZero, top - withZero), painting => Paint(painting, Trying(0))),
                new(new("pyramid/one", rise), painting => Paint(painting, Trying(1))),
                new(new("pyramid/divide", top - withZero, rise, Answer), painting => Paint(painting, solved)),
            ];
        }
    }

    internal override void Paint(Painting painting) => Paint(painting, null);

    private static int[][] Built(int[] row) =>
        row.Length == 1 ? [row] : [row, .. Built([.. row.Zip(row.Skip(1), (left, right) => left + right)])];

    private int[][] Trying(int number) => Built([.. ground.Select((value, place) => Asked.Contains(place) ? number : value)]);

    /// <param name="filled">What to write on the bricks from <paramref name="fromRow"/> upwards.</param>
    private void Paint(Painting painting, int[][]? filled, int fromRow = 0)
    {
        float zoom =
            Shown.Length == 3 ? 1.4f
            : Shown.Length == 4 ? 1.2f
            : 1;
        var size = Brick * zoom;
        foreach (var (row, numbers) in Shown.Index())
        foreach (var (place, given) in numbers.Index())
        {
            var centre = size * new Vector2(place - (numbers.Length - 1) / 2f, (Shown.Length - 1) / 2f - row);
            bool isAsked = row == 0 && Asked.Contains(place);
            int? number = row >= fromRow ? filled?[row][place] ?? given : given;
            var (light, full) =
                isAsked ? (0xffe3ea, 0xffb3c1)
                : given is null ? (0xffffff, 0xf3ead6)
                : (0xffe98a, 0xffbe4d);
            painting
                .FillEdged(Shape.Box(centre, size.X - 10, size.Y - 10, 20), light, full)
                .Fill(Shape.Box(centre - size * new Vector2(0.28f, 0.32f), size.X * 0.2f, 8, 4), 0xffffff, strength: 0.8f)
                .Text(
                    number?.ToString() ?? (isAsked ? "?" : ""),
                    centre,
                    68 * zoom,
                    given is not null && number == given ? Painting.Edge : Red
                );
        }
        painting.Fellow(ground[0], new Vector2(-470, -190), 160);
    }
}
