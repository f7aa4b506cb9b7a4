/*
 * Searches one board by backtracking, entirely within the constructor, so the results can be read
 * at once. Each plane's full-length routes are listed first; Plan then picks one per plane and
 * marks its cells in claimed, and undoes both marks and taps before the next choice.
 */
namespace Games.FlightNumber;

/// <summary>Tries, plane by plane, every heading in which it has room.</summary>
public sealed class FlightPlanner
{
    private readonly IReadOnlyList<int> planes;
    private readonly List<(int Turns, List<int> Route)>[] options;
    private readonly bool[] claimed;
    private readonly List<int> taps = [];

    public FlightPlanner(FlightNumberBoard board)
    {
        planes = board.Planes;
        claimed = new bool[board.Grid.Count];
        // Other planes block by their cell, not their heading, so these lists hold for the whole
        // search. A plane with number 3 and two free cells ahead loses that heading.
        List<(int Turns, List<int> Route)> WithRoom(int plane) =>
            [
                .. Enumerable
                    .Range(0, FlightNumberBoard.Headings.Count)
                    .Select(turns => (Turns: turns, Route: board.MakeRoute(plane, turns)))
                    .Where(option => option.Route.Count == board.Number(plane)),
            ];
        options = [.. planes.Select(WithRoom)];
        Plan(0);
    }

    public int Positions { get; private set; }

    /// <summary>In how many ways all planes can fly.</summary>
    public int Plans { get; private set; }

    /// <summary>How many planes have room in more than one heading.</summary>
    public int Undecided => options.Count(headings => headings.Count > 1);

    public IReadOnlyList<int>? FewestTaps { get; private set; }

    private void Plan(int index)
    {
        if (index == planes.Count)
        {
            Plans++;
            // Only a shorter plan replaces the best, so the first of equals stays. The copy is
            // needed because taps keeps changing.
            if (FewestTaps is null || taps.Count < FewestTaps.Count)
                FewestTaps = [.. taps];
            return;
        }
        foreach (var (turns, route) in options[index])
        {
            // Counts choices that are then rejected, too.
            Positions++;
            if (route.Exists(cell => claimed[cell]))
                continue;
            route.ForEach(cell => claimed[cell] = true);
            // Two turns add the plane's cell twice, and zero turns add nothing.
            taps.AddRange(Enumerable.Repeat(planes[index], turns));
            Plan(index + 1);
            taps.RemoveRange(taps.Count - turns, turns);
            route.ForEach(cell => claimed[cell] = false);
        }
    }
}
