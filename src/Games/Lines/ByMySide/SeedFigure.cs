namespace Games.ByMySide;

/// <summary>A pot with a number on it, in which a bud waits, a flower blooms or a flower droops.</summary>
public sealed class SeedFigure : Component
{
    private const float SwayDegrees = 3,
        SwaySeconds = 0.3f;

    private static readonly Vector2 Size = new(CellField.UsualCell * 0.94f);

    private Image plant = null!;
    private Label number = null!;

    public string Number => number.Text;

    public static SeedFigure Create(Node parent)
    {
        var seed = new Node("seed", parent).Add<SeedFigure>();
        seed.plant = Make.Picture(seed.Node, null, "plant", Size);
        seed.plant.CatchesPointer = false;
        seed.number = Make.Text(seed.Node, "", 64, new Vector2(110, 110), new Vector2(0, -37), Make.Ink);
        Tween
            .Sequence(seed)
            .Wait(1 + 2 * Chance.Share())
            .Append(seed.Node.SpinTo(SwayDegrees, SwaySeconds).Ease(Ease.InOutSine))
            .Append(seed.Node.SpinTo(-SwayDegrees, SwaySeconds).Ease(Ease.InOutSine))
            .Append(seed.Node.SpinTo(0, SwaySeconds).Ease(Ease.InOutSine))
            .Loop()
            .InSteps();
        return seed;
    }

    /// <param name="missing">Route tiles that it still wants; below 0 it has too many.</param>
    public void Show(int missing, string text)
    {
        var picture = GameArt.Get(
            this,
            missing switch
            {
                > 0 => "bud",
                0 => "flower",
                _ => "flower_drooping",
            }
        );
        if (plant.Picture is not null && (plant.Picture != picture || number.Text != text))
            Node.PunchScale(0.22f, 0.35f, 2);
        plant.Picture = picture;
        number.Text = text;
    }
}
