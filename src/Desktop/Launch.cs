using Brelvox.Constants;
using Brelvox.Engine.Objects;
using Core;

namespace Brelvox.Desktop;

/// <summary>Opens the first scene: the one the command line names, a mini-game, or the game's own start.</summary>
internal static class Launch
{
    /// <exception cref="UsageException">There is no such scene or game.</exception>
    public static void Open(Options options)
    {
        if (options.Game is { } game) OpenGame(game, options);
        else OpenScene(options.Scene ?? SceneName.SCENE_STARTPRE);
    }

    private static void OpenScene(string name)
    {
        if (!Scenes.Exists(name)) throw new UsageException($"There is no scene {name}.{Nearest.Hint(name, Scenes.Names)}");
        Scenes.Load(name);
    }

    private static void OpenGame(string qtype, Options options)
    {
        // The games are found among the loaded parts of the program.
        System.Reflection.Assembly.Load("Brelvox.Games");
        if (!GameTemplate.Exists(qtype)) throw new UsageException($"There is no game {qtype}.{Nearest.Hint(qtype, GameTemplate.Qtypes)}");
        Scenes.Register(SceneName.SCENE_GAMEDEBUG, root =>
        {
            var loader = root.Add<GameLoader>();
            loader.building = true;
            loader.question = options.Question;
        });
        GameLoader.SetGame(qtype, options.Stage, false, true);
        Scenes.Load(SceneName.SCENE_GAMEDEBUG);
    }
}
