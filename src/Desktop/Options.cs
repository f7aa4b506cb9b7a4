/*
 * Turns the words of the command line into one object that the start of the program reads. A table
 * holds a row for each option, with its name, the form of its value, its help text and the action
 * that keeps the value. Both the parser and the help walk through this table, so a new row serves
 * both. The parser goes through the words once from left to right, and treats two cases itself
 * before it looks in the table: the words for the teacher's command, and a link to be asked for.
 */
using System.Globalization;
using System.Text;
using Brelvox.UI.School;
using DataController;

namespace Brelvox.Desktop;

/// <summary>What the command line asks for.</summary>
public sealed class Options
{
    /// <summary>
    /// The help shows the rows in this order. Parse handles "--teacher a b" itself, but
    /// "--teacher=a b" as one word comes here and is split at the spaces.
    /// </summary>
    private static readonly Option[] All =
    [
        new(
            "--data",
            "DIR",
            "keep settings, accounts and caches in this folder (else: your data folder; a script or a measurement starts with an empty one)",
            (o, text) => o.DataFolder = Path.GetFullPath(text)
        ),
        new(
            "--lang",
            "ja|en|zh|km",
            "language of this run; km only with a school edition",
            (o, text) => o.Language = OneOf("--lang", text, LocalText.Codes.Values)
        ),
        new(
            "--edition",
            "NAME",
            $"an edition for schools or stores instead of the family's game: {string.Join(", ", Brelvox.Edition.ByName.Keys)}",
            (o, text) => o.Edition = EditionNamed(text)
        ),
        new("--server", "URL", "use this game server instead of the game's own", (o, text) => o.Server = ServerAddress(text)),
        new(
            "--server-fault",
            "ROUTE=KIND",
            "let the game's own server make trouble: a status like 503, slow, garbage or empty (may be given more than once)",
            (o, text) => o.ServerFaults.Add(text)
        ),
        new("--scene", "NAME", "open this scene", (o, text) => o.Scene = text),
        new("--game", "QTYPE", "play this mini-game", (o, text) => o.Game = text),
        new(
            "--stage",
            "easy|normal|hard|veryhard",
            "its stage (else: easy)",
            (o, text) => o.Stage = StageConverter.GetStage(OneOf("--stage", text, Enum.GetNames<Stage>()))
        ),
        new("--question", "NAME", "its first question", (o, text) => o.Question = text),
        new("--edit", "", "show the level editor of a game that has one, and stop the clock", (o, _) => o.Edit = true),
        new(
            "--link",
            "LINK",
            "follow a link that moves an account here, from an e-mail or a QR code (brelvox://applink/...); as the last word, without LINK, it asks for it, so that nobody else can read it",
            (o, text) => o.Link = text
        ),
        new(
            "--size",
            "WIDTHxHEIGHT",
            "size of the window (else: what suits the screen; 1280x720 for a script or a measurement)",
            (o, text) => o.Size = SizeOf(text)
        ),
        new("--fullscreen", "", "fill the screen", (o, _) => o.Fullscreen = true),
        new("--script", "FILE", "do what the file says, in game time, as fast as the machine can", (o, text) => o.Script = text),
        new(
            "--bench",
            "",
            "measure the start, the frames of every game (or of --game), the processor while nobody acts, and memory",
            (o, _) => o.Bench = true
        ),
        new(
            "--teacher",
            "WORDS",
            "class accounts, homework and lessons of the school editions; last of the options",
            (o, text) => o.Teacher = text.Split(' ')
        ),
        new("--help", "", "show this", (o, _) => o.Help = true),
    ];

    private Options() { }

    public string? DataFolder { get; private set; }
    public string? Language { get; private set; }
    /// <summary>
    /// Null leaves the choice to the setting "edition". Inside this class the name means this
    /// property, so the class has to be written Brelvox.Edition.
    /// </summary>
    public AppVersion? Edition { get; private set; }
    public Uri? Server { get; private set; }
    /// <summary>
    /// Each --server-fault adds to the list, while a repeated option of another kind replaces its
    /// earlier value.
    /// </summary>
    public List<string> ServerFaults { get; } = [];
    public string? Scene { get; private set; }
    public string? Game { get; private set; }
    public Stage Stage { get; private set; } = Stage.easy;
    public string Question { get; private set; } = "";
    public bool Edit { get; private set; }
    /// <summary>
    /// True when --link was the last word. Link stays null then, and the start asks for it in the
    /// terminal.
    /// </summary>
    public bool AsksForLink { get; private set; }
    public string? Link { get; private set; }
    public (int Width, int Height)? Size { get; private set; }
    public bool Fullscreen { get; private set; }
    public string? Script { get; private set; }
    public bool Bench { get; private set; }
    public string[]? Teacher { get; private set; }
    public bool Help { get; private set; }

    public static string HelpText
    {
        get
        {
            var text = new StringBuilder("./play starts the game. Options:\n\n");
            // The first column is 34 wide. The stage row fills 33 of it; a longer one would not be
            // cut, but push its meaning to the right.
            foreach (var option in All)
                text.Append(CultureInfo.InvariantCulture, $"  {option.Name + " " + option.Value, -34} {option.Meaning}\n");
            // Must come before the names are read: --help ends before the game's start, which
            // otherwise registers the screens.
            UI.ScreenTemplate.RegisterAll();
            text.Append("\nThe scenes: ").AppendJoin(' ', Engine.Objects.Scenes.Names).Append('\n');
            return text.Append('\n').Append(TeacherCommand.HelpText).Append('\n').Append(ScriptFile.HelpText).ToString();
        }
    }

    /// <exception cref="UsageException">Something in it can't be understood.</exception>
    public static Options Parse(IReadOnlyList<string> words)
    {
        var options = new Options();
        for (var i = 0; i < words.Count; i++)
        {
            // Whatever follows belongs to the teacher's command, even words that look like options
            // here. With nothing after it the array is empty, not null, so that command still
            // runs.
            if (words[i] == "--teacher")
            {
                options.Teacher = [.. words.Skip(i + 1)];
                break;
            }
            // Without this case the table's row would demand a value and refuse the word.
            if (words[i] == "--link" && i == words.Count - 1)
            {
                options.AsksForLink = true;
                break;
            }
            // Only the first = divides, so "--server-fault=a=503" gives the value "a=503". A word
            // without = has a null value, which differs from the empty one in "--lang=".
            var (name, value) =
                words[i].Split('=', 2) is [var left, var right] && left.StartsWith("--", StringComparison.Ordinal)
                    ? (left, right)
                    : (words[i], null);
            var option =
                Array.Find(All, option => option.Name == name)
                ?? throw new UsageException($"There is no option {name}.{Nearest.Hint(name, All.Select(option => option.Name))}");
            // Even "--edit=" is refused, since its value is empty but not null.
            if (option.Value == "" && value is not null)
                throw new UsageException($"{name} takes no value.");
            // Only a null value takes the next word, and moves i past it: "--lang ja" uses up
            // both. "--lang=" fails without touching the next word, and a missing last word comes
            // back as null and fails too.
            if (option.Value != "" && string.IsNullOrEmpty(value ??= words.ElementAtOrDefault(++i)))
                throw new UsageException($"{name} needs {option.Value} after it.");
            option.Set(options, value ?? "");
        }
        return options;
    }

    /// <exception cref="UsageException">There is no such edition.</exception>
    public static AppVersion EditionNamed(string name) =>
        Brelvox.Edition.ByName.TryGetValue(name, out var edition)
            ? edition
            : throw new UsageException(
                $"There is no edition {name}. There are: {string.Join(", ", Brelvox.Edition.ByName.Keys)}."
            );

    /// <summary>
    /// Capitals count: "JA" is not "ja".
    /// </summary>
    private static string OneOf(string option, string text, IEnumerable<string> allowed) =>
        allowed.Contains(text)
            ? text
            : throw new UsageException($"{option} {text} is not known. There are: {string.Join(", ", allowed)}.");

    /// <summary>
    /// The "or" joins the two schemes within the pattern, so both need a text that parsed.
    /// "localhost:8080" is refused, because "localhost" is read as its scheme.
    /// </summary>
    private static Uri ServerAddress(string text) =>
        Uri.TryCreate(text, UriKind.Absolute, out var address) && address.Scheme is "http" or "https"
            ? address
            : throw new UsageException($"--server {text} is no address like http://127.0.0.1:8080.");

    /// <summary>
    /// The limits themselves are allowed: 320x240 passes, 319x240 doesn't. "1280x720x2" has three
    /// parts and fails.
    /// </summary>
    private static (int, int) SizeOf(string text) =>
        text.Split('x') is [var left, var right]
        && int.TryParse(left, out var width)
        && int.TryParse(right, out var height)
        && width is >= 320 and <= 8192
        && height is >= 240 and <= 8192
            ? (width, height)
            : throw new UsageException($"--size {text} is no size like 1280x720.");

    /// <summary>
    /// An empty Value marks a switch, whose Set gets an empty text; Parse decides by it whether to
    /// take another word.
    /// </summary>
    private sealed record Option(string Name, string Value, string Meaning, Action<Options, string> Set);
}
