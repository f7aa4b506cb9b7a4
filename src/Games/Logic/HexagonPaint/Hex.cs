namespace Games.HexagonPaint;

/// <summary>A cell of a honeycomb. Q counts to the right, R down to the right.</summary>
public readonly record struct Hex(int Q, int R)
{
    public Hex[] Neighbours => [new(Q + 1, R), new(Q, R + 1), new(Q - 1, R + 1), new(Q - 1, R), new(Q, R - 1), new(Q + 1, R - 1)];

    /// <summary>Its middle, with y up, where neighbours are one apart.</summary>
    public Vector2 Place => new(Q + R / 2f, -R * MathF.Sqrt(3) / 2);

    /// <summary>By a sixth of a turn.</summary>
    public Hex Turned => new(-R, Q + R);

    public Hex Mirrored => new(R, Q);

    /// <summary>In rows of which every second one is pushed half a cell to the right.</summary>
    public static Hex At(int column, int row) => new(column - row / 2, row);
}
