/*
 * Makes a puzzle of a die tipped along a random walk and asks for the face, or the sum of the
 * faces, on the starred tiles. The constructor draws the walk, the stars and the first position,
 * then works out the die after each roll. The answer and the solution pages both read that table,
 * so they agree. The number of rolls done is the index they share: it stands for a tile, a
 * position of the die and a star alike, with 0 for the start. Tiles and die are painted through
 * one slanted projection.
 */
using System.Numerics;
using Brelvox.Server.Pictures;

namespace Brelvox.Server.Comets;

/// <summary>A die tips over from tile to tile. What does it show on the star; later: what do its faces on all the stars add up to?</summary>
public sealed class RollingDie : CometPuzzle
{
    /// <summary>
    /// The faces across from each other add up to this, so the three faces kept tell the three
    /// hidden ones.
    /// </summary>
    private const int Opposite = 7,
        MostAcross = 5,
        MostDeep = 3;

    /// <summary>Y runs towards the viewer.</summary>
    private static readonly (int X, int Y)[] Ways = [(1, 0), (0, 1), (0, -1)];
    private static readonly (int Rolls, int Stars)[] Walks = [(2, 1), (4, 1), (7, 2), (10, 4)];

    /// <summary>The places of the pips of each face, on a field of three by three.</summary>
    private static readonly string[] Pips = ["", "4", "08", "048", "0268", "02468", "023568"];

    private readonly Die[] dice;

    public RollingDie(int step, Random random)
    {
        var (rolls, stars) = Walks[step];
        CountsBottom = step == Comet.Steps - 1;
        Rolls = Until<(int X, int Y)[]>(
            () => [.. Enumerable.Range(0, rolls).Select(_ => Ways[random.Next(Ways.Length)])],
            way => IsGood(way, turns: rolls / 2)
        );
        // The last tile bears a star at every step, so the whole walk must be followed. The others
        // come from roll 2 up to two before the end, which is 2 to 8 for 10 rolls. For 2 rolls
        // that end would be 0, below the start of the range, hence the Max.
        Stars = [.. Different(random, stars - 1, 2, Math.Max(2, rolls - 2)).Append(rolls).Order()];
        // The first die is only rolled, never drawn face by face, so its faces keep the neighbours
        // they have on a real one.
        Start = Enumerable.Range(0, 12).Aggregate(new Die(1, 2, 3), (die, _) => die.Rolled(Ways[random.Next(Ways.Length)]));
        // Needs Start and Rolls to be set. Entry 0 is the start, so there is one entry more than
        // there are rolls.
        dice =
        [
            .. Enumerable.Range(0, rolls + 1).Select(done => Rolls.Take(done).Aggregate(Start, (die, way) => die.Rolled(way))),
        ];
    }

    public readonly record struct Die(int Top, int Front, int Right)
    {
        /// <summary>
        /// Tipped to the right, the hidden left face (7 - Right) comes up and the old top goes to
        /// the right: (1, 2, 3) becomes (4, 2, 1). Towards the viewer the back comes up; away from
        /// him the front does, and the bottom turns to the front.
        /// </summary>
        internal Die Rolled((int X, int Y) way) =>
            way switch
            {
                (1, _) => new(Opposite - Right, Front, Top),
                (_, 1) => new(Opposite - Front, Top, Right),
                _ => new(Front, Opposite - Top, Right),
            };
    }

    public Die Start { get; }
    public (int X, int Y)[] Rolls { get; }

    /// <summary>After so many rolls it lies on a star.</summary>
    public int[] Stars { get; }
    public bool CountsBottom { get; }

    public override int Answer => Stars.Sum(Counted);

    /// <summary>
    /// A single star asks for one face, and that is 1 to 6.
    /// </summary>
    public override int Options => Stars.Length == 1 ? 6 : base.Options;

    /// <summary>
    /// The bottoms are asked about first, because the last step has several stars too.
    /// </summary>
    internal override Words Question =>
        new(
            CountsBottom ? "die/bottoms"
            : Stars.Length > 1 ? "die/tops"
            : "die"
        );

    internal override IReadOnlyList<SolutionPage> Solution =>
        [
            new(new("die/one roll"), painting => PaintRolls(painting, 1)),
            new(new(CountsBottom ? "die/all bottoms" : "die/all rolls"), painting => PaintRolls(painting, Rolls.Length)),
        ];

    internal override void Paint(Painting painting)
    {
        var tiles = Tiles(Rolls);
        // Two corners are enough for each tile: (x + 1, y) is its rightmost and highest in the
        // picture, (x, y + 1) its leftmost and lowest. The last point is the top of the die, which
        // rises above the first tile.
        Vector2[] outermost =
        [
            .. tiles.SelectMany(tile => new[] { At(tile.X + 1, tile.Y, 0), At(tile.X, tile.Y + 1, 0) }),
            At(1, 0, 1),
        ];
        var (least, most) = (outermost.Aggregate(Vector2.Min), outermost.Aggregate(Vector2.Max));
        var fit = (Room - new Vector2(60)) / (most - least);
        float zoom = MathF.Min(2.3f, MathF.Min(fit.X, fit.Y));
        painting.At(
            -(least + most) / 2 * zoom,
            zoom,
            () =>
            {
                foreach (var (done, (x, y)) in tiles.Index())
                {
                    painting.FillEdged(
                        Shape.Polygon([At(x, y, 0), At(x + 1, y, 0), At(x + 1, y + 1, 0), At(x, y + 1, 0)]),
                        0xd5f6d0,
                        0x9fe08a,
                        3
                    );
                    if (Stars.Contains(done))
                        painting.PaintStar(At(x + 0.5f, y + 0.52f, 0), 24);
                }
                // There is one tile more than there are rolls, so Zip leaves the last one without
                // an arrow.
                foreach (var ((x, y), way) in tiles.Zip(Rolls))
                {
                    // The die would hide half of the first arrow.
                    float far = x + y == 0 ? 0.74f : 0.5f;
                    // The projection has no offset, so it turns a direction on the floor into one
                    // in the picture just as it does a point.
                    painting.Arrow(
                        At(x + 0.5f + way.X * far, y + 0.5f + way.Y * far, 0),
                        Vector2.Normalize(At(way.X, way.Y, 0)),
                        30
                    );
                }
                PaintDie(painting, Start);
            }
        );
    }

    private static List<(int X, int Y)> Tiles((int X, int Y)[] rolls) =>
        [
            .. Enumerable
                .Range(0, rolls.Length + 1)
                .Select(done => (rolls.Take(done).Sum(way => way.X), rolls.Take(done).Sum(way => way.Y))),
        ];

    /// <summary>It fits the picture, turns often enough, and never runs beside itself.</summary>
    private static bool IsGood((int X, int Y)[] rolls, int turns)
    {
        // X needs no lower bound, since no way leads to the left.
        var tiles = Tiles(rolls);
        // Counts ordered pairs, each tile with itself included. A clean walk of 3 rolls has 4 + 2
        // * 3 = 10. Down, right and up again ends beside the start, which makes 12, and the walk
        // is refused.
        int touching = tiles.Sum(one => tiles.Count(other => Math.Abs(one.X - other.X) + Math.Abs(one.Y - other.Y) <= 1));
        return tiles.All(tile => tile is { X: <= MostAcross, Y: >= 0 and <= MostDeep })
            && touching == tiles.Count + 2 * rolls.Length
            && rolls.Zip(rolls.Skip(1)).Count(pair => pair.First != pair.Second) >= turns;
    }

    /// <summary>
    /// X goes right, Y down and to the left, Z up. An edge along X is 100 long before zooming.
    /// </summary>
    private static Vector2 At(float x, float y, float z) => new Vector2(x - 0.45f * y, 0.6f * y - z * 0.92f) * 100;

    private static void PaintDie(Painting painting, Die die)
    {
        PaintFace(painting, die.Top, At(0, 0, 1), At(1, 0, 0), At(0, 1, 0), 0xffffff);
        PaintFace(painting, die.Front, At(0, 1, 1), At(1, 0, 0), At(0, 0, -1), 0xe3ecff);
        PaintFace(painting, die.Right, At(1, 1, 1), At(0, -1, 0), At(0, 0, -1), 0xb9c8f5);
    }

    /// <summary>
    /// The two edge vectors carry the slant of the face, so the same code serves all three sides.
    /// </summary>
    private static void PaintFace(Painting painting, int number, Vector2 corner, Vector2 across, Vector2 down, int colour)
    {
        painting.FillEdged(Shape.Polygon([corner, corner + across, corner + across + down, corner + down]), colour, colour, 3.5f);
        foreach (int place in Pips[number].Select(sign => sign - '0'))
        {
            // The place is read row by row: 5 is column 2, row 1, at 0.76 across and 0.5 down.
            var middle = corner + across * (0.24f + place % 3 * 0.26f) + down * (0.24f + place / 3 * 0.26f);
            // A polygon of 20 corners built on the edge vectors, so that the round pip is slanted
            // along with its face.
            var rim = Enumerable
                .Range(0, 20)
                .Select(i => MathF.SinCos(i * MathF.Tau / 20))
                .Select(turn => middle + (across * turn.Cos + down * turn.Sin) * (number == 1 ? 0.17f : 0.1f));
            painting.Fill(Shape.Polygon([.. rim]), number == 1 ? Red : Painting.Edge);
        }
    }

    private int Counted(int done) => CountsBottom ? Opposite - dice[done].Top : dice[done].Top;

    /// <summary>The die at the start and after each roll, in rows as one reads.</summary>
    private void PaintRolls(Painting painting, int rolls)
    {
        // The columns are rounded up to hold rolls + 1 dice: 10 rolls give 11 dice in two rows of
        // 6 columns.
        int rows = rolls < 5 ? 1 : 2,
            columns = (rolls + rows) / rows;
        float pitch = MathF.Min(520, (Room.X - 50) / columns),
            zoom = pitch / 235;
        for (int done = 0; done <= rolls; done++)
        {
            var centre = new Vector2((done % columns - (columns - 1) / 2f) * pitch, rows == 1 ? -30 : done / columns * 270 - 215);
            var die = dice[done];
            // Takes off the projected middle of the cube, as the die is drawn from its corner and
            // not around its centre.
            painting.At(centre - At(0.5f, 0.5f, 0.5f) * zoom, zoom, () => PaintDie(painting, die));
            if (done < rolls)
                painting.Arrow(
                    centre + new Vector2(pitch / 2, 0),
                    Vector2.Normalize(At(Rolls[done].X, Rolls[done].Y, 0)),
                    58 * zoom
                );
            var below = centre + new Vector2(0, 76 * zoom + 44);
            if (Stars.Contains(done))
                painting.PaintStar(below - new Vector2(40, 0), 30).Text($"{Counted(done)}", below + new Vector2(24, 0), 60, Red);
        }
        // Only the page with the whole walk has all the terms of the sum.
        if (rolls == Rolls.Length && Stars.Length > 1)
            painting.Text($"{string.Join(" + ", Stars.Select(Counted))} = {Answer}", new Vector2(0, 275), 64);
    }
}
