namespace Games.DiskMaze;

/// <summary>One of the two fish. It looks where it swims, and its twin does the same on the other side of the centre.</summary>
public sealed class DiskMazePlayer : Component, IPointerDown, IDragBegin, IDragWhole, IDragEnd
{
    /// <summary>Fins and tail reach beyond the ball that meets the walls.</summary>
    public const float PictureRadii = 4;

    /// <summary>Generous, since a drag that misses the fish turns the pond.</summary>
    private const float GripRadii = 5.5f;

    /// <summary>The share of a turn that it makes for each unit that it swims.</summary>
    private const float Agility = 0.15f;

    private bool currentSelect;

    /// <summary>Where it is pulled to, on the disk.</summary>
    private Vector2 finger;

    public required DiskMazeController MainController { get; init; }

    public DiskMazePlayer TwinPlayer { get; set; } = null!;

    public static DiskMazePlayer Create(DiskMazeController game, string colour, Vector2 at, float radius)
    {
        var node = Make.Box(game.Wheel.RootDrag, colour, new Vector2(radius * GripRadii), at);
        node.Add(new HitArea());
        node.Angle = at.X > 0 ? 180 : 0;
        var fish = Make.Picture(node, GameArt.Get(game, "fish_" + colour), "fish", new Vector2(radius * PictureRadii)).Node;
        fish.Rock(7, 0.5f);
        return node.Add(new DiskMazePlayer { MainController = game });
    }

    public void OnPointerDown(PointerEvent e) => MainController.PlayingPlayerPick();

    public void OnDragBegin(PointerEvent e)
    {
        currentSelect = MainController.GetPlayerEnabled();
        finger = Node.Anchored;
    }

    public void OnDragWhole(PointerEvent e) => finger = Node.Parent!.ToLocal(e.At);

    public void OnDragEnd(PointerEvent e)
    {
        OnFrame();
        currentSelect = false;
    }

    /// <summary>Towards the finger, as far as the course lets it in one frame.</summary>
    public void Move(Vector2 finger, IBallCourse course)
    {
        var from = Node.Anchored;
        var to = new RollingBall(from).DraggedTo(finger, course).Position;
        var turn = Polar.Wrap(-Polar.AngleOf(to - from) - Node.Angle + 180) - 180;
        Node.Angle += turn * MathF.Min(1, Vector2.Distance(from, to) * Agility);
        Node.Anchored = to;
        (TwinPlayer.Node.Anchored, TwinPlayer.Node.Angle) = (-to, Node.Angle + 180);
    }

    public void Hide() => Node.SetActive(false);

    /// <summary>It swims after a finger that has got ahead of it.</summary>
    protected override void OnFrame()
    {
        if (currentSelect && MainController.GetPlayerEnabled() && finger != Node.Anchored)
            MainController.OnPlayerDrag(this, finger);
    }
}
