using Brelvox.Engine.Space;

namespace Games.CountDifference;

/// <summary>For trying out camera places: while <see cref="test"/> is on, the camera of its space keeps looking at the target.</summary>
public sealed class CountDifference3DCameraController : Component
{
    public required Node lookAtTarget { get; init; }

    public bool test { get; set; }

    protected override void OnLateFrame()
    {
        if (test)
            Node.Get<Diorama>()!.LookAt(lookAtTarget.WorldPosition);
    }
}
