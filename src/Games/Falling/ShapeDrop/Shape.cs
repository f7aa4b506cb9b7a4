namespace Games.ShapeDrop;

/// <summary>A moving block where it stands. Its first cell is its main one.</summary>
/// <param name="Id">1 to 9; it gives the colour.</param>
public sealed record Shape(int Id, int[] Cells, bool HasSunk = false);
