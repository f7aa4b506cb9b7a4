/*
 * Swing shows the goat with its mallet lifted, then hitting, 0.1 seconds each, then at rest; its
 * tween can be awaited.
 */
using Games.PyramidMaze;

namespace Games.ExPyramidMaze;

/// <summary>A mountain goat with a mallet.</summary>
public sealed class ExPyramidMazePlayer : PyramidMazePlayer
{
    private const float FrameSeconds = 0.1f;

    protected override string Figure => "goat";

    public Tween Swing(Direction way)
    {
        Face(way, "_lift");
        return Tween.Sequence(this).Wait(FrameSeconds).Call(() => Face(way, "_hit")).Wait(FrameSeconds).Call(() => Face(way));
    }
}
