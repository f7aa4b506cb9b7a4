using Brelvox.Engine.Space;
using Games.Kit.Solids;

namespace Games.FrogCount;

/// <summary>Keeps its distance, on which the rules rely to know what is in sight, and fits the scene by its lens.</summary>
public sealed class FrogCountCamera(Diorama space)
{
    private const float AnswerTilt = FrogCountPuzzle.Tilt + 70,
        AlongX = 90,
        Margin = 1.08f;

    private Vector3 middle;
    private float radius,
        frontReach,
        answerReach,
        raised;

    public void Fit(FrogCountPuzzle puzzle, float islandRadius)
    {
        var across = islandRadius * space.Node.Size.Y / space.Node.Size.X;
        var nearShore = puzzle.Middle.Y + Island.Height + islandRadius * MathF.Sin(float.DegreesToRadians(FrogCountPuzzle.Tilt));
        (middle, radius) = (puzzle.Middle, islandRadius);
        frontReach = MathF.Max(across, nearShore * Margin);
        answerReach = MathF.Max(across, islandRadius);
        Show(raised);
    }

    /// <param name="share">0 for the views from the side, 1 for the answer's view from above.</param>
    public Tween RaiseTo(float share, float seconds) => Tween.To(space, () => raised, Show, share, seconds).Ease(Ease.OutCubic);

    private void Show(float share)
    {
        raised = share;
        space.CameraAngles = new Vector3(float.Lerp(FrogCountPuzzle.Tilt, AnswerTilt, share), AlongX, 0);
        space.CameraPosition = middle + Sight.ToViewer(space.CameraAngles) * FrogCountPuzzle.CameraDistance;
        var reach = MathF.Max(float.Lerp(frontReach, answerReach, share) * Margin, NearShore());
        space.FieldOfView = 2 * float.RadiansToDegrees(MathF.Atan(reach / FrogCountPuzzle.CameraDistance));
    }

    /// <summary>How far below the middle the island's near edge is seen. Half-way up it comes nearer than in either view.</summary>
    private float NearShore()
    {
        var (sin, cos) = MathF.SinCos(float.DegreesToRadians(space.CameraAngles.X));
        return new[] { middle.Y, middle.Y + Island.Height }.Max(depth =>
            (radius * sin + depth * cos)
            * FrogCountPuzzle.CameraDistance
            / (FrogCountPuzzle.CameraDistance - radius * cos + depth * sin)
        );
    }
}
