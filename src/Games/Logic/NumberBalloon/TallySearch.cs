using Games.Archery;

namespace Games.NumberBalloon;

/// <summary>Aims one free cell after the other, and turns back when a balloon needs more hits than there are cells left that can reach it.</summary>
internal sealed class TallySearch(NumberBalloonBoard board, int limit)
{
    private readonly int[] free = [.. board.With(Ground.Free)];
    private readonly int[] needed = [.. board.Spots.Select(spot => spot.Ground == Ground.Balloon ? spot.Hp : 0)];
    private readonly int[] inReach = new int[board.Grid.Count];
    private readonly Stack<Placing> way = new();
    private Shot[][] shots = [];
    private int positions;

    public Found<Placing> Run()
    {
        shots = Array.ConvertAll(free, SafeShots);
        foreach (var shot in shots.SelectMany(ofCell => ofCell))
            Add(inReach, shot, 1);
        return new(Aim(0) ? [.. way.Reverse()] : null, positions);
    }

    private static void Add(int[] tally, Shot shot, int change)
    {
        foreach (var balloon in shot.Balloons)
            tally[balloon] += change;
    }

    /// <returns>Those that spare the good balloons. A shot into the blue is offered only where there is no other.</returns>
    private Shot[] SafeShots(int cell)
    {
        var safe = board
            .Aims.Where(aim => board.Grid.Ray(cell, aim).All(passed => board.Spots[passed].Ground != Ground.GoodBalloon))
            .Select(aim => new Shot(aim, [.. board.Grid.Ray(cell, aim).Where(passed => needed[passed] > 0)]))
            .OrderByDescending(shot => shot.Balloons.Length);
        return [.. safe.Where((shot, rank) => rank == 0 || shot.Balloons.Length > 0)];
    }

    private bool Aim(int done)
    {
        if (positions >= limit || board.Grid.Cells.Any(cell => needed[cell] > inReach[cell]))
            return false;
        if (done == free.Length)
            return true;
        Array.ForEach(shots[done], shot => Add(inReach, shot, -1));
        foreach (var shot in shots[done])
        {
            positions++;
            Add(needed, shot, -1);
            way.Push(new Placing(shot.Aim, free[done]));
            if (Aim(done + 1))
                return true;
            way.Pop();
            Add(needed, shot, 1);
        }
        Array.ForEach(shots[done], shot => Add(inReach, shot, 1));
        return false;
    }

    private sealed record Shot(Piece Aim, int[] Balloons);
}
