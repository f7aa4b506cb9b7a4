namespace Games.Kit;

/// <summary>
/// A character that breathes, waddles, bumps and cheers. Its pictures lie in the game's art folder:
/// NAME_down, NAME_up, NAME_side (looking right), and whatever poses the game asks for, as NAME_surprised or NAME_proud.
/// </summary>
public class MazeWalker : Component
{
    private const float WaddleDegrees = 7;

    private string art = "";
    private Image image = null!;

    /// <summary>Leaves the ground while the shadow stays; what the character carries belongs below it.</summary>
    public Node Body { get; private set; } = null!;

    public static MazeWalker Create(Node parent, string art, float size = CellField.UsualCell) =>
        Create<MazeWalker>(parent, art, size);

    /// <summary>For a game's own kind of walker.</summary>
    public static T Create<T>(Node parent, string art, float size = CellField.UsualCell)
        where T : MazeWalker, new()
    {
        var walker = Make.Box(parent, "player", new Vector2(size)).Add<T>();
        walker.art = art;
        Make.Picture(
            walker.Node,
            MazePictures.Art("shadow"),
            "shadow",
            new Vector2(0.62f, 0.16f) * size,
            new Vector2(0, -0.34f * size)
        );
        walker.Body = new Node("body", walker.Node);
        walker.image = Make.Picture(walker.Body, null, "image", new Vector2(size), new Vector2(0, -0.38f * size));
        walker.image.Node.Pivot = new Vector2(0.5f, 0);
        walker.image.Node.Breathe();
        walker.Face(Direction.Down);
        return walker;
    }

    /// <summary>Stands there at once, whatever it was doing.</summary>
    public void Place(Vector2 at)
    {
        Node.KillTweens();
        Body.KillTweens(complete: true);
        Node.Anchored = at;
    }

    /// <param name="doing">The end of the pictures' names, as "_jump".</param>
    public void Face(Direction way, string doing = "")
    {
        Pose(
            way switch
            {
                Direction.Up => "up",
                Direction.Down => "down",
                _ => "side",
            } + doing
        );
        image.Mirrored = way == Direction.Left;
    }

    public void Pose(string pose)
    {
        image.Picture = GameArt.Get(Node.GetAbove<AbstractGameController>()!, $"{art}_{pose}");
        image.Mirrored = false;
    }

    public Tween Walk(Direction way, Vector2 to, float seconds)
    {
        Face(way);
        Body.KillTweens(complete: true);
        Body.HopTo(Vector2.Zero, Node.Size.Y * 0.08f, seconds);
        Body.PunchAngles(new Vector3(0, 0, WaddleDegrees), seconds);
        return Node.AnchoredTo(to, seconds);
    }

    /// <summary>Runs into something and is shaken.</summary>
    public Tween Bump(Direction way, float seconds)
    {
        Face(way);
        Body.KillTweens(complete: true);
        return Body.PunchPosition(CellField.Way(way) * Node.Size.X * 0.09f, seconds);
    }

    /// <summary>Two little leaps, for a walker whose face is a part of its own.</summary>
    public void HopTwice(float height)
    {
        const float HalfSeconds = 0.2f;
        Body.KillTweens(complete: true);
        Tween
            .Sequence(Body)
            .Append(Body.MoveYTo(height, HalfSeconds).Ease(Ease.OutCubic))
            .Append(Body.MoveYTo(0, HalfSeconds).Ease(Ease.InCubic))
            .Loop(2);
        Effects.Stars(Node);
    }

    /// <summary>What lay at the goal flies to it, and is carried from now on.</summary>
    public void Take(Node prize, Vector2 to)
    {
        prize.KillTweens();
        prize.SetParent(Body);
        prize.MoveTo(to, 0.25f).Ease(Ease.OutBack);
    }

    public void Cheer()
    {
        Pose("proud");
        Body.KillTweens(complete: true);
        Body.HopTo(Vector2.Zero, Node.Size.Y * 0.3f, 0.8f, 2);
        Effects.Stars(Node);
    }
}
