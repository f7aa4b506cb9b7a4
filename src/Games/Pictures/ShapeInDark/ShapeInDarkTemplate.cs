/*
 * Builds the game's node tree under a root and returns the controller with its parts filled in.
 * The panel is measured first, since the places of screen, lantern, animals and light follow from
 * its width. Screen, light and hidden shape are then made in that order, as the shape hangs in the
 * light's lens and takes its place from the screen. The cards come last, each wrapped in a slot
 * that clips it.
 */
namespace Games.ShapeInDark;

public sealed class ShapeInDarkTemplate : GameTemplate
{
    /// <summary>Room around a card for the frame of the right answer.</summary>
    public const float SlotMargin = 12;

    private const float WidthForScenery = 1200;

    private static readonly Vector2 ScreenSize = new(680, 660),
        FinderSize = new(260, 320);

    public override string Qtype => "shapeindark";

    protected override AbstractGameController Build(Node root)
    {
        var screen = GameScreen.CreateWithCards(root, "panel_night");
        var panel = screen.Panel;
        root.Add<Layer>();
        var isWide = panel.Size.X >= WidthForScenery;
        var middle = new Vector2(isWide ? 0 : (ScreenSize.X - panel.Size.X) / 2 + 30, 20);
        // At a panel width of 1400 the screen is centred and this is (340 + 700) / 2 - 8 = 512.
        var beside = (middle.X + ScreenSize.X / 2 + panel.Size.X / 2) / 2 - 8;
        return root.Add<ShapeInDarkController>(game =>
        {
            game.Screen = screen;
            game.Buddy = Buddy.Create(screen.Side);
            game.bricks = Make.Picture(panel, null, "bricks", panel.Size - new Vector2(50, 64), new Vector2(0, 6));
            game.bricks.Tiled = true;
            Make.Picture(panel, GameArt.Get(game, "lantern"), "lantern", new Vector2(220), new Vector2(beside, 240));
            if (isWide)
                AddAnimals(game, panel, -beside);
            game.screen = Make.Picture(panel, null, "screen", ScreenSize, middle);
            game.targetImageForAnswer = Make.Box(game.screen.Node, "answer", Vector2.Zero).Add<ShapeInDarkTargetImage>();

            game.Finder = AddFinder(panel, middle, new Vector2(beside, -270));
            game.targetShape = Make.Box(game.Finder.Lens, "hidden shape", Vector2.Zero)
                .Add(new ShapeInDarkTargetShape(game.screen.Node));
            game.Cards = new AnswerCards(screen.Cards!, LevelData.MostChoices, game.Pick);
            game.choiceRoots = [.. Enumerable.Range(0, LevelData.MostChoices).Select(card => PutInSlot(game.Cards[card]))];
        });
    }

    private static void AddAnimals(Component game, Node panel, float x)
    {
        Make.Picture(panel, GameArt.Get(game, "owl"), "owl", new Vector2(250), new Vector2(x, -170));
        var bat = Make.Picture(panel, GameArt.Get(game, "bat"), "bat", new Vector2(200), new Vector2(x, 170)).Node;
        bat.OutlivesQuestions = true;
        // The bat starts at 170, so it swings 30 up and back, 1.1 seconds each way.
        bat.MoveYTo(200, 1.1f).Ease(Ease.InOutSine).Loop(Loops.Yoyo);
    }

    /// <summary>
    /// The area spans the panel and takes the pointer, while the signal inside it is what moves;
    /// lens, frame and lamp are its children and follow.
    /// </summary>
    private static Finder AddFinder(Node panel, Vector2 screenPlace, Vector2 rest)
    {
        var area = Make.Box(panel, "draggable area", panel.Size);
        area.Add<HitArea>();
        var signal = Make.Box(area, "signal", Vector2.Zero, rest);
        // The light stays above the cards when it is carried over them.
        signal.Add(new DrawOrder { Order = 1 });
        signal.Group().CatchesPointer = false;
        // The size of one is only a start: Finder.Reset sets it by level.
        var lens = Make.Box(signal, "lens", Vector2.One, new Vector2(0, Finder.LensHeight));
        lens.Add(new RoundBox { Colour = Colour.Hex("#fff6cf") });
        lens.Add<ClipShape>();
        var frame = Make.Picture(signal, null, "finder", FinderSize, new Vector2(0, Finder.LensHeight - 30));
        var lampPlace = new Vector2(0, 12);
        Make.Ornament(signal, "effects/lamp_off", 58, lampPlace);
        // The lit lamp is a child of the glow, so switching onIcon shows or hides both, while the
        // unlit one stays.
        var lamp = Make.Ornament(signal, "effects/glow", 150, lampPlace).Node;
        Make.Ornament(lamp, "effects/lamp_on", 66);
        // Keeps bounds the handle, not the lens, so it lies 150 below the screen: with the
        // screen's middle at y 20 and a height of 660, the handle may rest from -460 to 200.
        return area.Add(
            new Finder
            {
                signalRect = signal,
                finderImage = frame,
                Lens = lens,
                onIcon = lamp,
                defaultSignalPos = rest,
                Keeps = Area.At(screenPlace - new Vector2(0, Finder.LensHeight), ScreenSize),
            }
        );
    }

    /// <summary>A dark slot with a question mark, in which the card can sink out of sight.</summary>
    private static Node PutInSlot(Node card)
    {
        // Made while the card still has its old parent and place, since the slot takes over both.
        var slot = Make.Box(card.Parent!, "slot", card.Size + new Vector2(2 * SlotMargin), card.Anchored);
        slot.Add<ClipBox>();
        Make.Picture(slot, "panels/panel_night", card.Size).CatchesPointer = false;
        Make.Ornament(slot, "icons/question", 110).Alpha = 0.45f;
        card.SetParent(slot);
        return slot;
    }
}
