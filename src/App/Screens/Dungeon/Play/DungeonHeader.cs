/*
 * Lays out the bar above a dungeon play and lets its pieces fade in and out by group. The
 * constructor places the clock, the room counter between its clouds, and the two buttons, and
 * sorts them into permanent, hidable and number groups, each with its own toggle. ShowRoom fills
 * the counter and tints the clouds to match. PresentRoomNumber borrows the counter's number, shows
 * it large on the canvas and puts it back.
 */
namespace Brelvox.UI.Dungeon;

/// <summary>What stands above a play in the dungeon: the time, the number of the room, restart and pause.</summary>
public sealed class DungeonHeader
{
    private const float CounterZoom = 0.5f,
        SideWidth = 365,
        MiddleWidth = 560;

    private readonly Node canvas,
        timerDisabledCover,
        objectRestartUnusable;
    private readonly Image[] numberClouds;
    private readonly HeaderComponent currentRoomNumberHeader,
        totalRoomNumberHeader;
    private readonly HeaderComponent[] permanentHeaders,
        hidableHeaders;

    /// <param name="canvas">Covers the screen; the number of the room flies over it.</param>
    public DungeonHeader(Node canvas, Action onPause)
    {
        this.canvas = canvas;
        var isWide = World.Current.Aspect >= 16f / 9;
        // Distance of the side pieces from the middle: (560 + 365) / 2 = 462.5, plus a gap of 290
        // on screens of 16:9 and wider, or 80 on narrower ones. That gives 752.5 or 542.5.
        var side = (MiddleWidth + SideWidth) / 2 + (isWide ? 290 : 80);
        Node = new Node("header", canvas) { Y = 468, Zoom = isWide ? 1 : 0.95f };

        var clock = DungeonArt.Stretch(Node, "stone_plate", new Vector2(SideWidth, 116), new Vector2(-side, 0)).Node;
        Timer = new HudTimer(clock);
        timerDisabledCover = PlayLook.Pill(clock, DungeonArt.Night.WithAlpha(0.55f), clock.Size - new Vector2(24)).Node.Hidden();

        var clouds = new Node("clouds", Node);
        numberClouds = [Cloud(-1), Cloud(1)];
        Counter = new RoomCounter(Node, CounterZoom);
        Counter.AddPlate(clouds);
        currentRoomNumberHeader = Counter.Left.Add<HeaderComponent>();
        totalRoomNumberHeader = Counter.Right.Add<HeaderComponent>();

        // The holder carries both the button and its lock, so one toggle fades them together.
        var restart = new Node("restart holder", Node) { X = side - 84 };
        Restart = new HudButton(restart, "restart", LocalText.Get("プレイ/やりなおす"), "blue", Vector2.Zero);
        objectRestartUnusable = Make.Ornament(restart, "icons/lock", 76, new Vector2(HudButton.SignX, 0)).Node.Hidden();
        var pause = new Node("pause holder", Node) { X = side + 126 };
        Make.RoundButton(pause, "blue", "pause", 108, Vector2.Zero, onPause, SEType.None);

        // The room numbers are in neither list: they have their own toggle, because
        // PresentRoomNumber needs the current one by itself.
        permanentHeaders = [.. new[] { clock, pause }.Select(Shown)];
        hidableHeaders = [.. new[] { clouds, restart }.Select(Shown)];

        static HeaderComponent Shown(Node piece) => piece.Add(new HeaderComponent { startAlphaOn = true });

        Image Cloud(int way)
        {
            // The pair is centred on x 12, not 0: the clouds stand at -123 and 147, and the right
            // one is mirrored.
            var cloud = DungeonArt.Put(clouds, "cloud_tint", new Vector2(12 + way * 135, -2));
            cloud.Mirrored = way > 0;
            return cloud;
        }
    }

    public Node Node { get; }
    public HudTimer Timer { get; }
    public HudButton Restart { get; }
    public RoomCounter Counter { get; }

    public void ShowRoom(int room, int total, ColorName color)
    {
        Counter.Show(room, total, color);
        foreach (var cloud in numberClouds)
            cloud.Colour = DungeonColorTable.ParseColor(color);
    }

    public void SetRestartStatus(ViewButtonManager.ButtonStatus status, bool force)
    {
        Restart.Set(status, force);
        // Reads the button's status after Set, not the argument, so the lock agrees with what the
        // button really took on.
        objectRestartUnusable.SetActive(Restart.Status == ViewButtonManager.ButtonStatus.Disable);
    }

    public void CoverTimer(bool cover) => timerDisabledCover.SetActive(cover);

    public void TogglePermanent(bool on) => Array.ForEach(permanentHeaders, piece => piece.Toggle(on));

    public void ToggleHidable(bool on) => Array.ForEach(hidableHeaders, piece => piece.Toggle(on));

    public void ToggleRoomNumbers(bool on)
    {
        currentRoomNumberHeader.Toggle(on);
        totalRoomNumberHeader.Toggle(on);
    }

    /// <summary>The counter swells for a moment: the room is cleared.</summary>
    public void ScaleScore() =>
        Tween
            .Sequence(Counter.Node)
            .Append(Counter.Node.ScaleTo(1, 0.5f).Ease(Ease.InExpo))
            .Join(Counter.Node.AnchoredYTo(-45, 0.5f).Ease(Ease.InExpo))
            .Append(Counter.Node.ScaleTo(CounterZoom, 0.25f).Ease(Ease.OutExpo))
            .Join(Counter.Node.AnchoredYTo(0, 0.25f).Ease(Ease.OutExpo));

    /// <summary>The number appears large in the middle of the paper, and then flies to its place.</summary>
    public async Task PresentRoomNumber()
    {
        // Takes about 3 s: 2 s large in the middle, then 1 s of flight. The number is lent to the
        // canvas meanwhile, so the counter must not be rebuilt or moved until this returns.
        var number = Counter.ScoreNumber.Node;
        currentRoomNumberHeader.AlphaOn();
        var rays = Make.Rays(canvas, 900, new Vector2(0, -50)).Node;
        number.SetParent(canvas);
        // Read after the change of parent, so that both are in the canvas's measure, and before
        // the pivot and the place change, or the way home would be lost.
        var (home, homeZoom) = (number.Anchored, number.Zoom);
        SetPivot(0.5f);
        number.Anchored = rays.Anchored;
        number.ScaleTo(2.4f, 0.9f).From(0).Ease(Ease.OutElastic);
        rays.PopIn(0.4f);
        DungeonAudio.NumberShutsugen.Play();
        await Wait.Seconds(2);

        DungeonAudio.NumberIdo.Play();
        rays.ScaleTo(0, 0.2f).OnComplete(rays.Destroy);
        // The pivot slides from the centre to the right edge during the flight, as home is a place
        // for the number's right edge. The three tweens each last 1 s, so awaiting the last is
        // enough.
        Tween.Count(number, 0.5f, 1f, 1, SetPivot).Ease(Ease.OutExpo);
        number.ScaleTo(homeZoom, 1).Ease(Ease.OutExpo);
        await number.AnchoredTo(home, 1).Ease(Ease.OutExpo);
        // Back under the counter the number gets its plain place and zoom, so it follows the
        // counter's own moves again, such as those of ScaleScore.
        number.SetParent(Counter.Left, keepPlace: false);
        (number.Anchored, number.Zoom) = (Vector2.Zero, 1);
    }

    private void SetPivot(float x) => Counter.ScoreNumber.Node.Pivot = new Vector2(x, 0.5f);
}
