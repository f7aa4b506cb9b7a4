namespace Games.ShortCut;

/// <summary>One leg of a walk.</summary>
public readonly record struct ShortCutSection(Vector2 fromNode, Vector2 toNode);

/// <summary>A walk along some points, frame by frame. The race and the question check share it, so they agree on who is first.</summary>
public sealed class ShortCutPath
{
    /// <summary>Units of the question's field in a frame.</summary>
    private const float Pace = 2;

    private readonly List<ShortCutSection> sections;
    private int currentSection;

    public ShortCutPath(ShortCutQuestion question, IReadOnlyList<int> points)
    {
        var places = points.Select(point => question.Field.At(point)).ToList();
        sections = [.. places.Zip(places.Skip(1), (from, to) => new ShortCutSection(from, to))];
        Position = question.Field.At(question.Home);
    }

    public Vector2 Position { get; private set; }

    public bool HasArrived => currentSection == sections.Count;

    /// <summary>At each point the walker rests for a frame.</summary>
    public void Step()
    {
        var destination = sections[currentSection].toNode;
        var way = destination - Position;
        if (Position == destination)
            currentSection++;
        else
            Position = way.Length() <= Pace ? destination : Position + Vector2.Normalize(way) * Pace;
    }

    /// <summary>Walks to the end.</summary>
    public int CountFrames()
    {
        var frames = 0;
        for (; !HasArrived; frames++)
            Step();
        return frames;
    }
}
