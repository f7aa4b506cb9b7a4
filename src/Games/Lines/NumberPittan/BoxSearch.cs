using Games.Kit.Dots;

namespace Games.NumberPittan;

/// <summary>
/// Finds the boxes that a child could think right: one around each number, with that many frames, no two of them overlapping,
/// and none cut in two by a given line.
/// </summary>
public sealed class BoxSearch
{
    private readonly int width,
        height;
    private readonly Dictionary<DotLine, UInt128> bits;
    private readonly UInt128[] sides;
    private readonly List<Box>[] shapes;

    /// <summary>The frames that must lie in some box: all, where the numbers add up to the board, else none.</summary>
    private readonly ulong toFill;

    public BoxSearch(int width, int height, IReadOnlyDictionary<Dot, int> numbers)
    {
        (this.width, this.height) = (width, height);
        bits = DotLine.OfGrid(width + 1, height + 1).Index().ToDictionary(line => line.Item, line => UInt128.One << line.Index);
        sides =
        [
            .. Enumerable
                .Range(0, width * height)
                .Select(frame => Mask(DotLine.AroundSquare(new Dot(frame % width, frame / width)))),
        ];
        var numbered = numbers.Keys.Aggregate(0UL, (all, frame) => all | Bit(frame));
        toFill = numbers.Values.Sum() == width * height ? (1UL << width * height) - 1 : 0;
        shapes = [.. numbers.Select(number => Shapes(Bit(number.Key), numbered, number.Value))];
    }

    /// <summary>The walls of each answer, as <see cref="Mask"/> gives them.</summary>
    public IEnumerable<UInt128> Answers(IEnumerable<DotLine> givenLines)
    {
        var given = Mask(givenLines);
        var choices = shapes.Select(boxes => boxes.FindAll(box => HangsTogether(box, given))).ToList();
        return Place(choices, toFill, 0);
    }

    /// <summary>A set of lines as one number.</summary>
    public UInt128 Mask(IEnumerable<DotLine> lines) => lines.Aggregate(UInt128.Zero, (all, line) => all | bits[line]);

    private static IEnumerable<UInt128> Place(List<List<Box>> choices, ulong toFill, UInt128 walls)
    {
        if (choices.Count == 0)
            return [walls];
        var withinReach = choices.ConvertAll(boxes => boxes.Aggregate(0UL, (all, box) => all | box.Frames));
        var narrowed = choices
            .Select(
                (boxes, i) =>
                {
                    // A frame that no other box can reach must lie in this one.
                    var own = withinReach.Where((_, other) => other != i).Aggregate(toFill, (left, reach) => left & ~reach);
                    return boxes.FindAll(box => (own & ~box.Frames) == 0);
                }
            )
            .OrderBy(boxes => boxes.Count)
            .ToList();
        return narrowed[0]
            .SelectMany(box =>
                Place(
                    [.. narrowed.Skip(1).Select(boxes => boxes.FindAll(other => (other.Frames & box.Frames) == 0))],
                    toFill & ~box.Frames,
                    walls | box.Rim
                )
            );
    }

    /// <summary>Every box of a size around one frame, each once: a frame that has been tried is barred from the later tries.</summary>
    private List<Box> Shapes(ulong start, ulong numbered, int size)
    {
        var found = new List<Box>();
        void Grow(Box box, ulong open, ulong seen, int missing)
        {
            if (missing == 0)
                found.Add(box);
            for (; missing > 0 && open != 0; open &= open - 1)
            {
                var frame = BitOperations.TrailingZeroCount(open);
                var beside = Beside(frame) & ~seen;
                var grown = new Box(box.Frames | 1UL << frame, box.Rim ^ sides[frame], box.Inner | box.Rim & sides[frame]);
                Grow(grown, open & (open - 1) | beside, seen | beside, missing - 1);
            }
        }
        Grow(default, start, numbered, size);
        return found;
    }

    /// <summary>A given line may end inside a box that leads round it.</summary>
    private bool HangsTogether(Box box, UInt128 given)
    {
        if ((box.Inner & given) == 0)
            return true;
        var reached = box.Frames & ~(box.Frames - 1);
        for (var open = reached; open != 0; )
        {
            var frame = BitOperations.TrailingZeroCount(open);
            open &= open - 1;
            for (var next = Beside(frame) & box.Frames & ~reached; next != 0; next &= next - 1)
            {
                if ((sides[frame] & sides[BitOperations.TrailingZeroCount(next)] & given) != 0)
                    continue;
                reached |= next & ~(next - 1);
                open |= next & ~(next - 1);
            }
        }
        return reached == box.Frames;
    }

    private ulong Beside(int frame)
    {
        var (bit, column, row) = (1UL << frame, frame % width, frame / width);
        return (column > 0 ? bit >> 1 : 0)
            | (column < width - 1 ? bit << 1 : 0)
            | (row > 0 ? bit >> width : 0)
            | (row < height - 1 ? bit << width : 0);
    }

    private ulong Bit(Dot frame) => 1UL << (frame.Y * width + frame.X);

    /// <param name="Inner">The lines between two of its own frames.</param>
    private readonly record struct Box(ulong Frames, UInt128 Rim, UInt128 Inner);
}
