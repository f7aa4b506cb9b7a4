namespace Games.PyramidMaze;

/// <summary>The climber, seen from the front or from behind. Its object stands where its feet are.</summary>
public class PyramidMazePlayer : Component
{
    private const float PlayerSpeed = 0.25f,
        JumpSeconds = PlayerSpeed / 3 + PlayerSpeed / 2,
        JumpHeight = 70,
        BumpSeconds = 0.3f,
        BumpReach = 0.16f,
        FeetDepth = 26;

    private static readonly Vector2 Size = new(235);

    private Node body = null!;
    private Image playerSprite = null!,
        popSmokeObj = null!;

    /// <summary>How the names of its pictures begin.</summary>
    protected virtual string Figure => "fox";

    /// <param name="way">Up leads up to the right on the screen, and Right down to the right.</param>
    public void Face(Direction way, string doing = "")
    {
        playerSprite.Picture = Art(Figure + (way is Direction.Up or Direction.Left ? "_back" : "_front") + doing);
        playerSprite.Mirrored = way is Direction.Left or Direction.Down;
    }

    /// <summary>Also on the spot, before a stack that is too high.</summary>
    public Tween JumpAnim(Direction way, Vector2 to)
    {
        Face(way, "_jump");
        popSmokeObj.Node.Anchored = Node.Anchored;
        popSmokeObj.Alpha = 1;
        return Tween
            .Sequence(this)
            .Append(Node.AnchoredTo(to, JumpSeconds).Ease(Ease.Linear))
            .Join(body.HopTo(Vector2.Zero, JumpHeight, JumpSeconds))
            .Join(popSmokeObj.Node.ScaleTo(1.2f, JumpSeconds).From(0.6f))
            .Join(popSmokeObj.FadeTo(0, JumpSeconds).Ease(Ease.InQuad))
            .Call(PlayerSpeed * 2 / 3, () => Face(way));
    }

    /// <summary>It teeters at an edge.</summary>
    /// <param name="step">From its cell to the next on the screen.</param>
    public Tween Bump(Direction way, Vector2 step)
    {
        Face(way);
        return body.PunchPosition(step * BumpReach, BumpSeconds);
    }

    protected override void OnCreated()
    {
        popSmokeObj = Make.Picture(Node.Parent!, Art("dust"), "dust", new Vector2(200, 100));
        popSmokeObj.Alpha = 0;
        Node.MoveLast();
        Make.Picture(Node, MazePictures.Art("shadow"), "shadow", new Vector2(130, 50), new Vector2(0, -8));
        body = new Node("body", Node);
        playerSprite = Make.Picture(body, null, "image", Size, new Vector2(0, -FeetDepth));
        playerSprite.Node.Pivot = new Vector2(0.5f, 0);
        playerSprite.Node.Breathe();
    }

    private Picture Art(string name) => GameArt.Get(Node.GetAbove<AbstractGameController>()!, name);
}
