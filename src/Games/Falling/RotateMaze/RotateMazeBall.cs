namespace Games.RotateMaze;

/// <summary>The rider in its ball. The ball rolls, the rider stays upright.</summary>
public sealed class RotateMazeBall : Component
{
    /// <summary>A knock this near to the last one is silent, so that a ball that rattles in a corner does not nag.</summary>
    private const float QuietDistance = 26;

    private const float FrighteningSpeed = 190;

    /// <summary>The pictures leave a little room around the ball.</summary>
    private const float PictureRadii = 2.4f;

    private static bool isFirstTime = true;

    private Image rider = null!;
    private Node shell = null!;
    private Picture calm = null!,
        surprised = null!;
    private Vector2? lastCollision;

    public RollingBall Motion { get; private set; }

    public float Radius { get; set; }

    /// <summary>Pictures and sounds are the game's own.</summary>
    private AbstractGameController Game => Node.GetAbove<AbstractGameController>()!;

    /// <summary>At rest there.</summary>
    public void Reset(Vector2 position)
    {
        Motion = new RollingBall(position);
        Node.Anchored = position;
        lastCollision = null;
    }

    /// <summary>At rest above the centre, from where it drops and shows which way is down.</summary>
    public void ResetBallToTutorialPosition() => Reset(new Vector2(0, Ring.LineRadiusIncrement / 2));

    /// <param name="turn">Of the maze.</param>
    public void Roll(RingMaze maze, float turn)
    {
        var before = Motion.Position;
        Motion = Motion.NextFrame(maze, turn);
        Node.Anchored = Motion.Position;
        Node.Angle = -turn;
        var toScreen = Matrix3x2.CreateRotation(float.DegreesToRadians(turn));
        shell.Angle -= float.RadiansToDegrees(Vector2.Transform(Motion.Position - before, toScreen).X / Radius);
        rider.Picture = Motion.Velocity.Length() > FrighteningSpeed ? surprised : calm;
        if (Motion.Knock is { } knock && !GamePreview.IsRunning)
            OnCollision(Vector2.Transform(knock, toScreen));
    }

    public void Cheer(Vector2 goal)
    {
        rider.Picture = GameArt.Get(Game, "rider_proud");
        Node.MoveTo(goal, 0.15f);
        Node.ScaleTo(1.6f, 0.4f).Ease(Ease.OutBack);
    }

    protected override void OnCreated()
    {
        var size = new Vector2(Radius * PictureRadii);
        calm = GameArt.Get(Game, "rider");
        surprised = GameArt.Get(Game, "rider_surprised");
        shell = Make.Picture(Node, GameArt.Get(Game, "ball"), "shell", size).Node;
        rider = Make.Picture(Node, calm, "rider", size);
    }

    private void OnCollision(Vector2 point)
    {
        var sounds = lastCollision is { } last ? Vector2.Distance(last, point) > QuietDistance : !isFirstTime;
        if (sounds)
            Game.PlayAudio(GameSounds.Get(Game, "bounce"));
        isFirstTime = false;
        lastCollision = point;
    }
}
