/*
 * Edits one question held as a JSON map, from which the level, camera, cubes and tiles are read
 * back whenever they are needed. A control changes a key through Set, and Refresh then clamps the
 * level, writes the JSON out and redraws the plinth, photos and toy camera from it. Reset and Take
 * write several keys directly and leave the redraw to PlaceCubes, so that half-changed questions
 * aren't drawn.
 */
using Games.InGameEditor;
using Games.Kit.Solids;

namespace Games.SixSight;

/// <summary>Makes a question by hand: the cubes are listed on the level editor's panel, the photos are tapped tile by tile.</summary>
public sealed class SixSightEditor : QuestionEditor
{
    private const string NamePrefix = "sixsight",
        LevelValue = "LevelValue",
        AnswerIndex = "AnswerIndex",
        CameraIndex = "CameraIndex",
        CameraValue = "CameraValue",
        PositionValues = "PositionValues";

    private const int GridSide = 4,
        FarthestCube = 20;

    /// <summary>
    /// In the order of CameraPositions, since the control for FlyTo casts the option number to it.
    /// The camera_index list drops the first entry, so its option 0 is the second name here.
    /// </summary>
    private static readonly string[] Anchors = ["通常", "画面奥", "画面右", "画面左", "画面上"];

    private readonly PhotoMeadow meadow;
    private readonly SixSightCameraController view;
    private readonly EditedGrid[] grids;
    private CameraPositions viewPlace;

    private JsonMap question = QuestionKeys.Begin(sortingnum: 1, name: NamePrefix + FirstNumber, level: 1);

    /// <param name="column">Where the three photos go.</param>
    public SixSightEditor(InGameLevelEditor panel, Node column, PhotoMeadow meadow, SixSightCameraController view)
        : base(panel)
    {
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
        // As long as Shutter.Play takes: 0.1 closing + 0.15 opening + 0.35 looking.
        const float ShutterSeconds = 0.6f;
        await Wait.Seconds(ShutterSeconds);
        Panel.SetEditorCanvasVisible(true);
    }

    /// <summary>
    /// Clamps first, then cuts the fraction off towards zero: 35 gives 20, 2.7 gives 2 and -2.7
    /// gives -2.
    /// </summary>
    private static int Coordinate(float typed) => (int)Math.Clamp(typed, -FarthestCube, FarthestCube);

    private void AddControls()
    {
        AddQuestionNumber(NamePrefix, name => Set("name", name));
        Panel.AddDropDown(
            LevelValue,
            [.. CubeColours.All.Select((_, i) => $"Level {i + 1}")],
            option => Set("level", option + 1)
        );
        Panel.AddDropDown(AnswerIndex, ["正解 1", "正解 2", "正解 3"], option => Set("answer_index", option));
        Panel.AddDropDown(CameraIndex, Anchors[1..], option => Set("camera_index", option));
        Panel.AddDropDown(CameraValue, Anchors, option => FlyTo((CameraPositions)option));
        Panel.AddButton("Reset", "Reset", Reset);
        AddJson(height: 200);
        AddReadFromJson("Read from Json", Take);
        Panel.AddArrayPositionEditor(PositionValues, ContentType.IntegerNumber, PlaceCubes);
    }

    private void Set(string key, object value)
    {
        question[key] = value;
        Refresh();
    }

    private void PlaceCubes(Vector3[] rows) =>
        Set("cubes", rows.SelectMany(row => new object?[] { Coordinate(row.X), Coordinate(row.Y), Coordinate(row.Z) }).ToList());

    /// <summary>
    /// Flips one tile of the grid as the question has it now, and stores the whole grid again.
    /// </summary>
    private void Toggle(int grid, int tile)
    {
        var shown = LevelData.Read(question).Grids[grid];
        var tiles = shown.Write();
        tiles[tile] = shown.IsFilled(tile) ? 0 : 1;
        Set(LevelData.GridKey(grid), tiles);
    }

    private void FlyTo(CameraPositions place)
    {
        // Set before Refresh, which shows the toy camera only from the usual view.
        viewPlace = place;
        view.SetCameraToPositionWithAnimation(place, willAnimate: true);
        Refresh();
    }

    /// <summary>No cubes and no tiles; the panel keeps its other values.</summary>
    private void Reset()
    {
        for (var grid = 0; grid < LevelData.Choices; grid++)
            question[LevelData.GridKey(grid)] = new TileGrid(GridSide, new FlatFigure([])).Write();
        Panel.ResetArrayPositionsValue(PositionValues, shouldUpdate: false);
        PlaceCubes([]);
    }

    /// <summary>
    /// Takes over only the keys that the question already has; a key missing from the JSON keeps
    /// its old value. The level is read before anything changes, so if that throws, the question
    /// stays as it was.
    /// </summary>
    private void Take(JsonMap read)
    {
        var level = LevelData.Read(read);
        // The keys are copied to a list because the loop writes to the map they come from.
        foreach (var key in question.Keys.Where(read.ContainsKey).ToList())
            question[key] = read[key];
        Vector3[] rows = [.. level.Figure?.Cubes.Select(cube => cube.Centre) ?? []];
        Panel.ResetArrayPositionsValue(PositionValues, shouldUpdate: false);
        Panel.AddPositionsToExistingPositionEditor(PositionValues, rows);
        PlaceCubes(rows);

        ShowQuestionNumber(question.Text("name"));
        // By now Refresh has clamped the level, so the option lies within the list: a level of 0
        // became 1, which is option 0.
        Panel.SetDropDownValue(LevelValue, question.Int("level") - 1);
        Panel.SetDropDownValue(AnswerIndex, level.AnswerIndex);
        Panel.SetDropDownValue(CameraIndex, question.Int("camera_index"));
    }

    private void Refresh()
    {
        // The sorting number follows the level here, whatever the JSON said.
        question["sortingnum"] = question["level"] = Math.Clamp(question.Int("level"), 1, CubeColours.All.Count);
        question = WriteJson(question);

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
