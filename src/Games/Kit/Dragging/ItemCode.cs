namespace Games.Kit.Dragging;

/// <summary>How a question names an item: 203 is the third of set 2.</summary>
public readonly record struct ItemCode(int Code)
{
    public int Set => Code / 100;
    public int Number => Code % 100;

    /// <returns>For each slot its item; null where it stays empty.</returns>
    /// <exception cref="FormatException">There is no item, there are more than slots, or one has no picture.</exception>
    public static List<ItemCode?> InSlots(JsonMap question, int slots, Func<ItemCode, bool> exists)
    {
        var items = question.Ints("item").ConvertAll(code => code == 0 ? (ItemCode?)null : new ItemCode(code));
        if (items.Count > slots || items.TrueForAll(item => item is null))
            throw new FormatException($"\"item\" must fill 1 to {slots} slots.");
        return items.Find(item => item is { } code && !exists(code)) is { } unknown
            ? throw new FormatException($"There is no item {unknown.Code}.")
            : items;
    }
}
