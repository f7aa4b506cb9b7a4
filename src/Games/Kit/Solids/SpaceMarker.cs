using Brelvox.Engine.Space;

namespace Games.Kit.Solids;

/// <summary>A box on the canvas that stays over a thing in space: a place for the guiding finger, stars and smoke.</summary>
public sealed class SpaceMarker : Component
{
    private const float Size = 260;

    public required Diorama Space { get; init; }

    public required Node Target { get; init; }

    /// <summary>It goes when the thing does.</summary>
    public static Node Over(Node target)
    {
        var space = target.GetAbove<Diorama>()!;
        var node = Make.Box(space.Node.Parent!, "marker", new Vector2(Size));
        node.Group().CatchesPointer = false;
        return node.Add(new SpaceMarker { Space = space, Target = target }).Node;
    }

    protected override void OnLateFrame()
    {
        if (Target.IsGoing)
            Node.Destroy();
        else
            Node.WorldPosition = new Vector3(Space.ToCanvas(Target.WorldPosition), 0);
    }
}
