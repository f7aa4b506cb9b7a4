/*
 * Breaks the server's replies, its process and its files, and checks what a family still has
 * afterwards. Most tests follow one path: a TestHouse makes a family, Restart stops the server,
 * the files in the data folder are changed, and the next use of house.Server starts a server that
 * has to cope with them. Clients are therefore made anew after a restart and take over only the
 * token. Damage, Blank and Execute do the harm to the SQLite files. One test kills a server in a
 * second process of this same program, which ServeInstead turns into a server before any test can
 * run there.
 */
using System.Buffers.Binary;
using System.Diagnostics;
using System.Net;
using System.Runtime.CompilerServices;
using System.Runtime.ExceptionServices;
using Brelvox.Server;
using Microsoft.Data.Sqlite;

namespace Brelvox.Tests;

/// <summary>A line that breaks, a process that dies, a file that is damaged.</summary>
public sealed class TroubleTests
{
    /// <summary>
    /// Names the environment variable by which a test tells a second process to be a server. Its
    /// value is the data folder and the games folder with a bar between them.
    /// </summary>
    private const string HostFolder = "BRELVOX_TEST_SERVER";
    /// <summary>
    /// Sizes in bytes. In SQLite's file format a page that begins with byte 13 is a leaf of a
    /// table, the kind that holds the rows themselves.
    /// </summary>
    private const int PageSize = 4096,
        SectorSize = 512,
        KindOfPageWithRows = 13;

    [Fact]
    public async Task MadeTroublesSpoilOnlyTheirRoute()
    {
        await using var house = new TestHouse();
        var (client, child) = await house.NewChild();
        string menu = $"/users/{child}/menu";

        house.Server.Faults.Set("/users/*/menu", "503");
        Assert.Equal((HttpStatusCode.ServiceUnavailable, ""), await client.Send(HttpMethod.Post, menu, ("", "")));
        house.Server.Faults.Set("/users/*/menu", "empty");
        Assert.Equal((HttpStatusCode.OK, ""), await client.Send(HttpMethod.Post, menu, ("", "")));
        house.Server.Faults.Set("/users/*/menu", "garbage");
        Assert.StartsWith("<html>", (await client.Send(HttpMethod.Post, menu, ("", ""))).Body);
        // The star stands for the child only: the longer route /menu/1 still answers while /menu
        // gives garbage.
        await client.Get($"/users/{child}/menu/1");
        house.Server.Faults.Clear("/users/*/menu");
        await client.Post(menu, ("", ""));
        house.Server.Faults.Set("*", "503");
        Assert.Equal((HttpStatusCode.ServiceUnavailable, ""), await client.Send(HttpMethod.Post, menu, ("", "")));
        house.Server.Faults.Clear("*");
        // An unknown kind of trouble is refused when it is set, and not at the next request.
        Assert.Throws<ArgumentException>(() => house.Server.Faults.Set("/check", "purple"));

        // A slow answer outlasts the client's patience, but not the server's end.
        house.Server.Faults.Set("/check", "slow");
        // Not awaited yet, so the request is under way while the test goes on. Its exception is
        // kept for the check below.
        var slow = Record.ExceptionAsync(() => client.Get("/check"));
        await Task.Delay(200, TestContext.Current.CancellationToken);
        Assert.False(slow.IsCompleted);
        // Must return although a reply is still pending; a server that waited for its slow answer
        // would hold up the test here.
        await house.Restart();
        Assert.IsType<HttpRequestException>(await slow);
    }

    [Fact]
    public async Task AnAnswerThatGotLostIsGivenAgain()
    {
        await using var house = new TestHouse();
        var (client, child) = await house.NewChild();
        string game = (await client.Get($"/users/{child}/menu/1")).List("contents")[0].Text("q_type");
        // The token is fixed by hand, because the second start has to be the same request as the
        // first and not a new play.
        var form = TestClient.StartForm(child, game, 1, "token");

        house.Server.Faults.Set("/play/start", "empty");
        await client.Send(HttpMethod.Post, "/play/start", form);
        house.Server.Faults.Clear("/play/start");
        var start = await client.Post("/play/start", form);
        Assert.Equal("1 1 0", start.Row("life"));

        // Put together from the repeated reply, so that the report below belongs to the start that
        // was asked for twice.
        var play = new StartedPlay(child, game, 1, "token", start);
        house.Server.Faults.Set("/play/finish", "garbage");
        await client.Send(HttpMethod.Post, "/play/finish", play.Report(60));
        house.Server.Faults.Clear("/play/finish");
        var result = await client.Finish(play, 60);
        // A report counted a second time would find 3 stars as the earlier best, and the first
        // value would no longer be 0.
        Assert.Equal((0, 3, 3), (result.Int("before_best_star"), result.Int("best_star"), result.Int("star")));
    }

    [Fact]
    public async Task ADamagedFileIsSetAsideAndTheCopyOfTheLastRunTakesItsPlace()
    {
        await using var house = new TestHouse();
        var (client, child) = await house.NewChild();
        await house.Restart();
        // Moves the date to 5 May 2026, which the name of the file set aside must then show.
        house.Clock.Now = house.Clock.Now.AddDays(1);

        // Possible only because no server runs between Restart and the next use of house.Server.
        File.WriteAllText(Path.Combine(house.DataFolder, "server.db"), new string('?', 5000));
        client = new TestClient(house.Server.Address) { Token = client.Token };
        Assert.Equal(child, (await client.Get($"/users/{client.Token}/select")).List("users")[0].Int("user_id"));
        Assert.Contains(house.Log, line => line.Contains("server-damaged-20260505"));
        Assert.Single(Directory.GetFiles(house.DataFolder, "server-damaged-*"));
    }

    /// <summary>Each is what a wrong bit, a person with a database tool, or a program that cleans up, can leave behind.</summary>
    [Theory]
    [InlineData("pragma user_version = 0")]
    [InlineData("pragma user_version = 3")]
    [InlineData("drop table best")]
    [InlineData("alter table child drop column nickname")]
    [InlineData("delete from account")]
    [InlineData("delete from sqlite_sequence")]
    [InlineData("update play set id = id + 1099511627776")]
    [InlineData("update child set last_visit = '2026-05-0t'")]
    [InlineData(null)]
    public async Task AFamilyOutlivesAChangeToItsDatabase(string? change)
    {
        await using var house = new TestHouse();
        var (client, child) = await house.NewChildWithStars(12);
        // Leaves a play behind, so that the change to the ids in play has a row to work on.
        await client.Start(child, TestHouse.Games.First(), 1);
        await house.Restart();

        string file = Path.Combine(house.DataFolder, "server.db");
        if (change == null)
            File.Delete(file);
        // What was deleted here comes back without tables.
        Execute(file, change ?? "pragma journal_mode = wal");

        // The first start has to mend the database, and the second shows that the mended one is
        // accepted and still complete.
        for (int start = 0; start < 2; start++)
        {
            client = new TestClient(house.Server.Address) { Token = client.Token };
            var family = (await client.Get($"/users/{client.Token}/select")).List("users")[0];
            Assert.Equal((child, "Mika", 12), (family.Int("user_id"), family.Text("nickname"), family.Int("star")));
            // New plays must get usable numbers. One change adds 2 to the 40th to the ids, and a
            // counter that went on from there would soon leave the range of an int.
            Assert.True((await client.Start(child, TestHouse.Games.First(), 1)).Reply.Int("play_id") > 0);
            await house.Restart();
        }
    }

    /// <summary>A bad page is the first of the named table, and so is that with a bad bit. The stars lie in another.</summary>
    [Theory]
    [InlineData("missing", "bad play")]
    [InlineData("emptied", "bad play")]
    [InlineData("unreadable", "bad play")]
    [InlineData("older", "bad play")]
    [InlineData("bad play", "bad play")]
    [InlineData("bad play", "missing")]
    [InlineData("bad play", "unreadable")]
    [InlineData("bad play", "older")]
    [InlineData("bad device", "older")]
    [InlineData("bad sqlite_sequence", "older")]
    [InlineData("bad account", "missing")]
    [InlineData("bad child", "missing", "No. 1")]
    [InlineData("cut off", "older")]
    [InlineData("bit in sqlite_autoindex_child_1", "older")]
    [InlineData("bit in sqlite_autoindex_child_1", "bit in sqlite_autoindex_child_1")]
    [InlineData("sound", "older, with a wrong counter")]
    [InlineData("sound", "bad sector in account")]
    public async Task WhatCanStillBeReadOfDamagedFilesComesBackOnce(string current, string copy, string child1 = "Mika")
    {
        await using var house = new TestHouse();
        string[] setAside = [],
            files = [Path.Combine(house.DataFolder, "server.db"), Path.Combine(house.DataFolder, "server-copy.db")];
        var (client, child) = await house.NewChild();
        await house.Restart();
        // The state before any star was won: it knows the child but not the 3 stars that the next
        // play brings.
        byte[] older = File.ReadAllBytes(files[0]);
        client = new TestClient(house.Server.Address) { Token = client.Token };
        await client.Finish(await client.Start(child, TestHouse.Games.First(), 1), 999);
        // Both files now hold the stars, so either can supply them when the other is damaged.
        await house.Restart();
        Damage(files[0], current, older);
        Damage(files[1], copy, older);

        // Where the child's row is lost in both files, its name is made from its number: No. 1 in
        // place of Mika.
        string[] family = [$"{child1} 3"];
        // The first start repairs, and the two after it must find nothing more to do.
        for (int start = 0; start < 3; start++)
        {
            client = new TestClient(house.Server.Address) { Token = client.Token };
            // Entries without a positive user_id are no children and would spoil the comparison.
            var users = (await client.Get($"/users/{client.Token}/select")).List("users").Where(user => user.Int("user_id") > 0);
            Assert.Equal(family, users.Select(user => $"{user.Text("nickname")} {user.Int("star")}"));
            if (start == 0)
            {
                // Adding a child tests that the repaired tables and their counters still take new
                // rows, and the later starts must not lose it again.
                await client.CreateChild(2, "Ken", "");
                family = [.. family, "Ken 0"];
                // Noted after the repair. The names carry the date, so a second repair would add a
                // file and fail the last assertion.
                setAside = Directory.GetFiles(house.DataFolder, "*-2026*");
            }
            await house.Restart();
        }
        Assert.Equal(setAside, Directory.GetFiles(house.DataFolder, "*-2026*"));
    }

    /// <summary>The third child is deleted by its parents, the fifth by damage.</summary>
    [Theory]
    [InlineData(true, "1 Mika, 2 C2, 4 C4, 5 C5, 6 C6, 7 C7, 8 C8")]
    [InlineData(false, "1 Mika, 2 C2, 3 No. 5, 4 C4, 6 C6, 7 C7, 8 C8")]
    public async Task OnlyTheChildWhomDamageTookComesBack(bool hasCopy, string family)
    {
        await using var house = new TestHouse();
        var (client, _) = await house.NewChild();
        // Slot and id run alike here: the first child has 1 for both, and the others follow in
        // order. The deletes by id below count on that.
        for (int slot = 2; slot <= 8; slot++)
            await client.Post($"/users/{await client.CreateChild(slot, $"C{slot}")}/menu", ("", ""));
        await house.Restart();
        string file = Path.Combine(house.DataFolder, "server.db"),
            copy = Path.Combine(house.DataFolder, "server-copy.db");
        Execute(file, "delete from child where id = 3");
        // With foreign keys off, rows in other tables that name child 5 stay behind. They are the
        // trace that tells damage from a deletion by the parents. Without a copy nothing else is
        // left of the child, so it returns as No. 5 in slot 3, the first that is free.
        Execute(file, "pragma foreign_keys = off; delete from child where id = 5");
        if (!hasCopy)
            File.Delete(copy);

        client = new TestClient(house.Server.Address) { Token = client.Token };
        var users = (await client.Get($"/users/{client.Token}/select")).List("users").Where(user => user.Int("user_id") > 0);
        Assert.Equal(family, string.Join(", ", users.Select(user => $"{user.Int("order")} {user.Text("nickname")}")));
    }

    /// <summary>The last row before the first of them reads with a number far beyond all others.</summary>
    [Fact]
    public async Task WhatLiesBetweenTwoBadPagesIsNotLost()
    {
        await using var house = new TestHouse();
        var (_, child) = await house.NewChild();
        await house.Restart();
        string file = Path.Combine(house.DataFolder, "server.db");
        // A reply of 1500 characters lets two rows fit into a page of 4096 bytes but not three, so
        // 300 rows fill about 150 pages.
        Execute(
            file,
            $"""
            with recursive number(i) as (select 1 union all select i + 1 from number where i < 300)
            insert into play (child, area, q_type, stage, token, day, takes_life, reply)
            select {child}, '', '', 1, i, '2026-05-04', 0, printf('%.1500c', '-') from number
            """
        );
        // Without the copy, the rows can come only from the damaged file itself.
        File.Delete(Path.Combine(house.DataFolder, "server-copy.db"));
        byte[] bytes = File.ReadAllBytes(file);
        // Counted from 0. The first page of the file begins with SQLite's own header and is
        // therefore not among them.
        var pagesOfRows = Enumerable
            .Range(0, bytes.Length / PageSize)
            .Where(page => bytes[page * PageSize] == KindOfPageWithRows)
            .ToList();
        // The leaf's header takes 8 bytes, followed by a two-byte offset for each row. The second
        // offset, at 10, is that of the last row, as there are two to a page.
        int before = pagesOfRows[^61] * PageSize,
            lastRow = before + BinaryPrimitives.ReadInt16BigEndian(bytes.AsSpan(before + 10));
        // A row begins with its length, which takes two bytes here, and then its number in groups
        // of seven bits. The number 180 is stored as 0x81 0x34; with 0xff in front it reads as 127
        // * 128 + 52 = 16308.
        bytes[lastRow + 2] = 0xff;
        File.WriteAllBytes(file, bytes);
        // Blank counts pages from 1, as SQLite does, hence the 1 added. Between this page and the
        // next bad one lie 39 sound pages, about 78 rows that a search must not give up on.
        Blank(file, pagesOfRows[^60] + 1);
        Blank(file, pagesOfRows[^20] + 1);

        Assert.NotNull(house.Server.FindFamily());
        // Stops the server, so that its work is complete in the file before the test opens it.
        await house.Restart();
        using var connection = Connect(file);
        using var count = connection.CreateCommand();
        count.CommandText = "select count(*) from play";
        // Two blank pages cost about four of the 300 rows, and the misnumbered one may be lost as
        // well. The upper limit shows that the damage really hit some rows.
        Assert.InRange((long)count.ExecuteScalar()!, 290, 299);
    }

    /// <summary>A row that can't be read is asked for by its number, and so are thousands that never were. An exception for each takes seconds.</summary>
    [Fact]
    public async Task ADamagedCopyDoesNotHoldUpTheStart()
    {
        await using var house = new TestHouse();
        await house.NewChild();
        await house.Restart();
        string copy = Path.Combine(house.DataFolder, "server-copy.db");
        // Only the copy is harmed. RootOf can still find the next table, since the list of tables
        // lies on a page of its own.
        foreach (string table in new[] { "account", "child", "play" })
            Blank(copy, RootOf(copy, table));
        int thread = Environment.CurrentManagedThreadId,
            errors = 0;
        // The event comes for the whole process, also for tests that run at the same time, so only
        // exceptions on this thread count.
        EventHandler<FirstChanceExceptionEventArgs> count = (_, _) =>
            errors += Environment.CurrentManagedThreadId == thread ? 1 : 0;

        AppDomain.CurrentDomain.FirstChanceException += count;
        // The first use of house.Server starts the server on this thread, within the stretch where
        // exceptions are counted.
        var family = house.Server.FindFamily();
        // Taken off at once, as the handler would otherwise stay with the process after this test.
        AppDomain.CurrentDomain.FirstChanceException -= count;

        Assert.Equal("Mika", Assert.Single(family!.Children));
        // At least one error proves that the damage was met; far more would mean an exception for
        // each missing number.
        Assert.InRange(errors, 1, 100);
    }

    /// <summary>One that a tool has rebuilt, and one of a later game with a table that this one doesn't know.</summary>
    [Theory]
    [InlineData("pragma user_version = 0")]
    [InlineData("create table pet (name varchar); insert into pet values ('Rex'); pragma user_version = 99")]
    public async Task ADatabaseOfAnotherVersionIsTakenAsItIs(string change)
    {
        await using var house = new TestHouse();
        await house.NewChild();
        await house.Restart();
        Execute(Path.Combine(house.DataFolder, "server.db"), change);
        // Mika can now come only from the changed file.
        File.Delete(Path.Combine(house.DataFolder, "server-copy.db"));
        Assert.Equal("Mika", string.Join(' ', house.Server.FindFamily()!.Children));
        Assert.Empty(Directory.GetFiles(house.DataFolder, "server-damaged-*"));
    }

    /// <summary>After a loss that nobody noticed the family began anew: neither file may go.</summary>
    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    public async Task ACopyOfAnotherFamilyIsKeptBesideThatOfThePresentOne(int children)
    {
        await using var house = new TestHouse();
        var (client, _) = await house.NewChild();
        if (children > 1)
            await client.CreateChild(2, "Ken", "");
        await house.Restart();
        string copy = Path.Combine(house.DataFolder, "server-copy.db"),
            older = Path.Combine(house.DataFolder, "older.db");
        // Keeps the first family's copy out of sight, so that the server begins with nothing and
        // makes a second family.
        File.Move(copy, older);
        File.Delete(Path.Combine(house.DataFolder, "server.db"));
        var (present, child) = await house.NewChild();
        await present.Start(child, TestHouse.Games.First(), 1);
        await house.Restart();
        // Now the database belongs to the second family and the copy to the first, which has as
        // many children or one more.
        File.Move(older, copy, overwrite: true);

        var known = new TestClient(house.Server.Address) { Token = present.Token };
        // Both families have a Mika, so it is the token that shows whose database is in use.
        Assert.Equal("Mika", (await known.Get($"/users/{known.Token}/select")).List("users")[0].Text("nickname"));
        await house.Restart();
        // A further stop and start would have replaced the copy. The first family's must by then
        // lie under a name of its own, and only once.
        Assert.Single(Directory.GetFiles(house.DataFolder, "server-copy-*"));
    }

    [Fact]
    public async Task AnotherProgramThatHoldsTheDatabaseEndsTheStartWithAReason()
    {
        await using var house = new TestHouse();
        await house.NewChild();
        await house.Restart();
        string file = Path.Combine(house.DataFolder, "server.db");
        // BeginTransaction takes SQLite's write lock at once, even though nothing is written. The
        // connection and its lock are gone before the next use of house.Server.
        using (var other = Connect(file))
        using (other.BeginTransaction())
            Assert.Contains("locked", Assert.Throws<IOException>(() => house.Server).Message);
        // The failed start must not stick: the same property starts a server as soon as the lock
        // is released.
        Assert.NotNull(house.Server);
        // A locked file is not a damaged one and must stay where it is.
        Assert.Empty(Directory.GetFiles(house.DataFolder, "server-damaged-*"));
    }

    [Fact]
    public async Task WhatTheDiskDoesNotTakeIsNotCalledDone()
    {
        await using var house = new TestHouse();
        var client = await house.SignUp();
        // A file in place of the folder.
        File.WriteAllText(Path.Combine(house.DataFolder, "outbox"), "");
        (string, string)[] survey = [("title", "v2"), .. Enumerable.Range(1, 5).Select(number => ($"data{number}", "x"))];

        var error = await client.Refused(HttpMethod.Post, "/questionnaire_answers", survey);

        Assert.Equal((HttpStatusCode.InsufficientStorage, "5001"), error);
        Assert.Contains(house.Log, line => line.Contains("/questionnaire_answers failed"));
        // Another request still works, and its reply shows that the answers were not noted as
        // given.
        var account = await client.Post("/accounts/email_settings", ("email_notice1", "true"));
        Assert.False(account.Flag("questionnaire_answered"));
    }

    /// <summary>One is no list of questions at all; the other was cut off behind its name.</summary>
    [Theory]
    [InlineData(0, HttpStatusCode.NotFound)]
    [InlineData(3000, HttpStatusCode.OK)]
    public async Task ADamagedListOfQuestionsCostsOnlyItsOwnGame(int bytesLeft, HttpStatusCode status)
    {
        await using var house = new TestHouse();
        string damaged = TestHouse.Games.First(),
            file = Path.Combine(house.GamesFolder, "Family", damaged, "questions.json");
        // Counts characters, not bytes: 0 leaves an empty file, 3000 the beginning of the list.
        File.WriteAllText(file, File.ReadAllText(file)[..bytesLeft]);

        var (client, child) = await house.NewChild();

        // Questions that stand whole before the cut can still be played, while an empty file makes
        // the game unknown.
        Assert.Equal(status, (await client.Send(HttpMethod.Get, $"/play/{damaged}/1/{child}")).Status);
        Assert.Contains(house.Log, line => line.Contains($"{file} is damaged"));
        // The first game is the damaged one; each of the others must still have its questions.
        foreach (string game in TestHouse.Games.Skip(1))
            Assert.NotEmpty((await client.Get($"/play/{game}/1/{child}")).List("questions"));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public async Task WhenNoFileKnowsItTheDeviceGetsItsAccountBackEmpty(bool hasOlderCopy)
    {
        await using var house = new TestHouse();
        var client = new TestClient(house.Server.Address);
        string copy = Path.Combine(house.DataFolder, "server-copy.db");
        // Reading the address has started the server and with it made the copy. Taken before the
        // sign-up, this copy is sound but doesn't know the account.
        byte[] older = File.ReadAllBytes(copy);
        var account = await client.Post("/sign_up", ("id", ""), ("num", ""));
        (string, string)[] credentials = [("id", account.Text("id")), ("num", account.Text("num"))];
        await house.Restart();
        // Spoils every file in the folder, copies included, so that only the device still knows
        // its id, number and token.
        foreach (string file in Directory.GetFiles(house.DataFolder))
            File.WriteAllText(file, new string('?', 5000));
        if (hasOlderCopy)
            File.WriteAllBytes(copy, older);

        client = new TestClient(house.Server.Address) { Token = account.Text("token") };
        // The old token must be accepted before any sign-in, as the device doesn't know that
        // something was lost.
        await client.Post("/popup_infos", ("scene", "start"));
        Assert.Equal(account.Text("id"), (await client.Post("/sign_in", credentials)).Text("id"));
        Assert.Equal("2002", (await client.Refused(HttpMethod.Post, "/sign_in", ("id", "12345678"), ("num", "1"))).Code);
        // The account that came back still asks for its own number, so the right id with another
        // number fails like an unknown id.
        Assert.Equal("2002", (await client.Refused(HttpMethod.Post, "/sign_in", credentials[0], ("num", "1"))).Code);
    }

    /// <summary>Kills a server in a process of its own at different moments of a finish report, as a power cut would.</summary>
    [Fact]
    public async Task KilledDuringAFinishReportItLosesNothingAndCountsNothingTwice()
    {
        await using var house = new TestHouse();
        var (client, child) = await house.NewChild();
        // The house's own server has to let go of the files before the other process opens them.
        await house.Restart();

        int stars = 0;
        // Milliseconds between sending the report and the kill, so that it falls before, during or
        // after the work on it.
        foreach (int delay in new[] { 0, 1, 2, 3, 5, 8 })
        {
            using var process = Process.Start(
                new ProcessStartInfo(Environment.ProcessPath!)
                {
                    Environment = { [HostFolder] = $"{house.DataFolder}|{house.GamesFolder}" },
                    RedirectStandardInput = true,
                    RedirectStandardOutput = true,
                }
            )!;
            // The other process prints its address as its first line, once it has started, so this
            // read also waits until it can be reached.
            client = new TestClient(new Uri((await process.StandardOutput.ReadLineAsync(TestContext.Current.CancellationToken))!))
            {
                Token = client.Token,
            };
            // Each round brings 3 stars, so stars / 3 counts the rounds and picks a game that was
            // not played yet.
            var play = await client.Start(child, TestHouse.Games.ElementAt(stars / 3), 1);
            // The kill may cut off the reply, so a failure is as good as a result here and must
            // not end the test.
            var report = Record.ExceptionAsync(() => client.Finish(play, 999));
            await Task.Delay(delay, TestContext.Current.CancellationToken);
            process.Kill();
            // Only a process that has ended holds the files no longer.
            await process.WaitForExitAsync(TestContext.Current.CancellationToken);
            await report;

            client = new TestClient(house.Server.Address) { Token = client.Token };
            // The same play is reported again, as a device does that got no reply.
            var result = await client.Finish(play, 999);
            stars += 3;
            // The earlier best must be 0 whether or not the killed server had stored the report.
            // The total grows by 3 a round: 9 after the third.
            Assert.Equal((0, 3, stars), (result.Int("before_best_star"), result.Int("best_star"), result.Int("star")));
            await house.Restart();
        }
    }

    /// <summary>While the server runs, most of its data lies in the journal beside its file.</summary>
    [Fact]
    public async Task TheJournalOfARunThatBrokeOffIsEnough()
    {
        await using var house = new TestHouse();
        await house.NewChild();
        string journal = Path.Combine(house.DataFolder, "server.db-wal");
        // Has to be read while the server runs, because a clean stop brings the journal into the
        // database and removes it.
        byte[] content = File.ReadAllBytes(journal);
        await house.Restart();
        foreach (string file in Directory.GetFiles(house.DataFolder))
            File.Delete(file);
        // The journal is now the only file in the folder; there is no database to go with it.
        File.WriteAllBytes(journal, content);
        Assert.Equal("Mika", Assert.Single(house.Server.FindFamily()!.Children));
    }

    /// <summary>
    /// Takes the words of the test data. Those without a case of their own must be bad and the name
    /// of a table, since the last branch cuts off four characters unchecked. The server must be
    /// stopped, as the file is rewritten beneath it.
    /// </summary>
    private static void Damage(string file, string how, byte[] older)
    {
        switch (how)
        {
            case "missing":
                File.Delete(file);
                break;
            case "emptied":
                File.WriteAllText(file, "");
                break;
            case "unreadable":
                File.WriteAllText(file, new string('?', 5000));
                break;
            case "older":
                File.WriteAllBytes(file, older);
                break;
            case "sound":
                break;
            case "older, with a wrong counter":
                File.WriteAllBytes(file, older);
                // The fixed row numbers replace what the counter table held in its first two rows,
                // so both counters read 5 whatever ids are in use.
                Execute(file, "insert or replace into sqlite_sequence (rowid, name, seq) values (1, 'child', 5), (2, 'play', 5)");
                break;
            case "cut off":
                // The file loses its last page, while its header still speaks of the former size.
                File.WriteAllBytes(file, File.ReadAllBytes(file)[..^PageSize]);
                break;
            case var _ when how.StartsWith("bit in "):
                byte[] bytes = File.ReadAllBytes(file);
                // Page n ends at byte n * PageSize - 1, as pages count from 1. One changed bit
                // there leaves the page readable but gives an index entry that doesn't match its
                // row.
                bytes[(RootOf(file, how["bit in ".Length..]) * PageSize) - 1] ^= 4;
                File.WriteAllBytes(file, bytes);
                break;
            // The rows lie at its end, and read as empty.
            case "bad sector in account":
                // The start of the page stays whole, so SQLite still takes it for a page of rows
                // and reports no error.
                Blank(file, RootOf(file, "account"), SectorSize);
                break;
            default:
                Blank(file, RootOf(file, how["bad ".Length..]));
                break;
        }
    }

    /// <summary>
    /// Finds the first page of a table or an index, counted from 1. A name that isn't in the file
    /// gives null and ends in an exception. The connection is closed on return, so the caller can
    /// write to the file.
    /// </summary>
    private static long RootOf(string file, string name)
    {
        using var connection = Connect(file);
        using var command = connection.CreateCommand();
        command.CommandText = $"select rootpage from sqlite_master where name = '{name}'";
        return (long)command.ExecuteScalar()!;
    }

    /// <summary>The end of a page, or all of it.</summary>
    private static void Blank(string file, long page, int size = PageSize)
    {
        // OpenWrite keeps what the file holds, so only the bytes written below change.
        using var bytes = File.OpenWrite(file);
        // For page 3 and a size of 512 this is 12288 - 512 = 11776, and the zeros reach exactly to
        // the end of the page.
        bytes.Position = (page * PageSize) - size;
        bytes.Write(new byte[size]);
    }

    /// <summary>
    /// Without pooling, disposing of the connection really closes the file; a pooled one would
    /// still hold it when a test deletes or replaces it. A file that is missing is created. The
    /// caller has to dispose of the connection.
    /// </summary>
    private static SqliteConnection Connect(string file)
    {
        var connection = new SqliteConnection($"Data Source={file};Pooling=False");
        connection.Open();
        return connection;
    }

    private static void Execute(string file, string sql)
    {
        using var connection = Connect(file);
        using var command = connection.CreateCommand();
        command.CommandText = sql;
        command.ExecuteNonQuery();
    }

    /// <summary>Makes this test program a server when it is started with the folder of one.</summary>
    [ModuleInitializer]
    internal static void ServeInstead()
    {
        // Without the variable, or with other than two parts, the program goes on as an ordinary
        // test run.
        if (Environment.GetEnvironmentVariable(HostFolder)?.Split('|') is not [var data, var games])
            return;
        Console.WriteLine(
            LocalServer
                .Start(
                    new ServerOptions
                    {
                        DataFolder = data,
                        GamesFolder = games,
                        Clock = HandClock.OnAMonday,
                        EverythingOpen = true,
                    }
                )
                .Address
        );
        // Waits until the parent closes the input or dies, so that no server is left running after
        // a test that broke off.
        Console.In.ReadToEnd();
        // Ends the process here, since returning would let the test program begin its own run.
        Environment.Exit(0);
    }
}
