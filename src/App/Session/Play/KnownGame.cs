using System.Reflection;

namespace Core;

/// <summary>A game that this program has: a controller with a <see cref="GameAttribute"/>. All are found by themselves, so no list has to be edited.</summary>
public sealed class KnownGame
{
    private const int SecondsOfTheStart = 2;

    private static readonly Lazy<Dictionary<string, KnownGame>> All = new(FindAll);

    private readonly Type controller;
    private readonly GameAttribute game;

    private KnownGame(Type controller, GameAttribute game) => (this.controller, this.game) = (controller, game);

    public static IEnumerable<string> Qtypes => All.Value.Keys.Order(StringComparer.Ordinal);

    /// <summary>The folder of the game with its pictures, sounds and questions, as in "Games/Walking/RiverMaze".</summary>
    public string Folder => game.Folder is { } name ? GameFolders.Named(name) : GameFolders.Of(controller);

    public int PreviewNumber => game.Preview;

    public bool IsForLauncher => game.IsForLauncher;

    public static bool Exists(string qtype) => All.Value.ContainsKey(qtype);

    public static KnownGame? Find(string qtype) => All.Value.GetValueOrDefault(qtype);

    /// <summary>Finds the games on another core while the title is shown: neither the start nor the first menu has to wait for that.</summary>
    public static Task FindSoon() =>
        Task.Run(async () =>
        {
            await Task.Delay(TimeSpan.FromSeconds(SecondsOfTheStart));
            return All.Value;
        });

    /// <returns>Null when there is no such game, or it could not be built; the log says why.</returns>
    public static AbstractGameController? Create(string qtype, Node parent)
    {
        if (Find(qtype) is not { } game)
        {
            Log.Error($"There is no game \"{qtype}\".");
            return null;
        }
        try
        {
            var controller = (AbstractGameController)Activator.CreateInstance(game.controller)!;
            // The object's name is the key of the game's texts.
            var root = new Node(
                qtype,
                parent,
                root =>
                {
                    root.AnchorMin = Vector2.Zero;
                    root.AnchorMax = Vector2.One;
                    root.Add(controller, controller.Furnish);
                }
            );
            root.Add<Layer>();
            return controller;
        }
        catch (Exception error)
        {
            Log.Error($"The game \"{qtype}\" could not be built", error);
            return null;
        }
    }

    private static Dictionary<string, KnownGame> FindAll()
    {
        var found = new Dictionary<string, KnownGame>(StringComparer.Ordinal);
        foreach (var controller in Subclasses.TypesOf<AbstractGameController>())
        foreach (var game in controller.GetCustomAttributes<GameAttribute>())
            if (!found.TryAdd(game.Qtype, new KnownGame(controller, game)))
                Log.Error($"Two games are called \"{game.Qtype}\".");
        return found;
    }
}
