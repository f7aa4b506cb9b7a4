/*
 * Works out both resting places of each rock once, in the constructor, so that a flip only has to
 * pick an array and look for the landing cell in it. One index stands for the same rock in both
 * arrays.
 */
namespace Games.GravityMaze;

/// <summary>No rock can be pushed, so each has two places: its own cell, and one below the next ceiling.</summary>
public sealed class GravityMazeBoard : GravityBoard
{
    private readonly int[] ownCells,
        fallCells;

    public GravityMazeBoard(JsonMap question)
        : base(question)
    {
        Rocks = ownCells = [.. Codes.With('r')];
        // FallCell reads ownCells, so that has to be filled first.
        fallCells = Array.ConvertAll(ownCells, FallCell);
    }

    protected override GravityFlip Flip(Direction pull, int landing)
    {
        var places = pull == Direction.Up ? fallCells : ownCells;
        var hitting = Array.LastIndexOf(places, landing);
        if (hitting < 0)
            return new(landing, places, []);
        // The rock directly behind crushes too, but only if it falls just as far and so stays in
        // touch.
        var behind = Array.IndexOf(ownCells, Grid.Next(ownCells[hitting], pull.Opposite()) ?? -1);
        return new(landing, places, behind >= 0 && FallCount(behind) == FallCount(hitting) ? [hitting, behind] : [hitting]);
    }

    private int FallCount(int rock) => RowsBetween(ownCells[rock], fallCells[rock]);

    private int FallCell(int rock)
    {
        var top = Fall(rock, Direction.Up, _ => false);
        // Rocks nearer the ceiling take the first cells: with top in row 0 and two rocks above,
        // this one ends in row 2.
        var rocksAbove = ownCells.Count(other => other >= top && other < rock && Grid.Column(other) == Grid.Column(rock));
        return top + rocksAbove * Grid.Columns;
    }
}
