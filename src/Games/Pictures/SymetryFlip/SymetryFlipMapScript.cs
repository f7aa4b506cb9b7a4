using Brelvox.Engine.Space;

namespace Games.SymetryFlip;

/// <summary>
/// The figure that the child flips. A faint copy is always whole; over it a solid one is seen through a half-plane that turns with the pole.
/// </summary>
public sealed class SymetryFlipMapScript : Component
{
    private const float FaintAlpha = 0.3f,
        FlipSeconds = 0.3f,
        ColourDelay = 0.1f,
        ColourSeconds = 0.3f;
    private const float ShakeWidth = 0.2f * Painter.WorldUnit;

    private FlipTable table = null!;
    private SymetryFlipFlipObjectGroupScript currentActiveScript = null!,
        currentInactiveScript = null!,
        flipper = null!;
    private Node activeMaskParent = null!,
        hinge = null!,
        pole = null!,
        arrows = null!;
    private float scale;

    private float Angle
    {
        get => pole.Angle;
        set
        {
            pole.Angle = activeMaskParent.Angle = value;
            currentActiveScript.Node.Angle = -value;
        }
    }

    public static SymetryFlipMapScript Create(Node parent)
    {
        const float Far = FlipTable.Radius * 3;
        var table = FlipTable.Create(parent, "figure", "table");
        var map = table.Node.Add(new SymetryFlipMapScript { table = table });
        map.currentInactiveScript = SymetryFlipFlipObjectGroupScript.Create(table.Sheet, "CurrentInActive");
        map.activeMaskParent = new Node("solid side", table.Sheet);
        map.activeMaskParent.Add(new Polygon { Enabled = false }).Set(new(-Far, 0), new(Far, 0), new(0, Far));
        map.activeMaskParent.Add<ClipShape>();
        map.currentActiveScript = SymetryFlipFlipObjectGroupScript.Create(map.activeMaskParent, "CurrentActive");
        map.hinge = new Node("hinge", table.Sheet);
        map.flipper = SymetryFlipFlipObjectGroupScript.Create(map.hinge, "flipper");
        map.pole = new Node("pole", table.Node);
        Make.Picture(map.pole, GameArt.Get(map, "pole"), "rod", new Vector2(2 * FlipTable.Radius + 40, 80));
        map.arrows = new Node("arrows", map.pole);
        foreach (var side in (int[])[-1, 1])
            Make.Picture(
                map.arrows,
                GameArt.Get(map, "over"),
                "arrow",
                new Vector2(60, 130),
                new Vector2(side * (FlipTable.Radius - 72), 0)
            ).Mirrored = side < 0;
        return map;
    }

    public void SetupQuestion(float figureScale)
    {
        scale = figureScale;
        table.Rule(scale, 3);
        table.Sheet.X = 0;
    }

    /// <summary>At once, split at the pole.</summary>
    public void Show(SymetryFlipBoard board, Colour colour)
    {
        currentActiveScript.Show(board.Figure, scale, colour);
        currentInactiveScript.Show(board.Figure, scale, colour.WithAlpha(FaintAlpha));
        hinge.SetActive(false);
        arrows.Group().Alpha = 1;
        Angle = board.SolidSide.Angle;
    }

    /// <summary>Only the dividing line turns; the figure stays still.</summary>
    public Tween GetRotationAnimation(Pole solidSide, float seconds) =>
        Tween.To(Node, () => Angle, angle => Angle = angle, Angle + Turns.ShortWay(Angle, solidSide.Angle), seconds);

    /// <summary>The faint side fades, the solid one swings over; then the new figure is solid on both sides.</summary>
    /// <param name="kept">What was solid before the flip.</param>
    /// <param name="board">With the flip made.</param>
    public async Task FlipObj(FlipFigure kept, SymetryFlipBoard board)
    {
        var colour = currentActiveScript.Colour;
        arrows.FadeTo(0, FlipSeconds);
        await currentInactiveScript.GetColorAnimation(colour.WithAlpha(0), FlipSeconds);
        await GetFlipAnimation(kept, colour);
        Show(board, colour);
        currentInactiveScript.Colour = colour;
        arrows.Group().Alpha = 0;
    }

    /// <summary>With a flip left, the figure parts into a solid and a faint side again.</summary>
    public Tween SetSecondFlip(Colour mainColor) =>
        Tween
            .Sequence(Node)
            .Wait(ColourDelay)
            .Append(currentActiveScript.GetColorAnimation(mainColor, ColourSeconds))
            .Join(currentInactiveScript.GetColorAnimation(mainColor.WithAlpha(FaintAlpha), ColourSeconds))
            .Join(arrows.FadeTo(1, ColourSeconds));

    public Tween GetWrongAnimaiton(float stepSeconds)
    {
        var shake = Tween.Sequence(Node);
        foreach (var way in (int[])[1, -1, 1, -1, 0])
            shake.Append(table.Sheet.MoveXTo(way * ShakeWidth, stepSeconds));
        return shake;
    }

    /// <summary>The solid side swings over the pole and lies on the other.</summary>
    private Tween GetFlipAnimation(FlipFigure kept, Colour colour)
    {
        flipper.Show(kept, scale, colour);
        flipper.Node.Angle = -Angle;
        hinge.Angle = Angle;
        hinge.Scale = Vector3.One;
        hinge.Group().Alpha = 0;
        hinge.SetActive(true);
        hinge.ScaleYTo(-1, FlipSeconds);
        return hinge.FadeTo(1, 2 * FlipSeconds).Ease(Ease.Linear);
    }
}
