using Games.Kit.Solids;

namespace Games.TwoColors;

/// <summary>An object made of two units is cut; the child picks the pattern of the cut. The first pick is the answer.</summary>
public sealed class TwocolorsController : CardGame
{
    public const int Slots = 3;

    private const float ShrinkPerLevel = 0.005f,
        CutSoundSeconds = 1.2f,
        VerdictSeconds = 0.5f,
        UnitTurnSeconds = 18;
    private const float LargestSquare = 84,
        HintSwing = 50;

    private static readonly Colour[] cubeMaterial = [CubeColours.Yellow, CubeColours.Blue, CubeColours.Pink];
    private static readonly int[][] colorCombination =
    [
        [0, 1],
        [1, 2],
        [0, 2],
        [1, 0],
        [2, 1],
        [2, 0],
    ];

    /// <summary>For each slot which pattern it shows.</summary>
    private static readonly int[][] posCombination =
    [
        [0, 1, 2],
        [1, 0, 2],
        [1, 2, 0],
    ];

    private TwoColorsPuzzle? puzzle;

    public QuestionRoom Room { get; set; } = null!;
    public FigureView[] UnitViews { get; set; } = [];
    public Node HintCanvas { get; set; } = null!;

    protected override string RightAnswer => "0";

    protected override void Build(JsonMap question)
    {
        HintCanvas.DestroyChildren();
        puzzle = null;
        puzzle = TwoColorsPuzzle.Read(question);
        var colours = Array.ConvertAll(colorCombination[Chance.Below(colorCombination.Length)], index => cubeMaterial[index]);
        var slots = posCombination[Chance.Below(posCombination.Length)];

        Room.Show(puzzle, colours, 1 - ShrinkPerLevel * question.Int("level"));
        ExhibitUnitObj(puzzle.Units, colours);
        Deal(["0", "1", "2"], (card, pattern) => ShowSection(card, puzzle.Patterns[pattern].Face, colours), slots);
        if (gameReady)
            PlayCutSound();
    }

    public override void OnStartedGame()
    {
        base.OnStartedGame();
        if (puzzle is not null)
            PlayCutSound();
    }

    /// <summary>Lets the child turn the object; a second use takes that away again.</summary>
    public override void Hint()
    {
        base.Hint();
        var finger = GestureHint.Create(HintCanvas, new Vector2(HintSwing, -HintSwing));
        finger.Run(() => finger.StartHint(GestureTypes.Turn, HintSwing, 0));
        Room.IsShowingHint = !Room.IsShowingHint;
    }

    protected override async Task Reveal(string answer)
    {
        HintCanvas.DestroyChildren();
        Room.ShowAns();
        await Wait.Seconds(VerdictSeconds);
    }

    protected override string? AnswerData(string answer) => puzzle!.Patterns[int.Parse(answer)].Name;

    private static void ShowSection(Node card, CutFace face, Colour[] colours)
    {
        var shape = face.Shape;
        var size = MathF.Min(LargestSquare, MathF.Min(card.Size.X / shape.Width, card.Size.Y / shape.Height));
        foreach (var (cell, place) in shape.Cells.Zip(shape.Places))
            Make.Picture(card, "panels/cube_face_tint", new Vector2(size), place * size).Colour = colours[face.Cells[cell]];
    }

    private void ExhibitUnitObj(IReadOnlyList<CubeFigure> units, Colour[] colours)
    {
        foreach (var (unit, view) in UnitViews.Index())
        {
            view.Show(units[unit], colours[unit]);
            view.Frame(units.Max(figure => figure.Radius));
            view.Figure.SpinTo(new Vector3(0, 360, 0), UnitTurnSeconds).Ease(Ease.Linear).Loop();
        }
    }

    private void PlayCutSound()
    {
        Room.PlayCut();
        After(CutSoundSeconds, () => Play("cut"));
    }
}
