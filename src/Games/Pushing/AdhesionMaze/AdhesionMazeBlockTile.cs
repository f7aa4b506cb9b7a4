namespace Games.AdhesionMaze;

/// <summary>A rice cake. It sleeps, half see-through, until it sticks; dough then stretches to each neighbour.</summary>
public class AdhesionMazeBlockTile : Component
{
    protected const float Seconds = 0.1f;

    private const float FinishedScale = 1.15f,
        LooseAlpha = 0.5f,
        LooseAttachmentAlpha = 0.25f,
        Squash = 1.2f,
        BumpShare = 0.125f;

    private readonly Dictionary<Direction, Node> imageAttachments = [];
    private Node cgAttachments = null!;
    private Image imageBlock = null!;

    /// <summary>The cake and its face.</summary>
    protected Node Body { get; private set; } = null!;

    protected Image Face { get; private set; } = null!;

    /// <param name="doughLayer">Holds the connectors, below all cakes.</param>
    public static T Create<T>(Node parent, Node doughLayer, Colour colour)
        where T : AdhesionMazeBlockTile, new()
    {
        var size = new Vector2(CellField.UsualCell);
        var tile = Make.Box(parent, "tile", size).Add<T>();
        tile.cgAttachments = new Node("attachments", doughLayer);
        foreach (var side in Ways.All)
        {
            var way = CellField.Way(side);
            var arm = new Node($"{side}", tile.cgAttachments) { Angle = way.Degrees() };
            Make.Picture(arm, GameArt.Get(tile, "dough_tint"), "dough", size).Colour = colour;
            tile.imageAttachments[side] = arm;
        }
        tile.Body = new Node("body", tile.Node);
        // This dusting of flour keeps the outline of a loose cake clear on the pale box.
        Make.Picture(tile.Body, GameArt.Get(tile, "mochi_tint"), "flour", size).Alpha = LooseAlpha;
        tile.imageBlock = Make.Picture(tile.Body, GameArt.Get(tile, "mochi_tint"), "block", size);
        tile.imageBlock.Colour = colour;
        tile.Face = Make.Picture(tile.Body, null, "face", size);
        return tile;
    }

    /// <summary>At once, without a movement.</summary>
    public void Show(Vector2 at, bool isAttached, Predicate<Direction> isJoined)
    {
        Node.Anchored = cgAttachments.Anchored = at;
        imageBlock.Alpha = isAttached ? 1 : LooseAlpha;
        cgAttachments.Group().Alpha = isAttached ? 1 : LooseAttachmentAlpha;
        ShowFace(isAttached ? "awake" : "asleep");
        foreach (var (side, arm) in imageAttachments)
            arm.Scale = new Vector3(isJoined(side) ? 1 : 0, 1, 1);
    }

    public Sequence GetTweenMove(Vector2 to) =>
        Tween.Sequence(this).Append(Node.AnchoredTo(to, Seconds)).Join(cgAttachments.AnchoredTo(to, Seconds));

    public Sequence GetSequenceStuck(Direction way) =>
        Tween
            .Sequence(this)
            .Append(GetTweenMove(Node.Anchored + CellField.Way(way) * Node.Size * BumpShare))
            .Append(GetTweenMove(Node.Anchored));

    /// <summary>It wakes up and reaches out to this side.</summary>
    public virtual Tween GetTweenAttachment(Direction side)
    {
        ShowFace("awake");
        Tween SquashTo(float scale) => side.IsVertical() ? Body.ScaleXTo(scale, Seconds) : Body.ScaleYTo(scale, Seconds);
        return Tween
            .Sequence(this)
            .Append(imageBlock.FadeTo(1, Seconds))
            .Join(cgAttachments.FadeTo(1, Seconds))
            .Join(Reach(side, Seconds))
            .Join(SquashTo(Squash))
            .Append(SquashTo(1));
    }

    /// <summary>A pulse of joy.</summary>
    public Sequence GetSequenceFinished(float delay, Action atEnd)
    {
        ShowFace("happy");
        return Tween
            .Sequence(this)
            .Wait(delay)
            .Append(Body.ScaleTo(FinishedScale, Seconds))
            .Append(Body.ScaleTo(1, Seconds))
            .Call(atEnd);
    }

    protected Tween Reach(Direction side, float seconds) => imageAttachments[side].ScaleXTo(1, seconds);

    protected virtual void ShowFace(string mood) => Face.Picture = GameArt.Get(this, "face_" + mood);
}
