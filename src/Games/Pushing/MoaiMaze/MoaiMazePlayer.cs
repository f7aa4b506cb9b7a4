namespace Games.MoaiMaze;

/// <summary>The explorer: it treads on the spot, leans into statues and hops at the goal.</summary>
public sealed class MoaiMazePlayer : MazeWalker
{
    private const float FrameSeconds = 0.25f,
        HopSeconds = 0.2f,
        HopHeight = 40,
        PushReach = 50;

    private Tween? pose;

    /// <summary>Seconds for a step.</summary>
    public float Speed { get; set; }

    public void StartWalk(Direction way)
    {
        var image = Body.GetBelow<Image>()!;
        Face(way, "_step");
        var second = image.Picture;
        Face(way);
        var first = image.Picture;
        pose?.Kill();
        pose = Tween
            .Sequence(this)
            .Wait(FrameSeconds)
            .Call(() => image.Picture = second)
            .Wait(FrameSeconds)
            .Call(() => image.Picture = first)
            .Loop();
    }

    public Tween Move(Direction way, Vector2 to)
    {
        StartWalk(way);
        return Walk(way, to, Speed).Ease(Ease.OutCubic);
    }

    public Tween Push(Direction way, Vector2 to)
    {
        StartPush(way);
        return Node.AnchoredTo(to, Speed).Ease(Ease.InOutExpo);
    }

    public Tween WallCollision(Direction way)
    {
        StartWalk(way);
        var reach = way switch
        {
            Direction.Up => 35,
            Direction.Down => 10,
            _ => 25,
        };
        return Lunge(CellField.Way(way) * reach);
    }

    public void MoaiCollision(Direction way)
    {
        StartPush(way);
        Lunge(CellField.Way(way) * PushReach);
    }

    /// <param name="atHop">Called as each hop begins.</param>
    public void GoalAnimation(Action atHop)
    {
        pose?.Kill();
        Pose("proud");
        Body.KillTweens(complete: true);
        Effects.Stars(Node);
        pose = Tween
            .Sequence(this)
            .Call(atHop)
            .Append(Body.MoveYTo(HopHeight, HopSeconds).Ease(Ease.OutCubic))
            .Wait(HopSeconds)
            .Append(Body.MoveYTo(0, HopSeconds).Ease(Ease.InCubic))
            .Wait(HopSeconds)
            .Loop(2);
    }

    private void StartPush(Direction way)
    {
        pose?.Kill();
        Face(way, "_push");
        pose = Tween.Sequence(this).Wait(Speed).Call(() => StartWalk(way));
    }

    private Sequence Lunge(Vector2 offset) =>
        Tween
            .Sequence(this)
            .Append(Node.AnchoredTo(Node.Anchored + offset, Speed / 2).Ease(Ease.InOutExpo))
            .Append(Node.AnchoredTo(Node.Anchored, Speed / 2).Ease(Ease.OutCirc));
}
