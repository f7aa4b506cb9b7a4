/*
 * Runs a round in which the child picks the odd one of three figures. Furnish makes the stands
 * once; Build then reads a question, draws the odd one's place and shows the figures, and turns
 * them. A click becomes an answer name by comparing its index with ans, and Reveal uses the same
 * index to pale the twins and enlarge the odd one. The methods share stands, puzzle and ans, so
 * RandChoice has to run before RandAngle.
 */
using Games.Kit.Solids;

namespace Games.SpotDiff;

/// <summary>Three figures, one of them odd. The first pick is the answer; then all three turn the same way, so that the child sees why.</summary>
[Game("spotdiff")]
public sealed class SpotDiffController : ChoiceGame
{
    private const int Figures = 3;

    /// <summary>
    /// Growth also widens the frame in RandChoice, so that the odd figure has room when Reveal
    /// enlarges it.
    /// </summary>
    private const float RotateTime = 1,
        Growth = 1.1f;

    /// <summary>What the guard takes of the hall's width.</summary>
    private const float GuardRoom = 230,
        GuardSize = 370;

    private static readonly Vector3 Aside = new(0, SpotDiffPuzzle.Yaw, 0);
    private static readonly Vector3 OriginAngle = new(90, 0, 30);

    private SpotDiffStand[] stands = [];
    private SpotDiffPuzzle puzzle = null!;
    /// <summary>
    /// Index in stands of the odd figure, from 0 to 2, drawn anew for each question.
    /// </summary>
    private int ans;

    /// <summary>
    /// The odd figure is known by reference, not by its cubes, so a stand must keep the very object
    /// that it was given. Once there are stands, puzzle must have been read.
    /// </summary>
    public override IReadOnlyList<ShownAnswer> Shown =>
        [.. stands.Select(stand => new ShownAnswer(NameOf(ReferenceEquals(stand.Figure, puzzle.Odd)), stand.SelectButton))];

    protected override string RightAnswer => SpotDiffRules.OddOne;

    public override void Furnish()
    {
        Furnish(GameScreen.CreateWide(Node));
        Screen.AddLandscape(Colour.Hex("#ffd27a"), Art("museum"));
        var room = GameScreen.HasRoomForWhole ? GuardRoom : 0;
        var size = (Screen.Board.Size - new Vector2(room, 0)) / new Vector2(Figures, 1);
        SpotDiffStand Stand(int i)
        {
            // In a hall 1430 wide with the guard, each stand is 400 wide and the middles lie at
            // -285, 115 and 515, so the left edge is at -485, where the guard's 230 end.
            var at = new Vector2((i - 1) * size.X + room / 2, 0);
            return SpotDiffStand.Create(Screen.Board, size, at, OnPointerDown, () => OnClickChoice(i));
        }
        stands = [.. Enumerable.Range(0, Figures).Select(Stand)];
        Buddy.ShareFeelingsWith(PostGuard());
    }

    protected override void Build(JsonMap question)
    {
        puzzle = SpotDiffPuzzle.Read(question);
        RandChoice();
        RandAngle();
    }

    public void OnPointerDown() => Play("switch_down");

    public void OnClickChoice(int i)
    {
        if (!IsReady)
            return;
        Play("switch_up");
        Answer(NameOf(i == ans));
        stands[i].LightLamp();
    }

    /// <summary>On a narrow screen the figures need the whole hall, and the guard waits below it.</summary>
    private Onlooker PostGuard()
    {
        var (hall, strip) = (Screen.Board.Size, Screen.Side.Size);
        if (!GameScreen.HasRoomForWhole)
            return new Onlooker(this, Screen.Side, "meerkat", strip.Y, new Vector2(strip.X / 2 - 30, -strip.Y / 2));
        var x = (GuardRoom - hall.X) / 2;
        var painting = Make.Picture(
            Screen.Board,
            Art("painting"),
            "painting",
            new Vector2(GuardRoom),
            new Vector2(x, hall.Y / 4)
        );
        painting.CatchesPointer = false;
        return new Onlooker(this, Screen.Board, "meerkat", GuardSize, new Vector2(x, -hall.Y / 2));
    }

    private static string NameOf(bool isOdd) => isOdd ? SpotDiffRules.OddOne : SpotDiffRules.Twin;

    private void RandChoice()
    {
        ans = Chance.Below(Figures);
        // One scale for all three, or their size would tell.
        var radius = MathF.Max(puzzle.Odd.Radius, puzzle.Twin.Radius) * Growth;
        for (var i = 0; i < Figures; i++)
        {
            // Both twins get the same object; only the one at ans gets puzzle.Odd.
            stands[i].Show(i == ans ? puzzle.Odd : puzzle.Twin, CubeColours.OfDifficulty(question.sortingnum), puzzle.Rotate);
            stands[i].View.Frame(radius);
        }
    }

    private void RandAngle()
    {
        var (first, second) = SpotDiffPoses.ForTwins(puzzle.Twin);
        // Holds one pose for each stand that isn't the odd one; with more than three figures it
        // would run empty.
        var twins = new Queue<Vector3>([first, second]);
        for (var i = 0; i < Figures; i++)
        {
            var pose = i == ans ? SpotDiffPoses.Any() : twins.Dequeue();
            // Without Rotate the drawn poses go unused and all three stand alike, turned aside by
            // 30 degrees.
            stands[i].View.Figure.Angles = puzzle.Rotate ? Aside + pose : Aside;
        }
    }

    protected override async Task Reveal(string answer)
    {
        PlayAudio(SoundFiles.Effect(AudioName.SE_SUBMIT));
        await Wait.Seconds(puzzle.Rotate ? 0.2 : 0.4);
        if (puzzle.Rotate)
        {
            Play("rotation");
            foreach (var stand in stands)
                stand.View.Figure.TurnTo(OriginAngle, RotateTime).Ease(Ease.OutExpo);
            // TurnTo isn't awaited, so this wait lets the turn end before the colours change.
            await Wait.Seconds(RotateTime);
        }
        foreach (var twin in stands.Where(stand => stand != stands[ans]))
            twin.View.Colour = CubeColours.Pale;
        await stands[ans].View.Figure.ScaleTo(Growth, 0.2f);
    }
}
