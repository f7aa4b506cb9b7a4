using Games.Kit.Paths;

namespace Games.JunbanPlane;

/// <summary>A move is the number of a gate. The level's own way is flown by the rules before it counts as a solution.</summary>
public sealed class JunbanPlaneRules : GameRules
{
    /// <summary>From these difficulty numbers on, one more gate cannot be reached in a straight line.</summary>
    private static readonly int[] DetoursFrom = [15, 35, 55, 75];

    public override string Qtype => "junbanplane";

    public override string Form(JsonMap question)
    {
        var level = SkyLevel.Of(question);
        var places = level.Gates.Prepend(level.Start).Select((at, number) => (at, What: $"{number}"));
        return Forms.OfCells(
            places
                .Concat(level.Storms.Select(at => (at, What: "storm")))
                .Select(thing => ((int)MathF.Round(thing.at.X / 1.5f), (int)MathF.Round(thing.at.Y / 1.5f), thing.What))
        );
    }

    public override Solution? Solve(JsonMap question, int limit = 10_000_000)
    {
        var level = SkyLevel.Of(question);
        var gates = Enumerable.Range(1, level.Gates.Length).ToList();
        var flight = new SkyFlight(level);
        foreach (var finger in gates.SelectMany(level.Leg))
            flight.Follow(finger);
        return flight.HasArrived ? new(gates.ConvertAll(gate => $"{gate}"), gates.Count + 2 * Detours(level)) : null;
    }

    public override IEnumerable<string> Shortcuts(JsonMap question, Solution solution, int number)
    {
        if (Detours(SkyLevel.Of(question)) < DetoursFrom.Count(first => number >= first))
            yield return "is flown straight from gate to gate";
    }

    /// <summary>How many straight legs would meet a storm, another gate or an earlier leg.</summary>
    public static int Detours(SkyLevel level)
    {
        const float Pace = 0.3f;
        Vector2[] stops = [level.Start, .. level.Gates];
        bool IsBlocked(int gate)
        {
            var (from, to) = (stops[gate - 1], stops[gate]);
            return level.Storms.Any(storm => Polyline.Distance(storm, from, to) < SkyLevel.StormRadius)
                || level.Gates.Except([from, to]).Any(other => Polyline.Distance(other, from, to) < SkyLevel.GateRadius)
                || Polyline.Paced([from, to], Pace).Any(place => Polyline.Distance(place, stops[..(gate - 1)]) < Pace);
        }
        return Enumerable.Range(1, level.Gates.Length).Count(IsBlocked);
    }
}
