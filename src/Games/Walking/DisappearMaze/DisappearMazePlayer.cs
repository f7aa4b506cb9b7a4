namespace Games.DisappearMaze;

/// <summary>The hedgehog.</summary>
public sealed class DisappearMazePlayer : MazeWalker
{
    private const float Overstep = 0.4f,
        TeeterDegrees = 22;

    /// <summary>It steps into thin air, teeters and scrambles back.</summary>
    public Tween ShowFall(Direction way, float seconds)
    {
        Face(way);
        Body.KillTweens(complete: true);
        return Tween
            .Sequence(Body)
            .Append(Body.MoveTo(CellField.Way(way) * Node.Size.X * Overstep, seconds * 0.2f))
            .Call(() => Pose("surprised"))
            .Append(Body.PunchAngles(new Vector3(0, 0, TeeterDegrees), seconds * 0.55f))
            .Append(Body.MoveTo(Vector2.Zero, seconds * 0.25f).Ease(Ease.OutBack))
            .OnComplete(() => Face(way));
    }
}
