using Games.InGameEditor;
using Games.Kit.Dots;

namespace Games.NumberPittan;

/// <summary>Makes a question by hand: boxes and lit frames are tapped onto the board, the rest is set on the level editor's panel.</summary>
public sealed class NumberPittanEditor : QuestionEditor
{
    private const string CanvasValue = "CanvasValue",
        SortingValue = "SortingValue";

    private const int MostLevel = 99,
        MostNumber = 100;

    private readonly Action<LevelData, BoxDraft, Dot?> show;
    private readonly JsonMap levelData = QuestionKeys.Begin();
    private BoxDraft draft = new();

    /// <param name="show">Gets the question as the game's loader has read it, and the frame that has just been picked.</param>
    public NumberPittanEditor(InGameLevelEditor panel, Action<LevelData, BoxDraft, Dot?> show)
        : base(panel)
    {
        this.show = show;
        AddQuestionNumber("numberpittankaizen", Rename);
        AddSortingNumber(SortingValue, SetLevel);
        AddJson(height: 200);
        panel.AddDropDown(
            CanvasValue,
            Array.ConvertAll(LevelData.IndexedFrameScales, size => $"{size.Width}x{size.Height}"),
            Resize
        );
        AddEntry("Frame X Coordinate", "Number from -1 to 5", x => AddCoordinate(x, draft.AddNumberColumn));
        AddEntry("Frame Y Coordinate", "Number from -1 to 5", y => AddCoordinate(y, draft.AddNumberRow));
        AddEntry(
            "Panel Number",
            "Number from 1 - 100",
            number => Change(() => draft.AddNumber(Math.Clamp(number, 0, MostNumber)))
        );
        panel.AddButton("Initialize Number Position", "InitializeNumpos", () => Rebuild());
        panel.AddButton("Read From Json", "Read from Json", () => ReadJson(Open));
        panel.AddButton("New Box", "New Box", () => Change(draft.NewBox));
        panel.AddButton("Pick Frames", "Pick Frames", () => Change(draft.PickFrames));
        panel.AddButton("Reset Numpos/Panels", "Reset Numpos/Panels", () => Change(draft.ResetNumbers));
        panel.AddButton("Reset", "Reset", Reset);
    }

    /// <summary>An empty board; name and sorting number stay.</summary>
    public void Reset() => Take(new BoxDraft());

    /// <summary>With all that lies under the pointer; which of them is meant depends on what is being done.</summary>
    public void OnBoardTap(Dot? jewel, DotLine? line, Dot? frame)
    {
        if (draft.isEditorAddingFrames)
        {
            if (frame is not null)
                draft.AddFrame(frame.Value);
        }
        else if (draft.isEditorFinishedDrawingBox)
        {
            if (line is not null)
                draft.SwitchLine(line.Value);
        }
        else if (jewel is not null)
            draft.AddJewel(jewel.Value);
        Rebuild(draft.isEditorAddingFrames ? frame : null);
    }

    private static bool Loads(JsonMap question) => CanRead(() => _ = new LevelData(question));

    /// <summary>A field that adds to a list. It empties itself, or merely passing through it would add its number again.</summary>
    private void AddEntry(string key, string placeholder, Action<int> add) =>
        Panel.AddInputField(
            key,
            placeholder,
            ContentType.IntegerNumber,
            text =>
            {
                Panel.SetInputFieldValue(key, "");
                if (int.TryParse(text, out var number))
                    add(number);
            }
        );

    private void Rename(string name)
    {
        levelData["name"] = name;
        Refresh();
    }

    private void SetLevel(int number)
    {
        levelData["sortingnum"] = levelData["level"] = Math.Clamp(number, 0, MostLevel);
        Refresh();
    }

    private void AddCoordinate(int value, Action<int> add)
    {
        if (value != BoxDraft.None)
            add(value);
        Refresh();
    }

    /// <summary>A size that would cut off a box or a lit frame is refused.</summary>
    private void Resize(int canvasIndex)
    {
        var before = draft.framescale;
        draft.framescale = LevelData.IndexedFrameScales[canvasIndex];
        if (!Loads(Refresh()))
            draft.framescale = before;
        Take(draft);
    }

    private void Open(JsonMap question)
    {
        _ = new LevelData(question);
        levelData.TakeOver(question);
        Panel.SetInputFieldValue(SortingValue, $"{question.Int("sortingnum")}");
        Take(new BoxDraft(question));
    }

    private void Take(BoxDraft other)
    {
        draft = other;
        Panel.SetDropDownValue(CanvasValue, Array.IndexOf(LevelData.IndexedFrameScales, draft.framescale));
        Rebuild();
    }

    private void Change(Action change)
    {
        change();
        Rebuild();
    }

    private void Rebuild(Dot? picked = null)
    {
        var question = Refresh();
        if (Loads(question))
            show(new LevelData(question), draft, picked);
    }

    /// <returns>What was read back from the text.</returns>
    private JsonMap Refresh()
    {
        draft.WriteInto(levelData);
        return WriteJson(levelData);
    }
}
