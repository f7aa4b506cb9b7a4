/*
 * Runs a round of putting a cut dish together. Furnish must come before Build, which uses the
 * chef, the cards and the slices' box that it makes. Build clears the last question, lays out the
 * slices and deals the dishes to pick from; Reveal slides the slices to their shared origin and
 * lets the chef react. Between the two, panelRects carries the slices and quesitonName the first
 * half of what AnswerData returns.
 */
namespace Games.ConnectImages;

/// <summary>The slices of a dish lie about on the table. The child picks the dish that they make; then they slide together.</summary>
[Game("connectimages")]
public sealed class ConnectimagesController : CardGame
{
    private const float Radius = 205,
        FadeSeconds = 0.2f,
        SlideSeconds = 1,
        VerdictSeconds = 0.8f,
        ChefSize = 240;

    /// <summary>Of its picture's half width, a dish takes so much.</summary>
    private const float DishShare = 0.975f;

    private static readonly Vector2 Table = new(1040, 680),
        Tray = new(930, 680),
        BoardPlace = new(55, 0);

    /// <summary>Where the middles of two, three and four slices lie.</summary>
    private static readonly Vector2[] posSet1 = [new(-212, 0), new(212, 0)],
        posSet2 = [new(-205, 140), new(205, 140), new(0, -140)],
        posSet3 = [new(-215, 158), new(215, 158), new(-215, -158), new(215, -158)];

    private static readonly Colour CutEdge = Colour.Hex("#6b3a1e");

    private readonly List<Node> panelRects = [];
    private string quesitonName = "";
    private Onlooker chef = null!;

    /// <summary>The slices meet at its origin.</summary>
    public Node quesitonParentTransform { get; private set; } = null!;

    protected override string RightAnswer => ConnectImagesPuzzle.ChoiceNames[0];

    public override void Furnish()
    {
        Furnish(GameScreen.CreateWithLargeCards(Node));
        Screen.AddLandscape(Colour.Hex("#ff8a7a"), Art("tablecloth"));
        var table = Make.Box(Screen.Board, "table", Table);
        table.Zoom = Screen.FillScale(Table, 1.1f);
        Make.Picture(table, Art("tray"), "tray", Tray, BoardPlace);
        quesitonParentTransform = Make.Box(table, "slices", Vector2.Zero, BoardPlace);
        chef = new Onlooker(this, table, "chef", ChefSize, new Vector2(ChefSize * 0.4f, 0) - Table / 2);
        Cards = new AnswerCards(Screen.Cards!, ConnectImagesPuzzle.ChoiceNames.Length, Pick, Screen.CardColumns);
    }

    protected override void Build(JsonMap question)
    {
        quesitonName = question.Text("name");
        quesitonParentTransform.DestroyChildren();
        // Must be empty before the new slices are made, because CreatePanel names each by the
        // count so far.
        panelRects.Clear();
        Cards.Clear(0);
        chef.Calm();
        var puzzle = ConnectImagesPuzzle.Read(question);
        // The last case also takes a puzzle without slices; Zip then yields nothing.
        var places = puzzle.Slices.Count switch
        {
            2 => posSet1,
            3 => posSet2,
            _ => posSet3,
        };
        foreach (var (slice, place) in puzzle.Slices.Zip(places))
            panelRects.Add(CreatePanel(puzzle.Whole, slice, place));
        Deal(
            ConnectImagesPuzzle.ChoiceNames,
            (card, choice) => puzzle.Choices[choice].Draw(card, MathF.Min(card.Size.X, card.Size.Y) * 0.53f, Art)
        );
    }

    protected override async Task Reveal(string answer)
    {
        Play("move");
        foreach (var panel in panelRects)
        {
            panel.MoveTo(Vector2.Zero, SlideSeconds).Ease(Ease.OutExpo);
            // The seams fade from 0.6 to 0.8 seconds and are gone as the verdict comes. The slide
            // has 0.2 seconds left by then, but with this ease the slices are all but in place.
            panel.Child("cut")!.FadeTo(0, FadeSeconds).Delay(VerdictSeconds - FadeSeconds);
        }
        await Wait.Seconds(VerdictSeconds);
        if (answer == RightAnswer)
        {
            chef.Cheer();
            quesitonParentTransform.PunchScale(0.12f, 0.4f, 3);
        }
        else
            chef.Startle();
    }

    protected override string? AnswerData(string answer) => quesitonName + answer;

    /// <summary>The panel's origin is the middle of the whole dish.</summary>
    private Node CreatePanel(Dish dish, Slice slice, Vector2 place)
    {
        var outline = slice.Outline(Radius * DishShare);
        var name = ConnectImagesPuzzle.SliceName(panelRects.Count);
        // Puts the middle of the slice's bounds on its place, not the dish's middle. A slice from
        // 0 to 180 degrees reaches about 200 to the right, so its panel stands about 100 left of
        // the place.
        var panel = Make.Box(quesitonParentTransform, name, new Vector2(2 * Radius), place - Area.Around(outline).Centre);
        var wedge = Make.Box(panel, "wedge", panel.Size);
        wedge.Add(new Polygon { Enabled = false }).Set(slice.Outline(Radius));
        wedge.Add<ClipShape>();
        // Each wedge gets the whole dish, clipped to the slice, so a topping on a cut goes on in
        // the neighbouring slice.
        dish.Draw(wedge, Radius, Art);
        // From rim to middle to rim: the two cuts are lined, the round edge is not.
        Make.Box(panel, "cut", panel.Size).Add(new Line { Width = 5, Colour = CutEdge }).Set(outline[1], outline[0], outline[^1]);
        panel.FadeTo(1, FadeSeconds).From(0).Ease(Ease.Linear);
        return panel;
    }
}
