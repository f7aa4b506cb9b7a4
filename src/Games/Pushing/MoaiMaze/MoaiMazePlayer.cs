namespace Games.MoaiMaze;

/// <summary>The explorer: it treads on the spot, leans into statues and hops at the goal.</summary>
public class MoaiMazePlayer : MazeWalker
{
    private const float FrameSeconds = 0.25f,
        HopSeconds = 0.2f,
        HopHeight = 40,
        PushReach = 50;

    private Sequence? pose;

    /// <summary>Seconds for a step.</summary>
    public float Speed { get; set; }

    protected virtual float SideBumpReach => 25;

    protected virtual Ease PushEase => Ease.InOutExpo;

    /// <summary>Of a hop at the goal, in the air and on the ground.</summary>
    protected virtual float HopRest => HopSeconds;

    /// <summary>Seconds for a step: the more rows a board has, the quicker.</summary>
    public static float SpeedOn(CellGrid grid) =>
        grid.Rows switch
        {
            3 => 0.3f,
            >= 4 and <= 8 and var rows => 0.3f - 0.05f * (rows - 4),
            _ => 0.1f,
        };

    public void StartWalk(Direction way) => Alternate(() => Face(way), () => Face(way, "_step"));

    public Tween Move(Direction way, Vector2 to)
    {
        StartWalk(way);
        return Walk(way, to, Speed).Ease(Ease.OutCubic);
    }

    public Tween Push(Direction way, Vector2 to)
    {
        StartPush(way);
        return Node.AnchoredTo(to, Speed).Ease(PushEase);
    }

    public Tween WallCollision(Direction way)
    {
        StartWalk(way);
        var reach = way switch
        {
            Direction.Up => 35,
            Direction.Down => 10,
            _ => SideBumpReach,
        };
        return Lunge(CellField.Way(way) * reach);
    }

    public virtual Tween MoaiCollision(Direction way)
    {
        StartPush(way);
        return Lunge(CellField.Way(way) * PushReach);
    }

    /// <param name="atHop">Called as each hop begins.</param>
    public virtual void GoalAnimation(Action atHop)
    {
        Pose("proud");
        Body.KillTweens(complete: true);
        Effects.Stars(Node);
        Poses()
            .Call(atHop)
            .Append(Body.MoveYTo(HopHeight, HopSeconds).Ease(Ease.OutCubic))
            .Wait(HopRest)
            .Append(Body.MoveYTo(0, HopSeconds).Ease(Ease.InCubic))
            .Wait(HopRest)
            .Loop(2);
    }

    /// <summary>Shows two poses in turn, until another one is asked for.</summary>
    protected void Alternate(Action showFirst, Action showSecond, float seconds = FrameSeconds)
    {
        var image = Body.GetBelow<Image>()!;
        showSecond();
        var second = image.Picture;
        showFirst();
        var first = image.Picture;
        Poses().Wait(seconds).Call(() => image.Picture = second).Wait(seconds).Call(() => image.Picture = first).Loop();
    }

    /// <summary>An empty row of poses that takes the place of the running one.</summary>
    protected Sequence Poses()
    {
        pose?.Kill();
        return pose = Tween.Sequence(this);
    }

    private void StartPush(Direction way)
    {
        Face(way, "_push");
        Poses().Wait(Speed).Call(() => StartWalk(way));
    }

    private Sequence Lunge(Vector2 offset) =>
        Tween
            .Sequence(this)
            .Append(Node.AnchoredTo(Node.Anchored + offset, Speed / 2).Ease(Ease.InOutExpo))
            .Append(Node.AnchoredTo(Node.Anchored, Speed / 2).Ease(Ease.OutCirc));
}
