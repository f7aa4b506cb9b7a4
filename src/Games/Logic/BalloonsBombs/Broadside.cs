using Games.Archery;

namespace Games.BalloonsBombs;

/// <summary>An arrow's flight; all lengths are in cells.</summary>
/// <param name="Start">Seconds after the first shot.</param>
/// <param name="Rock">The cell at which it ends, if it does not leave the board.</param>
public readonly record struct Flight(int Cell, Aim Aim, float Start, float Length, int? Rock)
{
    public float Seconds => Length / Broadside.CellsPerSecond;
}

/// <summary>
/// All that happens when a deck's arrows are shot. Unlike in a <see cref="Volley"/> they may lie at any angle,
/// so things are met by their outlines and not by their cells.
/// </summary>
public sealed class Broadside
{
    public const float ShotSeconds = 0.6f,
        CellsPerSecond = 11;

    private const float ChainSeconds = 0.1f,
        BlastSeconds = 0.2f;

    /// <summary>From an arrow's middle to its tip, and half its width.</summary>
    private const float ArrowTip = 0.31f,
        ArrowRadius = 0.051f;

    private static readonly Dictionary<int, (Vector2 Middle, float Radius)> Outlines = new()
    {
        [ShipDeck.Balloon] = (new(0, 0.12f), 0.257f),
        [ShipDeck.Barrel] = (new(-0.016f, 0.038f), 0.357f),
        [ShipDeck.Rock] = (default, 0.307f),
    };

    private readonly ShipDeck deck;
    private readonly PriorityQueue<(int Cell, bool ByBlast), float> coming = new();

    public Broadside(ShipDeck deck)
    {
        this.deck = deck;
        foreach (var cell in deck.Cells)
            if (Aim.Of(deck.Codes[cell]) is { } aim)
                Shoot(cell, aim);
        while (coming.TryDequeue(out var hit, out var time))
        {
            if (!Hits.TryAdd(hit.Cell, time) || deck.Codes[hit.Cell] != ShipDeck.Barrel)
                continue;
            if (hit.ByBlast)
                Chained.Add(hit.Cell);
            Blast(hit.Cell, time);
        }
    }

    public List<Flight> Flights { get; } = [];

    /// <summary>For each balloon that bursts and each barrel that explodes: when, in seconds after the first shot.</summary>
    public Dictionary<int, float> Hits { get; } = [];

    /// <summary>The barrels that a neighbour sets off before any arrow reaches them.</summary>
    public HashSet<int> Chained { get; } = [];

    public IEnumerable<int> Survivors => deck.With(ShipDeck.Balloon).Where(cell => !Hits.ContainsKey(cell));

    private void Shoot(int from, Aim aim)
    {
        var start = Flights.Count * ShotSeconds;
        var origin = deck.At(from) + aim.Offset;
        foreach (var (cell, length) in Touched(origin, aim.Way).OrderBy(touch => touch.Length))
        {
            if (deck.Codes[cell] == ShipDeck.Rock)
            {
                Flights.Add(new Flight(from, aim, start, length, cell));
                return;
            }
            coming.Enqueue((cell, ByBlast: false), start + length / CellsPerSecond);
        }
        Flights.Add(new Flight(from, aim, start, LengthToEdge(origin, aim.Way), null));
    }

    private IEnumerable<(int Cell, float Length)> Touched(Vector2 origin, Vector2 way)
    {
        foreach (var cell in deck.Grid.Cells)
        {
            if (!Outlines.TryGetValue(deck.Codes[cell], out var outline))
                continue;
            var toThing = deck.At(cell) + outline.Middle - origin;
            var ahead = Vector2.Dot(toThing, way);
            if (ahead > 0 && Vector2.Distance(toThing, way * ahead) < outline.Radius + ArrowRadius)
                yield return (cell, MathF.Max(0, ahead - outline.Radius - ArrowTip));
        }
    }

    private float LengthToEdge(Vector2 origin, Vector2 way)
    {
        var half = deck.Grid.Columns / 2f;
        float Along(float from, float step) => (half - from * MathF.Sign(step)) / MathF.Abs(step);
        return MathF.Max(0, MathF.Min(Along(origin.X, way.X), Along(origin.Y, way.Y)));
    }

    private void Blast(int barrel, float time)
    {
        foreach (var cell in deck.Grid.Around(barrel))
            if (deck.Codes[cell] is ShipDeck.Barrel or ShipDeck.Balloon)
                coming.Enqueue((cell, ByBlast: true), time + (deck.Codes[cell] == ShipDeck.Barrel ? ChainSeconds : BlastSeconds));
    }
}
