/*
 * Shows the score as a column of tiles that fills or empties in steps. StartCoinProgressAnim sets
 * the goal, and one routine moves Filled towards it, reading the goal anew at each step. The star
 * lights when the score goes beyond the last tile, and that ends the movement until Drain empties
 * the column for another try.
 */
namespace Games.GetRich;

/// <summary>A column with a tile for each point below the target, and a star for the target itself. Once lit it stands still for that try.</summary>
public sealed class CoinMeter : Component
{
    private const float CoinProgressHeight = 560,
        TileWidth = 32,
        CoinProgressTileSpacing = 6,
        FillSeconds = 0.05f,
        DrainSecondsPerTile = 0.02f;

    /// <summary>A long way is covered by several tiles at a time, so that the meter keeps up with the purse.</summary>
    private const int MostSteps = 6;

    private static readonly Colour Empty = Colour.Hex("#6272a8"),
        Full = Colour.Hex("#ffd23e");

    private readonly List<RoundBox> tiles = [];
    private Image starMeterObj = null!;
    private Routine? progress;
    private int score,
        tilesPerStep;

    public int Filled { get; private set; }

    public bool IsMoving => progress is { IsOver: false };

    /// <summary>
    /// A score below zero shows as an empty column, and one above the tiles as a full one.
    /// </summary>
    private int Wanted => Math.Clamp(score, 0, tiles.Count);

    public bool StarAnimFlag { get; private set; }

    public static CoinMeter Create(Node parent, Vector2 at, int borderScore)
    {
        var meter = new Node("coin meter", parent) { Anchored = at }.Add<CoinMeter>();
        var tube = Make.Box(meter.Node, "tube", new Vector2(TileWidth + 22, CoinProgressHeight + 26), new Vector2(0, -40));
        tube.Add(new RoundBox { Colour = Make.Ink, Radius = 18 });
        // A target of 10 gives nine tiles, and the star is the tenth point. A target of 1 or less
        // gives none, so the division by count is not reached.
        var count = borderScore - 1;
        for (var i = 0; i < count; i++)
        {
            var pitch = CoinProgressHeight / count;
            // The gap shrinks with the tiles: nine tiles have a pitch of about 62 and a gap of 6,
            // while a hundred have a pitch of 5.6 and a gap of about 1.9.
            var size = new Vector2(TileWidth, pitch - MathF.Min(CoinProgressTileSpacing, pitch / 3));
            var tile = Make.Box(tube, "tile", size, new Vector2(0, (i + 0.5f) * pitch - CoinProgressHeight / 2));
            meter.tiles.Add(tile.Add(new RoundBox { Colour = Empty, Radius = 7 }));
        }
        meter.starMeterObj = Make.Picture(meter.Node, "icons/star", new Vector2(96), new Vector2(0, CoinProgressHeight / 2 + 5));
        meter.Light(false);
        return meter;
    }

    /// <summary>A run that is under way goes on to the new score.</summary>
    public void StartCoinProgressAnim(int newScore)
    {
        score = newScore;
        // Rounded up, so that the way takes at most six steps: 20 tiles go 4 at a time, 3 tiles 1
        // at a time.
        tilesPerStep = (Math.Abs(Wanted - Filled) + MostSteps - 1) / MostSteps;
        if (!IsMoving)
            progress = Run(CoinProgressAnimation);
    }

    public async Task Drain()
    {
        // A run still under way would go on filling the tiles while they drain.
        progress?.Stop();
        Light(false);
        await Tween.Count(this, Filled, 0, Filled * DrainSecondsPerTile, Fill).Ease(Ease.Linear);
    }

    private async Task CoinProgressAnimation()
    {
        // A score above the tile count is never equal to Filled, so the loop then goes on until
        // the star is lit. Afterwards new scores end it at once.
        while (!StarAnimFlag && tiles.Count > 0 && Filled != Math.Max(0, score))
        {
            Fill(Filled + Math.Clamp(Wanted - Filled, -tilesPerStep, tilesPerStep));
            // With a target of 10, a score of 9 fills all nine tiles but leaves the star grey; 10
            // lights it.
            if (Filled == tiles.Count && score > tiles.Count)
            {
                Light(true);
                starMeterObj.Node.PunchScale(0.5f, 0.5f);
            }
            await Wait.Seconds(FillSeconds);
        }
    }

    /// <summary>
    /// Filled is both the count and the index of the next empty tile. The count must lie between 0
    /// and the number of tiles.
    /// </summary>
    private void Fill(int count)
    {
        while (Filled > count)
            tiles[--Filled].Colour = Empty;
        while (Filled < count)
            tiles[Filled++].Colour = Full;
    }

    private void Light(bool isLit)
    {
        StarAnimFlag = isLit;
        starMeterObj.Grey = isLit ? 0 : 1;
    }
}
