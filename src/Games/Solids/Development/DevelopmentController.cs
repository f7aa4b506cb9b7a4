/*
 * Runs a yes-or-no game about whether a flat net folds into a closed solid. Furnish sets up the
 * screen, table, onlooker and two buttons; Build then reads each question through Rules and lays
 * its net flat. Hint folds the first faces early, and Reveal folds the rest after an answer, so
 * both share the order of planes and the count in foldedByHint. Subclasses change the rules, the
 * colours and the handling of taps.
 */
using Games.Kit.Solids;
using Games.Nets;

namespace Games.Development;

/// <summary>Does the net fold shut? Whatever the child says, it folds; faces that collide flap.</summary>
[Game("development")]
public class DevelopmentController : ChoiceGame
{
    /// <summary>
    /// Flaps counts pairs of turns, there and back: 3 makes six turns in Flip2.
    /// </summary>
    private const int HintedPlanes = 2,
        Flaps = 3;

    private const float OnlookerSize = 190;

    private static readonly Colour CollisionColour = Colour.Hex("#ff5a5f"),
        normalTetrahedronColor = Colour.Hex("#ffc36b"),
        normalOctahedronColor = Colour.Hex("#d3b4ff");

    private static readonly ColourBands<(string Square, string Rectangle)> Colours = new(
        (1, ("#ffe27a", "#ffc48a")),
        (11, ("#ffb9d0", "#ffe0ea")),
        (21, ("#9fdcff", "#e0f4ff")),
        (41, ("#ffc48a", "#fff0b8")),
        (51, ("#d9c2ff", "#ffd0ec")),
        (61, ("#ffa9a0", "#ffeccf"))
    );

    private NetTable table = null!;
    private Onlooker onlooker = null!;
    /// <summary>
    /// Stretches the folding times: 0.7 gives a FoldSeconds of 2.1, and the 1 that a hint sets
    /// gives 3.
    /// </summary>
    private float speed = 0.7f;
    private NetQuestion puzzle = null!;
    /// <summary>
    /// The base face is left out, since it has no hinge to turn on. The order is that of net.Faces,
    /// on which Hint and Reveal rely when they take and skip by count.
    /// </summary>
    private List<HingedFace> planes = [],
        wrongPlanes = [];

    /// <summary>Not told by the hint's use: that outlasts a restart, which lays the net flat again.</summary>
    private int foldedByHint;

    public TrueFalseButton Maru { get; private set; } = null!;
    public TrueFalseButton Batsu { get; private set; } = null!;

    public override IReadOnlyList<ShownAnswer> Shown => [new(bool.TrueString, Maru.Node), new(bool.FalseString, Batsu.Node)];

    /// <summary>
    /// A bool prints as "True" or "False", the same texts as bool.TrueString and bool.FalseString
    /// in Shown, so answers can be compared as strings. MyClick builds its answer in the same way.
    /// </summary>
    protected override string RightAnswer => $"{puzzle.IsCube}";

    protected virtual DevelopmentRules Rules => new();

    private float FoldSeconds => speed * 3;

    /// <summary>Degrees towards the closed solid.</summary>
    private (float Flip, float Bad1, float Bad2) FlipAngles =>
        puzzle.Net.Shape switch
        {
            Shape.Cube => (90, 36, 108),
            Shape.Tetrahedron => (109, -50, -120),
            _ => (71, -35, -85),
        };

    public override void Furnish() => Furnish("koala", rim: Colour.Hex("#ff9db8"), shade: Colour.Hex("#35a58c"));

    public override void OnStartedGame()
    {
        base.OnStartedGame();
        Node.Add<BeautifulGraphics>();
    }

    /// <summary>
    /// Furnish hands this method to the pads; as it is virtual, a tap reaches the override of a
    /// subclass.
    /// </summary>
    public virtual void MyClick(bool isMaru) => Answer($"{isMaru}");

    public override void Hint()
    {
        base.Hint();
        // Folds are relative, so a second hint on the same net would turn the same faces past
        // their place.
        if (foldedByHint > 0)
            return;
        foldedByHint = HintedPlanes;
        // Must come before Flip and ShowFold, which take their time from FoldSeconds.
        speed = 1;
        Flip(planes.Take(HintedPlanes));
        // Skip(1) passes over the base face, which is expected to stand first. Only then are these
        // the same faces as the ones flipped from planes.
        table.ShowFold(puzzle.Net, [.. puzzle.Net.Faces.Skip(1).Take(HintedPlanes)], FoldSeconds);
    }

    /// <param name="watcher">Who looks over the table's far edge.</param>
    /// <param name="shade">The mat's colour in a shadow.</param>
    protected void Furnish(string watcher, Colour rim, Colour shade)
    {
        useHint = true;
        Furnish(GameScreen.Create(Node));
        Screen.AddLandscape(rim, Art("table"));
        var edge = new Vector2(-250, Screen.Panel.Size.Y / 2 - NetTable.WallHeight - 20);
        onlooker = new Onlooker(this, Screen.Panel, watcher, OnlookerSize, edge);
        table = new NetTable(Screen.Panel, shade);
        (Maru, Batsu) = AnswerPads.TrueFalse(Screen.Side, MyClick);
    }

    protected override void Build(JsonMap question)
    {
        table.Clear();
        onlooker.Calm();
        planes = [];
        foldedByHint = 0;
        // Must be set before table.Show, because ColourOf reads the net's shape from puzzle while
        // the faces are laid.
        puzzle = Rules.Read(question);
        // Shuffled so that the net lies at a random one of the allowed angles. Rules.Read refuses
        // an empty list, so angles[0] exists.
        var angles = puzzle.Angles.ToList();
        angles.Shuffle();
        var faces = table.Show(puzzle.Net, angles[0], face => ColourOf(face, question.Int("sortingnum")), Art("base_face"));
        planes = [.. puzzle.Net.Faces.Where(face => face.Parent is not null).Select(face => faces[face])];
        wrongPlanes = [.. puzzle.WrongPlanes.Select(face => faces[face])];
    }

    protected override string AnswerData(string answer) => answer;

    protected override async Task Reveal(string answer)
    {
        Play("fold");
        // Faces that a hint has folded already stand at their full angle. With two hinted faces of
        // a cube, three of the five hinged ones are left to fold.
        Flip(planes.Skip(foldedByHint));
        table.BringNear(puzzle.Net, wrongPlanes, FoldSeconds);
        await Wait.Seconds(0.2);
        if (!puzzle.IsCube)
        {
            onlooker.Startle();
            // Started without waiting, so that all colliding faces flap at once. Each takes 0.15 +
            // 6 * 0.3 = 1.95 seconds to start its turns, while Reveal goes on after 0.3 and ends
            // about a second after it began.
            foreach (var face in wrongPlanes)
                Run(() => Flip2(face));
            await Wait.Seconds(0.3);
        }
        await Wait.Seconds(0.5);
        // Stars after a wrong answer would read as praise.
        if (!puzzle.IsCube || answer != RightAnswer)
            return;
        onlooker.Cheer();
        table.Celebrate();
    }

    protected virtual Colour ColourOf(NetFace face, int sortingnum)
    {
        var (square, rectangle) = Colours[sortingnum];
        var colour = puzzle.Net.Shape switch
        {
            Shape.Tetrahedron => normalTetrahedronColor,
            Shape.Octahedron => normalOctahedronColor,
            _ => Colour.Hex(face.Shape == FaceShape.Square ? square : rectangle),
        };
        // The base face gets a shade of its own, the colour times a version of itself that is 30%
        // nearer to white, which sets it off from the faces that fold.
        return face.Parent is null ? colour * Colour.Lerp(colour, Colour.White, 0.3f) : colour;
    }

    private void Flip(IEnumerable<HingedFace> faces)
    {
        foreach (var face in faces)
            face.FoldBy(FlipAngles.Flip, FoldSeconds).Ease(Ease.OutExpo);
    }

    /// <summary>Each turn begins long before the last one has ended.</summary>
    private async Task Flip2(HingedFace face)
    {
        // These angles add to the fold that Flip has begun. For a cube, 90 + 36 aims at 126
        // degrees; then the turns of -108 and +108 swing the aim between 18 and 126, and the sixth
        // leaves it at 126.
        var (_, bad1, bad2) = FlipAngles;
        face.Paper.ColourTo(CollisionColour, 0.2f);
        face.FoldBy(bad1, speed * 2).Ease(Ease.OutExpo);
        await Wait.Seconds(0.15);
        for (var turn = 0; turn < 2 * Flaps; turn++)
        {
            face.FoldBy(turn % 2 == 0 ? -bad2 : bad2, speed * 4).Ease(Ease.OutExpo);
            await Wait.Seconds(0.3);
        }
    }
}
