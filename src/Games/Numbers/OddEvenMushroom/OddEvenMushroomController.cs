namespace Games.OddEvenMushroom;

/// <summary>Is the number of caps odd or even? After the answer they hug in pairs, and one may be left over.</summary>
[Game("oddevenmushroom", Preview = 5)]
public sealed class OddEvenMushroomController : ChoiceGame
{
    private const float Cell = 150,
        BedRim = 0.5f,
        BushSize = 0.62f,
        MostZoom = 1.3f;

    private static readonly Vector2 SignSize = new(400, 170);

    /// <summary>In cells. They are wider than high.</summary>
    private static readonly Vector2 BushStep = new(0.46f, 0.34f);
    private static readonly Colour Moss = Colour.Hex("#c4e894"),
        Chosen = Colour.Hex("#ffe45c");

    /// <summary>The glow on the button that was chosen, by its answer.</summary>
    private readonly Dictionary<bool, Node> chosenLooks = [];

    private Image instruImg = null!;
    private TrueFalseButton singleButton = null!,
        notSingleButton = null!;
    private Dictionary<Mushroom, OddEvenMushroomMroomController> mushrooms = [];
    private MushroomField mushroomField = null!;

    /// <summary>The most kinds of mushroom that this play has had, and what the signboard last told of them.</summary>
    private int currState;
    private int? prevState;

    public Node mainMaze { get; private set; } = null!;

    public override IReadOnlyList<ShownAnswer> Shown =>
        [new(bool.TrueString, singleButton.Node), new(bool.FalseString, notSingleButton.Node)];

    protected override string RightAnswer => $"{mushroomField.IsOdd}";

    public override void Furnish()
    {
        Furnish(GameScreen.Create(Node), smallBuddy: true);
        Screen.AddLandscape(Colour.Hex("#ffcf8f"), Art("forest"));
        mainMaze = new Node("beds", Screen.Board);
        instruImg = Make.Picture(Screen.Side, null, "signboard", SignSize, new Vector2(0, -55));
        instruImg.Node.OutlivesQuestions = true;
        (singleButton, notSingleButton) = AnswerPads.TrueFalse(Screen.Side, Decide, fill: FillCard);
    }

    public void Decide(bool isOdd) => Answer($"{isOdd}");

    public override void OnStartedGame()
    {
        base.OnStartedGame();
        FirstAnim();
    }

    protected override void Build(JsonMap question)
    {
        mainMaze.DestroyChildren();
        foreach (var look in chosenLooks.Values)
            look.SetActive(false);
        mushroomField = new MushroomField(question);
        mainMaze.Zoom = Screen.FillScale((mushroomField.Size + new Vector2(BedRim + BushSize)) * Cell, MostZoom);
        foreach (var bed in mushroomField.Beds)
            MakeBed(bed);
        mushrooms = mushroomField.Mushrooms.ToDictionary(
            mushroom => mushroom,
            mushroom =>
                Make.Box(mainMaze, "mushroom", new Vector2(Cell), mushroom.Place * Cell)
                    .Add(new OddEvenMushroomMroomController { usedTimes = mushroom.Value })
        );
        CheckForFirstAnim();
    }

    protected override string AnswerData(string answer) => answer;

    protected override async Task Reveal(string answer)
    {
        chosenLooks[bool.Parse(answer)].SetActive(true);
        foreach (var poison in mushroomField.Mushrooms.Where(mushroom => mushroom.isPoison))
            mushrooms[poison].Dig();
        foreach (var pairs in mushroomField.Passes())
            await Pair(pairs);
        if (mushroomField.OddMushroom is { } odd)
            mushrooms[odd].React(isHappy: answer == RightAnswer);
    }

    private void FillCard(Node card, bool isOdd)
    {
        var size = card.Size.X;
        var glow = Make.Picture(card, Art("light"), "chosen", new Vector2(size * 0.85f), new Vector2(0, 5));
        glow.Colour = Chosen;
        chosenLooks[isOdd] = glow.Node;
        var pair = Art(isOdd ? "odd" : "even");
        Make.Picture(card, pair, "picture", new Vector2(0.84f, 0.5f) * size, new Vector2(0, size * 0.15f));
        var word = LocalText.Get(isOdd ? "oddevenmushroom/あまる" : "oddevenmushroom/ぴったり");
        Make.Text(card, word, size * 0.17f, new Vector2(0.82f, 0.25f) * size, new Vector2(0, -size * 0.23f), Make.Ink).OneLine();
    }

    /// <summary>A clearing in the wood, with bushes all around.</summary>
    private void MakeBed(Area bed)
    {
        var size = bed.Size + new Vector2(BedRim);
        var moss = Make.Picture(mainMaze, "panels/panel_tint", size * Cell, bed.Centre * Cell);
        moss.Colour = Moss;
        foreach (var (number, place) in Hedge(size).OrderByDescending(place => place.Y).Index())
            Make.Picture(moss.Node, Art($"bush_{number % 3 % 2}"), "bush", new Vector2(BushSize * Cell), place * Cell);
    }

    /// <summary>Evenly along the edge of a box.</summary>
    private static IEnumerable<Vector2> Hedge(Vector2 size)
    {
        var (columns, rows) = ((int)MathF.Round(size.X / BushStep.X), (int)MathF.Round(size.Y / BushStep.Y));
        return from column in Enumerable.Range(0, columns + 1)
            from row in Enumerable.Range(0, rows + 1)
            where column == 0 || column == columns || row == 0 || row == rows
            select new Vector2((float)column / columns - 0.5f, (float)row / rows - 0.5f) * size;
    }

    /// <summary>The first question's signboard waits for the end of the countdown.</summary>
    private void CheckForFirstAnim()
    {
        currState = Math.Max(currState, mushroomField.InstructionState);
        if (prevState is not null)
            FirstAnim();
    }

    /// <summary>The signboard swings in whenever it has a new kind of mushroom to explain.</summary>
    private void FirstAnim()
    {
        if (prevState == currState)
            return;
        prevState = currState;
        instruImg.Picture = Art($"sign_{currState}");
        instruImg.Node.ScaleTo(1, 0.5f).From(0).Ease(Ease.OutBack);
        instruImg.Node.PunchAngles(new Vector3(0, 0, 8), 1.2f, 5);
    }

    private async Task Pair(List<(Mushroom Small, Mushroom Big)> pairs)
    {
        foreach (var (small, big) in pairs)
        {
            mushrooms[small].Light(isSmall: true);
            mushrooms[big].Light(isSmall: false);
        }
        await Wait.Seconds(0.1);
        var hugs = new List<Routine>();
        foreach (var (small, big) in pairs)
        {
            var halfWay = (big.Place - small.Place) * Cell / 2;
            var lean = halfWay.X >= 0 ? 1 : -1;
            hugs.Add(Run(() => mushrooms[small].StartAnim(halfWay, lean)));
            Run(() => mushrooms[big].StartAnim(-halfWay, -lean));
            Play("hug");
            await Wait.Seconds(0.2);
        }
        await Wait.All([.. hugs]);
        foreach (var (small, big) in pairs)
        {
            mushrooms[small].FinishAnim();
            mushrooms[big].FinishAnim();
        }
    }
}
