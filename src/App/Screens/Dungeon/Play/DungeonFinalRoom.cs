/*
 * Builds the room at the top of a tower and runs its closing scene. The constructor lays the
 * floor, the walls on a node of their own, the treasure and a hidden button. ShakeRoom stores what
 * later steps need, tells the map of the play, sinks the walls and starts ShootFireworks, which
 * ends by showing the button. From there taps lead on: OnBackButton leaves at once, or, if a new
 * tower was named, sends the mouse, whose chest opens ShowPopup. Both ways end in OnFinish.
 */
using Brelvox.Engine.Effects;
using Brelvox.UI.Menu;
using static Brelvox.UI.Dungeon.DungeonStage.DungeonMaterial;

namespace Brelvox.UI.Dungeon;

/// <summary>The treasure room on top of a tower. Its walls sink away before the stars, and a mouse may bring the next tower.</summary>
public sealed class DungeonFinalRoom : Component
{
    /// <summary>
    /// At depth 88 it lies between the wall at 90 and the rearmost heap at 86; move the heaps and
    /// this must still fit between.
    /// </summary>
    public const float BehindTreasure = FarWall - 2;

    /// <summary>
    /// WallSinks is 2 more than WallTop, so the walls go down by more than their top measures. A
    /// higher WallTop needs a deeper WallSinks.
    /// </summary>
    private const float HalfWidth = 33,
        FarWall = 90,
        WallTop = 31,
        WallSinks = 33;

    private static readonly Flight Dust = new()
    {
        PerSecond = 14,
        Start = FlightStart.TopEdge,
        Direction = -90,
        Spread = 14,
        Life = new(1, 1.6f),
        Speed = new(300, 700),
        Gravity = -500,
        Spin = new(-90, 90),
        Size = new(0.15f, 0.6f),
    };

    private readonly Node background,
        sky,
        constellation,
        backButton;
    /// <summary>
    /// These three are set by ShakeRoom and read only after a tap, by the button, the popup and the
    /// way out.
    /// </summary>
    private bool isGameDebug;
    private string newUnlockableQtype = "";
    private int newUnlockableNum;

    /// <param name="corridor">The sky goes behind all that stands in it, the mouse and the buttons before.</param>
    /// <param name="space">The room is built there, beyond the door.</param>
    public DungeonFinalRoom(Node corridor, Node space)
    {
        Make.Cover(corridor, "final room").Add(this);
        sky = Make.Sky(corridor, nearStars: true);
        sky.MoveFirst();
        constellation = DungeonArt.Put(sky, "constellation", new Vector2(0, 215)).Node.Hidden();
        // Floor and walls are two builds because ShakeRoom moves the walls alone. The floor hangs
        // on the space and stays where it is.
        Build(
            space,
            nameof(DungeonFinalRoom),
            mason => mason.Tiles(Mason.FloorY, HalfWidth, HallPlan.RoomLength, FarWall, 14, FloorTrim1, FloorMid1)
        );
        // Must be set before HeapUpTreasure, which hangs the banners and the crest on it so that
        // they sink with the walls.
        background = Build(space, nameof(background), LayWalls);
        HeapUpTreasure(space);
        backButton = new Node("back", Node) { Y = -450 }.Hidden();
        Make.Button(backButton, "orange", LocalText.Get("ダンジョン/もどる"), new Vector2(440, 130), Vector2.Zero, OnBackButton);
    }

    /// <summary>
    /// Counted from the call, the walls shake from 0.5 s to 3.5 s and sink from 1 s to 4 s, so the
    /// two overlap. The stars sound at 3 s; at 3.85 s the dust stops and the constellation pops in.
    /// The method ends there, while the fireworks run on by themselves.
    /// </summary>
    public async Task ShakeRoom(
        bool isGameDebug,
        int lastCount,
        string qtype,
        int dungeonNum,
        string newUnlockableQtype,
        int newUnlockableNum
    )
    {
        (this.isGameDebug, this.newUnlockableQtype, this.newUnlockableNum) = (isGameDebug, newUnlockableQtype, newUnlockableNum);
        // The map is told before the first wait, so its news doesn't depend on how far the scene
        // gets.
        DungeonMap.SetPlayed(qtype, dungeonNum, lastCount);
        // The name and number are joined without a gap: "abc" and 3 give "abc3". With no new tower
        // the map's value is left as it was.
        if (!string.IsNullOrEmpty(newUnlockableQtype))
            DungeonMap.NewQtype = newUnlockableQtype + newUnlockableNum;
        var dustEffect = Make.Cover(Node, "dust").Add(new Particles { Flight = Dust, Pictures = [Make.Art("effects/puff")] });
        dustEffect.Colour = Props.Warm;
        await Wait.Seconds(0.5);
        background.ShakePosition(new Vector2(0.6f), 3).Ease(Ease.InOutSine);
        await Wait.Seconds(0.5);
        background.MoveYTo(-WallSinks, 3).Ease(Ease.InOutExpo);
        await Wait.Seconds(2);
        DungeonAudio.Stars.Play();
        await Wait.Seconds(0.85);
        dustEffect.Emits = false;
        constellation.PopIn(0.8f);
        Effects.Sparkles(constellation);
        Run(ShootFireworks);
    }

    /// <summary>
    /// Sets the same five lamps for each part and then lets the caller's recipe lay its stones, so
    /// floor and walls are lit alike though they are built apart.
    /// </summary>
    private static Node Build(Node space, string name, Action<Mason> lay)
    {
        var plan = HallPlan.Once(
            name,
            plan =>
            {
                foreach (var x in (float[])[-18, 0, 18])
                    plan.Mason.AddLamp(new Lamp(new Vector3(x, 0, FarWall - 12), new Colour(0.62f, 0.5f, 0.24f), 28));
                plan.Mason.AddLamp(new Lamp(new Vector3(0, WallTop, FarWall - 14), new Colour(0.6f, 0.5f, 0.3f), 34));
                plan.Mason.AddLamp(new Lamp(new Vector3(0, 0, 55), new Colour(0.5f, 0.42f, 0.24f), 28));
                lay(plan.Mason);
            }
        );
        var part = new DungeonHall(space, plan);
        part.SetMaterials(DungeonStage.ParseStage(ColorName.gold));
        return part.Node;
    }

    private static void LayWalls(Mason mason)
    {
        // Half the depth from the end of the first room length to the far wall. A side wall
        // centred at FarWall - HalfLength therefore reaches from HallPlan.RoomLength to 90 and
        // closes the corner with the far wall.
        const float HalfLength = (FarWall - HallPlan.RoomLength) / 2;
        mason.Wall(FarWall, HalfWidth, WallTop, battlements: true);
        foreach (var turn in (float[])[-90, 90])
        {
            // The pose holds for what is laid after it, so the far wall has to come first. Turned
            // by 90 degrees either way, a wall at distance HalfWidth becomes the left or right
            // side.
            mason.Place = HallPlan.Pose(new Vector3(0, 0, FarWall - HalfLength), turn);
            mason.Wall(HalfWidth, HalfLength, WallTop, battlements: true);
        }
    }

    /// <summary>
    /// The side, -1 or 1, mirrors the whole arrangement about the middle: the smaller heaps stand
    /// at x -24 and 24, and the negative scale also flips the picture of the left one.
    /// </summary>
    private void HeapUpTreasure(Node space)
    {
        var heap = DungeonArt.Get("treasure");
        Props.Stand(space, heap, 20, 0, FarWall - 4).FixedSharpness = 2;
        foreach (var side in (int[])[-1, 1])
        {
            Props.Stand(space, heap, 13, side * 24, FarWall - 5).Node.Scale *= new Vector3(side, 1, 1);
            Props.Stand(space, Make.Art("icons/box_gold_open"), 6, side * 13.5f, FarWall - 8).FixedSharpness = 2;
            Props.Stand(space, DungeonArt.Get("crystals"), 4.5f, side * 19, FarWall - 13);
            foreach (var x in (float[])[12, 25])
            {
                Props.Put(background, "banner_tint", 6, new Vector3(side * x, 10, FarWall - 0.6f)).Colour = PlayLook.Pink;
                // The trim hangs 0.3 nearer to the viewer than the tinted cloth, so the two don't
                // share one plane and the trim shows on top.
                Props.Put(background, "banner_trim", 6, new Vector3(side * x, 10, FarWall - 0.9f));
            }
        }
        Props.Put(background, "crest", 12, new Vector3(0, 11, FarWall - 0.6f)).FixedSharpness = 2;
    }

    /// <summary>
    /// The delays of 0 to 1.9 s keep the four rockets from rising together. The button appears 7 s
    /// after the start (2 + 2 + 3), and until then it can't be tapped.
    /// </summary>
    private async Task ShootFireworks()
    {
        await Wait.Seconds(2);
        _ = new DungeonFirework(sky, new Vector2(-540, 300), Colour.Hex("#ff8fb0"), 0);
        _ = new DungeonFirework(sky, new Vector2(520, 340), Colour.Hex("#7fe3ff"), 0.6f);
        _ = new DungeonFirework(sky, new Vector2(-660, 90), Colour.Hex("#9dff9a"), 1.3f);
        _ = new DungeonFirework(sky, new Vector2(650, 110), PlayLook.Gold, 1.9f);
        await Wait.Seconds(2);
        AudioManager.Instance?.PlaySE(AudioName.SE_WC_6_UNBELIEVABLE);
        await Wait.Seconds(3);
        backButton.PopIn(0.2f);
    }

    private void OnBackButton()
    {
        // Input goes first, since the button is still visible while it shrinks, and a second tap
        // would start the mouse or the exit twice.
        backButton.TakeInput(false);
        backButton.ScaleTo(0, 0.1f).Ease(Ease.OutBack).OnComplete(() => backButton.SetActive(false));
        if (string.IsNullOrEmpty(newUnlockableQtype))
        {
            OnFinish();
            return;
        }
        constellation.ScaleTo(0, 0.1f).Ease(Ease.OutBack);
        Run(AnimateMouse);
    }

    private async Task AnimateMouse()
    {
        const float Ground = -300;
        await Wait.Seconds(0.5);
        // Starts 200 beyond the right edge: on a canvas 1920 wide, at x 1160. It then runs left to
        // 380.
        var mouse = DungeonArt.Put(Node, "mouse", new Vector2(World.Current.CanvasSize.X / 2 + 200, Ground), 0.7f).Node;
        var chest = Make.Ornament(mouse, "icons/box_closed", 260, new Vector2(0, 230));
        DungeonAudio.Mouse.Play();
        await mouse.HopTo(new Vector2(380, Ground), 40, 2.2f, hops: 8).Ease(Ease.Linear);
        // The chest rode on the mouse as its child. It must be released before the throw, or its
        // target would be measured from the mouse and not from the middle of the room.
        chest.Node.SetParent(Node);
        chest.Node.ScaleTo(1.6f, 0.6f);
        await chest.Node.HopTo(new Vector2(0, Ground + 20), 260, 0.6f).Ease(Ease.Linear);
        DungeonAudio.MouseThrow.Play();
        Effects.Smoke(chest.Node);
        await Wait.Seconds(0.2);

        chest.Node.Rock(4, 0.25f);
        var finger = Make.Ornament(Node, "icons/finger", 170, new Vector2(130, Ground - 120)).Node;
        finger.Pulse(0.85f, 0.4f);
        // The cover takes a tap anywhere on the screen, so a child needn't hit the chest itself.
        var screenButton = Make.Cover(Node, "chest");
        screenButton.Add<HitArea>();
        screenButton.Press(OnChestClick).AnimatedScale = 1;

        void OnChestClick()
        {
            // The cover goes away before the popup starts, so the chest opens once however often
            // the screen is tapped.
            screenButton.SetActive(false);
            finger.SetActive(false);
            Run(() => ShowPopup(chest));
        }
    }

    private async Task ShowPopup(Image chest)
    {
        // The rocking has to end first, or it would go on turning the chest. It may stop in
        // mid-swing, hence the angle is put back to 0.
        chest.Node.KillTweens();
        chest.Node.Angle = 0;
        chest.Picture = Make.Art("icons/box_opening");
        await chest.Node.PunchScale(0.3f, 0.5f, 5);
        chest.Picture = Make.Art("icons/box_open");
        Effects.Stars(chest.Node);
        var popupBackground = Make.Cover(Node, "dim").Add(new Fill { Colour = DungeonArt.Night.WithAlpha(0) });
        popupBackground.FadeTo(0.6f, 1).Ease(Ease.InCubic);
        await Wait.Seconds(0.5);
        chest.FadeTo(0, 0.5f);
        var contentPopup = ReturnDungeonContentPopup.Create(Node);
        contentPopup.SetValues(newUnlockableQtype, newUnlockableNum);
        // Closing the popup is the way out of the room from here, so the handler is in place
        // before the popup shows.
        contentPopup.onClickedCloseButton = OnFinish;
        contentPopup.Show();
    }

    private void OnFinish() => PlayExit.To(SceneName.SCENE_DUNGEONMAP, isGameDebug);
}
