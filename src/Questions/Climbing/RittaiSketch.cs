using Core;
using Games.Kit;
using Games.Rittai;
using static Games.Kit.BlockStage;

namespace Brelvox.Questions.Climbing;

/// <summary>
/// A maze of blocks in the making, on the lattice of the <see cref="WaterMazeSketch"/>. Its warp pads lie in courts or on posts.
/// </summary>
/// <param name="pads">Their cells, pair after pair.</param>
public sealed class RittaiSketch(RittaiRecipe recipe, string[] wishes, int[] pads)
{
    private const string Bridge = "1";

    private static readonly string[][] Choices =
    [
        [Block, Block, Block, Block, Block, Open],
        [Block, Block, Block, Block, Block, Open, Open, Open, Open, Bridge, Bridge, Ladder, Stone],
        [Open, Open, Ladder],
    ];

    private readonly CellGrid grid = new(recipe.Size, recipe.Size);

    /// <summary>A warp between these would be a mere hop.</summary>
    public int ClosePairs =>
        pads.Chunk(2)
            .Count(pair =>
                Math.Abs(grid.Row(pair[0]) - grid.Row(pair[1])) + Math.Abs(grid.Column(pair[0]) - grid.Column(pair[1]))
                <= grid.Rows / 2
            );

    /// <summary>The court that the arrow above the walker covers at the start.</summary>
    private int UnderArrow => grid.Count - 2 - grid.Columns;

    public static RittaiSketch Random(RittaiRecipe recipe, Random random)
    {
        var sketch = new RittaiSketch(recipe, [], []);
        var pads = sketch.PadPlaces().ToArray();
        random.Shuffle(pads);
        return new(recipe, [.. sketch.grid.Cells.Select(cell => sketch.Any(cell, random))], pads[..(recipe.Pairs * 2)]);
    }

    public RittaiSketch Changed(Random random)
    {
        if (pads.Length > 0 && random.Next(4) == 0)
            return WithPadMoved(random);
        string[] changed = [.. wishes];
        var cell = random.Next(grid.Count);
        do
        {
            changed[cell] = Any(cell, random);
            cell = grid.Next(cell, random.OneOf(Ways.All)) ?? cell;
        } while (random.Next(2) == 0);
        return new(recipe, changed, pads);
    }

    public RittaiSketch Without(int cell) => new(recipe, [.. wishes.Select((wish, at) => at == cell ? Open : wish)], pads);

    /// <summary>As a question writes it, without bridges that lead nowhere and ladders that are hidden or could seem to lead elsewhere.</summary>
    public string[] Codes()
    {
        string[] codes = [.. wishes];
        codes[^2] = codes[^3] = codes[UnderArrow] = Open;
        for (var i = 0; i < pads.Length; i++)
            codes[pads[i]] = (IsPost(pads[i]) ? Block : $"{RittaiStage.GroundPad}") + (i / 2 + 1);
        for (var cell = 0; cell < codes.Length; cell++)
        {
            if (codes[cell] == Ladder && !SuitsLadder(codes, cell))
                codes[cell] = Open;
            else if (codes[cell] == Bridge)
                Span(codes, cell);
        }
        return codes;
    }

    /// <summary>A plain post that no ladder and no short bridge takes its direction from, and on which the prize would hide no stone.</summary>
    public bool CanBeGoal(string[] codes, int cell) =>
        IsPost(cell)
        && codes[cell] == Block
        && At(codes, cell, Direction.Right) != Bridge
        && At(codes, cell, Direction.Up) != Stone
        && Ways.All.All(way => At(codes, cell, way) != Ladder);

    private static bool IsWalkable(string code) => code.StartsWith(Block, StringComparison.Ordinal);

    /// <summary>0 for a post, 1 for a link, 2 for a court.</summary>
    private int Kind(int cell) => grid.Row(cell) % 2 + grid.Column(cell) % 2;

    private bool IsPost(int cell) => Kind(cell) == 0;

    private IEnumerable<int> PadPlaces() =>
        grid.Cells.Where(cell => Kind(cell) != 1 && cell != grid.Count - 3 && cell != UnderArrow);

    private RittaiSketch WithPadMoved(Random random)
    {
        var free = PadPlaces().Except(pads).ToList();
        int[] moved = [.. pads];
        moved[random.Next(moved.Length)] = random.OneOf(free);
        return new(recipe, wishes, moved);
    }

    private string Any(int cell, Random random) =>
        random.OneOf(Choices[Kind(cell)]) switch
        {
            Bridge when recipe.Bridges == 0 => Open,
            Ladder when recipe.Ladders == 0 => Open,
            Stone when recipe.Stones == 0 => Block,
            var code => code,
        };

    private string At(string[] codes, int cell, Direction way) => grid.Next(cell, way) is { } next ? codes[next] : Open;

    private bool SuitsLadder(string[] codes, int cell) =>
        Ways.All.Count(side => At(codes, cell, side) is Stone or Ladder or ['X', ..]) == 1
        && Ways.All.Any(side => side != Direction.Down && At(codes, cell, side) == Block)
        && At(codes, cell, Direction.Up) is not (Bridge or "2" or "3" or RittaiStage.UnderBridge);

    /// <summary>Lets a bridge reach from its post to the next block, over a missing post if need be.</summary>
    private void Span(string[] codes, int link)
    {
        var way = grid.Row(link) % 2 == 0 ? Direction.Right : Direction.Down;
        var step = way == Direction.Right ? 1 : grid.Columns;
        var length = LengthOfBridge(codes, link, way, step);
        codes[link] = length == 0 ? Open : $"{length}";
        for (var i = 1; i < length; i++)
            codes[link + i * step] = RittaiStage.UnderBridge;
    }

    /// <returns>0 when none fits.</returns>
    private int LengthOfBridge(string[] codes, int link, Direction way, int step)
    {
        var post = link + step;
        if (!IsWalkable(codes[link - step]))
            return 0;
        if (IsWalkable(codes[post]))
            return way == Direction.Down || codes[link - step] == Block ? 1 : 0;
        var isAlone = Ways.All.All(side => side.IsVertical() == way.IsVertical() || At(codes, post, side) == Open);
        if (!isAlone || codes[post] != Open || post == grid.Count - 3)
            return 0;
        return At(codes, post, way) switch
        {
            Block => 2,
            Bridge when IsWalkable(codes[post + 2 * step]) => 3,
            _ => 0,
        };
    }
}
