using Games.Kit.Dots;

namespace Games.Pittan;

/// <summary>The lines that a designer has tapped onto the board.</summary>
public sealed class EditedFigure(IReadOnlyDictionary<DotLine, ConnectionStates>? begun = null)
{
    private readonly Dictionary<DotLine, ConnectionStates> lines = begun?.ToDictionary() ?? [];

    public void Clear() => lines.Clear();

    /// <summary>From no line to one that is to be drawn, to a given one, and back.</summary>
    public void IncrementNodeConnection(DotLine line)
    {
        if (!lines.TryGetValue(line, out var state))
            lines[line] = ConnectionStates.Answer;
        else if (state == ConnectionStates.Answer)
            lines[line] = ConnectionStates.Prefilled;
        else
            lines.Remove(line);
    }

    /// <summary>As a question's "line": both ends and the state of each.</summary>
    public int[] ToIntArray() =>
        [.. lines.OrderBy(line => line.Key).SelectMany(line => line.Key.Ends.SelectMany(Coordinates).Append((int)line.Value))];

    private static int[] Coordinates(Dot dot) => dot.Z is { } z ? [dot.X, dot.Y, z] : [dot.X, dot.Y];
}
