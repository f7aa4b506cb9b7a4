/*
 * Runs the cut puzzle from scene to verdict. Furnish builds the scene once; Build then fills it
 * for each question with random colours and card order, and the cut plays as soon as both the
 * question and the game are ready. Hint switches turning by drag on and off, and Reveal opens the
 * object after the pick. Answers travel as the pattern's number in text, which AnswerData turns
 * into the name.
 */
using Games.Kit.Solids;

namespace Games.TwoColors;

/// <summary>An object made of two units is cut; the child picks the pattern of the cut. The first pick is the answer.</summary>
[Game("twocolors")]
public sealed class TwocolorsController : CardGame
{
    public const int Slots = 3;

    /// <summary>
    /// The blade starts after 1 s, so the sound at 1.2 s falls early in its stroke.
    /// </summary>
    private const float ShrinkPerLevel = 0.005f,
        CutSoundSeconds = 1.2f,
        VerdictSeconds = 0.5f,
        UnitTurnSeconds = 18;
    private const float LargestSquare = 84,
        HintSwing = 50;

    private const float UnitTilt = 45,
        UnitSize = 300,
        UnitStep = 346;

    private static readonly Colour[] cubeMaterial = [CubeColours.Yellow, CubeColours.Blue, CubeColours.Pink];
    /// <summary>
    /// All six ordered pairs of the three colours, so the two units never look alike.
    /// </summary>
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

    private QuestionRoom room = null!;
    private FigureView[] unitViews = [];
    private Node hintCanvas = null!;
    /// <summary>
    /// Null until a question has been read, which is how OnStartedGame knows whether there is
    /// something to cut.
    /// </summary>
    private TwoColorsPuzzle? puzzle;

    /// <summary>
    /// TwoColorsPuzzle puts the right pattern first, whichever slot it is dealt to.
    /// </summary>
    protected override string RightAnswer => "0";

    public override void Furnish()
    {
        useHint = true;
        Furnish(GameScreen.CreateWithCards(Node));
        Screen.AddLandscape(Colour.Hex("#ffd9a8"), Art("bakery"));
        var board = Screen.Board;
        var unitX = (UnitSize - board.Size.X) / 2;
        var roomSize = board.Size - new Vector2(UnitSize, 0);
        var roomPlace = new Vector2(UnitSize / 2, 0);
        var clothPlace = roomPlace + new Vector2(10, (330 - board.Size.Y) / 2);
        Make.Picture(board, Art("cloth"), "cloth", new Vector2(roomSize.X - 30, 330), clothPlace);
        // In the order of the puzzle's units, as ExhibitUnitObj pairs them by index.
        unitViews = [AddUnit(new Vector2(unitX, UnitStep / 2)), AddUnit(new Vector2(unitX, -UnitStep / 2))];
        Make.Picture(board, "icons/plus", new Vector2(76), new Vector2(unitX, 0));
        // It reaches to the panel's edge, from behind which the blade comes.
        room = QuestionRoom.Create(board, roomSize + Screen.Panel.Size - board.Size - new Vector2(0, 16), roomPlace);
        hintCanvas = Make.Box(board, "hint canvas", Vector2.Zero, roomPlace);
        Cards = new AnswerCards(Screen.Cards!, Slots, Pick);
    }

    protected override void Build(JsonMap question)
    {
        hintCanvas.DestroyChildren();
        // If reading fails, the last question's puzzle must not remain, or OnStartedGame would
        // play its cut.
        puzzle = null;
        puzzle = TwoColorsPuzzle.Read(question);
        var colours = Array.ConvertAll(colorCombination[Chance.Below(colorCombination.Length)], index => cubeMaterial[index]);
        // The rows put pattern 0, the right one, in the first, second and third slot respectively.
        var slots = posCombination[Chance.Below(posCombination.Length)];

        // Level 20 gives 1 - 0.005 * 20 = 0.9. This also makes the blade that PlayCutSound needs.
        room.Show(puzzle, colours, 1 - ShrinkPerLevel * question.Int("level"));
        ExhibitUnitObj(puzzle.Units, colours);
        Deal(["0", "1", "2"], (card, pattern) => ShowSection(card, puzzle.Patterns[pattern].Face, colours), slots);
        // Before the start the cut is left to OnStartedGame, so the child does not miss it.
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
        var finger = GestureHint.Create(hintCanvas, new Vector2(HintSwing, -HintSwing));
        finger.Run(() => finger.StartHint(GestureTypes.Turn, HintSwing, 0));
        room.IsShowingHint = !room.IsShowingHint;
    }

    protected override async Task Reveal(string answer)
    {
        hintCanvas.DestroyChildren();
        room.ShowAns();
        // Shorter than the 2 s slide, so the halves are still moving when this returns.
        await Wait.Seconds(VerdictSeconds);
    }

    protected override string? AnswerData(string answer) => puzzle!.Patterns[int.Parse(answer)].Name;

    private FigureView AddUnit(Vector2 at)
    {
        var dish = Make.Picture(Screen.Board, Art("dish"), "dish", new Vector2(UnitSize + 10), at).Node;
        return FigureView.Create(dish, new Vector2(UnitSize - 16), Vector2.Zero, new Vector3(UnitTilt, -30, 0));
    }

    private static void ShowSection(Node card, CutFace face, Colour[] colours)
    {
        var shape = face.Shape;
        // The largest square with which the pattern fits the card, up to the limit. On a card of
        // 240 by 240, a pattern 4 wide and 3 high gets min(84, 60, 80) = 60, one of 2 by 2 gets
        // 84.
        var size = MathF.Min(LargestSquare, MathF.Min(card.Size.X / shape.Width, card.Size.Y / shape.Height));
        foreach (var (cell, place) in shape.Cells.Zip(shape.Places))
            Make.Picture(card, "panels/cube_face_tint", new Vector2(size), place * size).Colour = colours[face.Cells[cell]];
    }

    private void ExhibitUnitObj(IReadOnlyList<CubeFigure> units, Colour[] colours)
    {
        foreach (var (unit, view) in unitViews.Index())
        {
            view.Show(units[unit], colours[unit]);
            // Both views take the larger radius, so the units appear at one scale and can be
            // compared.
            view.Frame(units.Max(figure => figure.Radius));
            view.Figure.SpinTo(new Vector3(0, 360, 0), UnitTurnSeconds).Ease(Ease.Linear).Loop();
        }
    }

    private void PlayCutSound()
    {
        room.PlayCut();
        After(CutSoundSeconds, () => Play("cut"));
    }
}
