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
        foreach (var found in AllBelow<T>(alsoInactive))
            return found;
        return null;
    }

    /// <summary>All on this object and below it, depth first.</summary>
    public IEnumerable<T> AllBelow<T>(bool alsoInactive = false)
        where T : class
    {
        foreach (var node in WithAllBelow(alsoInactive))
        foreach (var component in node.components)
            if (component is T found)
                yield return found;
    }

    /// <summary>This object and everything below it, depth first.</summary>
    public IEnumerable<Node> WithAllBelow(bool alsoInactive = false)
    {
        if (!alsoInactive && !IsActive)
            yield break;
        yield return this;
        foreach (var child in children)
        foreach (var node in child.WithAllBelow(alsoInactive))
            yield return node;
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
        foreach (var node in WithAllBelow(alsoInactive: true))
            if (node != this && node.Name == name)
                return node;
        return null;
    }
}
