namespace Games.TwoImages;

/// <summary>Two or three painted panes hang side by side. The child picks what they show together; then they slide over each other.</summary>
[Game("twoimages")]
public sealed class TwoimagesController : CardGame
{
    /// <summary>From the rail down to the middle of the panes.</summary>
    private const float Drop = 210;

    private const float RailHeight = 310,
        size1 = 350,
        size2 = 300,
        FadeSeconds = 0.2f,
        SlideSeconds = 1,
        VerdictSeconds = 0.8f;

    /// <summary>The share of a pane that is painted on.</summary>
    private const float Painted = 0.86f;

    private static readonly Vector2 Workshop = new(1200, 680);

    /// <summary>Where the first, second and third piece hang.</summary>
    private static readonly float[] TwoPlaces = [-350, 350],
        ThreePlaces = [400, -400, 0];

    private static readonly Colour[] Paints = Array.ConvertAll(
        ["#ff5d6c", "#2f8fe8", "#ffa51f", "#2fb567", "#9a62e6"],
        Colour.Hex
    );

    private readonly List<Node> panes = [],
        signs = [];
    private string questionName = "";
    private Node[] painters = [];

    public Node questionParentTransform { get; private set; } = null!;

    protected override string RightAnswer => TwoImagesPuzzle.ChoiceNames[0];

    public override void Furnish()
    {
        Furnish(GameScreen.CreateWithCards(Node));
        Screen.AddLandscape(Colour.Hex("#ffd48f"), Art("studio"));
        var zoom = MathF.Min(1.08f, Screen.Board.Size.X / Workshop.X);
        var room = Make.Box(Screen.Board, "workshop", Screen.Board.Size / zoom);
        room.Zoom = zoom;
        var floor = -room.Size.Y / 2;
        Node Add(string art, Vector2 size, Vector2 at) => Make.Picture(room, Art(art), art, size, at).Node;

        Add("table", new Vector2(Workshop.X, 220), new Vector2(0, floor + 100));
        painters =
        [
            Add("painter_left", new Vector2(170), new Vector2(-470, floor + 112)),
            Add("painter_right", new Vector2(170), new Vector2(470, floor + 112)),
        ];
        var rail = Add("rail", new Vector2(Workshop.X, 34), new Vector2(0, RailHeight - 22));
        questionParentTransform = Make.Box(room, "pieces", Vector2.Zero, rail.Anchored - new Vector2(0, Drop));
        questionParentTransform.Add<Layer>();
        Cards = new AnswerCards(Screen.Cards!, TwoImagesPuzzle.ChoiceNames.Length, Pick);
    }

    protected override void Build(JsonMap question)
    {
        questionName = question.Text("name");
        DestroyObject();
        var puzzle = TwoImagesPuzzle.Read(question);
        CreateQuestion(puzzle);
        CreateChoice(puzzle);
    }

    protected override async Task Reveal(string answer)
    {
        Play("move");
        foreach (var pane in panes)
            pane.MoveXTo(0, SlideSeconds).Ease(Ease.OutExpo);
        foreach (var sign in signs)
            sign.SetActive(false);
        await Wait.Seconds(VerdictSeconds);
        if (answer == RightAnswer)
            foreach (var painter in painters)
                painter.PunchPosition(new Vector2(0, 46), 0.9f, 4, 0);
    }

    protected override string? AnswerData(string answer) => questionName + answer;

    private void DestroyObject()
    {
        questionParentTransform.DestroyChildren();
        panes.Clear();
        signs.Clear();
        Cards.Clear(0);
    }

    private void CreateQuestion(TwoImagesPuzzle puzzle)
    {
        var (places, size) = puzzle.Pieces.Count == TwoPlaces.Length ? (TwoPlaces, size1) : (ThreePlaces, size2);
        foreach (var (piece, x) in puzzle.Pieces.Zip(places))
        {
            var pane = Make.Box(
                questionParentTransform,
                TwoImagesPuzzle.PieceNames[panes.Count],
                new Vector2(size),
                new Vector2(x, 0)
            );
            var cord = Drop - size / 2;
            foreach (var side in new[] { -1, 1 })
                Make.Picture(
                    pane,
                    Art("hanger"),
                    "hanger",
                    new Vector2(cord * 1.4f),
                    new Vector2(side * size / 3, Drop - cord * 0.38f)
                );
            Make.Picture(pane, Art("pane"), "glass", pane.Size);
            // All paint lies over all glass, so the stack looks just like its card.
            foreach (var mark in piece)
                Paint(pane, mark, puzzle.Cells, size * Painted).Add(new DrawOrder { Order = mark.IsBody ? 1 : 2 });
            pane.FadeTo(1, FadeSeconds).From(0).Ease(Ease.Linear);
            panes.Add(pane);
        }
        var row = places.Take(panes.Count).Order().ToList();
        foreach (var (left, right) in row.Zip(row.Skip(1)))
            signs.Add(AddPlus((left + right) / 2, MathF.Min(110, right - left - size - 20)));
    }

    private void CreateChoice(TwoImagesPuzzle puzzle) =>
        Deal(
            TwoImagesPuzzle.ChoiceNames,
            (card, choice) =>
            {
                foreach (var mark in puzzle.Choices[choice].OrderBy(mark => !mark.IsBody))
                    Paint(card, mark, puzzle.Cells, MathF.Min(card.Size.X, card.Size.Y));
            }
        );

    private Node AddPlus(float x, float size)
    {
        var sign = Make.Ornament(questionParentTransform, "panels/round_orange", size, new Vector2(x, 0)).Node;
        Make.Ornament(sign, "icons/plus", size * 0.62f);
        return sign;
    }

    private Node Paint(Node parent, Mark mark, int cells, float side)
    {
        if (mark.IsOfFigure)
            return Make.Picture(parent, Art(mark.Art), mark.Art, new Vector2(side)).Node;
        // The art of a tile has half a cell of room all around.
        var cell = side / cells * 0.94f;
        var place = new Vector2(mark.X - cells, cells - mark.Y) * cell / 2;
        var image = Make.Picture(parent, Art(mark.Art), mark.Art, new Vector2(2 * cell), place);
        image.Colour = Paints[mark.Colour];
        image.CatchesPointer = false;
        image.Node.Angle = -90 * mark.Turn;
        return image.Node;
    }
}
