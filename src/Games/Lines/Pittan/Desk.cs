using Games.Kit.Dots;

namespace Games.Pittan;

/// <summary>What makes the board's panel a drawing desk: a sheet of paper for each question, the crayon, and things lying about where there is room.</summary>
public sealed class Desk : Component
{
    private const float ThingSize = 150,
        LeastRoomForThings = 170;

    private Node things = null!;

    public Crayon Crayon { get; private set; } = null!;

    /// <param name="pieces">The paper is as large as they are, and lies below them.</param>
    public void Lay(Node pieces, DotPen pen, Colour colour)
    {
        var paper = Make.Cover(pieces, "paper");
        paper.Add<DrawOrder>().Order = InkLine.Ground;
        paper.Add<Image>().Picture = GameArt.Get(this, "paper");
        foreach (var side in (int[])[-1, 1])
            Make.Picture(
                paper,
                GameArt.Get(this, "tape"),
                "tape",
                new Vector2(110, 46),
                new Vector2(side, 1) * (paper.Size / 2 - new Vector2(16))
            ).Node.Angle = side * -42;

        var room = (Node.Size.X - pieces.Size.X * pen.Node.Zoom) / 2;
        var margin = (Node.Size.X - room) / 2;
        Crayon.Take(pen, colour, new Vector2(margin, -Node.Size.Y * 0.36f));
        things.DestroyChildren();
        if (room < LeastRoomForThings)
            return;
        AddThing("eraser", new Vector2(-margin, -Node.Size.Y * 0.28f), 18);
        AddThing("sticker_flower", new Vector2(-margin, Node.Size.Y * 0.2f), -10);
        AddThing("sticker_sun", new Vector2(margin, Node.Size.Y * 0.28f), 8);
    }

    protected override void OnCreated()
    {
        things = new Node("things", Node);
        things.Group().CatchesPointer = false;
        Crayon = new Node("crayon", Node).Add<Crayon>();
    }

    private void AddThing(string art, Vector2 at, float angle) =>
        Make.Picture(things, GameArt.Get(this, art), art, new Vector2(ThingSize), at).Node.Angle = angle;
}
