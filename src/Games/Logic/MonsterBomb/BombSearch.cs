using Games.Archery;

namespace Games.MonsterBomb;

/// <summary>Finds the fewest bombs that do it: it always serves the monster that has the least choice.</summary>
internal sealed class BombSearch(MonsterBombBoard board, int limit)
{
    private readonly int[][] around = [.. board.Grid.Cells.Select(cell => board.Grid.Around(cell).ToArray())];
    private readonly int[] lives = [.. board.Grid.Cells.Select(board.LifeLeft)];
    private readonly bool[] isOpen = [.. board.Grid.Cells.Select(cell => board.CanSelect(cell) && !board.HasBomb(cell))];
    private readonly Stack<int> way = new();
    private int positions;

    public Found<int> Run()
    {
        var most = Math.Min(board.BombCount, board.Grid.Count);
        return new(Enumerable.Range(0, most + 1).Any(Lay) ? [.. way.Reverse()] : null, positions);
    }

    private bool Lay(int bombs)
    {
        var alive = board.Grid.Cells.Where(cell => lives[cell] > 0).ToList();
        if (alive.Count == 0)
            return true;
        if (positions >= limit || alive.Exists(monster => lives[monster] > Math.Min(bombs, Choice(monster))))
            return false;
        var tried = Array.FindAll(around[alive.MinBy(monster => Choice(monster) - lives[monster])], cell => isOpen[cell]);
        foreach (var cell in tried)
        {
            positions++;
            // It stays closed for the cells after it: all ways with a bomb here will have been seen.
            isOpen[cell] = false;
            way.Push(cell);
            AddLife(cell, -1);
            if (Lay(bombs - 1))
                return true;
            AddLife(way.Pop(), 1);
        }
        Array.ForEach(tried, cell => isOpen[cell] = true);
        return false;
    }

    private int Choice(int monster) => around[monster].Count(cell => isOpen[cell]);

    private void AddLife(int bomb, int change) => Array.ForEach(around[bomb], cell => lives[cell] += change);
}
