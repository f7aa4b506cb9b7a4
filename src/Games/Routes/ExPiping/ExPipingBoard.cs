using Games.Piping;

namespace Games.ExPiping;

/// <summary>A train enters its start panel from the left, and leaves its goal panel to the right.</summary>
public readonly record struct Journey(int StartPanelId, int GoalPanelId);

/// <summary>Panels of track for two trains, numbered from 1 in reading order. A move is a tap that turns one.</summary>
public sealed class ExPipingBoard : Board<int>
{
    private readonly bool[] locked;
    private Angle[] panelAngles;

    /// <exception cref="FormatException">The question cannot be read.</exception>
    public ExPipingBoard(JsonMap question)
    {
        var codes = CellCodes.ByCommas(question.Texts("pipe"));
        Grid = codes.Grid;
        var cells = Grid.Cells.Select(cell => codes[cell].Split('-')).ToList();
        panelAngles = [.. cells.Select(AngleOf)];
        locked = [.. cells.Select((tags, cell) => tags.Contains("l") || panelAngles[cell].IsCross())];
        int Tagged(string tag) => codes.Last($"\"{tag}\"", code => code.Split('-').Contains(tag)) + 1;
        Journeys = [new(Tagged("s1"), Tagged("g1")), new(Tagged("s2"), Tagged("g2"))];
    }

    public CellGrid Grid { get; }
    public IReadOnlyList<Journey> Journeys { get; }

    public IEnumerable<int> Ids => Enumerable.Range(1, Grid.Count);

    public override bool IsSolved => Journeys.All(journey => Route(journey) is not null);

    public override string Key => string.Concat(panelAngles.Select(angle => (int)angle));

    public Angle this[int id] => panelAngles[id - 1];

    public bool IsLocked(int id) => locked[id - 1];

    /// <returns>Null beyond the edge.</returns>
    public int? Neighbour(int id, Direction way) => Grid.Next(id - 1, way) + 1;

    /// <returns>The train's way as the pieces lie now, or null when it does not get home.</returns>
    public List<Passage>? Route(Journey journey)
    {
        var route = new List<Passage>();
        var heading = Direction.Right;
        for (int? at = journey.StartPanelId; at is { } id; at = Neighbour(id, heading))
        {
            if (this[id].Leads(heading) is not { } onward || !MayEnter(route, id, heading))
                break;
            route.Add(new Passage(id, heading, onward));
            if (id == journey.GoalPanelId && onward == Direction.Right)
                return route;
            heading = onward;
        }
        return null;
    }

    /// <summary>A train comes to no panel twice, except to a double cross from another side.</summary>
    public bool MayEnter(List<Passage> route, int id, Direction heading) =>
        !route.Exists(passed =>
            passed.Id == id && (this[id] != Angle.crossTwice || passed.In.IsVertical() == heading.IsVertical())
        );

    public override IEnumerable<int> Moves() => Ids.Where(id => !IsLocked(id));

    public override bool Apply(int id)
    {
        if (IsLocked(id))
            return false;
        panelAngles[id - 1] = this[id].Turned();
        return true;
    }

    public override ExPipingBoard Copy()
    {
        var copy = (ExPipingBoard)MemberwiseClone();
        copy.panelAngles = [.. panelAngles];
        return copy;
    }

    public override IReadOnlyList<int>? Solve(int limit = 200_000) => new TwoTrackPlanner(this, limit).Taps;

    private static Angle AngleOf(string[] tags) =>
        tags.Contains("+") ? Angle.cross
        : tags.Contains("++") ? Angle.crossTwice
        : PipingBoard.AngleOf(tags);
}
