namespace Games.DemonsOut;

/// <summary>One of the three fields. Whatever stands on it is two cells wide.</summary>
/// <param name="Radius">Of the circle with which a creature is judged.</param>
/// <param name="PostSize">The width of what a finger has to hit.</param>
public sealed record FieldSize(CellField Cells, float CreatureScale, float Radius, float FencePiece, float PostSize)
{
    private static readonly FieldSize[] All =
    [
        new(new(16, 12, 50), 1, 23, 80, 92),
        new(new(24, 18, 33), 0.7f, 16, 70, 68),
        new(new(32, 24, 33), 0.7f, 16, 70, 72),
    ];

    public Vector2 Area => Cells.Size + new Vector2(Cells.Cell);

    /// <exception cref="FormatException">No field has so many rows.</exception>
    public static FieldSize Of(int rows) =>
        Array.Find(All, size => size.Cells.Rows == rows)
        ?? throw new FormatException($"A field has 12, 18 or 24 rows, not {rows}.");
}
