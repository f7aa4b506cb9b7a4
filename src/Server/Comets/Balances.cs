/*
 * Makes and paints a puzzle in which the weight of one fellow follows from two to four balanced
 * scales. The constructor picks the loads of the step, draws weights for A, B and C and adds up
 * each scale; nothing changes after that. Question, answer and solution all read these values, so
 * they agree. One Paint method draws both the question and the solved picture, and Reasoning
 * writes the lines that lead from the scales to the answer.
 */
using System.Numerics;
using Brelvox.Server.Pictures;

namespace Brelvox.Server.Comets;

/// <summary>Little fellows sit on balanced scales against a weight. How heavy is one of them?</summary>
public sealed class Balances : CometPuzzle
{
    /// <summary>
    /// One row for each step, and Reasoning has a way of solving for each, so the two change
    /// together. In the row of three scales each letter occurs twice in all, in the last row three
    /// times; that is why their sums can be divided by 2 and 3.
    /// </summary>
    private static readonly string[][] Loads =
    [
        ["AA", "AB"],
        ["AAB", "AB"],
        ["AB", "BC", "CA"],
        ["AAB", "BBC", "CCA"],
    ];

    /// <summary>
    /// The offset moves all fellows alike, so A, B and C look different from puzzle to puzzle but
    /// stay distinct from each other within one.
    /// </summary>
    private readonly int step,
        firstFellow;
    /// <summary>
    /// In the order A, B, C, as WeightOf turns a letter into an index.
    /// </summary>
    private readonly int[] weights;

    public Balances(int step, Random random)
    {
        this.step = step;
        firstFellow = random.Next(5);
        // The last step's explanation takes C from A.
        weights = Until(() => Different(random, 3, 2 + step, 9 + 4 * step), made => step < 3 || made[0] > made[2]);
        // Must come after the weights are drawn, because WeightOf reads them. With A = 9 and B = 7
        // the load AAB weighs 25.
        Scales = [.. Loads[step].Select(load => (load, load.Sum(WeightOf)))];
    }

    /// <summary>A letter is a fellow.</summary>
    public (string Load, int Weight)[] Scales { get; }

    /// <summary>
    /// The first two steps have only A and B on their scales, so C cannot be asked there.
    /// </summary>
    public char Asked => step < 2 ? 'B' : 'C';

    public override int Answer => WeightOf(Asked);

    internal override Words Question => new("balances");

    internal override IReadOnlyList<SolutionPage> Solution =>
        [
            new(new($"balances/idea {step}"), painting => painting.Formulas(Reasoning(), firstFellow)),
            new(new("balances/check"), painting => Paint(painting, isSolved: true)),
        ];

    internal override void Paint(Painting painting) => Paint(painting, isSolved: false);

    private int WeightOf(char fellow) => weights[fellow - 'A'];

    private string[] Reasoning()
    {
        var (a, b, c) = (weights[0], weights[1], weights[2]);
        // With two scales r is the same as q, and the steps that have only two don't use it.
        var (p, q, r) = (Scales[0].Weight, Scales[1].Weight, Scales[^1].Weight);
        int all = a + b + c;
        // The last step with A = 9, B = 7, C = 6: the scales show 25, 20 and 21, together 66, so
        // ABC = 22. A − C = 25 − 22 = 3, CCC = 21 − 3 = 18 and C = 6.
        return step switch
        {
            0 => [$"A = {p} ÷ 2 = {a}", $"B = {q} − {a} = {b}"],
            1 => [$"AAB − AB = A", $"A = {p} − {q} = {a}", $"B = {q} − {a} = {b}"],
            2 => [$"AABBCC = {p} + {q} + {r} = {2 * all}", $"ABC = {2 * all} ÷ 2 = {all}", $"C = ABC − AB = {all} − {p} = {c}"],
            _ =>
            [
                $"ABC = ({p} + {q} + {r}) ÷ 3 = {all}",
                $"A − C = AAB − ABC = {p} − {all} = {a - c}",
                $"CCC = CCA − {a - c} = {3 * c}",
                $"C = {3 * c} ÷ 3 = {c}",
            ],
        };
    }

    private void Paint(Painting painting, bool isSolved)
    {
        foreach (var (place, (load, weight)) in Scales.Index())
        {
            // Fills left to right, then the lower row. A third scale stands at the lower left,
            // which leaves the lower right for the plate.
            var beam = new Vector2(place % 2 == 0 ? -325 : 325, place < 2 ? -130 : 185);
            PaintScale(painting, beam);
            foreach (var (seat, fellow) in load.Index())
            {
                // Centres the load over the left tray: two fellows sit 45 to each side, three at
                // −90, 0 and 90.
                var at = beam + new Vector2(-165 + (seat - (load.Length - 1) / 2f) * 90, -88);
                painting.Fellow(fellow - 'A' + firstFellow, at, 94);
                if (isSolved)
                    painting.Text($"{WeightOf(fellow)}", at - new Vector2(0, 72), 44, Red);
            }
            // The upper edge of the right tray: its box is centred at −34 and is 20 high. The
            // weight is built upwards from here.
            var pan = beam + new Vector2(165, -44);
            painting
                .Fill(Shape.Outline(Shape.Circle(pan - new Vector2(0, 104), 17), 10), Painting.Edge)
                .FillEdged(
                    Shape.Polygon([
                        pan + new Vector2(-72, 0),
                        pan + new Vector2(-54, -92),
                        pan + new Vector2(54, -92),
                        pan + new Vector2(72, 0),
                    ]),
                    0xffffff,
                    0xb4c0e4
                )
                .Text($"{weight}", pan - new Vector2(0, 45), 62);
        }
        painting.Plate($"{Asked} = {(isSolved ? Answer : "?")}", new Vector2(Scales.Length == 2 ? 0 : 325, 165), firstFellow);
    }

    /// <summary>
    /// Draws around the pivot, with the trays 165 to each side. Paint places fellows and weights by
    /// the same distances, so both must change together.
    /// </summary>
    private static void PaintScale(Painting painting, Vector2 beam)
    {
        foreach (int side in new[] { -1, 1 })
            painting
                .FillEdged(Shape.Box(beam + new Vector2(side * 165, -16), 18, 36, 4), 0xffe27a, 0xf5a623, 5)
                .FillEdged(Shape.Box(beam + new Vector2(side * 165, -34), 280, 20, 10), 0xd5f1ff, 0x7fbdf0, 5);
        painting
            .FillEdged(Shape.Polygon([beam, beam + new Vector2(-56, 92), beam + new Vector2(56, 92)]), 0xf0b98a, 0xb9713a)
            .FillEdged(Shape.Box(beam + new Vector2(0, 96), 190, 22, 11), 0xf0b98a, 0xb9713a)
            .FillEdged(Shape.Box(beam + new Vector2(0, 4), 380, 20, 10), 0xffe27a, 0xf5a623, 5)
            .FillEdged(Shape.Circle(beam + new Vector2(0, 4), 17), 0xff9d7a, 0xf0553c, 5);
    }
}
