/*
 * Draws one lawn square: grass, a hole where there is one, a tint for the piece that may land, and
 * a hidden mole in each hole. Initialize must come first, as it makes the tint and the mole that
 * the other methods use. ChangeGridSprite then switches the tint, and Failed, meant for hole tiles
 * only, plays the mole.
 */
namespace Games.FixTheHoles;

/// <summary>A tile of the lawn. It takes the colour of a piece that could land on it; from a hole comes a mole.</summary>
public sealed class FixTheHolesTile : Component
{
    /// <summary>Until the mole has laughed and starts down again.</summary>
    public const float MoleSeconds = 0.64f;

    private const float Cell = CellField.UsualCell;

    private Image highlight = null!;
    private Image? moleImage;
    private Tween? moleSequence;

    /// <summary>
    /// False before the first mole, when there is no sequence, and again once the sequence is over.
    /// </summary>
    public bool IsMoleOut => moleSequence is { IsOver: false };

    public void Initialize(bool isHole, bool isEven)
    {
        Node.Add<Image>().Picture = GameArt.Get(this, isEven ? "lawn_0" : "lawn_1");
        if (isHole)
            Make.Picture(Node, GameArt.Get(this, "hole"), "hole", Node.Size);
        highlight = Make.Picture(Node, "panels/tile_tint", Node.Size);
        ChangeGridSprite(null);
        if (!isHole)
            return;
        var shaft = Make.Box(Node, "shaft", new Vector2(Cell), new Vector2(0, Cell * 0.26f));
        shaft.Add<ClipBox>();
        // The mole is 0.9 of a cell high and starts one cell below the shaft's middle. Its top is
        // then at -0.55, under the shaft's edge at -0.5, so the ClipBox hides it.
        moleImage = Make.Picture(shaft, GameArt.Get(this, "mole_0"), "mole", new Vector2(Cell * 0.9f), new Vector2(0, -Cell));
        moleImage.Node.SetActive(false);
        moleImage.CatchesPointer = false;
    }

    public void ChangeGridSprite(Colour? colour)
    {
        highlight.Node.SetActive(colour is not null);
        highlight.Colour = (colour ?? Colour.White).WithAlpha(0.65f);
    }

    /// <summary>The mole pops out, laughs and goes.</summary>
    public void Failed()
    {
        const float Up = -Cell * 0.05f,
            LaughSeconds = 0.08f;
        var mole = moleImage!.Node;
        // Without this, a second call would leave two sequences moving the same mole.
        moleSequence?.Kill();
        mole.SetActive(true);
        // The steps up to the last picture change add up to MoleSeconds: 0.3 + 0.1 + 3 * 0.08 =
        // 0.64. The controller waits that long, so change them together. The way down takes 0.3
        // more.
        moleSequence = Tween
            .Sequence(this)
            .Append(mole.MoveYTo(Up, 0.3f))
            .Append(mole.MoveYTo(Up - 20, 0.1f))
            .Call(() => ShowMole(1))
            .Wait(LaughSeconds)
            .Call(() => ShowMole(0))
            .Wait(LaughSeconds)
            .Call(() => ShowMole(1))
            .Wait(LaughSeconds)
            .Call(() => ShowMole(0))
            .Append(mole.MoveYTo(-Cell, 0.3f))
            .OnComplete(() => mole.SetActive(false));
    }

    private void ShowMole(int frame) => moleImage!.Picture = GameArt.Get(this, $"mole_{frame}");
}
