namespace Games.IceFloor;

/// <summary>What makes a question on ice fair.</summary>
public abstract class IceRules : BoardRules<Direction>
{
    /// <summary>There is no undo. So on the boards of beginners no slide leads to a place from which only a restart helps.</summary>
    private const int MostRowsWithoutTraps = 6;

    public abstract override IceBoard Read(JsonMap question);

    public override IEnumerable<string> Check(JsonMap question)
    {
        var board = Read(question);
        var stops = board.Stops();
        if (stops.Values.Any(slides => slides.Any(slide => slide.IsLost)))
            yield return "lets the player slide off the board";
        if (board.Grid.Rows <= MostRowsWithoutTraps && HasTrap(stops, board.Goal))
            yield return "has a place from which the goal can't be reached";
    }

    private static bool HasTrap(Dictionary<int, IceSlide[]> stops, int goal)
    {
        var doubtful = stops.Keys.Where(cell => cell != goal).ToHashSet();
        bool LeadsOut(int cell) => stops[cell].Any(slide => !doubtful.Contains(slide.To));
        while (doubtful.Where(LeadsOut).ToList() is [_, ..] safe)
            doubtful.ExceptWith(safe);
        return doubtful.Count > 0;
    }
}
