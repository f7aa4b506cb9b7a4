namespace Core;

/// <summary>The heads-up views by the name of their template.</summary>
public static class GameViews
{
    private static readonly Dictionary<string, Func<Node, HudView>> All = new()
    {
        ["NormalView"] = node => node.Add<NormalView>(),
    };

    /// <summary>A kind of play whose own view is missing gets the normal one.</summary>
    public static HudView Create(Node scene, string name) => All.GetValueOrDefault(name, All["NormalView"])(Make.Cover(scene, name));
}
