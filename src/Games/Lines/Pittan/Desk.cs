using Games.Kit.Dots;

namespace Games.Pittan;

/// <summary>What a game draws on and with: a sheet of its paper for each question, and its pen.</summary>
public sealed class Desk : Component
{
    private const float MostPenDistance = 105,
        PenHeight = 70,
        PenWidth = 84,
        DotRoom = 20;

    /// <summary>Whose art is used.</summary>
    public required Component Game { get; init; }

    public LivelyPen Pen { get; private set; } = null!;

    /// <returns>How much larger dots that spread so wide may be drawn: the pen still lies beside them, and hides none.</returns>
    public float MostZoom(float width) => (Node.Size.X - Landscape.Rim.X - (PenWidth + DotRoom) * 2) / width;

    /// <param name="pieces">The paper is as large as they are, and lies below them.</param>
    public void Lay(Node pieces, DotPen pen, Colour colour)
    {
        var paper = Make.Cover(pieces, "paper");
        paper.Add<DrawOrder>().Order = InkLine.Ground;
        paper.Add<Image>().Picture = GameArt.Get(Game, "paper");
        var edge = pieces.Size.X * pen.Node.Zoom / 2;
        var distance = MathF.Min(MostPenDistance, (Node.Size.X / 2 - edge) / 2);
        // Where the paper leaves too little room, the pen lies on its rim and not on the frame.
        var farthest = (Node.Size.X - Landscape.Rim.X - PenWidth) / 2;
        Pen.Take(pen, colour, new Vector2(-MathF.Min(edge + distance, farthest), PenHeight - Node.Size.Y / 2));
    }

    protected override void OnCreated() => Pen = new Node("pen", Node).Add(new LivelyPen { Game = Game });
}
