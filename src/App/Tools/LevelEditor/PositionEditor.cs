/*
 * Makes the rows of the editor's lists and passes what the designer does in them on to the owning
 * list. A row is made by a static Create, which builds its line of controls and then fills in the
 * values. Edits, moves and deletions all go to the list, which keeps the order and the numbering
 * and tells the game. PositionPairEditor adds a second line, and through Values a second vector.
 */
namespace Games.InGameEditor;

/// <summary>A row of a list: its number, a position, and its buttons.</summary>
public class PositionEditor : Component
{
    protected const float NumberWidth = 30;

    private const float ButtonSize = 40;

    private ObjectArray list = null!;
    private Label textIndex = null!;
    private VectorFields fields = null!;
    /// <summary>
    /// Read through Format whenever values are shown. A change leaves the present text alone and
    /// counts from the next SetInputFields.
    /// </summary>
    private ContentType contentType = ContentType.DecimalNumber;

    /// <summary>What it adds to the values of its list.</summary>
    public virtual Vector3[] Values => [GetPosition()];

    /// <summary>
    /// "n5" writes five decimals, so 1.5 becomes 1.50000.
    /// </summary>
    protected string? Format => contentType == ContentType.DecimalNumber ? "n5" : null;

    public static PositionEditor Create(ObjectArrayPositions list, Vector3 position)
    {
        var line = EditorParts.Row(list.Node, "row");
        var row = line.Add<PositionEditor>();
        row.Build(list, line, position);
        AddButton(line, "up", "blue", "arrow_up", () => row.ChangeIndex(isUp: true));
        AddButton(line, "down", "blue", "arrow_down", () => row.ChangeIndex(isUp: false));
        return row;
    }

    public void SetTextIndex(int index) => textIndex.Text = $"{index}";

    public void SetInputFields(Vector3 position) => fields.Show(position, Format);

    public Vector3 GetPosition() => fields.Value;

    public void SetContentType(ContentType type) => contentType = type;

    /// <summary>
    /// Up means towards the newer row, as the newest is on top. The list's handler is called even
    /// at the end of the list, where nothing was swapped.
    /// </summary>
    public void ChangeIndex(bool isUp)
    {
        (list as ObjectArrayPositions)?.ChangeIndex(this, isUp);
        list.OnInputFieldsUpdated();
    }

    public void OnEndEdit() => list.OnInputFieldsUpdated();

    public void OnEditorDeleted() => list.OnDeletedItem(this);

    protected void Build(ObjectArray owner, Node line, Vector3 position)
    {
        // Set before any control exists, because the callbacks below go through the list.
        list = owner;
        textIndex = EditorParts.Caption(line, "", NumberWidth);
        fields = new VectorFields(line, OnEndEdit);
        SetInputFields(position);
        AddButton(line, "delete", "pink", "close", OnEditorDeleted);
    }

    private static void AddButton(Node line, string name, string colour, string icon, Action onClick) =>
        Make.RoundButton(line, colour, icon, ButtonSize, default, onClick).Node.Name = name;
}

/// <summary>A row with a second line for the position's target.</summary>
public sealed class PositionPairEditor : PositionEditor
{
    private VectorFields targetFields = null!;

    /// <summary>
    /// The list joins these, so two rows give four vectors: position, target, position, target.
    /// </summary>
    public override Vector3[] Values => [GetPosition(), GetPosition2()];

    public static PositionPairEditor Create(ObjectArrayPositionsPair list, Vector3 position, Vector3 target)
    {
        // The component sits on the column, not on a line, so moving or destroying its node takes
        // both lines along.
        var row = EditorParts.Column(list.Node, "row").Add<PositionPairEditor>();
        row.Build(list, EditorParts.Row(row.Node, "position"), position);
        var line = EditorParts.Row(row.Node, "target");
        // As wide as the number above it, which keeps the target's fields in line with those of
        // the position.
        EditorParts.Caption(line, "→", NumberWidth);
        // Values needs these fields too, so the row can't be read before this point; the list
        // takes it in after Create has returned.
        row.targetFields = new VectorFields(line, row.OnEndEdit);
        row.SetInputFields2(target);
        return row;
    }

    public void SetInputFields2(Vector3 position) => targetFields.Show(position, Format);

    public Vector3 GetPosition2() => targetFields.Value;
}
