/*
 * Draws one point of the route and reports taps on it. Create makes the stone, SetGoal adds the
 * cake to one of them, and SetStatus then turns the board's status into a picture and a movement.
 * The stone decides nothing itself: Tapped goes to its listener, and the new status comes back
 * through SetStatus.
 */
namespace Games.ShortCut;

/// <summary>A stone at which roads meet. On the goal's a flag waves over a cake until the route arrives.</summary>
public sealed class ShortCutNodeController : Component, IPointerClick
{
    private const float Size = 112,
        Reach = 180,
        GoalSize = 220,
        GoalFrameSeconds = 0.5f;

    private Image image = null!;
    private Image? goalImage;
    private Tween? waving;
    /// <summary>
    /// Null until the first SetStatus, which therefore never counts as unchanged.
    /// </summary>
    private NodeStatus? statusNum;

    public event Action? Tapped;

    public static ShortCutNodeController Create(Node parent, string name, Vector2 at)
    {
        // The box that catches taps is 180 wide and the stone 112, so a near miss still counts.
        var point = Make.Box(parent, name, new Vector2(Reach), at).Add<ShortCutNodeController>();
        point.Node.Add<HitArea>();
        point.image = Make.Picture(point.Node, null, "stone", new Vector2(Size));
        point.image.CatchesPointer = false;
        return point;
    }

    public void OnPointerClick(PointerEvent e) => Tapped?.Invoke();

    public void SetGoal()
    {
        goalImage = Make.Picture(Node, null, "goal", new Vector2(GoalSize), new Vector2(0, 30));
        // The cake is larger than the tap area and lies over it, so it must let the pointer
        // through.
        goalImage.CatchesPointer = false;
        waving = GameArt.Loop(this, goalImage, GoalFrameSeconds, "goal_1", "goal_2");
    }

    public void SetStatus(NodeStatus status)
    {
        if (status == statusNum)
            return;
        image.Picture = GameArt.Get(this, status is NodeStatus.End or NodeStatus.Behind ? "stone_on" : "stone");
        // A pulse may be stopped at any size, so the zoom goes back to 1 before the next movement.
        image.Node.KillTweens();
        image.Node.Zoom = 1;
        // The stone pops when the route's end comes to it, but not on its first status, so home
        // lies still when a question opens.
        if (status == NodeStatus.Next)
            image.Node.Pulse(1.14f, 0.45f);
        else if (status == NodeStatus.End && statusNum is not null)
            image.Node.ScaleTo(1, 0.25f).From(1.4f).Ease(Ease.OutBack);
        statusNum = status;
        if (status != NodeStatus.End || goalImage is null)
            return;
        // The loop must end first, or its next frame would replace the still picture.
        waving?.Kill();
        goalImage.Picture = GameArt.Get(this, "goal");
    }
}
