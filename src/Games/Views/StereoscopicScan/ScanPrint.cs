using System.Collections.Concurrent;
using Games.Kit.Solids;

namespace Games.StereoscopicScan;

/// <summary>What the scanner shows of a model from top to bottom, coarsely: enough to tell whether two models could be taken for each other.</summary>
public sealed class ScanPrint
{
    private const int Slices = 22,
        Cells = 48,
        SampleStep = 4;
    private const float Room = 9.6f,
        BelowTop = 0.4f;

    /// <summary>A difference must last for so many slices, or a finger would pass over it.</summary>
    private const int LastingSlices = 4;

    private static readonly ConcurrentDictionary<StereoscopicScanModelInfo, ScanPrint> Known = [];

    /// <summary>For each slice and row, a bit for each cell.</summary>
    private readonly ulong[][] slices;

    /// <summary>The slice that comes up first: how many rims it has, how round it is, how much of its box it fills, and how large it is.</summary>
    private readonly (int Rims, double Roundness, double Fullness, double Size) first;

    private ScanPrint(StereoscopicScanModelInfo model)
    {
        slices = [.. Enumerable.Range(0, Slices).Select(slice => Fill(model.Slice((slice + 0.5f) * Room / Slices)))];
        var rims = model.Slice(model.Height - BelowTop);
        var area = rims.Sum(Rings.Area);
        var length = rims.Sum(rim => rim.Select((corner, i) => Vector2.Distance(corner, rim[(i + 1) % rim.Count])).Sum());
        var box = Area.Around([.. rims.SelectMany(rim => rim)]).Size;
        first = (rims.Count, 4 * Math.PI * area / (length * length), area / (box.X * box.Y), Math.Sqrt(area));
    }

    /// <summary>The places that the model fills, every few cells.</summary>
    public IReadOnlyList<(int Slice, int Row, int Cell)> Samples =>
        field ??= [
            .. from slice in Enumerable.Range(0, Slices)
            from row in Enumerable.Range(0, Cells / SampleStep).Select(i => i * SampleStep)
            from cell in Enumerable.Range(0, Cells / SampleStep).Select(i => i * SampleStep)
            where (slices[slice][row] >> cell & 1) != 0
            select (slice, row, cell),
        ];

    /// <summary>The same for models that scan alike, such as a ball however it is turned.</summary>
    public string Key => field ??= string.Join(',', slices.Select(slice => slice.Sum(BitOperations.PopCount)));

    public static ScanPrint Of(StereoscopicScanModelInfo model) => Known.GetOrAdd(model, _ => new ScanPrint(model));

    /// <summary>From 0 to 1: the share of the picture that differs, at the heights where they differ most.</summary>
    public float ClearestDifference(ScanPrint other) => Differences(other).OrderDescending().ElementAt(LastingSlices - 1);

    /// <summary>Whether the slice that comes up first could be the other model's.</summary>
    public bool BeginsLike(ScanPrint other)
    {
        const double SameShape = 0.08,
            SameSize = 1.5;
        return first.Rims == other.first.Rims
            && Math.Abs(first.Roundness - other.first.Roundness) < SameShape
            && Math.Abs(first.Fullness - other.first.Fullness) < SameShape
            && Math.Max(first.Size, other.first.Size) < SameSize * Math.Min(first.Size, other.first.Size);
    }

    /// <summary>From 0 to 1, over all heights.</summary>
    public float Likeness(ScanPrint other) => 1 - Differences(other).Average();

    private IEnumerable<float> Differences(ScanPrint other) =>
        slices.Zip(
            other.slices,
            (mine, theirs) =>
                (float)mine.Zip(theirs, (a, b) => BitOperations.PopCount(a ^ b)).Sum()
                / Math.Max(1, mine.Zip(theirs, (a, b) => BitOperations.PopCount(a | b)).Sum())
        );

    private static ulong[] Fill(List<List<Vector2>> rings)
    {
        static float MiddleOf(int cell) => ((cell + 0.5f) / Cells - 0.5f) * Room;
        var edges = rings.SelectMany(ring => ring.Select((corner, i) => (From: corner, To: ring[(i + 1) % ring.Count]))).ToList();
        var rows = new ulong[Cells];
        for (var row = 0; row < Cells; row++)
        {
            var y = MiddleOf(row);
            var crossings = edges
                .Where(edge => edge.From.Y <= y != edge.To.Y <= y)
                .Select(edge =>
                    (
                        X: float.Lerp(edge.From.X, edge.To.X, (y - edge.From.Y) / (edge.To.Y - edge.From.Y)),
                        Way: Math.Sign(edge.From.Y - edge.To.Y)
                    )
                )
                .ToList();
            for (var cell = 0; cell < Cells; cell++)
                if (crossings.Sum(crossing => crossing.X < MiddleOf(cell) ? crossing.Way : 0) > 0)
                    rows[row] |= 1UL << cell;
        }
        return rows;
    }
}
