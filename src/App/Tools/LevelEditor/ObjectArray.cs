namespace Games.InGameEditor;

/// <summary>A list of numbered rows below an add button, the newest on top. It tells all its values after each change by the designer.</summary>
public abstract class ObjectArray : Component
{
    /// <summary>The oldest first.</summary>
    protected readonly List<PositionEditor> positionEditors = [];

    protected Node buttonAddNewObject = null!;

    private ContentType contentType;

    public Action<Vector3[]>? OnPositionsUpdated { get; set; }

    public static T Create<T>(Node parent, string caption, ContentType type, Action<Vector3[]>? onPositionsUpdated)
        where T : ObjectArray, new()
    {
        var list = EditorParts.Column(parent, caption).Add(new T { OnPositionsUpdated = onPositionsUpdated });
        list.SetContentType(type);
        list.buttonAddNewObject = Make.Button(
            list.Node,
            "green",
            "+ " + caption,
            EditorParts.Line,
            default,
            list.OnAddNewObject
        ).Node;
        return list;
    }

    /// <summary>For the rows that a game appends from now on.</summary>
    public void SetContentType(ContentType type) => contentType = type;

    public Vector3[] GetPositions() => [.. positionEditors.SelectMany(row => row.Values)];

    /// <summary>The new row starts with the position of the one before it.</summary>
    public void OnAddNewObject()
    {
        var position = positionEditors.LastOrDefault()?.GetPosition() ?? Vector3.Zero;
        AppendRow(position, position);
        OnInputFieldsUpdated();
    }

    public void OnInputFieldsUpdated() => OnPositionsUpdated?.Invoke(GetPositions());

    public void OnDeletedItem(PositionEditor deleteCandidate)
    {
        positionEditors.Remove(deleteCandidate);
        deleteCandidate.Node.Destroy();
        foreach (var (index, row) in positionEditors.Index())
            row.SetTextIndex(index + 1);
        OnInputFieldsUpdated();
    }

    public void Reset(bool shouldUpdate)
    {
        positionEditors.ForEach(row => row.Node.Destroy());
        positionEditors.Clear();
        if (shouldUpdate)
            OnInputFieldsUpdated();
    }

    /// <param name="target">For rows that have one.</param>
    protected abstract PositionEditor CreateRow(Vector3 position, Vector3 target);

    protected void AppendForGame(Vector3 position, Vector3 target) => AppendRow(position, target).SetContentType(contentType);

    private PositionEditor AppendRow(Vector3 position, Vector3 target)
    {
        var row = CreateRow(position, target);
        positionEditors.Add(row);
        row.SetTextIndex(positionEditors.Count);
        row.Node.MoveFirst();
        buttonAddNewObject.MoveFirst();
        return row;
    }
}

/// <summary>A list of positions, whose order can be changed.</summary>
public sealed class ObjectArrayPositions : ObjectArray
{
    /// <summary>The handler is not told.</summary>
    public void AddNewObject(Vector3 position) => AppendForGame(position, default);

    /// <summary>Swaps the values of a row and its neighbour; the rows keep their places.</summary>
    public void ChangeIndex(PositionEditor editor, bool isUp)
    {
        if (positionEditors.ElementAtOrDefault(positionEditors.IndexOf(editor) + (isUp ? 1 : -1)) is not { } neighbour)
            return;
        var position = editor.GetPosition();
        editor.SetInputFields(neighbour.GetPosition());
        neighbour.SetInputFields(position);
    }

    /// <summary>Puts the oldest row on top.</summary>
    public async Task EnumReorderEditors()
    {
        positionEditors.ForEach(row => row.Node.MoveLast());
        buttonAddNewObject.MoveFirst();
        await Wait.Frame();
    }

    protected override PositionEditor CreateRow(Vector3 position, Vector3 target) => PositionEditor.Create(this, position);
}

/// <summary>A list of positions that each have a target.</summary>
public sealed class ObjectArrayPositionsPair : ObjectArray
{
    /// <summary>The handler is not told.</summary>
    public void AddNewObject(Vector3 position, Vector3 targetPosition) => AppendForGame(position, targetPosition);

    protected override PositionEditor CreateRow(Vector3 position, Vector3 target) =>
        PositionPairEditor.Create(this, position, target);
}
