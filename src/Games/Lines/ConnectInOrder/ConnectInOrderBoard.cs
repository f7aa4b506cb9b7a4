namespace Games.ConnectInOrder;

/// <summary>The chains of a question, and what may be linked to them.</summary>
public sealed class ConnectInOrderBoard
{
    public ConnectInOrderBoard(LevelData level)
    {
        Level = level;
        var heads = level.Grid.Cells.Where(IsHead).DistinctBy(cell => level.answerArray[cell].Group);
        gameState = [.. heads.Select(head => new DoubleLinkedList(level, head))];
    }

    public LevelData Level { get; }

    public IReadOnlyList<DoubleLinkedList> gameState { get; }

    public bool IsSolved => gameState.All(chain => chain.IsValid());

    public DoubleLinkedList? ChainAt(int cell) => gameState.FirstOrDefault(chain => chain.Cells.Contains(cell));

    /// <summary>Linked to nothing. A head that is still alone is free too.</summary>
    public bool IsFree(int cell) => ChainAt(cell) is not { Cells.Count: > 1 };

    public bool IsHead(int cell) => Level.answerArray[cell].Number == 1;

    /// <summary>The group whose colour a node has now.</summary>
    public int InheritedGroup(int cell) =>
        ChainAt(cell)?.Group ?? (IsHead(cell) ? Level.answerArray[cell].Group : LevelData.NoGroup);

    /// <summary>Links a free neighbour of the tail: a dot, or the next number of whichever group.</summary>
    public bool Extend(DoubleLinkedList chain, int cell)
    {
        if (!IsFree(cell) || IsHead(cell))
            return false;
        if (!Level.Grid.Neighbours(chain.Tail).Contains(cell))
        {
            LogMissingLine(chain, cell);
            return false;
        }
        var number = Level.answerArray[cell].Number;
        if (number != 0 && number != chain.Count() + 1)
            return false;
        chain.InsertEnd(cell);
        return true;
    }

    /// <summary>The chain whose last link joins these two nodes.</summary>
    public DoubleLinkedList? ChainEndingIn(int one, int other) =>
        gameState.FirstOrDefault(chain =>
            (chain.Tail == one && chain.BeforeTail == other) || (chain.Tail == other && chain.BeforeTail == one)
        );

    /// <summary>Tells that all else would have allowed the link.</summary>
    private void LogMissingLine(DoubleLinkedList chain, int cell)
    {
        Log.Info($"is previousNodeTail? {true}");
        Log.Info($"is tempNodeFree? {IsFree(cell)}");
        Log.Info($"!is currentNodeHead? {!IsHead(cell)}");
        Log.Info($"is previousNodeInCurrentGroup? {InheritedGroup(chain.Tail) == chain.Group}");
    }
}
