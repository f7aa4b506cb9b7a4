/*
 * Shows one RoadMaze and turns drags into steps of the walker. Initialize draws the roads, plants
 * the meadow around them and adds nest, goal and player. From then on OnDrag asks the maze how far
 * the road lets the walker go, moves the player there and calls Arrive once the goal is touched.
 * Positions are measured from the middle of the node with y up, as in RoadMaze; only the Skia
 * drawing has to turn y round.
 */
using Games.Kit.Paths;
using SkiaSharp;

namespace Games.YubiTabi;

/// <summary>One maze on the screen. It takes the drags and leads the walker, as far as the road allows.</summary>
public sealed class YubiTabiMazeField : Component, IPointerDown, IDrag, IPointerUp
{
    private const float Verge = 16,
        PebbleSpacing = 74,
        PlantSpacing = 0.9f;

    /// <summary>
    /// Random places tried for one plant before it is left out.
    /// </summary>
    private const int PlantTries = 60;

    private static readonly Colour Sand = Colour.Hex("#ffedc2"),
        Earth = Colour.Hex("#d9a866"),
        Pebble = Colour.Hex("#f3d59b"),
        Shade = Colour.Hex("#4c9a58");

    /// <summary>The largest first, for they find the fewest places.</summary>
    private static readonly (string Picture, float Size)[] Plants =
    [
        ("pond", 230),
        ("tree", 210),
        ("tree", 190),
        ("tree", 210),
        ("pond", 170),
        ("reeds", 130),
        ("clover", 120),
        ("tulips", 120),
        ("snail", 100),
        ("clover", 120),
        ("reeds", 130),
        ("tulips", 110),
        ("clover", 110),
        ("snail", 100),
        ("tulips", 110),
        ("reeds", 110),
    ];

    private static readonly Vector2 NestSize = new(220, 99);

    private YubiTabiController controller = null!;
    private YubiTabiGoal goal = null!;
    private DrawnPicture paving = null!;

    public RoadMaze Roads { get; private set; } = null!;
    public YubiTabiPlayer Player { get; private set; } = null!;
    public bool GoalFlag { get; private set; }

    public void Initialize(YubiTabiController game, RoadMaze roads)
    {
        (controller, Roads) = (game, roads);
        Node.Add<HitArea>();
        // Pave itself reads this field, so it can run only after the assignment.
        paving = new DrawnPicture(Node.Size, Pave);
        Make.Picture(Node, paving, "roads", Node.Size);
        Plant();
        Make.Picture(Node, GameArt.Get(this, "nest"), "nest", NestSize, roads.Goal - new Vector2(0, RoadMaze.GoalSize * 0.4f));
        var stepParent = new Node("steps", Node);
        goal = YubiTabiGoal.Create(Node, roads.Goal, looksRight: roads.Goal.X < roads.Start.X);
        Player = YubiTabiPlayer.Create(Node, roads.Start, stepParent);
    }

    /// <summary>Only what takes the press hears of the release.</summary>
    public void OnPointerDown(PointerEvent e) { }

    public void OnDrag(PointerEvent e)
    {
        // GoalFlag makes IsReady false, so what remains of a drag after the arrival moves nothing.
        if (!controller.IsReady || !Player.PlayerActiveFlag)
            return;
        // The target is the last sampled point before the straight line to the finger leaves the
        // road. If the sixth of the 15 samples is off the road, the walker gets the fifth, a third
        // of the way.
        var (target, rayFlag) = Roads.GetNextMovePos(Player.Node.Anchored, Node.ToLocal(e.At));
        // A target 225 or more away is ignored, so the walker does not leap to a finger far along
        // the road.
        if (RoadMaze.CheckDist(Player.Node.Anchored, target))
        {
            Player.StartWalk();
            Player.Move(target);
            if (Roads.CheckGoal(target))
                Arrive();
        }
        if (!rayFlag && !Player.PointerEnterFlag)
            Player.LetGo();
    }

    public void OnPointerUp(PointerEvent e) => Player.LetGo();

    protected override void OnDestroyed() => paving.Release();

    private void Arrive()
    {
        // Set before the rest, so that IsReady is already false while player, goal and controller
        // react.
        GoalFlag = true;
        Player.WhenGoal();
        goal.GoalAnimation();
        controller.GoalProcess();
    }

    private void Pave(SKCanvas canvas)
    {
        canvas.Translate(paving.Size.X / 2, paving.Size.Y / 2);
        // Painted from the bottom up: a shadow a little wider and 7 lower, the earth at full
        // width, then sand 16 narrower, which leaves 8 of earth on each side. A road 100 wide gets
        // strokes of 106, 100 and 84.
        foreach (var (colour, wider, lower) in new[] { (Shade, 6, 7), (Earth, 0, 0), (Sand, -Verge, 0) })
        {
            using var paint = new SKPaint
            {
                IsAntialias = true,
                StrokeWidth = Roads.Width + wider,
                StrokeCap = SKStrokeCap.Round,
                ColorF = new SKColorF(colour.R, colour.G, colour.B),
            };
            foreach (var road in Roads.Roads)
                canvas.DrawPoints(SKPointMode.Polygon, Array.ConvertAll(road, at => new SKPoint(at.X, lower - at.Y)), paint);
        }
        ScatterPebbles(canvas);
    }

    private void ScatterPebbles(SKCanvas canvas)
    {
        using var paint = new SKPaint { IsAntialias = true, ColorF = new SKColorF(Pebble.R, Pebble.G, Pebble.B) };
        // The index runs on across the roads, so the pattern of angles and sizes does not start
        // over with each.
        foreach (var (i, at) in Roads.Roads.SelectMany(road => Polyline.Paced(road, PebbleSpacing)).Index())
        {
            // Around the middle of the road, each a little farther on.
            var (sin, cos) = MathF.SinCos(i * 2.4f);
            // Gives 4, 6 and 8 in turn; the oval is 1.4 times as wide as it is high.
            var radius = 4 + i % 3 * 2;
            // On a road 100 wide each pebble's centre lies 30 from the middle line, while the sand
            // reaches to 42.
            canvas.DrawOval(at.X + cos * Roads.Width * 0.3f, sin * Roads.Width * 0.3f - at.Y, radius * 1.4f, radius, paint);
        }
    }

    private void Plant()
    {
        // The same meadow again when the child starts over.
        var random = new Random(Roads.Way.Length);
        var planted = new List<(string Picture, float Size, Vector2 At)>();
        // A plant without a free place is skipped, so a maze with much road simply gets fewer.
        foreach (var (picture, size) in Plants)
            if (FindPlace(size) is { } at)
                planted.Add((picture, size, at));
        // The nearer ones stand before the others.
        foreach (var (picture, size, at) in planted.OrderByDescending(plant => plant.At.Y - plant.Size / 2))
            Make.Picture(Node, GameArt.Get(this, picture), picture, new Vector2(size), at);

        // Tries random places against the road, the goal and what already stands, treating each as
        // a circle. It reads planted, so the result depends on the order of Plants.
        Vector2? FindPlace(float size)
        {
            for (var i = 0; i < PlantTries; i++)
            {
                // Subtracting the plant's size keeps it whole within the node: in a node 1500
                // wide, a pond of 230 gets an x between -635 and 635.
                var at = new Vector2(random.NextSingle() - 0.5f, random.NextSingle() - 0.5f) * (Node.Size - new Vector2(size));
                // A pond of 230 needs its centre more than 115 from the road's edge and more than
                // 205 from the goal. From a tree of 210 it needs more than 198, as plants may
                // overlap by a tenth.
                var isFree =
                    Roads.DistanceToRoad(at) > size / 2
                    && Vector2.Distance(at, Roads.Goal) > (RoadMaze.GoalSize + size) / 2
                    && planted.TrueForAll(other => Vector2.Distance(at, other.At) > (size + other.Size) / 2 * PlantSpacing);
                if (isFree)
                    return at;
            }
            return null;
        }
    }
}
