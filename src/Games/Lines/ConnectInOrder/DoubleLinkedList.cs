namespace Games.ConnectInOrder;

/// <summary>One chain: the cells from a group's node 1 to where the child has got.</summary>
public sealed class DoubleLinkedList(LevelData level, int head)
{
    private readonly List<int> cells = [head];

    public IReadOnlyList<int> Cells => cells;

    public int Tail => cells[^1];

    /// <summary>The node before the tail; null while the head is alone.</summary>
    public int? BeforeTail => cells.Count > 1 ? cells[^2] : null;

    public int Group => level.answerArray[cells[0]].Group;

    public int CorrectAnswerCount => level.answerArray.Count(node => node.Group == Group);

    public void InsertEnd(int cell) => cells.Add(cell);

    /// <summary>A chain always keeps its head.</summary>
    public void DeleteTail()
    {
        if (cells.Count > 1)
            cells.RemoveAt(cells.Count - 1);
    }

    /// <summary>Its numbered nodes.</summary>
    public int Count() => cells.Count(cell => level.answerArray[cell].Number != 0);

    public bool IsValid()
    {
        if (Count() != CorrectAnswerCount)
            return false;
        var nodes = cells.Select(cell => level.answerArray[cell]).Where(node => node.Group != LevelData.NoGroup).ToList();
        if (nodes.Exists(node => node.Group != Group))
            return Fail("a number doesn't belong to this group");
        return nodes.SequenceEqual(nodes.OrderBy(node => node.Number)) || Fail("the order is wrong!");
    }

    private static bool Fail(string why)
    {
        Log.Info(why);
        return false;
    }
}
