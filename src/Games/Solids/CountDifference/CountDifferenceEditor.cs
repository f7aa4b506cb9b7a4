using Games.InGameEditor;

namespace Games.CountDifference;

/// <summary>Makes a question by hand: both figures are listed on the level editor's panel.</summary>
public sealed class CountDifferenceEditor
{
    private const string QuestionNo = "QuestionNo",
        SortingValue = "SortingValue",
        AnswerValue = "AnswerValue",
        RotationValue = "RotationValue",
        JsonValue = "JsonValue",
        ReadFromJson = "Read From Json",
        PositionsLeft = "PositionsLeft",
        PositionsRight = "PositionsRight";

    private const int QuarterTurn = 90,
        HighestSortingNumber = 99,
        FarthestCube = 20;

    private const float SimulationRest = 0.5f;

    private static readonly string[] Answers = [.. Enumerable.Range(0, 10).Select(count => $"答え = {count}"), "答え = １0"],
        Rotations = ["rotation しない", "90 → 0", "180 → 0", "270 → 0"];

    private readonly InGameLevelEditor panel;
    private readonly CountDifferenceController game;
    private LevelData level = new();

    public CountDifferenceEditor(InGameLevelEditor panel, CountDifferenceController game)
    {
        (this.panel, this.game) = (panel, game);
        panel.AddInputField(
            QuestionNo,
            "問題番号 (例：0001 〜 9999)",
            ContentType.Standard,
            text => Write(level with { name = NameOf(text) })
        );
        panel.AddInputField(SortingValue, "Sorting Number (例：0 〜 99)", ContentType.IntegerNumber, SetSortingNumber);
        panel.AddDropDown(AnswerValue, Answers, option => Write(level with { answer_count = option }));
        panel.AddDropDown(RotationValue, Rotations, option => Rebuild(level with { right_rotation = option * QuarterTurn }));
        panel.AddInputField(
            JsonValue,
            "",
            ContentType.Standard,
            LineType.MultiLineNewline,
            new(EditorParts.Width, 200),
            _ => { }
        );
        panel.AddButton(ReadFromJson, ReadFromJson, ReadJson);
        AddButton("Simulate Animation", () => game.Run(Simulate));
        AddButton("Copy to Right Side", CopyToRightSide);
        AddButton("Reset", Reset);
        panel.AddArrayPositionEditor(
            PositionsLeft,
            ContentType.IntegerNumber,
            rows => Rebuild(level with { cubes_left = Numbers(rows.Take(LevelData.PoolSize)) })
        );
        panel.AddArrayPositionPairEditor(
            PositionsRight,
            ContentType.IntegerNumber,
            rows => Rebuild(level with { cubes_right = Numbers(rows.Take(2 * LevelData.PoolSize)) })
        );
    }

    public void Reset()
    {
        // A skip may have cut off a simulation, which hides the panel.
        panel.SetEditorCanvasVisible(true);
        Load(new LevelData());
    }

    private static string NameOf(string number) => "countdifference" + (number == "" ? "0001" : number);

    private static int[] Numbers(IEnumerable<Vector3> rows) =>
        [
            .. rows.SelectMany(row => new[] { row.X, row.Y, row.Z })
                .Select(typed => (int)Math.Clamp(typed, -FarthestCube, FarthestCube)),
        ];

    private static IEnumerable<CountDifferenceCube> Active(CountDifferenceCube[] pool) =>
        pool.Where(cube => cube.Node.ActiveSelf);

    private void AddButton(string label, Action onClicked) => panel.AddButton(label, label, onClicked);

    private void SetSortingNumber(string text)
    {
        var number = (int)Math.Clamp(double.TryParse(text, out var typed) ? typed : 0, 0, HighestSortingNumber);
        panel.SetInputFieldValue(SortingValue, $"{number}");
        Write(level with { level = number, sortingnum = number });
    }

    private void CopyToRightSide() =>
        Load(
            level with
            {
                cubes_right = [.. Active(game.cubesLeft).SelectMany(cube => cube.ToIntArray().Concat(cube.ToIntArray()))],
            }
        );

    private async Task Simulate()
    {
        panel.SetEditorCanvasVisible(false);
        await game.ShowSolution();
        await Wait.Seconds(SimulationRest);
        game.Present(level);
        ReadJson();
        panel.SetEditorCanvasVisible(true);
    }

    /// <summary>A text that is no question changes nothing, and stays in its field to be mended.</summary>
    private void ReadJson()
    {
        try
        {
            var read = Json.TryParseMap(panel.GetInputFieldValue(JsonValue));
            Load(LevelData.Read(read ?? throw new FormatException("The text is no JSON object.")));
        }
        catch (FormatException fault)
        {
            Log.Info(fault.Message);
            panel.SetButtonLabel(ReadFromJson, "Not a question: try again");
        }
    }

    /// <summary>Shows a level in all controls.</summary>
    private void Load(LevelData loaded)
    {
        panel.ResetArrayPositionsValue(PositionsLeft, shouldUpdate: false);
        panel.ResetArrayPositionsPairValue(PositionsRight, shouldUpdate: false);
        panel.AddPositionsToExistingPositionEditor(PositionsLeft, loaded.cubes_left);
        panel.AddPositionsToExistingPositionPairEditor(PositionsRight, loaded.cubes_right);
        var number = loaded.name.SkipWhile(letter => !char.IsAsciiDigit(letter)).TakeWhile(char.IsAsciiDigit);
        panel.SetInputFieldValue(QuestionNo, string.Concat(number));
        panel.SetInputFieldValue(SortingValue, $"{loaded.sortingnum}");
        panel.SetDropDownValue(AnswerValue, Math.Clamp(loaded.answer_count, 0, Answers.Length - 1));
        panel.SetDropDownValue(RotationValue, Math.Clamp(loaded.right_rotation / QuarterTurn, 0, Rotations.Length - 1));
        Rebuild(loaded);
    }

    /// <summary>The text lists the cubes as they stand on the screen.</summary>
    private void Rebuild(LevelData changed)
    {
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
        var name = changed.name == "" ? NameOf("") : changed.name;
        level = changed with { name = name, id = 0, subtitle = "", is_hint = false, is_touch_hint = false };
        panel.SetInputFieldValue(JsonValue, Json.Write(level.Write()));
        panel.SetButtonLabel(ReadFromJson, ReadFromJson);
    }
}
