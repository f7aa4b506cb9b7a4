using Brelvox.Engine.Desktop;
using Brelvox.Engine.Objects;
using Brelvox.Engine.Text;
using Brelvox.UI.Start;
using Core;
using DataController;
using Games.InGameEditor;

namespace Brelvox.Desktop;

/// <summary>Opens what the command line or a script names: a scene, a mini-game, or the game's own start.</summary>
internal static class Launch
{
    /// <summary>Plays the questions of a game's folder, without the server. Afterwards the developers' launcher opens.</summary>
    private const string OfflineGame = "_OfflineGame";

    private const string Khmer = "km";

    /// <exception cref="UsageException">There is no such scene or game.</exception>
    public static void Open(Options options)
    {
        StartPre.SetDefaultLanguage();
        InGameLevelEditor.IsEditorRun = options.Edit;
        if (options.Game is { } game)
            OpenGame(game, options.Stage, options.Question);
        else
            OpenScene(options.Scene ?? Edition.FirstScene);
    }

    /// <exception cref="UsageException">The setting names no edition.</exception>
    public static void ChooseEdition(Options options) =>
        Edition.Choose(options.Edition ?? (Settings.Text("edition") is { Length: > 0 } name ? Options.EditionNamed(name) : null));

    /// <param name="code">As in "ja".</param>
    public static void Speak(string code)
    {
        if (code == Khmer && !Edition.IsSchool)
        {
            Console.WriteLine("Khmer is for the school editions (--edition cambodia). The game speaks English.");
            code = "en";
        }
        LocalText.Language = LocalText.LanguageOfThisRun = LocalText.Codes.Single(pair => pair.Value == code).Key;
    }

    /// <summary>Scripts and measurements find the same size on every screen.</summary>
    public static WindowOptions WindowFor(Options options)
    {
        var icon = typeof(Launch).Assembly.GetManifestResourceStream("Brelvox.ico");
        var window = new WindowOptions("Brelvox", Fullscreen: options.Fullscreen, Icon: icon);
        if (options.Size is var (width, height))
            return window with { Width = width, Height = height };
        var isForFamily = options.Script is null && !options.Bench && !options.Fullscreen;
        return isForFamily ? window.FitToScreen() : window;
    }

    /// <summary>Makes the world with the first thing that a child sees, while its window opens.</summary>
    public static World PaintFirstPicture(WindowOptions window)
    {
        _ = Fonts.Warm();
        _ = LocalText.Warm();
        var world = new World((float)window.Width / window.Height);
        Edition.BuildFirstPicture(world.Scene);
        DesktopWindow.PaintAhead(world, window);
        return world;
    }

    public static void OpenScene(string name)
    {
        if (!Scenes.Exists(name))
            throw new UsageException($"There is no scene {name}.{Nearest.Hint(name, Scenes.Names)}");
        Scenes.Load(name);
    }

    public static void OpenGame(string qtype, Stage stage, string question)
    {
        if (!KnownGame.Exists(qtype))
            throw new UsageException($"There is no game {qtype}.{Nearest.Hint(qtype, KnownGame.Qtypes)}");
        Scenes.Register(
            OfflineGame,
            root =>
            {
                var loader = root.Add<GameLoader>();
                loader.building = true;
                loader.question = question;
            }
        );
        var played = stage is >= Stage.easy and <= Stage.veryhard ? DebugLoader.StageFor(qtype, stage) : stage;
        GameLoader.SetGame(qtype, played, Models.BaseResponse.IsLefty, false);
        Scenes.Load(OfflineGame);
    }
}
