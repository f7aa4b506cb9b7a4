/*
 * Gives each animal its light, its picture name and its successor in an endless round.
 */
namespace Games.JrLaserBeam;

/// <summary>The animals, in the order in which they come.</summary>
public enum CharType
{
    Giraffe,
    Kangaroo,
    Owl,
    Pangolin,
    Squirrel,
}

public static class CharTypes
{
    /// <summary>
    /// Indexed by the enum's value, so it needs one colour per animal in the same order.
    /// </summary>
    private static readonly Colour[] Lights =
    [
        .. new[] { "#ffd23c", "#ff7a59", "#4fd8ff", "#8cf05a", "#ff7fd0" }.Select(Colour.Hex),
    ];

    /// <summary>
    /// After Squirrel, (4 + 1) % 5 = 0 leads back to Giraffe.
    /// </summary>
    public static CharType Next(this CharType animal) => (CharType)(((int)animal + 1) % Lights.Length);

    public static Colour Light(this CharType animal) => Lights[(int)animal];

    public static string Art(this CharType animal, string pose) => $"{animal.ToString().ToLowerInvariant()}_{pose}";
}
