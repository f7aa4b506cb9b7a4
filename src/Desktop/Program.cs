using System.Runtime;
using System.Text;
using Brelvox;
using Brelvox.Constants;
using Brelvox.Desktop;
using Brelvox.Desktop.Keyring;
using Brelvox.Engine.Desktop;
using Brelvox.Engine.Net;
using Brelvox.Engine.Objects;
using Brelvox.Engine.Storage;
using Brelvox.Engine.Time;
using Brelvox.Models;
using Brelvox.Server;
using Brelvox.UI;
using Brelvox.UI.OnBoarding;
using Brelvox.Utils;
using Core;
using School.Online;

// A link or a password is asked for there.
var needsConsole = args is [.., "--link"] || args.Contains("--teacher");
if (OperatingSystem.IsWindows() && !needsConsole)
    OwnConsole.Close();
try
{
    // Else Windows prints question marks for the letters that its old code page lacks.
    if (OperatingSystem.IsWindows())
        Console.OutputEncoding = Encoding.UTF8;
    Device.Language = SystemLanguage.Read();
    var options = Options.Parse(args);
    if (options.Help)
    {
        Console.Write(Options.HelpText);
        return 0;
    }
    WindowTrouble.Tell = () => StartTrouble.ShowWithoutWindow(options);
    try
    {
        if (options.Teacher is { } words)
            Console.Write(new TeacherCommand(DataFolder.Open(options), () => HiddenInput.Read("Password")).Run(words));
        else
            await Run(options, DataFolder.Open(options));
        return 0;
    }
    catch (StartTrouble trouble)
    {
        Console.Error.WriteLine(trouble.Message);
        trouble.Show(options);
        return 1;
    }
}
catch (UsageException e)
{
    Console.Error.WriteLine(e.Message);
    return 2;
}

static async Task Run(Options options, string folder)
{
    using var folderLock = DataFolder.Lock(folder);
    using var noLessonYet = TeacherCommand.HoldBack(folder);
    DataFolder.CheckFiles(folder);
    var link = options.AsksForLink ? AskForLink() : options.Link;
    CompileAhead();
    var script = options.Script is { } file ? ScriptFile.Read(file) : [];
    var calendar = new ScriptCalendar();
    if (options.Script is not null)
    {
        GameTime.Calendar = calendar;
        Chance.Seed(1);
        Device.Language = "ja";
    }
    Log.OpenFile(Path.Combine(folder, "log.txt"), last: Path.Combine(folder, "log-last.txt"));
    PlayerData.Open(folder);
    Launch.ChooseEdition(options);
    if (options.Language is { } code)
        Launch.Speak(code);
    // A class's login and language must not take the place of a family's.
    if (Edition.IsSchool)
        PlayerData.Open(folder, "school-preferences");
    var windowOptions = Launch.WindowFor(options);
    var painting = Task.Run(() => Launch.PaintFirstPicture(windowOptions));
    // The server waits for it: starting both at once makes the first picture later, and the title no sooner.
    var starting = options.Server is null
        ? painting.ContinueWith(_ => StartServer(options, folder), TaskScheduler.Default)
        : null;

    using var window = DesktopWindow.Open(windowOptions);
    window.RestUntil(painting);
    var world = await painting;
    world.WindowAspect = window.Aspect;
    world.WentToBackground += Preferences.Save;
    var memory = new MemoryKeeper();
    world.SceneChanging += memory.Tidy;
    world.LeftAlone += memory.TidyAll;
    window.Show(world);
    var firstPicture = options.Bench ? Bench.SecondsSinceStart : 0;
    ScreenTemplate.RegisterAll();

    if (starting is not null)
        window.RestUntil(starting);
    // Ctrl+C ends the server's start too.
    if (starting?.Exception?.InnerException is OperationCanceledException)
        return;
    if (starting?.Exception?.InnerException is StartTrouble trouble)
        trouble.Show(options, window);
    var server = starting is null ? null : await starting;
    noLessonYet?.Dispose();
    using var serverEnd = server is null ? null : window.StayFor(server);
    Urls.SERVER_URL = (options.Server ?? server!.Address).ToString().TrimEnd('/');
    if (server is not null)
    {
        SignUpResponse.TestAccount = server.TestAccount;
        KnownFamily.Find = () =>
            server.FindFamily() is { } family ? new KnownFamily(family.Id, family.Children, family.NewKey) : null;
        MailTexts.Outbox = Path.Combine(folder, "server", "outbox");
    }
    DebugLoader.Camera = path => new Album().Add(window.Photograph(world), path);

    if (options.Script is null)
    {
        OutsideLink.Browser = SystemBrowser.Open;
        SchoolCredentials.Keyring = SystemKeyring.Of(folder);
    }
    if (link is not null)
        AppLinksAction.OnResumedFromLink(link);
    world.SceneChanged += () => Log.Info($"Scene {world.SceneName}");
    EndCompilingAhead(world);
    Launch.Open(options);
    _ = KnownGame.FindSoon();
    if (options.Bench)
        new Bench(window, world, server).Run(firstPicture, options.Game);
    else if (options.Script is null || !new ScriptedPlay(window, world, calendar, server).Run(script))
    {
        using var soundEnd = window.StayFor(new Sound());
        window.Play(world);
        return;
    }
    // As if the window were closed: the next script with this data folder finds what a child would.
    world.GoToBackground();
}

static string AskForLink()
{
    if (HiddenInput.Read("Link")?.Trim() is not { } link || !Uri.IsWellFormedUriString(link, UriKind.Absolute))
        throw new UsageException("That is no link like brelvox://applink/...");
    if (OperatingSystem.IsWindows())
        OwnConsole.Close();
    return link;
}

// The runtime notes which code a start needs, and at the next start compiles it on another core before it is called.
static void CompileAhead()
{
    try
    {
        ProfileOptimization.SetProfileRoot(Directory.CreateDirectory(Content.CacheFolder).FullName);
    }
    catch (Exception e) when (e is IOException or UnauthorizedAccessException)
    {
        return;
    }
    ProfileOptimization.StartProfile("start.profile");
}

// With the code of a whole play in the notes, the next title would be a third of a second later.
static void EndCompilingAhead(World world)
{
    // The first scene and the title.
    var scenesOfStart = 2;
    world.SceneChanging += () =>
    {
        if (scenesOfStart-- == 0)
            ProfileOptimization.StartProfile(null);
    };
}

static LocalServer StartServer(Options options, string folder)
{
    try
    {
        var server = LocalServer.Start(
            new ServerOptions
            {
                DataFolder = Path.Combine(folder, "server"),
                GamesFolder = Path.Combine(Content.Root, "Games"),
                Clock = GameTime.Calendar,
                Faults = options.ServerFaults,
                AsksSurvey = Settings.Text("parents_survey") == "on",
                Log = Log.Info,
            }
        );
        // The first request costs both sides a tenth of a second: this one is answered while the window opens.
        if (options.ServerFaults.Count == 0)
            _ = Http.Send(new HttpCall(server.Address.ToString()));
        return server;
    }
    catch (ArgumentException e)
    {
        throw new UsageException(e.Message);
    }
    catch (IOException e)
    {
        throw StartTrouble.CannotSave(folder, e);
    }
}
