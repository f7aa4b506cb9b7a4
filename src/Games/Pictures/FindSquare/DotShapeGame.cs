/*
 * Runs a board where dots are tapped on and off until as many are selected as the shape has
 * corners. Build clears the old board, takes the answer from the front of the question's dots and
 * gives each dot a button that calls ToggleAns. ToggleAns and Hint both change nowSelected and
 * then redraw it, but only ToggleAns submits. Subclasses supply the outline order, the hinted dots
 * and the sound rule.
 */
namespace Games.FindSquare;

/// <summary>Taps select dots and let them go again. As many selected dots as the shape has corners are the answer.</summary>
public abstract class DotShapeGame(DotLattice lattice, string animal) : DotSceneGame(lattice, animal)
{
    private const float RingSize = 124;

    private readonly Dictionary<int, ShapeDot> buttons = [];
    private readonly List<int> nowSelected = [];

    public IReadOnlyList<int> Selected => nowSelected;

    protected List<int> answerList { get; private set; } = [];

    protected override string RightAnswer => NameOf(answerList);

    /// <summary>The answer's dots in their order around the shape.</summary>
    protected abstract IReadOnlyList<int> Around { get; }

    protected abstract bool SoundsOnDeselect { get; }

    public override IEnumerable<Gesture> Show(string move) => [Gesture.Tap(buttons[int.Parse(move)].Node.CanvasCentre)];

    public override void Hint()
    {
        if (!IsReady)
            return;
        base.Hint();
        // A hint replaces the player's selection and submits nothing, so DrawHintedDots must
        // return fewer dots than the shape has corners.
        nowSelected.Clear();
        nowSelected.AddRange(DrawHintedDots());
        ShowSelection();
    }

    public void ToggleAns(int num)
    {
        if (!IsReady)
            return;
        // Remove tells whether the dot was selected, so one call both deselects and decides what
        // follows.
        var wasSelected = nowSelected.Remove(num);
        if (!wasSelected)
            nowSelected.Add(num);
        if (!wasSelected || SoundsOnDeselect)
            Play("submit");
        ShowSelection();
        if (nowSelected.Count == Lattice.Corners)
            Answer(NameOf(nowSelected));
    }

    protected abstract int[] DrawHintedDots();

    protected override void Build(JsonMap question)
    {
        Init();
        CreateQuestion(Lattice.Read(question, Lattice.Corners));
    }

    protected override Task Reveal(string answer)
    {
        ShowShape(Around, answer == RightAnswer);
        return Task.CompletedTask;
    }

    protected override void LightRightAnswer()
    {
        foreach (var corner in answerList)
            Make.Picture(canvas, Art("ring"), "ring", new Vector2(RingSize), PlaceOf(corner)).Node.PunchScale(0.15f, 0.5f, 4);
    }

    protected override string AnswerData(string answer) => "todo";

    /// <summary>
    /// Sorting makes the order of taps irrelevant: 9, 2, 11, 4 gives "2 4 9 11".
    /// </summary>
    private static string NameOf(IEnumerable<int> dots) => string.Join(' ', dots.Order());

    private void Init()
    {
        ClearBoard();
        buttons.Clear();
        nowSelected.Clear();
    }

    private void CreateQuestion(List<int> points)
    {
        // The question lists the answer's corners first; the dots after them are decoys.
        answerList = points[..Lattice.Corners];
        foreach (var dot in points.Order())
            buttons[dot] = ShapeDot.Create(canvas, PlaceOf(dot), Art("dot"), () => ToggleAns(dot));
    }

    private void ShowSelection()
    {
        // Dots whose picture stays the same return early from Show, so they don't pop.
        foreach (var (dot, button) in buttons)
            button.Show(Art(nowSelected.Contains(dot) ? "dot_selected" : "dot"));
    }
}
