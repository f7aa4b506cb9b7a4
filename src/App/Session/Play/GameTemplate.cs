namespace Core;

/// <summary>
/// Builds the objects of one mini-game. A game has one subclass in its folder; it is found by itself, so no list has to be edited.
/// </summary>
public abstract class GameTemplate
{
    private const int SecondsOfTheStart = 2;

    private static readonly Lazy<Dictionary<string, GameTemplate>> All = new(FindAll);

    /// <summary>The id by which screens and servers know the game.</summary>
    public abstract string Qtype { get; }

    public static IEnumerable<string> Qtypes => All.Value.Keys.Order(StringComparer.Ordinal);

    public static bool Exists(string qtype) => All.Value.ContainsKey(qtype);

    public static GameTemplate? Find(string qtype) => All.Value.GetValueOrDefault(qtype);

    /// <summary>The folder of the game with its pictures, sounds and questions, as in "Games/Walking/RiverMaze".</summary>
    public virtual string Folder => GameFolders.Of(GetType());

    /// <summary>The preview shows the first question from this difficulty number on. Raise it where question 1 lacks the game's own idea.</summary>
    public virtual int PreviewNumber => 0;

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
        if (!All.Value.TryGetValue(qtype, out var template))
        {
            Log.Error($"There is no game \"{qtype}\".");
            return null;
        }
        try
        {
            AbstractGameController? controller = null;
            // The object's name is the key of the game's texts.
            var root = new Node(
                qtype,
                parent,
                root =>
                {
                    root.AnchorMin = Vector2.Zero;
                    root.AnchorMax = Vector2.One;
                    controller = template.Build(root);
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

    /// <param name="root">As large as the canvas; everything of the game stands below it.</param>
    protected abstract AbstractGameController Build(Node root);

    private static Dictionary<string, GameTemplate> FindAll()
    {
        var found = new Dictionary<string, GameTemplate>(StringComparer.Ordinal);
        foreach (var template in Subclasses.Of<GameTemplate>().Concat(MixTemplate.AllMixes).Concat(PlainTemplate.Known))
        {
            if (!found.TryAdd(template.Qtype, template))
                Log.Error($"Two games are called \"{template.Qtype}\".");
        }
        return found;
    }
}
