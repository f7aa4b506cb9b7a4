using Games.Piping;

namespace Games.ExPiping;

/// <summary>Panels of track for two trains, some with crossings that never turn.</summary>
public sealed class ExPipingBoard : TrackBoard
{
    /// <exception cref="FormatException">The question cannot be read.</exception>
    public ExPipingBoard(JsonMap question)
        : base(question, AngleOrCross)
    {
        int Tagged(string tag) => Last($"\"{tag}\"", tags => tags.Contains(tag));
        Journeys = [new(Tagged("s1"), Tagged("g1")), new(Tagged("s2"), Tagged("g2"))];
    }

    public IReadOnlyList<Journey> Journeys { get; }

    public override bool IsSolved => Journeys.All(journey => Route(journey) is not null);

    public override IReadOnlyList<int>? Solve(int limit = 200_000) => new TwoTrackPlanner(this, limit).Taps;

    private static Angle AngleOrCross(string[] tags) =>
        tags.Contains("+") ? Angle.cross
        : tags.Contains("++") ? Angle.crossTwice
        : AngleOf(tags);
}
