namespace Games.BalloonsBombs;

/// <summary>How an arrow lies on its cell.</summary>
/// <param name="Facing">Degrees, counter-clockwise from the right.</param>
/// <param name="Offset">From the middle of the cell, in cells.</param>
public readonly record struct Aim(float Facing, Vector2 Offset = default)
{
    /// <summary>The unit in which the offsets below are written.</summary>
    private const float Step = 1 / 4.9f;

    /// <summary>The codes of the arrows that run along rows, columns and diagonals; the first four are the straight ones.</summary>
    public static readonly IReadOnlyList<int> GridCodes = [2, 3, 4, 5, 6, 7, 8, 9];

    public Vector2 Way => new(MathF.Cos(float.DegreesToRadians(Facing)), MathF.Sin(float.DegreesToRadians(Facing)));

    /// <returns>Null for a code that is no arrow.</returns>
    public static Aim? Of(int code) =>
        code switch
        {
            2 => new(0),
            3 => new(180),
            4 => new(90),
            5 => new(270),
            6 => new(135),
            7 => new(45),
            8 => new(225),
            9 => new(315),
            12 => Shifted(63.44f, 2, 0),
            13 => Shifted(210, 0, -1.1f),
            14 => Shifted(155, 0, 3),
            15 => Shifted(116.56f, 0, 1),
            16 => Shifted(-63.44f, 2, 0),
            17 => Shifted(116.56f, -2.5f, 1),
            18 => new(63.44f),
            19 => new(205),
            20 => new(116.56f),
            21 => Shifted(-116.56f, -1.4f, 1),
            22 => Shifted(210, 0, -2.1f),
            23 => Shifted(155, 0, -1),
            _ => null,
        };

    private static Aim Shifted(float facing, float x, float y) => new(facing, new Vector2(x, y) * Step);
}
