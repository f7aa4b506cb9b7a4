using static Games.StereoscopicScan.StereoscopicScanLineFollow;

namespace Games.StereoscopicScan;

// The shop: the choices, the scanner's screen, and the box on its table.
public sealed partial class StereoscopicScanController
{
    /// <summary>Canvas units for each of the model's, so that the ring stands at the height that is scanned.</summary>
    private const float Unit = (CuspYMin - CuspYMax) / (StereoscopicScanTopView.ScanTop - StereoscopicScanTopView.ScanBottom);

    private static readonly Vector2 BenchSize = new(1740, 670),
        CardSize = new(270, 300);

    /// <summary>The box keeps out of the middle, where the mark of an answer would cover what it held.</summary>
    private static readonly Vector2 ScreenPlace = new(2, 30),
        BoxPlace = new(596, 30);
    private static readonly Vector2[] CardPlaces = [new(-730, 162), new(-448, 162), new(-589, -158)];

    private StereoscopicScanTopView topView = null!;
    private StereoscopicScanLineFollow lineFollow = null!;
    private StereoscopicScanHandGuide handGuide = null!;
    private StereoscopicScanBoxAnimation boxAnimation = null!;

    /// <summary>Choices, screen and box side by side.</summary>
    private Node bench = null!;

    /// <summary>The scanner: it fades while the model is shown.</summary>
    private Node[] graphicGroup = [];

    public StereoscopicScanSideView SideView { get; private set; } = null!;
    public StereoscopicScanSlider ScanSlider { get; private set; } = null!;
    public StereoscopicScanSelectionButton[] Selections { get; private set; } = [];

    public override void Furnish()
    {
        animationMode = GamePreview.IsRunning;
        Furnish(GameScreen.CreateWide(Node));
        Screen.AddLandscape(Colour.Hex("#8ea4f2"), Art("shop"));
        // The box is lifted out of the panel, not over the bar above it.
        var window = Make.Box(Screen.Panel, "window", Screen.Panel.Size);
        window.Add<ClipBox>();
        bench = Make.Box(window, "bench", BenchSize, Screen.Board.Anchored);
        bench.Zoom = Screen.FillScale(BenchSize, most: 1);
        Selections =
        [
            .. CardPlaces.Select((at, slot) => StereoscopicScanSelectionButton.Create(bench, $"choice{slot}", CardSize, at)),
        ];

        var monitor = Make.Box(bench, "monitor", Vector2.Zero, ScreenPlace);
        lineFollow = StereoscopicScanLineFollow.Create(monitor);
        topView = new Node("top view", monitor).Add<StereoscopicScanTopView>();
        Make.Picture(monitor, Art("grid"), "grid", new Vector2(2 * HalfSide - 40)).CatchesPointer = false;

        var table = Make.Box(bench, "table", Vector2.Zero, BoxPlace);
        FurnishTable(table, out var behind);
        graphicGroup = [monitor, behind, ScanSlider.Node];
    }

    /// <param name="behind">What of the scanner stands behind the box.</param>
    private void FurnishTable(Node table, out Node behind)
    {
        var foot = new Vector2(0, CuspYMax - StereoscopicScanTopView.ScanBottom * Unit);
        Make.Picture(table, "effects/glow", new Vector2(560), foot + new Vector2(0, 190));
        Make.Picture(table, Art("table"), "table top", new Vector2(480, 130), foot - new Vector2(0, 17));
        behind = new Node("behind", table);
        SideView = StereoscopicScanSideView.Create(table, foot, Unit);
        boxAnimation = new Node("box", table).Add<StereoscopicScanBoxAnimation>();
        Make.Picture(boxAnimation.Node, Art("box"), "box picture", new Vector2(420, 600), foot + new Vector2(0, 262));
        ScanSlider = StereoscopicScanSlider.Create(table, behind);
        ScanSlider.ScanSlider.Changed += OnSliderChanged;
        handGuide = StereoscopicScanHandGuide.Create(table, new Vector2(-StereoscopicScanSlider.HandleX, CuspYMin));
    }
}
