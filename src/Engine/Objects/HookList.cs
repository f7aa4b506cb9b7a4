namespace Brelvox.Engine.Objects;

/// <summary>The components that have one of the repeated hooks, in the order in which they came alive. It may change while it runs.</summary>
internal sealed class HookList
{
    private readonly List<Component?> list = [];
    private readonly HashSet<Component> members = [];
    private bool hasHoles;

    public bool IsEmpty => members.Count == 0;

    public void Add(Component component)
    {
        if (members.Add(component))
            list.Add(component);
    }

    /// <summary>Calls those that are active now; what joins meanwhile waits for the next run.</summary>
    public void Run(Action<Component> hook, bool once = false)
    {
        var count = list.Count;
        for (var i = 0; i < count; i++)
        {
            var component = list[i]!;
            if (component.IsActive)
                hook(component);
            if (!component.IsActive || once)
            {
                members.Remove(component);
                list[i] = null;
                hasHoles = true;
            }
        }
        if (!hasHoles)
            return;
        list.RemoveAll(component => component is null);
        hasHoles = false;
    }
}
