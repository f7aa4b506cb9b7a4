using SkiaSharp;

namespace Games.YubiTabi;

/// <summary>One maze on the screen. It takes the drags and leads the walker, as far as the road allows.</summary>
public sealed class YubiTabiMazeField : Component, IPointerDown, IDrag, IPointerUp
{
    private const float Verge = 16,
        PlantSize = 116,
        PlantSpacing = 190;

    private const int PlantTries = 260;

    private static readonly Colour Sand = Colour.Hex("#ffedc2"),
        Earth = Colour.Hex("#d9a866"),
        Shade = Colour.Hex("#4c9a58");

    private static readonly string[] Plants = ["tulips", "pond", "reeds", "clover", "snail"];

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
        paving = new DrawnPicture(Node.Size, Pave);
        Make.Picture(Node, paving, "roads", Node.Size);
        Plant();
        var stepParent = new Node("steps", Node);
        goal = YubiTabiGoal.Create(Node, roads.Goal, looksRight: roads.Goal.X < roads.Start.X);
        Player = YubiTabiPlayer.Create(Node, roads.Start, stepParent);
    }

    /// <summary>Only what takes the press hears of the release.</summary>
    public void OnPointerDown(PointerEvent e) { }

    public void OnDrag(PointerEvent e)
    {
        if (!controller.IsReady || !Player.PlayerActiveFlag)
            return;
        var (target, rayFlag) = Roads.GetNextMovePos(Player.Node.Anchored, Node.ToLocal(e.At));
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
        GoalFlag = true;
        Player.WhenGoal();
        goal.GoalAnimation();
        controller.GoalProcess();
    }

    private void Pave(SKCanvas canvas)
    {
        canvas.Translate(paving.Size.X / 2, paving.Size.Y / 2);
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
    }

    private void Plant()
    {
        var planted = new List<Vector2>();
        for (var i = 0; i < PlantTries; i++)
        {
            var at = new Vector2(Chance.Share() - 0.5f, Chance.Share() - 0.5f) * (Node.Size - new Vector2(PlantSize / 2));
            var isTaken =
                planted.Exists(other => Vector2.Distance(at, other) < PlantSpacing)
                || Roads.DistanceToRoad(at) < PlantSize / 2
                || Vector2.Distance(at, Roads.Goal) < (RoadMaze.GoalSize + PlantSize) / 2;
            if (isTaken)
                continue;
            var name = Plants[planted.Count % Plants.Length];
            Make.Picture(Node, GameArt.Get(this, name), name, new Vector2(PlantSize), at);
            planted.Add(at);
        }
    }
}
