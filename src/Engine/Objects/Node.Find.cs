namespace Brelvox.Engine.Objects;

public sealed partial class Node
{
    /// <summary>The first component of this kind (a class or an interface) on this object.</summary>
    public T? Get<T>()
        where T : class
    {
        foreach (var component in components)
            if (component is T found && component.Alive)
                return found;
        return null;
    }

    public T GetOrAdd<T>()
        where T : Component, new() => Get<T>() ?? Add<T>();

    /// <summary>On this object or the nearest one above it.</summary>
    public T? GetAbove<T>()
        where T : class
    {
        for (var node = this; node is not null; node = node.Parent)
            if (node.Get<T>() is { } found)
                return found;
        return null;
    }

    /// <summary>On this object or the first one below it, depth first.</summary>
    public T? GetBelow<T>(bool alsoInactive = false)
        where T : class
    {
        if (!alsoInactive && !IsActive)
            return null;
        if (Get<T>() is { } own)
            return own;
        foreach (var child in children)
            if (child.GetBelow<T>(alsoInactive) is { } found)
                return found;
        return null;
    }

    /// <summary>All on this object and below it, depth first, as they are now: whoever goes through them may destroy or add some.</summary>
    public List<T> AllBelow<T>(bool alsoInactive = false)
        where T : class
    {
        var found = new List<T>();
        foreach (var node in WithAllBelow(alsoInactive))
        foreach (var component in node.components)
            if (component is T fitting)
                found.Add(fitting);
        return found;
    }

    /// <summary>This object and everything below it, depth first, as it is now.</summary>
    public List<Node> WithAllBelow(bool alsoInactive = false)
    {
        var found = new List<Node>();
        Collect(this);
        return found;

        void Collect(Node node)
        {
            if (!alsoInactive && !node.IsActive)
                return;
            found.Add(node);
            foreach (var child in node.children)
                Collect(child);
        }
    }

    /// <summary>A child by name, or further down by a path such as "AnswerPanel/AnswerSpace".</summary>
    public Node? Child(string path)
    {
        Node? node = this;
        foreach (var name in path.Split('/'))
            node = node?.children.Find(child => child.Name == name);
        return node;
    }

    /// <summary>The first of this name anywhere below, inactive ones too.</summary>
    public Node? Find(string name)
    {
        foreach (var child in children)
            if ((child.Name == name ? child : child.Find(name)) is { } found)
                return found;
        return null;
    }
}
