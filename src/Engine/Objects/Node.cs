using Brelvox.Engine.Time;

namespace Brelvox.Engine.Objects;

/// <summary>
/// An object of the game: a name, a place, components, and children that move and vanish with it.
/// Children are drawn in their order, later ones on top.
/// </summary>
public sealed partial class Node : ILiving
{
    private readonly List<Node> children = [];
    private readonly List<Component> components = [];
    private bool activeSelf = true;

    /// <summary>Without a parent the object joins the scene.</summary>
    public Node(string name, Node? parent = null)
    {
        Name = name;
        parent ??= World.Current.Scene;
        parent?.Attach(this, parent.children.Count);
        IsActive = parent is null || parent.IsActive;
    }

    /// <summary>As the other one, but nothing comes alive before <paramref name="build"/> has added all parts.</summary>
    public Node(string name, Node? parent, Action<Node> build)
        : this(name, parent)
    {
        SetActive(false);
        build(this);
        SetActive(true);
    }

    private Node(string name) => Name = name;

    public string Name { get; set; }

    /// <summary>A mark to find it by.</summary>
    public string Tag { get; set; } = "";

    public Node? Parent { get; private set; }

    /// <summary>Without those that are about to be destroyed.</summary>
    public IReadOnlyList<Node> Children => children;

    public IReadOnlyList<Component> Components => components;

    public bool Alive { get; private set; } = true;

    /// <summary>Will be gone at the end of the frame.</summary>
    public bool IsDoomed { get; private set; }

    /// <summary>It or something above it will be gone at the end of the frame.</summary>
    public bool IsGoing
    {
        get
        {
            for (var node = this; node is not null; node = node.Parent)
                if (node.IsDoomed || !node.Alive)
                    return true;
            return false;
        }
    }

    /// <summary>Switched on itself; it shows only if all above it are too.</summary>
    public bool ActiveSelf => activeSelf;

    public bool IsActive { get; private set; }

    /// <summary>Ends with a question, for all below it.</summary>
    public Scope? Scope { get; set; }

    /// <summary>Buttons and other fixtures: what they do does not end with a question.</summary>
    public bool OutlivesQuestions { get; set; }

    public string PathName => Parent is { Parent: not null } ? $"{Parent.PathName}/{Name}" : Name;

    public override string ToString() => PathName;

    /// <summary>A root outside any scene.</summary>
    internal static Node Root(string name) => new(name) { IsActive = true };

    public void SetActive(bool active)
    {
        if (activeSelf == active)
            return;
        activeSelf = active;
        RefreshActive();
    }

    public T Add<T>()
        where T : Component, new() => Add(new T());

    /// <summary>Adds a component after <paramref name="setUp"/> has filled it, so that its created hook finds everything.</summary>
    public T Add<T>(Action<T> setUp)
        where T : Component, new()
    {
        var component = new T();
        return Add(component, () => setUp(component));
    }

    /// <summary>The same for one that exists: meanwhile it knows its object.</summary>
    public T Add<T>(T component, Action setUp)
        where T : Component
    {
        component.Node = this;
        setUp();
        return Add(component);
    }

    public T Add<T>(T component)
        where T : Component
    {
        component.Node = this;
        components.Add(component);
        if (IsActive)
            component.Create();
        component.Refresh();
        return component;
    }

    /// <summary>Takes effect at the end of the frame; until then it can be read, but has left its parent's children.</summary>
    public void Destroy()
    {
        if (IsDoomed || !Alive)
            return;
        IsDoomed = true;
        Parent?.children.Remove(this);
        World.Current.Doom(this);
    }

    public void DestroyChildren()
    {
        for (var i = children.Count - 1; i >= 0; i--)
            children[i].Destroy();
    }

    /// <param name="keepPlace">True keeps where it stands on the screen, false keeps its local values.</param>
    public void SetParent(Node parent, bool keepPlace = true)
    {
        for (Node? above = parent; above is not null; above = above.Parent)
            if (above == this)
                throw new InvalidOperationException($"{this} can't be put below itself.");
        var place = keepPlace ? ScreenPlace : default;
        // One that is doomed and taken elsewhere stays doomed; its children can be saved by taking them out.
        Parent?.children.Remove(this);
        parent.Attach(this, parent.children.Count);
        if (keepPlace)
            ScreenPlace = place;
        RefreshActive();
    }

    /// <summary>Place among the siblings: 0 is drawn first. Beyond the end means last.</summary>
    public int Index
    {
        get => Parent?.children.IndexOf(this) ?? 0;
        set
        {
            if (Parent is not { } parent || !parent.children.Remove(this))
                return;
            parent.children.Insert(Math.Clamp(value, 0, parent.children.Count), this);
        }
    }

    public void MoveFirst() => Index = 0;

    public void MoveLast() => Index = int.MaxValue;

    public Scope? FindScope()
    {
        for (var node = this; node is not null; node = node.Parent)
        {
            if (node.OutlivesQuestions)
                return null;
            if (node.Scope is { } scope)
                return scope;
        }
        return null;
    }

    private void Attach(Node child, int index)
    {
        child.Parent = this;
        child.LaidAt = null;
        if (!child.IsDoomed)
            children.Insert(index, child);
    }

    private void RefreshActive()
    {
        var active = activeSelf && Alive && (Parent is null || Parent.IsActive);
        if (active == IsActive)
            return;
        Mark(active);
        if (active)
            CreateAll();
        RefreshComponents();
    }

    private void Mark(bool active)
    {
        IsActive = active;
        foreach (var child in children)
            child.Mark(active && child.activeSelf);
    }

    private void CreateAll()
    {
        for (var i = 0; i < components.Count; i++)
            components[i].Create();
        for (var i = 0; i < children.Count; i++)
            if (children[i].IsActive)
                children[i].CreateAll();
    }

    private void RefreshComponents()
    {
        for (var i = 0; i < components.Count; i++)
            components[i].Refresh();
        for (var i = 0; i < children.Count; i++)
            children[i].RefreshComponents();
    }

    /// <summary>The real end: first its own components, then its children in their order.</summary>
    internal void End()
    {
        if (!Alive)
        {
            Parent?.children.Remove(this);
            return;
        }
        for (var i = 0; i < components.Count; i++)
            components[i].End();
        // Each child takes itself off the list.
        while (children.Count > 0)
            children[0].End();
        Alive = IsActive = false;
        Parent?.children.Remove(this);
    }

    internal void Drop(Component component) => components.Remove(component);
}
