/*
 * Tests the teacher's commands by what they print and by what they leave in school.json. Teach
 * runs one command line on a folder that belongs to the test, and SchoolFile.Read shows the
 * outcome. Whether the game is open is told by the lock on the folder, so tests that need an open
 * game hold DataFolder.Lock themselves.
 */
using Brelvox.Desktop;
using Brelvox.Server.School;

namespace Brelvox.Tests;

public sealed class TeacherCommandTests : IDisposable
{
    private readonly string folder = Directory.CreateTempSubdirectory("teacher-").FullName;

    /// <summary>
    /// Each test therefore begins with one account, 1-A, whose password is "apple".
    /// </summary>
    public TeacherCommandTests() => Teach("account 1-A");

    private string Server => Path.Combine(folder, "server");

    private string SchoolJson => Path.Combine(Server, "school.json");

    [Fact]
    public void Of_commands_at_the_same_moment_none_is_lost()
    {
        // Each call has its own TeacherCommand, so the commands meet just in the file. If two read
        // it before either wrote, an account would vanish; six new ones and 1-A make 7.
        Parallel.For(0, 6, number => Teach($"account P-{number}"));
        Assert.Equal(7, SchoolFile.Read(Server).Accounts.Count);
    }

    [Theory]
    [InlineData("start piping", "Open the game first")]
    [InlineData("start boss", "Open the boss event")]
    public void Nothing_is_started_while_the_game_is_closed(string words, string told)
    {
        Assert.Contains(told, Assert.Throws<UsageException>(() => Teach(words)).Message);
        Assert.Empty(SchoolFile.Read(Server).Orders);
    }

    [Fact]
    public void A_new_password_keeps_the_homework_and_a_junior_game_gets_its_own_stage()
    {
        Teach("homework 1-A 3");
        Teach("off 1-A");
        // Naming an existing account again changes its password. The line printed below proves
        // that "off" and the 3 homeworks outlived it.
        Teach("account 1-A", password: "pear");
        using var game = DataFolder.Lock(folder);
        // Without a stage findshape starts as junior, whereas piping, in the status test below,
        // starts as easy.
        Assert.Equal("Lesson: findshape, junior.\n1-A: off, homework 3 a day\n", Teach("start findshape"));
        Assert.True(SchoolFile.Read(Server).Accounts["1-A"].HasPassword("pear"));
        Assert.StartsWith("No lesson.", Teach("stop"));
    }

    [Fact]
    public void The_boss_event_is_no_lesson()
    {
        using var game = DataFolder.Lock(folder);
        Assert.StartsWith("Boss event: hard", Teach("start boss hard"));
        // A boss event is an order under its own key, so there must be none for a lesson.
        Assert.Equal([SchoolFile.Boss], SchoolFile.Read(Server).Orders.Keys);
    }

    [Fact]
    public void After_a_game_that_was_killed_nobody_is_in_its_lesson()
    {
        using (DataFolder.Lock(folder))
        {
            Teach("start piping");
            // The pupil's status has to name the order just written, so the id is read back from
            // the file.
            var lesson = SchoolFile.Read(Server).Orders[SchoolFile.Lesson].Id;
            // With two dollar signs a single brace is plain JSON, and a value goes between double
            // ones.
            var pupil =
                $$"""{"status": "Playing", "score": 17, "questions": 4, "cleared_questions": 3, "lesson": "{{lesson}}"}""";
            File.WriteAllText(Path.Combine(Server, "school-status.json"), """{"pupils": {"1-A": """ + pupil + "}}");
            Assert.Equal("Lesson: piping, easy.\n1-A: on, no homework; Playing, 17 points, 3 of 4 right\n", Teach("status"));
        }
        // The status file still says "Playing", but the lock is gone. The pupil is then shown as
        // offline and the lesson as over, while the points stay.
        Assert.Equal("No lesson.\n1-A: on, no homework; Offline, 17 points, 3 of 4 right\n", Teach("status"));
    }

    [Theory]
    [InlineData("account 2-B", "A password has")]
    [InlineData("homework 1-a 3", "Did you mean 1-A?")]
    [InlineData("homework 1-A -1", "neither a number")]
    [InlineData("start pipin", "Did you mean piping")]
    [InlineData("start piping 7", "The stages are")]
    [InlineData("dance", "start QTYPE")]
    public void A_mistake_is_told_and_changes_nothing(string words, string told)
    {
        // The whole text is compared, so a command that fails must not even write the same data in
        // another form.
        var before = File.ReadAllText(SchoolJson);
        Assert.Contains(told, Assert.Throws<UsageException>(() => Teach(words, password: "")).Message);
        Assert.Equal(before, File.ReadAllText(SchoolJson));
    }

    [Fact]
    public void A_damaged_file_is_named_and_not_written_over()
    {
        File.WriteAllText(SchoolJson, """{"accounts": {"1-A": {""");
        Assert.Contains("school.json is damaged", Assert.Throws<UsageException>(() => Teach("account 2-B")).Message);
        // The file still ends in the middle of the broken JSON, so the account was not saved over
        // what might yet be rescued.
        Assert.EndsWith("{", File.ReadAllText(SchoolJson));
    }

    public void Dispose() => Directory.Delete(folder, recursive: true);

    /// <summary>
    /// Splits the words at blanks, so no argument may contain one. The password comes from a
    /// function, as it is no part of the command line.
    /// </summary>
    private string Teach(string words, string password = "apple") =>
        new TeacherCommand(folder, () => password).Run(words.Split(' '));
}
