namespace Games.JunbanPlane;

/// <summary>Turns flat things toward a place. "Forward" is where the picture points at angle 0: up, or else right.</summary>
public static class LookAt
{
    public static void LookAt2D(this Node node, Node target, Vector2 forward) => node.LookAt2D(target.CanvasCentre, forward);

    public static void LookAt2D(this Node node, Vector2 target, Vector2 forward) =>
        node.WorldRotation = Quaternion.CreateFromAxisAngle(
            Vector3.UnitZ,
            float.DegreesToRadians(Angle(target - node.CanvasCentre, forward))
        );

    public static float Angle(Vector2 way, Vector2 forward) => way.Degrees() - GetForwardDiffPoint(forward);

    private static float GetForwardDiffPoint(Vector2 forward) => forward == Vector2.UnitY ? 90 : 0;
}
