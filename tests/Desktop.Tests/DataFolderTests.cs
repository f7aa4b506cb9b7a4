/*
 * Tests what happens to the data folder before the game runs: which folder DataFolder.Open picks,
 * who may read it, how Lock keeps a second window out, and how CheckFiles reports an unreadable
 * file. Two more tests cover the log file. Each test works in a temporary folder of its own and
 * expects trouble as a StartTrouble whose message can be shown.
 */
using System.Runtime.Versioning;
using Brelvox.Desktop;
using Brelvox.Engine.Storage;

namespace Brelvox.Tests;

public sealed class DataFolderTests : IDisposable
{
    private readonly string folder = Directory.CreateTempSubdirectory().FullName;

    public void Dispose() => Directory.Delete(folder, recursive: true);

    /// <summary>
    /// A dot is what GetRelativePath returns for equal paths, so the given folder itself was
    /// chosen; "tools" is a folder below it. The boss command and the _BossEvent scene both land in
    /// "tools", so that they meet in the same data, while a lesson command stays with the family's.
    /// </summary>
    [Theory]
    [InlineData("--lang en", ".")]
    [InlineData("--scene _Parent", ".")]
    [InlineData("--teacher start piping", ".")]
    [InlineData("--scene _GameDebug", "tools")]
    [InlineData("--scene ApiTest", "tools")]
    [InlineData("--scene _VideoCapture", "tools")]
    [InlineData("--game piping", "tools")]
    [InlineData("--scene _BossEvent", "tools")]
    [InlineData("--teacher start boss hard", "tools")]
    public void The_tools_keep_away_from_the_family_s_data(string words, string below) =>
        Assert.Equal(
            below,
            Path.GetRelativePath(folder, DataFolder.Open(Options.Parse(["--data", folder, .. words.Split(' ')])))
        );

    [Fact]
    [UnsupportedOSPlatform("windows")]
    public void Other_users_of_the_computer_are_kept_from_all_that_is_the_game_s()
    {
        // The attribute above merely informs the analyser; this line is what stops the test on
        // Windows.
        Assert.SkipWhen(OperatingSystem.IsWindows(), "Windows keeps a user's folders to that user by itself.");
        // The other files come close to the game's names without being its own: "logbook.txt"
        // begins like a log, "package.json" ends like the preferences, and "site/server" is not
        // the server folder at the top.
        string[] own = ["lock", "log-last.txt", "preferences.json", "server/server.db", "server/outbox/letter.txt"],
            others = ["homework.txt", "logbook.txt", "package.json", "site/server/page.html"];
        foreach (var file in own.Concat(others).Select(file => new FileInfo(Path.Combine(folder, file))))
        {
            file.Directory!.Create();
            file.Create().Dispose();
        }
        // Everything, the folder itself included, is first made readable to others, so a bit that
        // is missing later was taken away by Open.
        foreach (var entry in All())
            entry.UnixFileMode |= UnixFileMode.OtherRead;
        // The link bears a name of the game's but leads to the homework. Changing the mode through
        // the link would close the homework, which must stay open.
        File.CreateSymbolicLink(Path.Combine(folder, "reminders.json"), Path.Combine(folder, "homework.txt"));

        DataFolder.Open(Options.Parse(["--data", folder]));
        // This folder doesn't exist yet. As "new" is not in the list below, it must be created
        // closed to others.
        DataFolder.Open(Options.Parse(["--data", Path.Combine(folder, "new")]));
        // Opening "site" must leave the server folder and the page in it as they are.
        DataFolder.Open(Options.Parse(["--data", Path.Combine(folder, "site")]));

        File.Delete(Path.Combine(folder, "reminders.json"));
        var open = All().Where(entry => entry.UnixFileMode.HasFlag(UnixFileMode.OtherRead));
        // The order doesn't matter, but strict allows no extra entry. "server" stands here once,
        // for the one in "site"; the game's own must be closed.
        Assert.Equivalent(
            (string[])[Path.GetFileName(folder), "homework.txt", "logbook.txt", "package.json", "site", "server", "page.html"],
            open.Select(entry => entry.Name),
            strict: true
        );

        // Reads the disk anew at each call, so the modes are the present ones. The folder is
        // prepended because the search returns just what lies below it.
        IEnumerable<FileSystemInfo> All() =>
            new DirectoryInfo(folder).GetFileSystemInfos("*", SearchOption.AllDirectories).Prepend(new DirectoryInfo(folder));
    }

    [Fact]
    public void A_second_window_is_kept_out_until_the_first_has_closed()
    {
        // The first lock is held for this one statement. Taking it again afterwards proves that
        // disposing it really lets go.
        using (DataFolder.Lock(folder))
            Assert.Contains("another window", Assert.Throws<StartTrouble>(() => DataFolder.Lock(folder)).Message);
        DataFolder.Lock(folder).Dispose();
    }

    [Fact]
    public void A_folder_that_takes_nothing_is_told_apart_from_one_in_use()
    {
        // A directory in the place of the lock file can't be opened as a file, though no other
        // window holds it.
        Directory.CreateDirectory(Path.Combine(folder, "lock"));
        Assert.StartsWith("Nothing can be saved", Assert.Throws<StartTrouble>(() => DataFolder.Lock(folder)).Message);
    }

    [Fact]
    public void A_home_that_cannot_be_made_ends_the_start_with_a_sentence()
    {
        Assert.SkipWhen(OperatingSystem.IsWindows() || OperatingSystem.IsMacOS(), "Only Linux takes the place from a variable.");
        const string Variable = "XDG_DATA_HOME";
        var usual = Environment.GetEnvironmentVariable(Variable);
        var file = Path.Combine(folder, "no folder");
        File.WriteAllText(file, "");
        // No folder can be made below a plain file, so creating the home must fail. The variable
        // belongs to the whole process, which is why it is put back in the finally block; a null
        // value removes it again.
        Environment.SetEnvironmentVariable(Variable, file);
        try
        {
            Assert.StartsWith(
                $"Nothing can be saved in {file}",
                Assert.Throws<StartTrouble>(() => DataFolder.Open(Options.Parse([]))).Message
            );
        }
        finally
        {
            Environment.SetEnvironmentVariable(Variable, usual);
        }
    }

    [Fact]
    public void A_family_s_file_that_cannot_be_read_ends_the_start()
    {
        var file = Path.Combine(folder, "preferences.json");
        File.WriteAllText(file, "{}");
        DataFolder.CheckFiles(folder);
        // An exclusive handle makes the file unreadable without touching its permissions, which
        // would not stop a root user.
        using (new FileStream(file, FileMode.Open, FileAccess.ReadWrite, FileShare.None))
            Assert.StartsWith(file, Assert.Throws<StartTrouble>(() => DataFolder.CheckFiles(folder)).Message);
    }

    [Fact]
    public void The_log_goes_on_silently_on_a_full_disk()
    {
        // Each write to this device fails as on a full disk.
        Assert.SkipUnless(File.Exists("/dev/full"), "Only Linux has a disk that is always full.");
        Log.OpenFile("/dev/full");
        Assert.Null(Record.Exception(() => Log.Info("a line")));
    }

    [Fact]
    public void What_the_last_run_logged_outlives_the_next_start()
    {
        string log = Path.Combine(folder, "log.txt"),
            last = Path.Combine(folder, "log-last.txt");
        File.WriteAllText(log, "why it crashed");
        // With a second path given, the old log must be moved there before a fresh one is begun.
        Log.OpenFile(log, last);
        Assert.Equal(("", "why it crashed"), (File.ReadAllText(log), File.ReadAllText(last)));
    }
}
