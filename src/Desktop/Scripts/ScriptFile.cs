/*
 * Reads a whole script and checks it before any of it is played. Read numbers the lines, drops
 * blank ones and remarks, and sends the rest through Parse, which splits off the time and the verb
 * and leaves the remaining text as it is. IsSound then tests that text by its verb, so the player
 * can take numbers and words out of a ScriptLine without testing their count again. Lines stay in
 * the order of the file, since many of them are timed from the end of the one before. A bad line
 * becomes a UsageException that names its place.
 */
using System.Globalization;

namespace Brelvox.Desktop;

/// <summary>One line of a script.</summary>
/// <param name="Seconds">Game time since the start; or, with <paramref name="AfterLast"/>, since the line before has ended.</param>
/// <param name="Place">File and line, for messages.</param>
public sealed record ScriptLine(double Seconds, bool AfterLast, string Verb, string Text, string Place)
{
    /// <summary>
    /// Split anew at each access, so a caller that needs the words repeatedly should keep them.
    /// </summary>
    public string[] Words => Text.Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries);

    /// <summary>All words as numbers; none when one of them is no number.</summary>
    public double[] Numbers => Words.All(word => Number(word) is not null) ? [.. Words.Select(word => Number(word)!.Value)] : [];

    /// <summary>Its file, whose name may have blanks, and how many pictures stand in a row.</summary>
    public (string File, int Columns) Sheet =>
        Text.LastIndexOf(' ') is > 0 and var blank && int.TryParse(Text[blank..], out var columns)
            ? (Text[..blank].TrimEnd(), columns)
            : (Text, 3);

    /// <summary>
    /// Null and not 0 for a word that is no number, since 0 is a valid value. A leading sign is
    /// accepted, which lets "+1.5" read as 1.5.
    /// </summary>
    public static double? Number(string word) =>
        double.TryParse(word, NumberStyles.Float, CultureInfo.InvariantCulture, out var number) ? number : null;

    /// <summary>
    /// Only builds the exception; the caller has to throw it.
    /// </summary>
    public UsageException Fault(string why) => new($"{Place} ({Verb} {Text}): {why}");
}

/// <summary>Reads a script.</summary>
public static class ScriptFile
{
    /// <summary>
    /// A verb listed here also needs its arm in IsSound, which refuses verbs it doesn't know, and
    /// its handling in ScriptedPlay.
    /// </summary>
    public const string HelpText = """
        A script is a list of lines. A line begins with a second of game time (1.5), with the seconds since the line before ended (+1.5),
        or with neither: then it follows at once. Places are window pixels from the upper left.

          1.5 tap 640 360                  a last number holds it longer: tap 640 360 2
          2 drag 100 100 400 100 0.5       through as many points as you like, in 0.5 s
          2.5 key Escape                   a last number holds it longer: key Right 0.5
          3 text たろう
          +1 press もどる                  waits until a thing with this text, text key or name can be touched, and taps it
          hold 7                           the same, held for 3 s
          await _MainMenu                  waits for a scene, or for a thing with this text, text key or name
          reach もどる                     closes whichever popups come, until this can be touched
          solve                            plays the question on screen to its goal; solve 0.5 makes half of the moves
          answer                           waits for the countdown, solves, and fails unless the play counts a right answer (or a match of two is decided)
          win                              solves one question after another, until the play is over
          listen 2                         taps through so many messages of the partner; without a number, one
          miss                             gives a wrong answer
          slip                             the same; in a game that has none, the first move
          game rivermaze hard NAME         starts a mini-game; stage and question may be left out
          child ミカ stars=60              a new account with this child, then the main menu. Without stars= the first tutorial is due; also partner=2, lefty, past (months of play), discovers (its planets are news to it), tower=rivermaze:1:9 (tower 1, nine rooms cleared)
          link qr                          follows the QR code of the account before the last "child"; link letter: the link of the outbox's newest letter
          teacher start rivermaze          what ./play --teacher does; a password follows a "<": teacher account 1-A < apple
          scene _Gallery                   opens a scene
          lang en                          the language from the next scene on
          date 2026-04-07 16:30            what the calendar says from then on
          4 shot out.png                   a picture of the window; without a name it only goes on the sheet
          sheet all.png 3                  the pictures since the last sheet side by side, 3 in a row
          frames 3                         draws every frame for 3 s, and prints what they cost
          rest 4                           the window runs for 4 s as it does for a child, and prints how many cores that takes
          draw 1                           from now on every frame is drawn; draw 0: none; usually every 90th
          lag 0.5                          from now on the server's replies take so much game time
          monkey 7 1000                    1000 taps, drags, keys and Escapes by the seed 7; an error or a dead screen fails it. Things that it presses often may follow: monkey 7 1000 start, slot 1
          trouble 503 garbage              from now on the server's replies are spoiled now and then while a monkey plays, in these ways (see --server-fault)
          ledger                           from now on notes in the data folder all that is confirmed
          audit                            looks for all that the ledger of an earlier run has noted
          5 quit                           without it the game goes on by hand
          # a remark

        """;

    /// <exception cref="UsageException">Names the line that can't be understood.</exception>
    public static List<ScriptLine> Read(string path)
    {
        string[] lines;
        try
        {
            lines = File.ReadAllLines(path);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            throw new UsageException($"The script {path} can't be read: {e.Message}");
        }
        // The index is taken before the filter, so blank lines and remarks count and the number
        // fits what an editor shows. The spread runs the query to its end here: a bad last line
        // stops the script before its first step.
        return
        [
            .. lines
                .Select((text, i) => (Text: text.Trim(), Place: $"{path}, line {i + 1}"))
                .Where(line => line.Text.Length > 0 && line.Text[0] != '#')
                .Select(line => Parse(line.Text, line.Place)),
        ];
    }

    private static ScriptLine Parse(string text, string place)
    {
        var (first, rest) = FirstWord(text);
        // Whether a time is given is decided by this word alone: if it reads as a number it is the
        // time, otherwise it is already the verb.
        var seconds = ScriptLine.Number(first);
        var (verb, after) = seconds is null ? (first, rest) : FirstWord(rest);
        // "1.5 tap 640 360" gives 1.5 and false, a fixed second. "+1 press もどる" gives 1 and true,
        // and "hold 7" gives 0 and true: both count from the end of the line before. A minus sign
        // leads to a negative time, which IsSound refuses.
        var line = new ScriptLine(seconds ?? 0, seconds is null || first[0] == '+', verb, after, place);
        return IsSound(line) ? line : throw line.Fault("this is no step like \"1.5 tap 640 360\"; ./play --help shows all.");
    }

    /// <summary>
    /// Holds the promises that ScriptedPlay.Do builds on when it slices numbers and parses keys and
    /// dates. Numbers is empty as soon as one word is no number, so a test of the count refuses
    /// such words too: "tap 640 x" has 0 numbers. Where arguments may be left out, as for "solve",
    /// the empty text is tested separately, or else "solve x" would pass as "solve".
    /// </summary>
    private static bool IsSound(ScriptLine line) =>
        line.Seconds >= 0
        && line.Verb switch
        {
            "tap" => line.Numbers.Length is 2 or 3,
            "drag" => line.Numbers.Length >= 5 && line.Numbers.Length % 2 == 1,
            "key" => line.Words.Length is 1 or 2
                && Enum.TryParse<Engine.Pointer.Key>(line.Words[0], out _)
                && line.Words.Skip(1).All(word => ScriptLine.Number(word) is not null),
            "date" => DateTime.TryParse(line.Text, CultureInfo.InvariantCulture, out _),
            "link" => line.Text is "qr" or "letter",
            "lang" => LocalText.Codes.Values.Contains(line.Text),
            "child" => ScriptChild.Understands(line.Words),
            "solve" or "listen" => line.Text == "" || line.Numbers.Length == 1,
            "draw" or "lag" => line.Numbers is [>= 0],
            "monkey" => line.Words is [var seed, var actions, ..] && int.TryParse(seed, out _) && uint.TryParse(actions, out _),
            "trouble" => line.Words.All(Server.Web.Faults.IsKind),
            "frames" or "rest" => line.Numbers is [> 0],
            "sheet" => line.Sheet is { File: not "", Columns: > 0 },
            "text" or "press" or "hold" or "await" or "reach" or "game" or "scene" or "teacher" => line.Text != "",
            "answer" or "win" or "miss" or "slip" or "ledger" or "audit" or "quit" => line.Text == "",
            "shot" => true,
            _ => false,
        };

    /// <summary>
    /// A lone word comes back whole with an empty rest: "quit" gives "quit" and "". For a line with
    /// only a time the verb is thus empty, and IsSound refuses it.
    /// </summary>
    private static (string Word, string After) FirstWord(string text) =>
        text.Split((char[]?)null, 2, StringSplitOptions.RemoveEmptyEntries) switch
        {
            [var word, var after] => (word, after.Trim()),
            _ => (text, ""),
        };
}
