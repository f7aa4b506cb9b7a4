/*
 * Puts a caption and three number fields in one row and passes their vector in and out; Create is
 * the way to make one, since `fields` is set only there.
 */
namespace Games.InGameEditor;

/// <summary>One vector, with its name beside it.</summary>
public class Vector3Editor : Component
{
    private const float CaptionWidth = 156;

    private VectorFields fields = null!;

    public Action? onEndEdit { get; set; }

    public static Vector3Editor Create(Node parent, string caption, Action? onEndEdit)
    {
        var row = EditorParts.Row(parent, caption);
        EditorParts.Caption(row, caption, CaptionWidth).AlignLeft();
        var editor = row.Add(new Vector3Editor { onEndEdit = onEndEdit });
        // Made after the component, because the fields report to its OnEndEdit; that reads the
        // property at each call, so a later onEndEdit counts too.
        editor.fields = new VectorFields(row, editor.OnEndEdit);
        return editor;
    }

    public void SetInputFields(Vector3 position) => fields.Show(position);

    public Vector3 GetVector3() => fields.Value;

    public virtual void OnEndEdit() => onEndEdit?.Invoke();
}
