/*
 * Checks how names and scores from an older SQLite file are copied into the local profiles. The
 * constructor opens player data in a temporary folder and writes the file there; tests then alter
 * or damage it, call SqlRestore.Restore and look at names and best scores. Restore can be called
 * repeatedly: after a complete copy it does nothing more, and after a broken one it brings what is
 * missing without overwriting what children have done since.
 */
using Brelvox.Engine.Storage;
using Brelvox.UI.School;
using DataController;
using Microsoft.Data.Sqlite;
using School.Sql;

namespace Brelvox.Tests;

public sealed class LegacyCopyTests : IDisposable
{
    private readonly string folder = Directory.CreateTempSubdirectory("legacy-").FullName;

    public LegacyCopyTests()
    {
        PlayerData.Open(folder);
        Change(
            """
            create table users (number integer, name text);
            create table finishTypeLogs (question_type text, stage integer, user_id integer, score integer);
            insert into users values (1, 'ミカ'), (3, 'O''Neil'), (4, 'Ken'), (9, 'too many');
            insert into finishTypeLogs values
                ('puzzle', 1, 1, 40), ('puzzle', 1, 1, 70), ('puzzle', null, 1, 999), ('no game', 0, 1, 5),
                ('onestroke', 3, 3, 300), ('piping', 0, 3, 25), ('piping', 0, 4, 30), ('jrpiping', 0, 4, 8);
            """
        );
    }

    /// <summary>
    /// Lists all eight slots, with free ones empty. User number n belongs in slot n - 1, so 1, 3
    /// and 4 fill slots 0, 2 and 3, while number 9 has no slot and is left out.
    /// </summary>
    private static string Names => string.Join(",", Enumerable.Range(0, LocalProfiles.Slots).Select(LocalProfiles.UserName));

    private string Database => Path.Combine(folder, "config.sqlite3");

    [Fact]
    public void A_whole_file_is_copied_once_and_left_as_it_is()
    {
        var before = File.ReadAllBytes(Database);
        SqlRestore.Restore();
        // Reopened, so that the checks read what was saved to disk.
        PlayerData.Open(folder);

        Assert.Equal("ミカ,,O'Neil,Ken,,,,", Names);
        Assert.Equal(70, Preferences.Int("LocalUser0puzzlenormal"));
        // -1 means no score. The 999 without a stage must not turn up as an easy one, and an
        // unknown game is skipped. Of 40 and 70 the higher was kept above.
        Assert.Equal(
            [-1, -1, 300, -1],
            [Best(0, "puzzle"), Best(0, "no game"), Best(2, "onestroke", Stage.veryhard), Best(0, "piping")]
        );
        Assert.Equal((8, -1), (Best(3, "jrpiping", Stage.junior), Best(2, "jrpiping", Stage.junior)));
        Assert.Equal(before, File.ReadAllBytes(Database));

        // Added after a complete copy, so slot 1 has to stay free: the file isn't read in again.
        Change("insert into users values (2, 'late')");
        SqlRestore.Restore();
        Assert.True(LocalProfiles.UserAvailable(1));
    }

    [Fact]
    public void A_copy_that_broke_off_brings_the_rest_later_but_no_old_name_and_no_lower_score()
    {
        // SQLite stores text even in an integer column, so this row breaks the copy of user 3
        // midway: onestroke arrives and piping doesn't, while user 4 is still copied.
        Change("insert into finishTypeLogs values ('puzzle', 0, 3, 'rubbish')");
        SqlRestore.Restore();
        Assert.Equal("ミカ,,O'Neil,Ken,,,,", Names);
        Assert.Equal([300, -1, 30], [Best(2, "onestroke", Stage.veryhard), Best(2, "piping"), Best(3, "piping")]);

        // Changes made between the two attempts have to win: Sam keeps the name, slot 0 stays
        // empty and 80 beats the old 30. Just the missing 25 is added.
        LocalProfiles.SaveNewUser(2, "Sam");
        LocalProfiles.RemoveUser(0);
        new LocalProfile(3).KeepIfBest("piping", Stage.easy, 80);
        Change("delete from finishTypeLogs where score = 'rubbish'");
        SqlRestore.Restore();
        Assert.Equal(",,Sam,Ken,,,,", Names);
        Assert.Equal([25, 80], [Best(2, "piping"), Best(3, "piping")]);
    }

    [Fact]
    public void A_child_who_came_while_the_file_was_cut_off_keeps_its_slot()
    {
        var whole = File.ReadAllBytes(Database);
        File.WriteAllBytes(Database, whole[..(whole.Length / 3)]);
        SqlRestore.Restore();
        LocalProfiles.SaveNewUser(0, "New");

        File.WriteAllBytes(Database, whole);
        SqlRestore.Restore();
        // Slot 0 was taken in the meantime, so ミカ moves to slot 7 at the far end, and the score of
        // 70 goes along instead of falling to New.
        Assert.Equal("New,,O'Neil,Ken,,,,ミカ", Names);
        Assert.Equal([-1, 70], [Best(0, "puzzle", Stage.normal), Best(7, "puzzle", Stage.normal)]);
    }

    public void Dispose() => Directory.Delete(folder, recursive: true);

    private static int Best(int slot, string qtype, Stage stage = Stage.easy) =>
        new LocalProfile(slot).BestScoreOfStage(qtype, stage)!.Value;

    private void Change(string statements)
    {
        // Without pooling the file is released on disposal, so tests can overwrite it and Dispose
        // can delete the folder.
        using var database = new SqliteConnection($"Data Source={Database};Pooling=false");
        database.Open();
        using var command = new SqliteCommand(statements, database);
        command.ExecuteNonQuery();
    }
}
