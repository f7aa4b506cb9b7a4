/*
 * Draws a still example of the game on a card. Create builds a real Disk from a small fixed
 * question, sizes the card to its wheel and hands the Shown maze to Draw. The wheel and barriers
 * come from the same drawing code and looks as in play, and the two trails from one list of
 * points.
 */
using Games.RotateMaze;

namespace Games.DiskMaze;

/// <summary>A small pond on a card: a finger on one fish, and the ways that both swim to the lily.</summary>
public sealed class DiskMazeExample : Component
{
    private const float TrailWidth = 6,
        FingerSize = 84;

    /// <summary>Of the yellow fish, from its start to the lily.</summary>
    private static readonly Vector2[] Way =
    [
        .. Enumerable.Range(0, 7).Select(step => Polar.Point(270 + 9 * step, 100)),
        .. Enumerable.Range(0, 5).Select(step => Polar.Point(324 + 9 * step, 60)),
        Vector2.Zero,
    ];

    public static void Create(GameScreen screen)
    {
        var disk = new Disk(
            new JsonMap
            {
                ["holes"] = new List<object?> { "0,2,3", "4,9" },
            }
        );
        var size = new Vector2(2 * disk.Shown.Radius * RotateMazePictures.WheelScale);
        ExampleCard.Create(screen, "panel_green", size).Add<DiskMazeExample>().Draw(disk.Shown);
    }

    private void Draw(RingMaze maze)
    {
        var look = DiskMazeController.Looks[1];
        RotateMazePictures.Wheel(this, Node, maze, look);
        RotateMazePictures.Barriers(Node, maze, look);
        var fishSize = maze.Parameters.BallRadius * DiskMazePlayer.PictureRadii;
        foreach (var (colour, trail, side) in new[] { ("yellow", "#f5a000", 1), ("blue", "#3868e8", -1) })
        {
            // Way holds the yellow path: from 270 to 324 degrees at radius 100, on to 360 at
            // radius 60, then the centre. Multiplying by -1 mirrors each point through the centre,
            // which gives the blue path.
            var way = Array.ConvertAll(Way, point => point * side);
            new Node("trail", Node).Add(new Line { Width = TrailWidth, Colour = Colour.Hex(trail) }).Set(way);
            Show("fish_" + colour, fishSize, way[0]).Angle = side > 0 ? 0 : 180;
        }
        Show("lily", maze.Parameters.GoalSize, Vector2.Zero);
        var finger = Make.Picture(Node, "icons/finger", new Vector2(FingerSize)).Node;
        // With the pivot at the fingertip, the position below places the tip and not the middle of
        // the picture.
        finger.Pivot = TapAssistFinger.Tip;
        finger.Anchored = Way[0] - new Vector2(0, fishSize / 4);
    }

    private Node Show(string art, float size, Vector2 at) =>
        Make.Picture(Node, GameArt.Get(this, art), art, new Vector2(size), at).Node;
}
