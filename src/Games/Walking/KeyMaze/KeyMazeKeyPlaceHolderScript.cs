namespace Games.KeyMaze;

/// <summary>One key of the question. Whether it is spent, the board knows.</summary>
public sealed record KeyObjectClass(KeyType Type, int KeyIndex, KeyMazeKeyPlaceHolderItemScript Slot);

/// <summary>The wooden board beside the maze on which the keys hang.</summary>
public sealed class KeyMazeKeyPlaceHolderScript : Component
{
    public const float Width = 140;

    private const float SlotSize = 120,
        Margin = 22;

    /// <summary>By number.</summary>
    public List<KeyObjectClass> KeyObjectsList { get; } = [];

    public static KeyType[] GetRandomKeyTypes(int maxCount, bool randomize)
    {
        var shapes = Enum.GetValues<KeyType>();
        if (randomize)
            shapes.Shuffle();
        return [.. shapes.Take(maxCount)];
    }

    /// <summary>Takes the old keys down and hangs up so many new ones.</summary>
    public void SetMaxKeyCount(int count)
    {
        Reset();
        InstantiateKeyHolder(count);
    }

    public KeyObjectClass GetKeyObjectByIndex(int keyIndex) => KeyObjectsList[keyIndex - 1];

    private void Reset()
    {
        Node.DestroyChildren();
        KeyObjectsList.Clear();
    }

    private void InstantiateKeyHolder(int maxKeyCount)
    {
        var shapes = GetRandomKeyTypes(maxKeyCount, KeyMazeParameter.UsedRandomizeKey);
        if (shapes.Length == 0)
            return;
        var size = new Vector2(Width, shapes.Length * SlotSize + 2 * Margin);
        Make.Picture(Node, GameArt.Get(this, "key_board"), "board", size);
        foreach (var (i, shape) in shapes.Index())
        {
            var at = new Vector2(0, ((shapes.Length - 1) / 2f - i) * SlotSize + 4);
            var slot = Make.Box(Node, "slot", new Vector2(SlotSize - 8), at).Add<KeyMazeKeyPlaceHolderItemScript>();
            slot.Initialize(shape);
            KeyObjectsList.Add(new(shape, i + 1, slot));
        }
    }
}
