using Games.InGameEditor;
using Games.Kit.Solids;

namespace Games.SixSight;

/// <summary>Makes a question by hand: the cubes are listed on the level editor's panel, the photos are tapped tile by tile.</summary>
public sealed class SixSightEditor
{
    private const string QuestionNo = "QuestionNo",
        LevelValue = "LevelValue",
        AnswerIndex = "AnswerIndex",
        CameraIndex = "CameraIndex",
        CameraValue = "CameraValue",
        JsonValue = "JsonValue",
        ReadFromJson = "Read From Json",
        PositionValues = "PositionValues";

    private const string ReadLabel = "Read from Json";

    private const int GridSide = 4,
        FarthestCube = 20;

    private static readonly string[] Anchors = ["通常", "画面奥", "画面右", "画面左", "画面上"];

    private readonly InGameLevelEditor panel;
    private readonly PhotoMeadow meadow;
    private readonly SixSightCameraController view;
    private readonly EditedGrid[] grids;
    private CameraPositions viewPlace;

    private JsonMap question = QuestionKeys.Begin(sortingnum: 1, name: NameOf(""), level: 1);

    /// <param name="column">Where the three photos go.</param>
    public SixSightEditor(InGameLevelEditor panel, Node column, PhotoMeadow meadow, SixSightCameraController view)
    {
        this.panel = panel;
        this.meadow = meadow;
        this.view = view;
        question["answer_index"] = question["camera_index"] = 0;
        grids =
        [
            .. Enumerable.Range(0, LevelData.Choices).Select(grid => new EditedGrid(column, grid, tile => Toggle(grid, tile))),
        ];
        AddControls();
        Reset();
    }

    /// <summary>Brings the panel back after a trial of the shutter.</summary>
    public async Task EnumTestShutterAnimCallback()
    {
        const float ShutterSeconds = 0.6f;
        await Wait.Seconds(ShutterSeconds);
        panel.SetEditorCanvasVisible(true);
    }

    private static string NameOf(string number) => "sixsight" + (number == "" ? "0001" : number);

    private static int Coordinate(float typed) => (int)Math.Clamp(typed, -FarthestCube, FarthestCube);

    private void AddControls()
    {
        panel.AddInputField(
            QuestionNo,
            "問題番号 (例：0001 〜 9999)",
            ContentType.Standard,
            number => Set("name", NameOf(number))
        );
        panel.AddDropDown(
            LevelValue,
            [.. CubeColours.All.Select((_, i) => $"Level {i + 1}")],
            option => Set("level", option + 1)
        );
        panel.AddDropDown(AnswerIndex, ["正解 1", "正解 2", "正解 3"], option => Set("answer_index", option));
        panel.AddDropDown(CameraIndex, Anchors[1..], option => Set("camera_index", option));
        panel.AddDropDown(CameraValue, Anchors, option => FlyTo((CameraPositions)option));
        panel.AddButton("Reset", "Reset", Reset);
        panel.AddInputField(
            JsonValue,
            "",
            ContentType.Standard,
            LineType.MultiLineNewline,
            new(EditorParts.Width, 200),
            _ => { }
        );
        panel.AddButton(ReadFromJson, ReadLabel, ReadJson);
        panel.AddArrayPositionEditor(PositionValues, ContentType.IntegerNumber, PlaceCubes);
    }

    private void Set(string key, object value)
    {
        question[key] = value;
        Refresh();
    }

    private void PlaceCubes(Vector3[] rows) =>
        Set("cubes", rows.SelectMany(row => new object?[] { Coordinate(row.X), Coordinate(row.Y), Coordinate(row.Z) }).ToList());

    private void Toggle(int grid, int tile)
    {
        var shown = LevelData.Read(question).Grids[grid];
        var tiles = shown.Write();
        tiles[tile] = shown.IsFilled(tile) ? 0 : 1;
        Set(LevelData.GridKey(grid), tiles);
    }

    private void FlyTo(CameraPositions place)
    {
        viewPlace = place;
        view.SetCameraToPositionWithAnimation(place, willAnimate: true);
        Refresh();
    }

    /// <summary>No cubes and no tiles; the panel keeps its other values.</summary>
    private void Reset()
    {
        for (var grid = 0; grid < LevelData.Choices; grid++)
            question[LevelData.GridKey(grid)] = new TileGrid(GridSide, new FlatFigure([])).Write();
        panel.ResetArrayPositionsValue(PositionValues, shouldUpdate: false);
        PlaceCubes([]);
    }

    /// <summary>A text that is no question changes nothing, and stays in its field to be mended.</summary>
    private void ReadJson()
    {
        try
        {
            Take(
                Json.TryParseMap(panel.GetInputFieldValue(JsonValue)) ?? throw new FormatException("The text is no JSON object.")
            );
        }
        catch (FormatException fault)
        {
            Log.Info(fault.Message);
            panel.SetButtonLabel(ReadFromJson, "Not a question: try again");
        }
    }

    private void Take(JsonMap read)
    {
        var level = LevelData.Read(read);
        foreach (var key in question.Keys.Where(read.ContainsKey).ToList())
            question[key] = read[key];
        Vector3[] rows = [.. level.Figure?.Cubes.Select(cube => cube.Centre) ?? []];
        panel.ResetArrayPositionsValue(PositionValues, shouldUpdate: false);
        panel.AddPositionsToExistingPositionEditor(PositionValues, rows);
        PlaceCubes(rows);

        var number = question.Text("name").SkipWhile(letter => !char.IsAsciiDigit(letter)).TakeWhile(char.IsAsciiDigit);
        panel.SetInputFieldValue(QuestionNo, string.Concat(number));
        panel.SetDropDownValue(LevelValue, question.Int("level") - 1);
        panel.SetDropDownValue(AnswerIndex, level.AnswerIndex);
        panel.SetDropDownValue(CameraIndex, question.Int("camera_index"));
    }

    /// <summary>What is shown was read back from the text, so the text is sure to load.</summary>
    private void Refresh()
    {
        question["sortingnum"] = question["level"] = Math.Clamp(question.Int("level"), 1, CubeColours.All.Count);
        var json = Json.Write(question);
        panel.SetInputFieldValue(JsonValue, json);
        panel.SetButtonLabel(ReadFromJson, ReadLabel);
        question = Json.TryParseMap(json)!;

        var level = LevelData.Read(question);
        var colour = SixSightController.ColourOf(question.Int("level"));
        meadow.Plinth.Show(level.Figure, colour);
        foreach (var (grid, tiles) in grids.Zip(level.Grids))
            grid.Show(tiles, colour);
        meadow.HideCameras();
        // From any other place the toy camera might stand in the way.
        if (viewPlace == CameraPositions.Default)
            meadow.ShowCamera(level.Camera);
    }
}
