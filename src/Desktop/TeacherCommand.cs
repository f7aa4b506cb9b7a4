/*
 * Turns the words of one teacher command into a change of the school file under the data folder,
 * and answers with a text on how things stand. Run only reads for a plain status; other words go
 * through Change, which takes a file lock, reads the school, alters it in memory and writes it
 * back. A command that is refused on the way throws before the write, so the file stays as it was.
 * HoldBack takes the same lock, which is how its holder keeps commands waiting.
 */
using System.Text;
using Brelvox.Server.School;
using Core;
using DataController;

namespace Brelvox.Desktop;

/// <summary>./play --teacher: class accounts, homework and lessons. It opens no window, and works beside a game that is running.</summary>
/// <param name="dataFolder">The game's.</param>
public sealed class TeacherCommand(string dataFolder, Func<string?> askPassword)
{
    public const string HelpText = """
        The words after --teacher (docs/school.md):

          account ID                       makes a class account, or gives it a new password; the password is asked for
          off ID, on ID                    switches an account off, and on again
          homework ID PLAYS|off            allows so many plays a day
          start QTYPE [STAGE]              starts a lesson for all who are logged in
          stop                             ends it
          start boss [STAGE]               starts the boss event for all who wait for it (docs/tools.md)
          status                           the accounts, the lesson, and how each pupil is doing

        """;

    private const int LongestText = 64;

    private static readonly TimeSpan LongestTurn = TimeSpan.FromSeconds(10);

    /// <summary>
    /// The school file and the class register are read from here; the lock lies one level higher,
    /// in the data folder itself.
    /// </summary>
    private readonly string folder = Path.Combine(dataFolder, "server");

    /// <summary>Until it is disposed of, the commands wait: the game's server takes a lesson that was ordered before it started for an old one.</summary>
    /// <returns>Null when that can't be had, which keeps no game from starting.</returns>
    public static IDisposable? HoldBack(string dataFolder)
    {
        try
        {
            // This too gives null when the turn doesn't come in time, so callers can't tell a busy
            // lock from a folder that fails.
            return WaitForTurn(dataFolder);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            return null;
        }
    }

    public static bool IsForBossEvent(string[]? words) => words is ["start", SchoolFile.Boss, ..];

    /// <returns>How things stand afterwards.</returns>
    /// <exception cref="UsageException">Nothing was changed.</exception>
    public string Run(params string[] words)
    {
        try
        {
            // Only the single word reads without the lock. "status" with anything after it goes to
            // Change and ends in the help text.
            var school = words is ["status"] ? SchoolFile.Read(folder) : Change(words);
            if (IsForBossEvent(words))
                return $"Boss event: {(Stage)school.Orders[SchoolFile.Boss].Stage}, for all who are waiting now.\n";
            // After a start the folder's register isn't consulted. Otherwise the way of reading
            // depends on whether a game has the data folder open. LeftOver is the id of the lesson
            // that Describe treats as over, and pupils are passed on for status alone.
            var register =
                words is ["start", ..] ? new ClassRegister()
                : DataFolder.IsInUse(dataFolder) ? ClassRegister.Read(folder)
                : ClassRegister.ReadAfterEnd(folder);
            return Describe(school, register.LeftOver, words is ["status"] ? register.Pupils : []);
        }
        catch (Exception error) when (error is InvalidDataException or IOException or UnauthorizedAccessException)
        {
            // Trouble with the files becomes a one-sentence message. A UsageException from deeper
            // down isn't in the filter and passes through unchanged.
            throw new UsageException(error.Message);
        }
    }

    private SchoolFile Change(string[] words)
    {
        // Asked before the turn: a game that opens keeps that until its server is there.
        var isOpen = DataFolder.IsInUse(dataFolder);
        // While somebody types it, nobody else has to wait.
        var password = words is ["account", _] ? askPassword() : null;
        // Held until the method returns, so reading, changing and writing happen in one turn.
        // Reading before the lock was taken could lose what another command had just written.
        using var turn =
            WaitForTurn(dataFolder)
            ?? throw new UsageException("The game is still starting, or another of these commands is at work. Try again later.");
        var school = SchoolFile.Read(folder);
        Change(school, words, password, isOpen);
        school.Write(folder);
        return school;
    }

    /// <summary>Of two commands at the same moment, the one would write over what the other has changed.</summary>
    /// <returns>Null when it never came.</returns>
    private static IDisposable? WaitForTurn(string dataFolder)
    {
        IDisposable? turn = null;
        // Each try stores its result in turn, so after a timeout the last failed try leaves null
        // there.
        SpinWait.SpinUntil(() => (turn = FileLock.TryTake(Path.Combine(dataFolder, "lock-teacher"))) is not null, LongestTurn);
        return turn;
    }

    private static void Change(SchoolFile school, string[] words, string? password, bool isOpen)
    {
        switch (words)
        {
            // The id is trimmed before it is measured, so one of blanks only is refused. So is a
            // missing password.
            case ["account", var id]:
                school.SetPassword(Checked("An id", id.Trim()), Checked("A password", password));
                break;
            case ["on" or "off", var id]:
                // The copy replaces the entry and keeps the account's other settings, such as its
                // homework.
                school.Accounts[id] = AccountOf(school, id) with { Active = words[0] == "on" };
                break;
            case ["homework", var id, var plays]:
                school.Accounts[id] = AccountOf(school, id) with { Homework = Plays(plays) };
                break;
            // The slice takes no word or one: "start QTYPE" leaves it empty and means easy, while
            // two words after the game fall through to the help text.
            case ["start", var qtype, .. { Length: <= 1 } stage]:
                Start(school, qtype, StageOf(qtype, stage.FirstOrDefault() ?? "easy"), isOpen);
                break;
            case ["stop"]:
                // Without a lesson this does nothing. An order for the boss event stays.
                school.Orders.Remove(SchoolFile.Lesson);
                break;
            default:
                throw new UsageException(HelpText);
        }
    }

    /// <summary>
    /// The stage is worked out before this is called, so a wrong game or stage name is reported
    /// even when no game is open.
    /// </summary>
    private static void Start(SchoolFile school, string qtype, Stage stage, bool isOpen)
    {
        var (channel, screen) =
            qtype == SchoolFile.Boss ? (SchoolFile.Boss, "the boss event (docs/tools.md)") : (SchoolFile.Lesson, "the game");
        // The next start takes an order that is there already for one of the past.
        if (!isOpen)
            throw new UsageException($"Nothing was started. Open {screen} first, with the same data folder.");
        school.Start(channel, qtype, (int)stage);
    }

    /// <summary>
    /// Null and empty text fail the pattern as well; 64 characters pass and 65 don't.
    /// </summary>
    private static string Checked(string what, string? text) =>
        text is { Length: > 0 and <= LongestText } ? text : throw new UsageException($"{what} has 1 to {LongestText} letters.");

    private static ClassAccount AccountOf(SchoolFile school, string id) =>
        school.Accounts.GetValueOrDefault(id)
        ?? throw new UsageException($"There is no account {id}.{Nearest.Hint(id, school.Accounts.Keys)}");

    /// <summary>
    /// Null stands for no homework, which is not the same as 0: that is kept and shown as "homework
    /// 0 a day". The number must fit a short, so 32767 passes, while 32768 and -1 are refused.
    /// </summary>
    private static int? Plays(string word) =>
        word == "off" ? null
        : short.TryParse(word, out var plays) && plays >= 0 ? plays
        : throw new UsageException($"{word} is neither a number of plays nor \"off\".");

    private static Stage StageOf(string qtype, string name)
    {
        if (!KnownGame.Exists(qtype))
            throw new UsageException($"There is no game {qtype}.{Nearest.Hint(qtype, KnownGame.Qtypes)}");
        if (name is not ("easy" or "normal" or "hard" or "veryhard"))
            throw new UsageException("The stages are easy, normal, hard and veryhard.");
        // StageFor has the last word on the stage, so the fitness for a lesson is tested on its
        // result and not on the name typed.
        var stage = DebugLoader.StageFor(qtype, StageConverter.GetStage(name));
        return PlayParts.FitsLesson(qtype, stage) ? stage : throw new UsageException($"{qtype} can't be played in a lesson.");
    }

    private static string Describe(SchoolFile school, string? leftOver, Dictionary<string, PupilStatus> pupils)
    {
        var lesson = school.Orders.GetValueOrDefault(SchoolFile.Lesson);
        // When there is neither a lesson nor a leftover, both sides are null and the assignment
        // changes nothing.
        if (lesson?.Id == leftOver)
            lesson = null;
        var text = new StringBuilder(lesson is null ? "No lesson.\n" : $"Lesson: {lesson.Qtype}, {(Stage)lesson.Stage}.\n");
        foreach (var (id, account) in school.Accounts)
        {
            text.Append($"{id}: {(account.Active ? "on" : "off")}");
            text.Append(account.Homework is { } plays ? $", homework {plays} a day" : ", no homework");
            // An account without a pupil's status ends after the homework, as in "class1: on,
            // homework 3 a day".
            if (pupils.GetValueOrDefault(id) is { } last)
            {
                // The points of an earlier lesson would look like those of this one.
                var pupil = lesson is null || lesson.Id == last.Lesson ? last : new PupilStatus(last.Status);
                text.Append($"; {pupil.Status}, {pupil.Score} points, {pupil.ClearedQuestions} of {pupil.Questions} right");
            }
            text.Append('\n');
        }
        return $"{text}";
    }
}
