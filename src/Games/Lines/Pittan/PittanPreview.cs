using Games.Kit.Dots;

namespace Games.Pittan;

/// <summary>The model on its card: the whole grid in small, so a line is equally long in every question. Only the figure is seen of it.</summary>
public sealed class PittanPreview : Component
{
    /// <summary>The side of the square that every model fits in.</summary>
    public const float Size = Spacing * (LevelData.Dots - 1);

    private const float Spacing = 57,
        Width = 12,
        JointSize = 6,
        TurnBackSeconds = 1;

    private static readonly Vector2 GridMiddle = new((LevelData.Dots - 1) / 2f);

    public void Show(LevelData level, IEnumerable<DotLine> figure, Colour colour, bool isTurned)
    {
        Node.DestroyChildren();
        Node.Angle = isTurned ? level.preview_rotation : 0;
        var middle = level.is_preview_centered ? level.Middle : GridMiddle;
        Vector2 Place(Dot dot) => new Vector2(dot.X - middle.X, middle.Y - dot.Y) * Spacing;

        var lines = figure.ToList();
        var dots = lines.SelectMany(line => line.Ends).Distinct().ToList();
        foreach (var line in lines)
        {
            var ink = new Node("line", Node).Add<Line>();
            ink.Width = Width;
            ink.Colour = colour;
            ink.Set(Place(line.A), Place(line.B));
        }
        // The joints let a child count how long a side is.
        foreach (var dot in dots)
            Make.Box(Node, "joint", new Vector2(JointSize), Place(dot)).Add<RoundBox>();
    }

    public void TurnBack() => Node.TurnTo(0, TurnBackSeconds).Ease(Ease.InOutQuad);
}
