/*
 * Lets a designer build a level on the panel and see it at once in the game. Each control changes
 * a copy of the current level: what alters the figures goes through Rebuild, which presents it and
 * reads the cubes back, and the rest goes straight to Write, which keeps the level and shows it as
 * JSON. Load does the reverse and fills the controls from a level.
 */
using Games.InGameEditor;

namespace Games.CountDifference;

/// <summary>Makes a question by hand: both figures are listed on the level editor's panel.</summary>
public sealed class CountDifferenceEditor : QuestionEditor
{
    private const string NamePrefix = "countdifference",
        SortingValue = "SortingValue",
        AnswerValue = "AnswerValue",
        RotationValue = "RotationValue",
        PositionsLeft = "PositionsLeft",
        PositionsRight = "PositionsRight";

    private const int QuarterTurn = 90,
        HighestSortingNumber = 99,
        FarthestCube = 20;

    private const float SimulationRest = 0.5f;

    /// <summary>
    /// The place in the list is the value: option 10 means ten cubes, and rotation option 3 means 3
    /// * 90 = 270.
    /// </summary>
    private static readonly string[] Answers = [.. Enumerable.Range(0, 10).Select(count => $"答え = {count}"), "答え = １0"],
        Rotations = ["rotation しない", "90 → 0", "180 → 0", "270 → 0"];

    private readonly CountDifferenceController game;
    private LevelData level = new();

    public CountDifferenceEditor(InGameLevelEditor panel, CountDifferenceController game)
        : base(panel)
    {
        this.game = game;
        AddQuestionNumber(NamePrefix, name => Write(level with { name = name }));
        Panel.AddInputField(SortingValue, "Sorting Number (例：0 〜 99)", ContentType.IntegerNumber, SetSortingNumber);
        Panel.AddDropDown(AnswerValue, Answers, option => Write(level with { answer_count = option }));
        Panel.AddDropDown(RotationValue, Rotations, option => Rebuild(level with { right_rotation = option * QuarterTurn }));
        AddJson(height: 200);
        AddReadFromJson("Read From Json", Take);
        AddButton("Simulate Animation", () => game.Run(Simulate));
        AddButton("Copy to Right Side", CopyToRightSide);
        AddButton("Reset", Reset);
        Panel.AddArrayPositionEditor(
            PositionsLeft,
            ContentType.IntegerNumber,
            rows => Rebuild(level with { cubes_left = Numbers(rows.Take(LevelData.PoolSize)) })
        );
        // Two rows make one cube, its place and its target, hence twice the pool size.
        Panel.AddArrayPositionPairEditor(
            PositionsRight,
            ContentType.IntegerNumber,
            rows => Rebuild(level with { cubes_right = Numbers(rows.Take(2 * LevelData.PoolSize)) })
        );
    }

    public void Reset()
    {
        // A skip may have cut off a simulation, which hides the Panel.
        Panel.SetEditorCanvasVisible(true);
        Load(new LevelData());
    }

    /// <summary>
    /// Flattens rows to whole numbers within reach: (25, 1.7, -3) becomes 20, 1, -3.
    /// </summary>
    private static int[] Numbers(IEnumerable<Vector3> rows) =>
        [
            .. rows.SelectMany(row => new[] { row.X, row.Y, row.Z })
                .Select(typed => (int)Math.Clamp(typed, -FarthestCube, FarthestCube)),
        ];

    private static IEnumerable<CountDifferenceCube> Active(CountDifferenceCube[] pool) =>
        pool.Where(cube => cube.Node.ActiveSelf);

    private void AddButton(string label, Action onClicked) => Panel.AddButton(label, label, onClicked);

    private void SetSortingNumber(string text)
    {
        // Text that is no number counts as 0, and 150 becomes 99. Parsing as double lets even very
        // long input reach the clamp without overflow.
        var number = (int)Math.Clamp(double.TryParse(text, out var typed) ? typed : 0, 0, HighestSortingNumber);
        // Shows the designer the number that was really taken.
        Panel.SetInputFieldValue(SortingValue, $"{number}");
        Write(level with { level = number, sortingnum = number });
    }

    /// <summary>
    /// Each place is written twice, as place and as target, so the copy starts with no misplaced
    /// cube.
    /// </summary>
    private void CopyToRightSide() =>
        Load(
            level with
            {
                cubes_right = [.. Active(game.cubesLeft).SelectMany(cube => cube.ToIntArray().Concat(cube.ToIntArray()))],
            }
        );

    private async Task Simulate()
    {
        Panel.SetEditorCanvasVisible(false);
        await game.ShowSolution();
        await Wait.Seconds(SimulationRest);
        // ShowSolution has moved and recoloured the real cubes, so the level is set up anew before
        // the panel comes back.
        game.Present(level);
        ReadJsonOrTell(Take);
        Panel.SetEditorCanvasVisible(true);
    }

    private void Take(JsonMap question) => Load(LevelData.Read(question));

    /// <summary>Shows a level in all controls.</summary>
    private void Load(LevelData loaded)
    {
        // The old rows go first, because the calls below add to what is already listed.
        Panel.ResetArrayPositionsValue(PositionsLeft, shouldUpdate: false);
        Panel.ResetArrayPositionsPairValue(PositionsRight, shouldUpdate: false);
        Panel.AddPositionsToExistingPositionEditor(PositionsLeft, loaded.cubes_left);
        Panel.AddPositionsToExistingPositionPairEditor(PositionsRight, loaded.cubes_right);
        ShowQuestionNumber(loaded.name);
        Panel.SetInputFieldValue(SortingValue, $"{loaded.sortingnum}");
        // Only the control is limited to its options: an answer of 12 shows the last one, while
        // the loaded level keeps its 12.
        Panel.SetDropDownValue(AnswerValue, Math.Clamp(loaded.answer_count, 0, Answers.Length - 1));
        Panel.SetDropDownValue(RotationValue, Math.Clamp(loaded.right_rotation / QuarterTurn, 0, Rotations.Length - 1));
        // Comes last, so that figures, level and text end up as loaded, even if filling a control
        // has called back in between.
        Rebuild(loaded);
    }

    /// <summary>The text lists the cubes as they stand on the screen.</summary>
    private void Rebuild(LevelData changed)
    {
        // Has to run before the cubes are read: the active cubes are the ones this call has just
        // placed.
        game.Present(changed);
        Write(
            changed with
            {
                cubes_left = [.. Active(game.cubesLeft).SelectMany(cube => cube.ToIntArray())],
                cubes_right = [.. Active(game.cubesRight).SelectMany(cube => cube.ToIntArrayWithTarget())],
            }
        );
    }

    private void Write(LevelData changed)
    {
        // A level without a name gets the prefix and the first number, so the JSON never carries
        // an empty one.
        var name = changed.name == "" ? NamePrefix + FirstNumber : changed.name;
        // The stored level is the base for the next change, so a control must go through here or
        // its value would be lost with the next edit.
        level = changed with { name = name, id = 0, subtitle = "", is_hint = false, is_touch_hint = false };
        WriteJson(level.Write());
    }
}
