using Games.InGameEditor;

namespace Games.LadybugMaze;

/// <summary>Makes a stage by hand: fill the cube with rods, tap away those that are not wanted, name the goal, and log the question's text.</summary>
public sealed class LadybugMazeEditor
{
    private const string StageText = "StageText";

    /// <summary>A rod's name has one digit for each coordinate.</summary>
    private const int MostMasu = 8;

    /// <summary>How near to a rod's middle a tap must be, on the canvas.</summary>
    private const float Reach = 50;

    private readonly InGameLevelEditor panel;
    private readonly Action<RodStage> show;
    private readonly Func<Rod, Vector2> placeOf;

    public LadybugMazeEditor(InGameLevelEditor panel, Action<RodStage> show, Func<Rod, Vector2> placeOf)
    {
        this.panel = panel;
        this.show = show;
        this.placeOf = placeOf;
        panel.AddDropDown(
            nameof(DebugMasu),
            [.. Enumerable.Range(1, MostMasu).Select(masu => $"{masu}")],
            index => DebugMasu = index + 1
        );
        panel.SetDropDownValue(nameof(DebugMasu), DebugMasu - 1);
        panel.AddButton(nameof(DebugGenerate), "Fill the cube", DebugGenerate);
        panel.AddInputField(
            nameof(DebugGoalPos),
            "Goal: direction, X, Y, Z",
            ContentType.Standard,
            LineType.SingleLine,
            EditorParts.Line,
            _ => { }
        );
        panel.AddButton(nameof(DebugStageGoal), "Move the goal", DebugStageGoal);
        panel.AddButton(nameof(DebugStage), "Write the stage", DebugStage);
        panel.AddInputField(
            StageText,
            "",
            ContentType.Standard,
            LineType.MultiLineNewline,
            new Vector2(EditorParts.Width, 420),
            _ => { }
        );
    }

    /// <summary>The game shows <see cref="Stage"/> instead of its questions.</summary>
    public bool IsDebugMode { get; private set; }

    public int DebugMasu { get; set; } = 2;

    public string DebugGoalPos
    {
        get => panel.GetInputFieldValue(nameof(DebugGoalPos));
        set => panel.SetInputFieldValue(nameof(DebugGoalPos), value);
    }

    public RodStage Stage { get; private set; } = new(1, [], default);

    public void DebugGenerate()
    {
        var rods = Rod.All(DebugMasu);
        IsDebugMode = true;
        DebugGoalPos = rods[0].Name;
        Show(new RodStage(DebugMasu, rods, rods[0]));
    }

    /// <summary>Takes away the rod whose middle is nearest, or brings it back.</summary>
    public void ToggleRodAt(Vector2 canvasPoint)
    {
        float Distance(Rod rod) => Vector2.Distance(placeOf(rod), canvasPoint);
        var all = Rod.All(Stage.Masu);
        var tapped = all.MinBy(Distance);
        if (IsDebugMode && Distance(tapped) <= Reach)
            Show(Stage with { Rods = all.FindAll(rod => Stage.Rods.Contains(rod) != (rod == tapped)) });
    }

    public void DebugStageGoal()
    {
        if (NamedGoal() is { } goal)
            Show(Stage with { Goal = goal });
    }

    public void DebugStage()
    {
        var text = NamedGoal() is { } goal ? GenerateStageText(Stage.Rods, goal) : "error:ゴールが正しくありません";
        Log.Info(text);
        panel.SetInputFieldValue(StageText, text);
    }

    private static string GenerateStageText(IEnumerable<Rod> rows, Rod goal)
    {
        static string Row(Rod rod) => $"[\"{string.Join("\",\"", rod.Texts)}\"]";
        return $"\"stage\":[\n{string.Join(",\n", rows.Select(Row))}\n],\"goal\":[{Row(goal)}],";
    }

    private Rod? NamedGoal() => Stage.Rods.Where(rod => rod.Name == DebugGoalPos).Cast<Rod?>().FirstOrDefault();

    private void Show(RodStage stage)
    {
        Stage = stage;
        show(stage);
    }
}
