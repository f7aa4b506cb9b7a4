/*
 * Decides where rocks go when they are pushed or when gravity turns. GravityBoard.Apply calls Push
 * when a step meets a rock, then lets the player fall; a reversal goes through Flip, and is
 * refused if any rock is listed as crushing. Rocks are rewritten in place, so a rock's index stays
 * the same for the views that draw it.
 */
using Games.GravityMaze;

namespace Games.ExGravityMaze;

/// <summary>Rocks can be pushed, and never enter the goal. Those that fall towards one floor keep the gaps between them.</summary>
public sealed class ExGravityMazeBoard : GravityBoard
{
    public ExGravityMazeBoard(JsonMap question)
        : base(question) => Rocks = [.. Codes.With('r').Where(cell => !Codes.Has(cell, 's') && !Codes.Has(cell, 'g'))];

    public override bool IsGoal(int cell) => base.IsGoal(cell) && !Codes.Has(cell, 's');

    protected override bool Push(int cell, Direction way)
    {
        if (Grid.Next(cell, way) is not { } beyond || !CanCarryRock(cell, beyond))
            return false;
        var landing = Fall(beyond, Gravity, StopsRock);
        Rocks = Array.ConvertAll(Rocks, rock => rock == cell ? landing : rock);
        return true;
    }

    protected override GravityFlip Flip(Direction pull, int landing)
    {
        // Each rock first falls as if no other rock were there. All that end in one cell, the
        // player included, then move only as far as the nearest of them: rocks in rows 0 and 2
        // with the floor at row 5 fall 3 rows, to rows 3 and 5.
        var landings = Array.ConvertAll(Rocks, rock => Fall(rock, pull, IsGoal));
        var falls = Rocks.Zip(landings, (from, to) => (From: from, To: to)).Append((From: Player, To: landing));
        int GroupDistance(int end) => falls.Where(fall => fall.To == end).Min(fall => RowsBetween(fall.From, end));
        var row = pull.Step().Rows * Grid.Columns;
        return new(
            landing,
            [.. Rocks.Zip(landings, (rock, end) => rock + GroupDistance(end) * row)],
            [.. Enumerable.Range(0, Rocks.Length).Where(rock => landings[rock] == landing)]
        );
    }

    private bool StopsRock(int cell) => IsRock(cell) || IsGoal(cell);

    private bool CanCarryRock(int cell, int beyond)
    {
        // A rock with another resting directly on it, with no floor between, cannot be pushed.
        var carriesRock = Grid.Next(cell, Gravity.Opposite()) is { } above && IsRock(above) && !HasFloor(above, Gravity);
        return !carriesRock && !StopsRock(beyond);
    }
}
