namespace Games.ExDigMaze;

/// <summary>A directed graph over the nodes 0 to v - 1, cut into the groups within which every node leads to every other.</summary>
public sealed class StronglyConnectedComponents(int v)
{
    private readonly List<int>?[] _es = new List<int>?[v],
        _res = new List<int>?[v];
    private readonly List<List<int>> _sccs = [];
    private readonly int[] _grouping = new int[v];

    public void Add(int from, int to)
    {
        (_es[from] ??= []).Add(to);
        (_res[to] ??= []).Add(from);
        _sccs.Clear();
    }

    /// <summary>Each comes after all that have an edge to it.</summary>
    public IReadOnlyList<IReadOnlyList<int>> Sccs()
    {
        if (_sccs.Count == 0)
            Compute();
        return _sccs;
    }

    /// <summary>For each node, the first node of its component.</summary>
    public IReadOnlyList<int> Grouping()
    {
        Sccs();
        return _grouping;
    }

    public bool Same(int one, int other) => Grouping()[one] == Grouping()[other];

    private void Compute()
    {
        var visited = new bool[v];
        var finished = new Stack<int>(v);
        for (var node = 0; node < v; node++)
            GoRound(node, visited, finished);
        Array.Clear(visited);
        foreach (var first in finished.Where(node => !visited[node]))
        {
            _sccs.Add([]);
            Resolve(first, first, visited);
        }
    }

    private void GoRound(int node, bool[] visited, Stack<int> finished)
    {
        if (visited[node])
            return;
        visited[node] = true;
        for (var i = 0; i < _es[node]?.Count; i++)
            GoRound(_es[node]![i], visited, finished);
        finished.Push(node);
    }

    private void Resolve(int first, int node, bool[] visited)
    {
        if (visited[node])
            return;
        visited[node] = true;
        _sccs[^1].Add(node);
        _grouping[node] = first;
        for (var i = 0; i < _res[node]?.Count; i++)
            Resolve(first, _res[node]![i], visited);
    }
}
