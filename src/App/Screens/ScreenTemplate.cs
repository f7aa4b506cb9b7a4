namespace Brelvox.UI;

/// <summary>Builds the objects of one scene. Each scene has one subclass beside its code; it is found by itself, so no list has to be edited.</summary>
public abstract class ScreenTemplate
{
    /// <summary>One of <see cref="SceneName"/>, or a tool's own name beginning with "_".</summary>
    public abstract string Name { get; }

    /// <param name="root">As large as the canvas.</param>
    public abstract void Build(Node root);

    /// <summary>Makes all scenes known.</summary>
    public static void RegisterAll()
    {
        foreach (var type in typeof(ScreenTemplate).Assembly.GetTypes())
        {
            if (!type.IsSubclassOf(typeof(ScreenTemplate)) || type.IsAbstract)
                continue;
            var screen = (ScreenTemplate)Activator.CreateInstance(type)!;
            Scenes.Register(screen.Name, screen.Build);
        }
    }
}
