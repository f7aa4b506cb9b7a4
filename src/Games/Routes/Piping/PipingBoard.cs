namespace Games.Piping;

/// <summary>The track must lead from the start's left side to the goal's right side.</summary>
public sealed class PipingBoard : TrackBoard
{
    private bool isSolved;

    /// <exception cref="FormatException">The question cannot be read.</exception>
    public PipingBoard(JsonMap question)
        : base(question, AngleOf) =>
        Journey = new(Last("start", tags => tags.Contains("s")), Last("goal", tags => tags.Contains("g") && !tags.Contains("s")));

    public Journey Journey { get; }

    /// <summary>The track is looked at after a tap only, never as it was loaded.</summary>
    public override bool IsSolved => isSolved;

    public override string Key => base.Key + isSolved;

    public List<Passage>? Route() => Route(Journey);

    public override bool Apply(int id)
    {
        if (isSolved || !base.Apply(id))
            return false;
        isSolved = Route() is not null;
        return true;
    }

    public override IReadOnlyList<int>? Solve(int limit = 200_000) =>
        // A track that is whole from the start needs a tap all the same; a few are enough, so the plain search will do.
        Route() is null
            ? new TrackPlanner(this, limit).Taps
            : base.Solve(limit);
}
