namespace Games.Bomb2nd;

/// <summary>The duckling. Its object goes from cell to cell; the figure below it turns, shakes and hops.</summary>
public sealed class Bomb2ndPlayer : Component
{
    private const float MoveSpeed = 0.3f,
        TurnSeconds = 0.5f,
        ShakeReach = 0.2f,
        HopHeight = 0.5f,
        HopSeconds = 0.15f;

    private static readonly Vector3 TowardsTheChild = new(0, 135, 0);

    private Node figure = null!,
        characterTransform = null!;

    /// <summary>Stands there at once, whatever it was doing.</summary>
    public void Place(Vector3 at, Direction? facing)
    {
        Node.KillTweens();
        figure.KillTweens();
        characterTransform.KillTweens(complete: true);
        Node.Position = at;
        figure.Angles = facing?.Heading() ?? TowardsTheChild;
    }

    /// <summary>It takes over from a step that is still being shown.</summary>
    public void Move(Direction way, Vector3 to)
    {
        Turn(way);
        Node.KillTweens();
        Node.MoveTo(to, MoveSpeed);
        characterTransform.HopTo(Vector3.Zero, 0.1f, MoveSpeed);
    }

    public void Shake(Direction way)
    {
        Turn(way);
        characterTransform.PunchPosition(way.InSpace() * ShakeReach, MoveSpeed);
    }

    /// <param name="atHop">Called as each hop begins.</param>
    public void Hop(Action atHop)
    {
        figure.KillTweens();
        figure.TurnTo(TowardsTheChild, MoveSpeed);
        characterTransform.KillTweens(complete: true);
        Tween
            .Sequence(characterTransform)
            .Call(atHop)
            .Append(characterTransform.MoveYTo(HopHeight, HopSeconds).Ease(Ease.OutCubic))
            .Append(characterTransform.MoveYTo(0, HopSeconds).Ease(Ease.InCubic))
            .Loop(2);
    }

    protected override void OnCreated()
    {
        Bomb2ndMeshes.Lay(Node, MazePictures.Art("walker_ring"), 0.86f, new Vector3(0, 0.005f, 0));
        characterTransform = new Node("character", Node);
        figure = Make.Solid(characterTransform, Bomb2ndMeshes.Duck(), Colour.White).Node;
        figure.Zoom = 0.92f;
    }

    private void Turn(Direction way)
    {
        characterTransform.KillTweens(complete: true);
        figure.KillTweens();
        figure.TurnTo(way.Heading(), TurnSeconds);
    }
}
