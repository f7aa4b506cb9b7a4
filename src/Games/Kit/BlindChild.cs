namespace Games.Kit;

/// <summary>
/// A child who presses anything, without a thought for where it leads. It only never goes straight back, and leaves alone what has just refused it.
/// Where no press helps any more, or it goes round and round, it begins anew.
/// </summary>
public abstract class BlindChild
{
    /// <summary>In seconds: no child touches one thing after the other faster.</summary>
    public const double QuickestTouch = 0.35;

    public abstract bool IsSolved { get; }

    /// <summary>What a press takes where it is no single touch (a line that is drawn, a wheel that is turned); else the game itself is timed.</summary>
    public double? Seconds { get; init; }

    /// <returns>The move, as the solver would write it, whether or not the board took it; null when the child began anew.</returns>
    public abstract string? Press(Random random);

    public abstract void BeginAnew();

    public static BlindChild On<TMove>(Board<TMove> start, double? seconds = null)
        where TMove : notnull => new BlindChild<TMove>(start) { Seconds = seconds };
}

internal sealed class BlindChild<TMove> : BlindChild
    where TMove : notnull
{
    /// <summary>In presses. Else it would go round for ever where no way leads to the goal any more.</summary>
    private const int Patience = 100;

    private readonly Board<TMove> start;
    private Board<TMove> board = null!;
    private string? cameFrom;
    private int pressed;

    /// <summary>What it has not pressed yet where it stands.</summary>
    private List<TMove> untried = [];

    private (TMove Move, Board<TMove> Board)? wayBack;

    public BlindChild(Board<TMove> start) => Stand(this.start = start, null);

    public override bool IsSolved => board.IsSolved;

    public override string? Press(Random random)
    {
        if (pressed++ == Patience)
            return GiveUp();
        while (untried.Count > 0)
        {
            var move = TakeOne(random);
            var next = board.Copy();
            if (!next.Apply(move))
                return $"{move}";
            if (next.IsSolved || next.Key != cameFrom)
            {
                Stand(next, board.Key);
                return $"{move}";
            }
            wayBack = (move, next);
        }
        if (wayBack is var (back, earlier))
        {
            Stand(earlier, board.Key);
            return $"{back}";
        }
        return GiveUp();
    }

    public override void BeginAnew()
    {
        Stand(start, null);
        pressed = 0;
    }

    private string? GiveUp()
    {
        BeginAnew();
        return null;
    }

    private TMove TakeOne(Random random)
    {
        var place = random.Next(untried.Count);
        var move = untried[place];
        untried[place] = untried[^1];
        untried.RemoveAt(untried.Count - 1);
        return move;
    }

    private void Stand(Board<TMove> here, string? from)
    {
        (board, cameFrom, wayBack) = (here, from, null);
        untried = here.IsStuck ? [] : [.. here.Presses()];
    }
}
