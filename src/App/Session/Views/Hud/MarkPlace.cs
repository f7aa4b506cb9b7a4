namespace Core;

/// <summary>A part of a game's screen that can be spared: it gives way to the mark of a wrong answer, so that the board stays in view.</summary>
public sealed class MarkPlace : Component
{
    /// <summary>Where the mark's words go; its picture takes the place of this node.</summary>
    public required Node Words { get; init; }
}
