namespace Games.SimplePuzzle;

/// <summary>The outline of a piece: each side is flat (0), a tab (1) or a blank (-1).</summary>
public readonly record struct Sides(int Left, int Top, int Right, int Bottom)
{
    /// <summary>The shapes by their keys in a question: corners, edges, inner pieces.</summary>
    // csharpier-ignore
    public static IReadOnlyList<Sides> PieceInfo { get; } =
    [
        new(0, 0, 1, 1), new(0, 0, -1, -1), new(0, 0, 1, -1), new(0, 0, -1, 1),
        new(0, 1, 1, 1), new(0, -1, -1, -1), new(0, 1, -1, -1), new(0, -1, 1, -1),
        new(0, -1, -1, 1), new(0, 1, 1, -1), new(0, 1, -1, 1), new(0, -1, 1, 1),
        new(1, 1, 1, 1), new(1, 1, 1, -1), new(1, 1, -1, -1), new(1, -1, 1, -1), new(-1, -1, -1, -1), new(-1, -1, -1, 1),
    ];

    public int this[Direction way] =>
        way switch
        {
            Direction.Left => Left,
            Direction.Up => Top,
            Direction.Right => Right,
            _ => Bottom,
        };

    /// <param name="quarters">Clockwise.</param>
    public Sides Turned(int quarters) => quarters % 4 == 0 ? this : new Sides(Bottom, Left, Top, Right).Turned(quarters - 1);
}
