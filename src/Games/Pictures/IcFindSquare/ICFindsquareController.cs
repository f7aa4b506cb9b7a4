/*
 * Shows a place for each point of the lattice and takes a single tap as the answer. Build reads
 * the puzzle and makes the places; Reveal sets a peg at the tapped one, and CreateSquare then
 * draws the squares it completes, followed by the true one. A place's number is also its index in
 * VertexBtns and, as text, its answer.
 */
using Games.FindSquare;

namespace Games.IcFindSquare;

/// <summary>Three of the pegs in the sand would hold a square carpet. One tap sets the fourth.</summary>
[Game("icfindsquare")]
public sealed class ICFindsquareController() : DotSceneGame(DotLattice.Squares, "camel")
{
    private const float PegSeconds = 0.4f,
        SeveralSquaresSeconds = 0.4f,
        ShowSeconds = 0.2f;

    private static readonly Colour IncorrectLine = Colour.Hex("#a9a2b8");

    private MissingCorner puzzle = null!;

    public IReadOnlyList<ShapeDot> VertexBtns { get; private set; } = [];

    protected override Colour LineColour { get; } = Colour.Hex("#2fc46f");

    protected override string RightAnswer => $"{puzzle.AnsNum}";

    public override void Furnish() => Furnish(Colour.Hex("#e8788c"), "panel_cream", "initial_dot", "player_dot");

    public override IEnumerable<Gesture> Show(string move) => [Gesture.Tap(VertexBtns[int.Parse(move)].Node.CanvasCentre)];

    public void OnClickVertexBtn(int num) => Answer($"{num}");

    protected override void Build(JsonMap question)
    {
        ClearBoard();
        puzzle = MissingCorner.Read(question);
        // Must run from 0 in order, because the list is indexed by place number.
        VertexBtns = [.. Enumerable.Range(0, Lattice.Count).Select(CreateVertex)];
    }

    protected override Task Reveal(string answer)
    {
        var selectedNum = int.Parse(answer);
        VertexBtns[selectedNum].Show(Art("player_dot"));
        Play("submit");
        // The returned task keeps the reveal going until the drawing ends: 0.6 seconds, or 1
        // second after a wrong tap that completes several squares.
        return CreateSquare(selectedNum, answer == RightAnswer);
    }

    /// <summary>The ghost dot stands there already.</summary>
    protected override void LightRightAnswer() => VertexBtns[puzzle.AnsNum].Node.PunchScale(0.2f, 0.5f, 4);

    protected override string AnswerData(string answer) => answer;

    /// <summary>
    /// Fixed dots get no tap action, so tapping them does nothing.
    /// </summary>
    private ShapeDot CreateVertex(int place) =>
        puzzle.Fixed.Contains(place)
            ? ShapeDot.Create(canvas, PlaceOf(place), Art("initial_dot"))
            : ShapeDot.Create(canvas, PlaceOf(place), Art("hole"), () => OnClickVertexBtn(place));

    private async Task CreateSquare(int selectedNum, bool correct)
    {
        await Wait.Seconds(PegSeconds);
        var found = puzzle.SquaresAt(selectedNum).ToList();
        // A right tap's square is outlined in this colour too, but the true shape follows without
        // a pause.
        foreach (var square in found)
        {
            Log.Info("Square Found.");
            DrawOutline(square, IncorrectLine);
        }
        if (!correct && found.Count > 1)
            await Wait.Seconds(SeveralSquaresSeconds);
        // Null when the named corner completes no square; then no shape is shown.
        if (puzzle.SquaresAt(puzzle.AnsNum).LastOrDefault() is { } truth)
            ShowShape(truth, correct);
        if (!correct)
            VertexBtns[puzzle.AnsNum].Show(Art("ghost_dot"));
        await Wait.Seconds(ShowSeconds);
    }
}
