namespace Games.GravityMaze;

/// <summary>Where everything lands when gravity is turned over.</summary>
/// <param name="Crushing">The rocks that come down on the player, by their place in <paramref name="Rocks"/>.</param>
public sealed record GravityFlip(int Player, int[] Rocks, int[] Crushing);

/// <summary>
/// Floors and rocks seen from the side. Left and right are steps, and <see cref="Reverse"/> turns gravity over.
/// A reversal that would crush the player is refused.
/// </summary>
public abstract class GravityBoard : PadBoard
{
    public const Direction Reverse = Direction.Up;

    private static readonly Direction[] Pads = [Direction.Left, Direction.Right, Reverse];

    protected GravityBoard(JsonMap question)
    {
        Codes = CellCodes.ByCommas(question.Texts("maze"), cutsLongRows: true);
        if (Grid.Rows < 2)
            throw new FormatException("The maze needs two rows at least.");
        Player = Codes.Last("start", code => code.Contains('s'));
        if (!Codes.With('g').Any())
            throw new FormatException("The maze has no goal.");
    }

    public CellGrid Grid => Codes.Grid;

    public int Player { get; protected set; }

    /// <summary>The cell of each rock. A rock keeps its place in this list.</summary>
    public int[] Rocks { get; protected set; } = [];

    public bool gravityReversed { get; private set; }

    public Direction Gravity => gravityReversed ? Direction.Up : Direction.Down;

    public override bool IsSolved => IsGoal(Player);

    public override string Key =>
        $"{(gravityReversed ? '^' : 'v')}{(char)Player}{string.Concat(Rocks.Order().Select(rock => (char)rock))}";

    protected CellCodes Codes { get; }

    public virtual bool IsGoal(int cell) => Codes.Has(cell, 'g');

    public bool IsRock(int cell) => Array.IndexOf(Rocks, cell) >= 0;

    /// <summary>Whether the cell is closed above or below. A goal brings its own floor.</summary>
    public bool HasFloor(int cell, Direction side) =>
        Grid.Next(cell, side) is not { } next
        || Math.Min(cell, next) is var upper && (Codes.Has(upper, '_') || Codes.Has(upper, 'g'));

    public int RowsBetween(int one, int other) => Math.Abs(Grid.Row(one) - Grid.Row(other));

    /// <summary>What a reversal would do now.</summary>
    public GravityFlip Flip()
    {
        var pull = Gravity.Opposite();
        return Flip(pull, Fall(Player, pull, _ => false));
    }

    public override IEnumerable<Direction> Moves() => Pads;

    public override bool Apply(Direction move)
    {
        if (move.IsVertical())
            return ReverseGravity();
        if (Grid.Next(Player, move) is not { } target || IsRock(target) && !Push(target, move))
            return false;
        Player = Fall(target, Gravity, IsRock);
        return true;
    }

    /// <param name="landing">The player's, whom no rock stops in this fall.</param>
    protected abstract GravityFlip Flip(Direction pull, int landing);

    /// <returns>False when the rock in this cell stays.</returns>
    protected virtual bool Push(int cell, Direction way) => false;

    /// <returns>The cell in which a fall ends: on a floor, or before a cell that stops it.</returns>
    protected int Fall(int cell, Direction pull, Predicate<int> stops)
    {
        while (!HasFloor(cell, pull) && Grid.Next(cell, pull) is { } next && !stops(next))
            cell = next;
        return cell;
    }

    private bool ReverseGravity()
    {
        if (Flip() is not { Crushing: [] } flip)
            return false;
        (Player, Rocks, gravityReversed) = (flip.Player, flip.Rocks, !gravityReversed);
        return true;
    }
}
