namespace Games.Kit;

/// <summary>A <see cref="PadBoard"/> with further buttons beside its pads: a turn, a change of walker.</summary>
public interface IHasButtons
{
    /// <summary>Their names, in the solver's moves and on the screen.</summary>
    IReadOnlyList<string> Buttons { get; }

    /// <returns>False when the button does nothing now; the board is then as it was.</returns>
    bool Press(string button);
}

public static class ButtonSearch
{
    /// <summary>For the rules' <c>Solve</c>: the fewest presses of pads and buttons.</summary>
    public static Solution? Solve<TBoard>(TBoard board, int limit)
        where TBoard : PadBoard, IHasButtons
    {
        var (way, positions) = Search.Explore(new Presses(board, [.. Enum.GetNames<Direction>(), .. board.Buttons]), limit);
        return way is null ? null : Solution.Of(way, positions);
    }

    /// <param name="names">The pads come first, in the order of their ways.</param>
    private sealed class Presses(PadBoard board, string[] names) : Board<string>
    {
        public override bool IsSolved => board.IsSolved;

        public override string Key => board.Key;

        public override IEnumerable<string> Moves() => names;

        public override bool Apply(string move) =>
            Array.IndexOf(names, move) is var pad && pad < Ways.All.Count
                ? board.Apply(Ways.All[pad])
                : ((IHasButtons)board).Press(move);

        public override Presses Copy() => new(board.Copy(), names);
    }
}
