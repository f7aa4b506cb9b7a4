/*
 * Lays out the scene of the scan game and hands its pieces to the controller. The bench carries
 * three choices on the left, the monitor in the middle and the table with the box on the right.
 * One scale ties the ring's travel to the model's height, so the slider, the cut on the monitor
 * and the model under the box agree. Pieces are created from back to front, so the order of the
 * calls is also the order of drawing.
 */
using static Games.StereoscopicScan.StereoscopicScanLineFollow;

namespace Games.StereoscopicScan;

public sealed class StereoscopicScanTemplate : GameTemplate
{
    /// <summary>Canvas units for each of the model's, so that the ring stands at the height that is scanned.</summary>
    private const float Unit = (CuspYMin - CuspYMax) / (StereoscopicScanTopView.ScanTop - StereoscopicScanTopView.ScanBottom);

    private static readonly Vector2 BenchSize = new(1740, 670),
        CardSize = new(270, 300);

    /// <summary>The box keeps out of the middle, where the mark of an answer would cover what it held.</summary>
    private static readonly Vector2 ScreenPlace = new(2, 30),
        BoxPlace = new(596, 30);
    /// <summary>
    /// Two hatches above and one below, centred between them: -589 is midway between -730 and -448.
    /// </summary>
    private static readonly Vector2[] CardPlaces = [new(-730, 162), new(-448, 162), new(-589, -158)];

    public override string Qtype => "stereoscopicscan";

    protected override AbstractGameController Build(Node root)
    {
        var screen = GameScreen.CreateWide(root);
        screen.AddLandscape(Colour.Hex("#8ea4f2"), Pictures.Get($"{Folder}/art/shop"));
        // The box is lifted out of the panel, not over the bar above it.
        var window = Make.Box(screen.Panel, "window", screen.Panel.Size);
        window.Add<ClipBox>();
        return root.Add<StereoscopicScanController>(game =>
        {
            game.animationMode = GamePreview.IsRunning;
            game.Buddy = Buddy.Create(screen.Side);
            game.Bench = Make.Box(window, "bench", BenchSize, screen.Board.Anchored);
            // The bench shrinks to fit a small board but is not enlarged past its own size.
            game.Bench.Zoom = screen.FillScale(BenchSize, most: 1);
            game.Selections =
            [
                .. CardPlaces.Select(
                    (at, slot) => StereoscopicScanSelectionButton.Create(game.Bench, $"choice{slot}", CardSize, at)
                ),
            ];

            var monitor = Make.Box(game.Bench, "monitor", Vector2.Zero, ScreenPlace);
            game.LineFollow = StereoscopicScanLineFollow.Create(monitor);
            game.TopView = new Node("top view", monitor).Add<StereoscopicScanTopView>();
            Make.Picture(monitor, GameArt.Get(game, "grid"), "grid", new Vector2(2 * HalfSide - 40)).CatchesPointer = false;

            var table = Make.Box(game.Bench, "table", Vector2.Zero, BoxPlace);
            // A height h on the model lies at foot.Y + h * Unit. With h = 0.1 that is CuspYMax,
            // the ring's lowest place, and with h = 10 it is CuspYMin, its highest.
            var foot = new Vector2(0, CuspYMax - StereoscopicScanTopView.ScanBottom * Unit);
            Make.Picture(table, "effects/glow", new Vector2(560), foot + new Vector2(0, 190));
            Make.Picture(table, GameArt.Get(game, "table"), "table top", new Vector2(480, 130), foot - new Vector2(0, 17));
            // Made before the model and the box so that the back half of the ring is covered by
            // them, while the slider with the front half comes after them.
            var behind = new Node("behind", table);
            game.SideView = StereoscopicScanSideView.Create(table, foot, Unit);
            game.BoxAnimation = new Node("box", table).Add<StereoscopicScanBoxAnimation>();
            Make.Picture(
                game.BoxAnimation.Node,
                GameArt.Get(game, "box"),
                "box picture",
                new Vector2(420, 600),
                foot + new Vector2(0, 262)
            );
            game.ScanSlider = StereoscopicScanSlider.Create(table, behind);
            game.ScanSlider.ScanSlider.Changed += game.OnSliderChanged;
            // The guide starts at the left handle at the top of the travel, where a reset slider
            // stands.
            game.HandGuide = StereoscopicScanHandGuide.Create(table, new Vector2(-StereoscopicScanSlider.HandleX, CuspYMin));
            // The ring's two halves hang from different nodes, so both have to be listed.
            game.GraphicGroup = [monitor, behind, game.ScanSlider.Node];
        });
    }
}
