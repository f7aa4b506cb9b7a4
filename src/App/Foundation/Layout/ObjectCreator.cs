namespace Brelvox;

/// <summary>Makes, switches and lists the objects below an object. A template is a method that builds an object below the parent it is given.</summary>
public static class ObjectCreator
{
    /// <summary>In the middle of the parent, at its own size.</summary>
    public static Node CreateInObject(Node parent, Func<Node, Node> child)
    {
        var made = child(parent);
        made.Anchored = Vector2.Zero;
        made.Zoom = 1;
        return made;
    }

    /// <summary>A second object beside <paramref name="go"/>, at its place, turn and scale. It is built anew, so its handlers and children are its own.</summary>
    /// <param name="template">What <paramref name="go"/> was made by.</param>
    public static Node Clone(Node go, Func<Node, Node> template)
    {
        var made = template(go.Parent!);
        made.Position = go.Position;
        made.Angles = go.Angles;
        made.Scale = go.Scale;
        return made;
    }

    public static void DestroyAllChild(Node parent) => parent.DestroyChildren();

    public static void InactiveAllChild(Node parent, bool active) => InactiveChild([.. parent.Children], active);

    public static void InactiveChild(Node?[] objects, bool active)
    {
        foreach (var one in objects)
            one.OrNull()?.SetActive(active);
    }

    /// <summary>Everything below, each object before its children, inactive ones too.</summary>
    public static List<Node> GetAll(Node obj) => [.. obj.WithAllBelow(alsoInactive: true).Skip(1)];
}
