using System.Numerics;
using Brelvox.Constants;
using Brelvox.Engine.Art;
using Brelvox.Engine.Canvas;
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
        else if (options.Scene is null && !Scenes.Exists(SceneName.SCENE_STARTPRE)) OpenCover();
        else OpenScene(options.Scene ?? SceneName.SCENE_STARTPRE);
    }

    /// <summary>Stands in until the game's own start is there.</summary>
    private static void OpenCover()
    {
        Scenes.Register("_Cover", root =>
        {
            foreach (var picture in (string[])["sky", "title"])
                new Node(picture, root) { AnchorMin = Vector2.Zero, AnchorMax = Vector2.One }.Add<Image>().Picture = Pictures.Get($"App/Ui/art/scenery/{picture}");
        });
        Scenes.Load("_Cover");
    }

    private static void OpenScene(string name)
    {
        if (!Scenes.Exists(name)) throw new UsageException($"There is no scene {name}.{Nearest.Hint(name, Scenes.Names)}");
        Scenes.Load(name);
    }

    private static void OpenGame(string qtype, Options options)
    {
        if (!GameTemplate.Exists(qtype)) throw new UsageException($"There is no game {qtype}.{Nearest.Hint(qtype, GameTemplate.Qtypes)}");
        Scenes.Register(SceneName.SCENE_GAMEDEBUG, root =>
        {
            var loader = root.Add<GameLoader>();
            loader.building = true;
            loader.question = options.Question;
        });
        GameLoader.SetGame(qtype, options.Stage, false, false);
        Scenes.Load(SceneName.SCENE_GAMEDEBUG);
    }
}
