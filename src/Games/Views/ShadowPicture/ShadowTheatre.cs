/*
 * Lays out the stage on the board and hands out the parts that a game plays with. The constructor
 * adds light, shadow, bars and frame from back to front, and gives the sliders the shadow's figure
 * to turn. The screen starts dark, the lamp unlit and both sliders hidden, until a caller raises
 * the bars, fades in the light and shows the sliders.
 */
namespace Games.ShadowPicture;

/// <summary>A little theatre: a paper screen lit from behind, a gate before it, a lamp on one side and the sliders.</summary>
public sealed class ShadowTheatre
{
    private const float SliderRoom = 110,
        WingRoom = 150,
        WidestStage = 800,
        GateSeconds = 0.75f,
        LightSeconds = 0.5f;

    /// <summary>The share of the frame's picture that its opening takes.</summary>
    private static readonly Vector2 Opening = new(0.92f, 0.9f);

    private readonly Node bars,
        lampRect,
        lightOn;
    private readonly Image backgroundLight;

    public ShadowTheatre(Node board, Func<string, Picture> art)
    {
        // On a board of 1000 by 600 the stage is 700 by 510. Moved up by 55 it reaches from -200
        // to 310, so it leaves 100 below for the lying slider and passes the board's top edge by
        // 10.
        var size = new Vector2(MathF.Min(WidestStage, board.Size.X - WingRoom * 2), board.Size.Y - SliderRoom + 20);
        var stage = Make.Box(board, "stage", size, new Vector2(0, SliderRoom / 2));
        var screen = Make.Box(stage, "screen", size * Opening);
        screen.Add(new RoundBox { Radius = 10, Colour = Colour.Hex("#4a4180") });
        backgroundLight = Make.Picture(screen, art("light"), "background light", screen.Size);
        backgroundLight.Colour = Colour.Clear;
        Shadow = new StackView(screen, new Vector2(screen.Size.Y - 30), new Vector2(0, -14));
        var gateway = Make.Cover(screen, "gateway");
        gateway.Add<ClipBox>();
        bars = Make.Picture(gateway, art("bars"), "bars", screen.Size).Node;
        Make.Picture(stage, art("frame"), "frame", size);

        var wing = (board.Size.X - size.X) / 2;
        var wingMiddle = (size.X + wing) / 2;
        var lampSize = new Vector2(1, 2) * MathF.Min(wing + 10, 230);
        // Its foot is level with the stage's. The lit picture is its child and so moves with it.
        lampRect = Make.Picture(
            board,
            art("lamp"),
            "lamp",
            lampSize,
            new Vector2(-wingMiddle, stage.Y + (lampSize.Y - size.Y) / 2)
        ).Node;
        lightOn = Make.Picture(lampRect, art("lamp_lit"), "light", lampSize).Node;
        lightOn.SetActive(false);
        Sliders = new SpringSliders(
            board,
            Shadow.Figure,
            art("arrows"),
            (new Vector2(0, (SliderRoom - board.Size.Y) / 2 - 6), size.X),
            (new Vector2(size.X / 2 + WingRoom / 2 + 5, stage.Y), size.Y)
        );
        Sliders.Show(false, false);
    }

    public StackView Shadow { get; }

    public SpringSliders Sliders { get; }

    public bool IsLampOn
    {
        set => lightOn.SetActive(value);
    }

    /// <summary>
    /// Lifted by their own height, the bars leave the gateway, whose clip box cuts them off.
    /// </summary>
    public Tween RaiseBars() => bars.MoveYTo(bars.Size.Y, GateSeconds);

    public void FadeLight(bool isOn) => backgroundLight.ColourTo(isOn ? Colour.White : Colour.Clear, LightSeconds);

    /// <summary>The gate gone and the screen bright, at once.</summary>
    public void Open()
    {
        bars.SetActive(false);
        backgroundLight.Colour = Colour.White;
    }

    /// <summary>
    /// Mirrors what stands in the wings, so a second call would undo the first. The lying slider is
    /// centred and can stay.
    /// </summary>
    public void SetToLeftHandMode()
    {
        lampRect.X = -lampRect.X;
        Sliders.VerticalSlider.Node.X = -Sliders.VerticalSlider.Node.X;
    }
}
