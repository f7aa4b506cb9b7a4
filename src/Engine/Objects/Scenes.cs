using Brelvox.Engine.Storage;

namespace Brelvox.Engine.Objects;

/// <summary>All scenes by name. A scene is a method that builds its objects below the given root, which is as large as the canvas.</summary>
public static class Scenes
{
    private static readonly SortedDictionary<string, Action<Node>> All = new(StringComparer.Ordinal);

    public static IEnumerable<string> Names => All.Keys;

    /// <summary>The scene that is shown now.</summary>
    public static string Current => World.Current.SceneName;

    public static void Register(string name, Action<Node> build) => All[name] = build;

    public static bool Exists(string name) => All.ContainsKey(name);

    /// <summary>What builds a scene, or null.</summary>
    public static Action<Node>? Find(string name) => All.GetValueOrDefault(name);

    /// <summary>Replaces the scene at the next frame; of several wishes in one frame the last counts.</summary>
    /// <returns>False when there is no such scene; the present one then stays.</returns>
    public static bool Load(string name)
    {
        if (!All.TryGetValue(name, out var build))
        {
            Log.Error($"There is no scene \"{name}\".");
            return false;
        }
        World.Current.NextScene = (name, build);
        return true;
    }
}
