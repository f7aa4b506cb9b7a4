namespace Games.MovingBlock;

/// <summary>Which shape and icing the blocks A to D and their holes have.</summary>
public static class BlockShapes
{
    // Where a level has no C or D of its own, star and apple stand in.
    private static readonly ColourBands<string[]> Shapes = new(
        (1, ["square", "triangle", "star", "apple"]),
        (20, ["circle", "diamond", "star", "apple"]),
        (40, ["clover", "plus", "star", "apple"]),
        (60, ["heart", "spade", "moon", "apple"]),
        (80, ["fan", "flower", "fish", "apple"])
    );

    private static readonly Colour[] Icings =
    [
        Colour.Hex("#ff86ae"),
        Colour.Hex("#5cc0ff"),
        Colour.Hex("#ffd83d"),
        Colour.Hex("#7fdc6c"),
    ];

    /// <param name="letter">0 for A.</param>
    public static Image Draw(Node parent, int letter, int level, float size, Vector2 at = default)
    {
        var picture = Pictures.Get("Games/Pushing/MovingBlock/art", "shape_" + Shapes[level][letter]);
        var shape = Make.Picture(parent, picture, "shape", new Vector2(size), at);
        shape.Colour = Icings[letter];
        return shape;
    }
}
