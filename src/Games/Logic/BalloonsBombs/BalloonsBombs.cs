/*
 * Build reads the question into a deck and works out the whole Broadside before the child answers,
 * so the right answer and the animation rest on the same result. SelectQuestions then lays out the
 * pieces and files their nodes in panels by cell. Reveal marks the choice, and ShotArrows puts
 * each flight and hit on the clock, to be played by Shot and Strike. Furnish has to run before
 * Build, since it makes the masu node that holds the pieces.
 */
using Games.Archery;

namespace Games.BalloonsBombs;

/// <summary>The child taps the balloon that arrows and barrels will leave whole; then the arrows fly. There is one try.</summary>
[Game("balloonsbombs", Preview = FirstWithBarrel)]
public sealed class BalloonsBombs : ChoiceGame
{
    private const float Cell = CellField.UsualCell;
    private const float RestSeconds = 0.5f;
    private const int FirstWithBarrel = 10;

    private static readonly Colour Hull = Colour.Hex("#9a5b34"),
        DarkPlanks = Colour.Hex("#f0dfc8");

    private static readonly Colour[] BalloonColours =
    [
        Colour.Hex("#ff9fc0"),
        Colour.Hex("#8fd8ff"),
        Colour.Hex("#9be37f"),
        Colour.Hex("#cdb0ff"),
    ];

    /// <summary>
    /// The node of the rock, barrel, balloon or arrow on a cell; floors are left out. Shot and
    /// Strike look cells up without a check, so each cell that is shot from or hit needs its entry.
    /// </summary>
    private readonly Dictionary<int, Node> panels = [];
    private Node masu = null!;
    /// <summary>
    /// The side of the last board, which ShipDeck.Read falls back on when a level names no size.
    /// </summary>
    private int initSize = ShipDeck.SmallestSide;
    private ShipDeck deck = null!;
    private Broadside broadside = null!;

    public List<Balloon2> Balloons { get; } = [];

    public override IReadOnlyList<ShownAnswer> Shown =>
        Balloons.ConvertAll(balloon => new ShownAnswer(balloon.Node.Name, balloon.Node));

    /// <summary>Only one balloon can be chosen, so with several survivors, or none, no answer is right.</summary>
    protected override string? RightAnswer => broadside.Survivors.ToList() is [var only] ? deck.BalloonName(only) : null;

    public override void Furnish()
    {
        var screen = GameScreen.Create(Node);
        screen.Tint(Colour.Hex("#5ccbe8"));
        screen.AddScenery(Folder);
        RuleCard.Show(screen.Side, Art);
        Furnish(screen);
        useRestart = true;
        masu = new Node("Masu", screen.Board);
    }

    public override void SetToLeftHandMode() { }

    protected override string AnswerData(string answer) => "todo";

    protected override void Build(JsonMap question)
    {
        // The old nodes and lists go first, because a balloon's index is the count of Balloons
        // when it is made.
        CleanUp();
        deck = ShipDeck.Read(question, initSize);
        initSize = deck.Grid.Columns;
        broadside = new Broadside(deck);
        SelectQuestions();
        if (isScreenshot)
            isFirstQuestion = false;
    }

    protected override async Task Reveal(string answer)
    {
        var chosen = Balloons.First(balloon => balloon.Node.Name == answer);
        chosen.Choose();
        PlayAudio(SoundFiles.Effect(AudioName.SE_SUBMIT));
        ShotArrows();
        // Without hits the maximum is 0, so the wait below depends on the arrows alone.
        var lastHit = broadside.Hits.Values.DefaultIfEmpty().Max();
        // Three arrows give 0.5 + 3 × 0.6 = 2.3 seconds; a chain of barrels whose last hit comes
        // later prolongs the wait.
        await Wait.Seconds(MathF.Max(lastHit, RestSeconds + broadside.Flights.Count * Broadside.ShotSeconds));
        if (broadside.Survivors.Any(cell => panels[cell] == chosen.Node))
        {
            chosen.Figure.Rejoice();
            Effects.Stars(chosen.Node);
        }
        await Wait.Seconds(RestSeconds);
    }

    private void CleanUp()
    {
        masu.DestroyChildren();
        panels.Clear();
        Balloons.Clear();
    }

    private void SelectQuestions()
    {
        ArcheryArt.AddFrame(Screen, masu, deck.Grid, Hull);
        foreach (var cell in deck.Grid.Cells)
            Put("floor", "floor", deck.At(cell)).Colour = deck.Grid.IsEven(cell) ? Colour.White : DarkPlanks;
        foreach (var cell in deck.With(ShipDeck.Rock))
            panels[cell] = ArcheryArt.Add(masu, ArcheryArt.Get("rock"), "iwa", Cell, deck.At(cell) * Cell).Node;
        foreach (var cell in deck.With(ShipDeck.Barrel))
            panels[cell] = Put("barrel", "tnt", deck.At(cell)).Node;
        foreach (var cell in deck.With(ShipDeck.Balloon))
            panels[cell] = CreateBalloon(cell);
        // Flights are in shooting order, so arrow_1 flies first. The offset shifts an arrow from
        // the middle of its cell, as for code 12, which lies 2 / 4.9, or about 0.41 cells, to the
        // right.
        foreach (var (index, flight) in broadside.Flights.Index())
        {
            panels[flight.Cell] = Put("arrow", $"arrow_{index + 1}", deck.At(flight.Cell) + flight.Aim.Offset).Node;
            panels[flight.Cell].Angle = flight.Aim.Facing;
        }
    }

    private Image Put(string picture, string name, Vector2 inCells) =>
        ArcheryArt.Add(masu, Art(picture), name, Cell, inCells * Cell);

    private Node CreateBalloon(int cell)
    {
        // Taken before the balloon is added, so it is the balloon's place in Balloons and in
        // Shown. Names count from 1 in the same order: index 0 is balloon_1.
        var index = Balloons.Count;
        var balloon = Make.Box(masu, deck.BalloonName(cell), new Vector2(Cell), deck.At(cell) * Cell).Add<Balloon2>();
        // By lot, so that the colours tell nothing of the lines.
        balloon.Init(Art("balloon"), BalloonColours[Chance.Below(BalloonColours.Length)], () => Pick(index));
        Balloons.Add(balloon);
        return balloon.Node;
    }

    /// <summary>
    /// Hits holds balloons and barrels with one time each, so each is struck once. Rocks are not in
    /// it; Shot strikes them when a flight ends there, once for each arrow.
    /// </summary>
    private void ShotArrows()
    {
        foreach (var flight in broadside.Flights)
            After(flight.Start, () => Shot(flight));
        foreach (var (cell, time) in broadside.Hits)
            After(time, () => Strike(cell));
    }

    private void Shot(Flight flight)
    {
        const float FadeSeconds = 0.1f;
        var arrow = panels[flight.Cell];
        PlayAudio(ArcheryArt.Shot);
        // Length is in cells and becomes canvas units through Cell. The pace must stay even,
        // because Broadside times the hits at a constant 11 cells a second; with another ease,
        // balloons would burst before or after the arrow touches them.
        arrow.MoveTo(arrow.Anchored + flight.Aim.Way * flight.Length * Cell, flight.Seconds).Ease(Ease.Linear);
        arrow.FadeTo(0, FadeSeconds).Delay(flight.Seconds);
        if (flight.Rock is { } rock)
            After(flight.Seconds, () => Strike(rock));
    }

    private void Strike(int cell)
    {
        var thing = panels[cell];
        switch (deck.Codes[cell])
        {
            case ShipDeck.Balloon:
                PlayAudio(ArcheryArt.Burst);
                thing.Get<Balloon2>()!.BangBalloon();
                break;
            case ShipDeck.Rock:
                PlayAudio(ArcheryArt.Stone);
                thing.ShakePosition(10, 0.2f);
                break;
            case ShipDeck.Barrel:
                // A barrel set off by its neighbour makes no sound of its own; it still turns to
                // soot and shows its blast.
                if (!broadside.Chained.Contains(cell))
                    PlayAudio(ArcheryArt.Explosion);
                thing.Get<Image>()!.Picture = Art("soot");
                // Three cells wide, to cover the barrel's own cell and the eight around it.
                ArcheryArt.Blast(masu, thing.Anchored, Cell * 3);
                break;
        }
    }
}
