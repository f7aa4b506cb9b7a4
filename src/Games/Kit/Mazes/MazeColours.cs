namespace Games.Kit;

/// <summary>The tints of a maze: the panel behind it, its tiles, and its walls and rim.</summary>
public sealed record MazeColours(Colour Panel, Colour Floor, Colour Wall)
{
    public MazeColours(string panel, string floor, string wall)
        : this(Colour.Hex(panel), Colour.Hex(floor), Colour.Hex(wall)) { }

    /// <summary>The same colour in the shade; at 1 it has become the ink of the outlines.</summary>
    public static Colour Shade(Colour colour, float depth) => Colour.Lerp(colour, Make.Ink, depth);
}
