/*
 * Makes a random heap in a corner and derives answer, question, solution and pictures from its
 * table of heights. The constructor has Heap thrown until the number of cubes suits the step, and
 * nothing changes afterwards. Steps 0 and 1 ask for the cubes, step 2 for those missing from the
 * full cube, step 3 for the squares on the outside. At turns places in the heap into points of the
 * picture, and all drawing of cubes rests on its view from the front, with x running to the right
 * and y to the left.
 */
using System.Numerics;
using Brelvox.Server.Pictures;

namespace Brelvox.Server.Comets;

/// <summary>
/// Cubes are heaped up: how many are there, how many are missing from a big cube, how many squares would take paint?
/// No pile is higher than those behind it, so the top of each can be seen.
/// </summary>
public sealed class CubeHeap : CometPuzzle
{
    /// <summary>
    /// These are step numbers, compared with step throughout the class.
    /// </summary>
    private const int Missing = 2,
        Painted = 3;

    /// <summary>
    /// Bounds for the number of cubes by step, both included, even where something else is asked.
    /// At step 2, 28 to 46 of 64 cubes leave 18 to 36 missing.
    /// </summary>
    private static readonly (int Least, int Most)[] Counts = [(7, 10), (14, 21), (28, 46), (24, 40)];
    /// <summary>
    /// Top, left and right, in the order of Seen and of the faces in PaintCube. PaintColours pairs
    /// them by index, so the three must stay in step.
    /// </summary>
    private static readonly (int Light, int Full)[] Faces = [(0xfff3b0, 0xffd75e), (0xff9d7a, 0xf07850), (0x8fd8ff, 0x4fa8ec)];

    /// <summary>
    /// The side is the length of the floor and also the greatest height.
    /// </summary>
    private readonly int step,
        side;

    public CubeHeap(int step, Random random)
    {
        // Both fields must be set before the first throw, because Heap reads them.
        this.step = step;
        side = step < Missing ? 3 : 4;
        var (least, most) = Counts[step];
        // The product is above zero only if both far ends along the walls hold a cube. As heights
        // never grow away from the corner, the piles along both walls are then all filled, and
        // PaintSums meets no empty row.
        Heights = Until(
            () => Heap(random),
            heights =>
                heights.Cast<int>().Sum() is var cubes
                && cubes >= least
                && cubes <= most
                && heights[0, side - 1] * heights[side - 1, 0] > 0
        );
    }

    /// <summary>From the corner at the back.</summary>
    public int[,] Heights { get; }

    /// <summary>
    /// For the paint, each square that looks up, left or right has a partner looking the opposite
    /// way, underneath and against the walls included, hence the doubling. With a side of 4 that is
    /// at most 2 × 48 = 96, which still fits the two digits of Options.
    /// </summary>
    public override int Answer =>
        step switch
        {
            Missing => side * side * side - Cubes,
            Painted => 2 * Seen.Sum(),
            _ => Cubes,
        };

    /// <summary>
    /// The side is handed to each of the three texts as the value for their gap.
    /// </summary>
    internal override Words Question =>
        new(
            step switch
            {
                Missing => "cubes/missing",
                Painted => "cubes/painted",
                _ => "cubes",
            },
            side
        );

    /// <summary>
    /// The first page shows how to count, the second one calculates. Painting needs its own pair,
    /// since there squares are added and not piles.
    /// </summary>
    internal override IReadOnlyList<SolutionPage> Solution =>
        step == Painted
            ?
            [
                new(new("cubes/colours"), PaintColours),
                new(
                    new("cubes/double"),
                    painting =>
                        PaintBeside(painting, [$"{string.Join(" + ", Seen)} = {Seen.Sum()}", $"{Seen.Sum()} × 2 = {Answer}"])
                ),
            ]
            :
            [
                new(new("cubes/piles"), painting => PaintHeap(painting, withHeights: true)),
                new(new(step == Missing ? "cubes/subtract" : "cubes/add", side * side * side), PaintSums),
            ];

    /// <summary>
    /// Added up anew at each call, which is cheap for at most 16 piles.
    /// </summary>
    private int Cubes => Heights.Cast<int>().Sum();

    private IEnumerable<int> Places => Enumerable.Range(0, side);

    /// <summary>The squares that look up, left and right.</summary>
    private int[] Seen =>
        [Heights.Cast<int>().Count(height => height > 0), Places.Sum(x => Heights[x, 0]), Places.Sum(y => Heights[0, y])];

    /// <summary>
    /// A larger side gets smaller cubes, 102 for 3 and 76.5 for 4, so the full cube always takes
    /// the same space.
    /// </summary>
    private float Edge => 306f / side;

    internal override void Paint(Painting painting)
    {
        PaintHeap(painting, withHeights: false);
        painting.Fellow(step + 1, new Vector2(-480, 170), 170).Text("?", new Vector2(-385, 70), 100, Red);
    }

    /// <summary>
    /// Goes outwards from the corner, so both neighbours behind a place are filled before it is
    /// reached.
    /// </summary>
    private int[,] Heap(Random random)
    {
        var heights = new int[side, side];
        foreach (int x in Places)
        foreach (int y in Places)
        {
            // A pile is at most as high as the lower of its neighbours behind. Halving 0 to 4
            // takes off 0 or 1 twice as often as 2: with neighbours of 3 and 2, it becomes 2, 1 or
            // 0.
            int most = Math.Min(x > 0 ? heights[x - 1, y] : side, y > 0 ? heights[x, y - 1] : side);
            heights[x, y] = x + y == 0 ? side - (step == 0 ? random.Next(2) : 0) : Math.Max(0, most - random.Next(5) / 2);
        }
        return heights;
    }

    /// <summary>
    /// Before scaling, the full cube reaches from -1.04 × side at the back's top to 0.96 × side at
    /// the floor's front. Adding 0.04 × side centres it, so it spans 306 up and down and fits the
    /// room's height of 640.
    /// </summary>
    private Vector2 At(float x, float y, float z) =>
        new Vector2((x - y) * 0.95f, (x + y) * 0.48f - z * 1.04f + 0.04f * side) * Edge;

    /// <summary>
    /// The floor comes first, so that its chequered tiles show just where no cube stands.
    /// </summary>
    private void PaintHeap(Painting painting, bool withHeights)
    {
        foreach (int x in Places)
        foreach (int y in Places)
            painting.Fill(
                Shape.Polygon([At(x, y, 0), At(x + 1, y, 0), At(x + 1, y + 1, 0), At(x, y + 1, 0)]),
                0x8a6a3a,
                strength: (x + y) % 2 == 0 ? 0.12f : 0.2f
            );
        // The outline of the full cube, drawn before the heap, lets the gaps be judged against it.
        if (step == Missing)
            painting.Fill(
                Shape.Outline(
                    Shape.Polygon([
                        At(0, 0, side),
                        At(side, 0, side),
                        At(side, 0, 0),
                        At(side, side, 0),
                        At(0, side, 0),
                        At(0, side, side),
                    ]),
                    4
                ),
                Painting.Edge,
                strength: 0.35f
            );
        // From back to front and from the bottom up, so nearer cubes cover farther ones. A pile's
        // number stays visible because no pile in front is higher.
        foreach (int x in Places)
        foreach (int y in Places)
        {
            for (int z = 0; z < Heights[x, y]; z++)
                PaintCube(painting, x, y, z);
            if (withHeights && Heights[x, y] > 0)
                painting.Text($"{Heights[x, y]}", At(x + 0.5f, y + 0.5f, Heights[x, y]), Edge * 0.6f, Red);
        }
    }

    /// <summary>
    /// The three visible faces meet at the near corner. The order top, left, right must match
    /// Faces.
    /// </summary>
    private void PaintCube(Painting painting, int x, int y, int z)
    {
        var near = At(x + 1, y + 1, z + 1);
        Vector2[][] faces =
        [
            [near, At(x, y + 1, z + 1), At(x, y, z + 1), At(x + 1, y, z + 1)],
            [near, At(x, y + 1, z + 1), At(x, y + 1, z), At(x + 1, y + 1, z)],
            [near, At(x + 1, y, z + 1), At(x + 1, y, z), At(x + 1, y + 1, z)],
        ];
        foreach (var (face, (light, full)) in faces.Zip(Faces))
            painting.FillEdged(Shape.Polygon(face), light, full, 5);
    }

    private void PaintColours(Painting painting)
    {
        painting.At(new Vector2(-240, 0), 1, () => PaintHeap(painting, withHeights: false));
        foreach (var (row, count) in Seen.Index())
            painting
                .FillEdged(Shape.Box(new Vector2(290, (row - 1) * 160), 110, 110, 12), Faces[row].Light, Faces[row].Full)
                .Text($"{count}", new Vector2(440, (row - 1) * 160), 84);
    }

    /// <summary>
    /// One line for each x, then the total of those lines. Piles of 3, 2 and 0 give "3 + 2 = 5", a
    /// lone pile just its height. Step 2 ends with the subtraction from the full cube.
    /// </summary>
    private void PaintSums(Painting painting)
    {
        var rows = Places.Select(x => Places.Select(y => Heights[x, y]).Where(height => height > 0).ToArray()).ToList();
        string[] lines =
        [
            .. rows.Select(row => row.Length > 1 ? $"{string.Join(" + ", row)} = {row.Sum()}" : $"{row.Sum()}"),
            $"{string.Join(" + ", rows.Select(row => row.Sum()))} = {Cubes}",
            .. step == Missing ? [$"{side * side * side} − {Cubes} = {Answer}"] : (string[])[],
        ];
        PaintBeside(painting, lines);
    }

    /// <summary>
    /// Step 3 adds squares, so the heights on the piles are left out there.
    /// </summary>
    private void PaintBeside(Painting painting, string[] lines)
    {
        painting.At(new Vector2(-370, 0), 0.85f, () => PaintHeap(painting, withHeights: step != Painted));
        painting.At(new Vector2(270, 0), 0.85f, () => painting.Formulas(lines, 0));
    }
}
