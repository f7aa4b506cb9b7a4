/*
 * Lays out the room that each question then fills, with all places derived from the panel's size.
 * The order matters: the hidden shape needs both the screen, whose place it copies, and the
 * light's lens, which is its parent, and the slots need the cards they wrap. Load and Build then
 * work on the nodes kept here.
 */
namespace Games.ShapeInDark;

// The dark room: the screen that hides the shape, the light, and the slots that the cards come out of.
public sealed partial class ShapeInDarkController
{
    /// <summary>Room around a card for the frame of the right answer.</summary>
    private const float SlotMargin = 12;

    private const float WidthForScenery = 1200;

    private static readonly Vector2 ScreenSize = new(680, 660);

    private Image bricks = null!;
    private ShapeInDarkTargetImage targetImageForAnswer = null!;

    public Image screen { get; private set; } = null!;
    public Finder Finder { get; private set; } = null!;
    public Node[] choiceRoots { get; private set; } = [];
    public ShapeInDarkTargetShape targetShape { get; private set; } = null!;

    public override void Furnish()
    {
        Furnish(GameScreen.CreateWithCards(Node, "panel_night"));
        var panel = Screen.Panel;
        Node.Add<Layer>();
        var isWide = panel.Size.X >= WidthForScenery;
        // On a narrow panel the screen's left edge stands 30 inside the panel's, which leaves the
        // room on the right for the light: a width of 1000 gives -130.
        var middle = new Vector2(isWide ? 0 : (ScreenSize.X - panel.Size.X) / 2 + 30, 20);
        // Halfway between the right edges of screen and panel, less 8: at width 1000, (210 + 500)
        // / 2 - 8 = 347.
        var beside = (middle.X + ScreenSize.X / 2 + panel.Size.X / 2) / 2 - 8;
        bricks = Make.Picture(panel, null, "bricks", panel.Size - new Vector2(50, 64), new Vector2(0, 6));
        bricks.Tiled = true;
        Make.Picture(panel, Art("lantern"), "lantern", new Vector2(220), new Vector2(beside, 240));
        if (isWide)
            AddAnimals(panel, -beside);
        screen = Make.Picture(panel, null, "screen", ScreenSize, middle);
        targetImageForAnswer = Make.Box(screen.Node, "answer", Vector2.Zero).Add<ShapeInDarkTargetImage>();
        Finder = Finder.Create(panel, Area.At(middle, ScreenSize), new Vector2(beside, -270));
        targetShape = Make.Box(Finder.Lens, "hidden shape", Vector2.Zero).Add(new ShapeInDarkTargetShape(screen.Node));
        Cards = new AnswerCards(Screen.Cards!, LevelData.MostChoices, Pick);
        choiceRoots = [.. Enumerable.Range(0, LevelData.MostChoices).Select(card => PutInSlot(Cards[card]))];
    }

    /// <summary>
    /// The caller passes the lantern's x negated, which fits because the screen is centred whenever
    /// there are animals.
    /// </summary>
    private void AddAnimals(Node panel, float x)
    {
        Make.Picture(panel, Art("owl"), "owl", new Vector2(250), new Vector2(x, -170));
        var bat = Make.Picture(panel, Art("bat"), "bat", new Vector2(200), new Vector2(x, 170)).Node;
        bat.OutlivesQuestions = true;
        bat.Hover(30, 1.1f);
    }

    /// <summary>A dark slot with a question mark, in which the card can sink out of sight.</summary>
    private static Node PutInSlot(Node card)
    {
        // With 12 on each side, a card 200 high gets a slot 224 high, and CreateChoice lowers the
        // card by that full height.
        var slot = Make.Box(card.Parent!, "slot", card.Size + new Vector2(2 * SlotMargin), card.Anchored);
        slot.Add<ClipBox>();
        Make.Picture(slot, "panels/panel_night", card.Size).CatchesPointer = false;
        Make.Ornament(slot, "icons/question", 110).Alpha = 0.45f;
        card.SetParent(slot);
        return slot;
    }
}
