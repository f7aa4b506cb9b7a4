using Games.Archery;
using Games.Kit;

namespace Brelvox.Questions.Logic;

/// <summary>A board drawn from its solution: first the arrows and bombs, then balloons where those reach.</summary>
internal sealed class VolleySketch(int side, Random random)
{
    public CellGrid Grid { get; } = new(side, side);
    public Spot[] Spots { get; } = new Spot[side * side];
    public Piece?[] Placed { get; } = new Piece?[side * side];

    public IEnumerable<int> Empty => Grid.Cells.Where(cell => Spots[cell].Ground == Ground.Free && Placed[cell] is null);

    public Volley Shoot() => new(Grid, Spots, Placed);

    public int[] Shuffled(IEnumerable<int> cells)
    {
        var all = cells.ToArray();
        random.Shuffle(all);
        return all;
    }

    /// <param name="room">The fewest cells that lie before each.</param>
    public void AddArrows(int count, IReadOnlyList<Piece> aims, int room)
    {
        for (var arrow = 0; arrow < count; arrow++)
        {
            var aim = random.OneOf(aims);
            foreach (var cell in Shuffled(Empty.Where(cell => Grid.Ray(cell, aim).Count() >= room)).Take(1))
                Placed[cell] = aim;
        }
    }

    /// <summary>The empty cells that the volley reaches, in any order.</summary>
    public int[] Reached()
    {
        var volley = Shoot();
        return Shuffled(Empty.Where(cell => volley.HitsOn(cell) > 0));
    }

    /// <param name="share">Of the cells that are reached.</param>
    /// <returns>How many there are.</returns>
    public int AddBalloons(double share)
    {
        var reached = Reached();
        var balloons = reached[..(int)Math.Ceiling(reached.Length * share)];
        foreach (var cell in balloons)
            Spots[cell] = new Spot(Ground.Balloon);
        return balloons.Length;
    }

    /// <summary>Puts things where the volley does not go, the most tempting cells first.</summary>
    /// <returns>False when too few cells are tempting at all.</returns>
    public bool AddObstacles(Ground ground, int count, Func<int, int> temptation)
    {
        var volley = Shoot();
        var cells = Shuffled(Empty.Where(cell => volley.HitsOn(cell) == 0 && temptation(cell) > 0));
        foreach (var cell in cells.OrderByDescending(temptation).Take(count))
            Spots[cell] = new Spot(ground);
        return cells.Length >= count;
    }

    public int BalloonsBefore(int cell, Piece aim) => Grid.Ray(cell, aim).Count(passed => Spots[passed].Ground == Ground.Balloon);
}
