using static Core.Direction;

namespace Games.PathGame;

/// <summary>The types of piece: a blank, four dead ends, four corners and two straights.</summary>
public static class PathPieces
{
    public const int Types = 11;

    private static readonly Direction[][] OpenSides =
    [
        [],
        [Up],
        [Right],
        [Down],
        [Left],
        [Up, Left],
        [Up, Right],
        [Up, Down],
        [Right, Down],
        [Left, Right],
        [Left, Down],
    ];

    public static bool Opens(int type, Direction side) => Array.IndexOf(OpenSides[type], side) >= 0;

    public static int TypeOf(HashSet<Direction> openSides) => Array.FindIndex(OpenSides, openSides.SetEquals);
}
