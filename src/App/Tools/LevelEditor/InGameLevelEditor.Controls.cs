/*
 * Gives games a way to add, read, change and delete controls by a string key. The Add methods hand
 * a factory to the private Add, which runs it if the key is free and files the new node under that
 * key. Getters and setters go back through Find, which looks the node up and asks it for the
 * component of the expected kind. When that fails a warning is logged, getters give a neutral
 * value or null, and setters do nothing. SetButtonLabel is the exception, as it searches the
 * panel's children by name.
 */
namespace Games.InGameEditor;

// Adding under a key that is in use does nothing, so a game may add its controls at every question.
public sealed partial class InGameLevelEditor
{
    /// <summary>
    /// Controls of all kinds share these keys, so a toggle and a button can't both be called
    /// "Clear": the second would not be made.
    /// </summary>
    private readonly Dictionary<string, Node> uiDicts = [];

    public void AddButton(string buttonName, string label, Action onClicked) =>
        Add(buttonName, () => Make.Button(controls, "orange", label, EditorParts.Line, default, onClicked));

    /// <summary>A single line of the usual size.</summary>
    public void AddInputField(string textFieldName, string placeholderText, ContentType contentType, Action<string> onEndEdit) =>
        AddInputField(textFieldName, placeholderText, contentType, LineType.SingleLine, EditorParts.Line, onEndEdit);

    /// <param name="size">It gets no wider than the panel.</param>
    public void AddInputField(
        string textFieldName,
        string placeholderText,
        ContentType contentType,
        LineType lineType,
        Vector2 size,
        Action<string> onEndEdit
    ) => Add(textFieldName, () => EditorParts.Field(controls, placeholderText, contentType, lineType, Fit(size), onEndEdit));

    /// <summary>
    /// A size wider than the panel is narrowed by Fit.
    /// </summary>
    public void AddToggle(string toggleName, string toggleLabel, bool defaultValue, Vector2 size, Action<bool> valueChanged) =>
        Add(
            toggleName,
            () =>
            {
                var toggle = Make.CheckBox(controls, toggleLabel, Fit(size), onChanged: valueChanged);
                // The handler is already attached, so the default is set silently; otherwise a
                // game would be told of a change that nobody made.
                toggle.SetSilently(defaultValue);
                return toggle;
            }
        );

    public void AddDropDown(string dropDownName, string[] values, Action<int> valueChanged) =>
        Add(
            dropDownName,
            () => Make.DropDown(controls, [.. values.Select(text => new Choice(text))], EditorParts.Line, onChanged: valueChanged)
        );

    public void AddArrayPositionEditor(string positionEditorName, ContentType type, Action<Vector3[]>? valueChanged) =>
        AddList<ObjectArrayPositions>(positionEditorName, type, valueChanged);

    public void AddArrayPositionPairEditor(string positionEditorName, ContentType type, Action<Vector3[]>? valueChanged) =>
        AddList<ObjectArrayPositionsPair>(positionEditorName, type, valueChanged);

    /// <summary>
    /// The handler gets no value; it reads the vector with GetVector3EditorValue.
    /// </summary>
    public void AddVector3Editor(string vector3EditorName, Action? onEndEdit) =>
        Add(vector3EditorName, () => Vector3Editor.Create(controls, vector3EditorName, onEndEdit));

    /// <summary>
    /// An unknown key gives the same "" as an empty field. Ask DoesUIObjectExist where the
    /// difference matters.
    /// </summary>
    public string GetInputFieldValue(string name) => FieldOf(name)?.Text ?? "";

    public void SetInputFieldValue(string name, string value) => FieldOf(name)?.Text = value;

    public bool GetToggleValue(string name) => ToggleOf(name)?.IsOn ?? false;

    /// <summary>A change is told to the toggle's handler.</summary>
    public void SetToggleValue(string name, bool value) => ToggleOf(name)?.IsOn = value;

    public string GetDropDownValue(string dropDownName) => DropDownOf(dropDownName)?.Text ?? "";

    /// <summary>A change is told to the drop-down's handler.</summary>
    public void SetDropDownValue(string dropDownName, int index) => DropDownOf(dropDownName)?.Index = index;

    /// <summary>
    /// Relies on Add having named the node after its key. With no match nothing happens, and no
    /// warning is written. The label is found even while it is inactive.
    /// </summary>
    public void SetButtonLabel(string buttonName, string label)
    {
        foreach (var child in controls.Children)
            if (child.Name == buttonName && child.Get<ButtonEventListener>() is not null)
                child.GetBelow<Label>(alsoInactive: true)!.Text = label;
    }

    /// <param name="positions">x, y, z of each.</param>
    public void AddPositionsToExistingPositionEditor(string positionEditorName, int[] positions) =>
        AddPositionsToExistingPositionEditor(positionEditorName, Array.ConvertAll(positions, number => (float)number));

    /// <param name="positions">x, y, z of each.</param>
    public void AddPositionsToExistingPositionEditor(string positionEditorName, float[] positions) =>
        AddPositionsToExistingPositionEditor(positionEditorName, positions.Chunk(3).Select(xyz => new Vector3(xyz)));

    /// <summary>
    /// The array overloads end here, cut into threes: six numbers make two rows. Their length must
    /// be a multiple of three, as a shorter last chunk throws after the rows before it were added.
    /// </summary>
    public void AddPositionsToExistingPositionEditor(string positionEditorName, IEnumerable<Vector3> positions)
    {
        if (ListOf<ObjectArrayPositions>(positionEditorName) is not { } list)
            return;
        // Rows are appended to those already there. To replace them, reset the list first.
        foreach (var position in positions)
            list.AddNewObject(position);
    }

    /// <param name="positions">x, y, z of each, followed by those of its target.</param>
    public void AddPositionsToExistingPositionPairEditor(string positionEditorName, int[] positions)
    {
        if (ListOf<ObjectArrayPositionsPair>(positionEditorName) is not { } list)
            return;
        // [0, 0, 0, 0, 1, 0] makes one row with position (0, 0, 0) and target (0, 1, 0). The
        // length must be a multiple of six, or the last chunk is read past its end.
        foreach (var pair in positions.Chunk(6))
            list.AddNewObject(new Vector3(pair[0], pair[1], pair[2]), new Vector3(pair[3], pair[4], pair[5]));
    }

    /// <summary>
    /// Null means that there is no such list, and an empty array that the list has no rows.
    /// </summary>
    public Vector3[]? GetArrayPositionsValue(string positionEditorName) =>
        ListOf<ObjectArrayPositions>(positionEditorName)?.GetPositions();

    /// <summary>
    /// Two positions give six numbers, in the order that AddPositionsToExistingPositionEditor takes
    /// them back.
    /// </summary>
    public float[]? GetArrayPositionsFloatValue(string positionEditorName) =>
        GetArrayPositionsValue(positionEditorName)?.SelectMany(one => new[] { one.X, one.Y, one.Z }).ToArray();

    /// <summary>
    /// With shouldUpdate the handler is called once, with an empty array.
    /// </summary>
    public void ResetArrayPositionsValue(string positionEditorName, bool shouldUpdate) =>
        ListOf<ObjectArrayPositions>(positionEditorName)?.Reset(shouldUpdate);

    /// <returns>Each position followed by its target.</returns>
    public Vector3[]? GetArrayPositionsPairValue(string positionEditorName) =>
        ListOf<ObjectArrayPositionsPair>(positionEditorName)?.GetPositions();

    public void ResetArrayPositionsPairValue(string positionEditorName, bool shouldUpdate) =>
        ListOf<ObjectArrayPositionsPair>(positionEditorName)?.Reset(shouldUpdate);

    public Vector3 GetVector3EditorValue(string vector3EditorName) => VectorOf(vector3EditorName)?.GetVector3() ?? Vector3.Zero;

    public void SetVector3EditorValue(string vector3EditorName, Vector3 val) => VectorOf(vector3EditorName)?.SetInputFields(val);

    public void DeleteExistingUIObject(string uiName)
    {
        // The key is free again at once, so a control can be added under it right after this call.
        if (uiDicts.Remove(uiName, out var control))
            control.Destroy();
        else
            Log.Warn($"UI Object with with key: {uiName} not found! cannot delete object!");
    }

    public bool DoesUIObjectExist(string uiName) => uiDicts.ContainsKey(uiName);

    /// <summary>
    /// Just the width is limited: (600, 80) becomes (520, 80).
    /// </summary>
    private static Vector2 Fit(Vector2 size) => size with { X = MathF.Min(size.X, EditorParts.Width) };

    private void Add(string key, Func<Component> make)
    {
        if (uiDicts.ContainsKey(key))
            return;
        // The factory runs after the check for the key, so a repeated call builds no stray
        // control.
        uiDicts[key] = make().Node;
        uiDicts[key].Name = key;
    }

    private void AddList<T>(string key, ContentType type, Action<Vector3[]>? valueChanged)
        where T : ObjectArray, new() => Add(key, () => ObjectArray.Create<T>(controls, key, type, valueChanged));

    private TextField? FieldOf(string key) => Find<TextField>(key, "input field");

    private Toggle? ToggleOf(string key) => Find<Toggle>(key, "toggle");

    private DropDown? DropDownOf(string key) => Find<DropDown>(key, "drop down");

    private Vector3Editor? VectorOf(string key) => Find<Vector3Editor>(key, "vector3 editor");

    /// <summary>
    /// The two kinds of list are siblings, so asking for one under the key of the other finds
    /// nothing.
    /// </summary>
    private T? ListOf<T>(string key)
        where T : ObjectArray => Find<T>(key, "object array positions");

    private T? Find<T>(string key, string kind)
        where T : Component
    {
        // Null comes from an unknown key and equally from a control of another kind, such as a
        // toggle asked for as an input field. The warning is the same for both.
        var control = uiDicts.GetValueOrDefault(key)?.Get<T>();
        if (control is null)
            Log.Warn($"{kind} with key: {key} not found!");
        return control;
    }
}
