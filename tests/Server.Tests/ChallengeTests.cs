/*
 * Plays the comet challenge over HTTP against a server of its own for each test and checks steps,
 * medals, ranking and pictures. A step is first opened, which yields an id, and then answered with
 * that id; the time between the two comes from the house's clock, which the tests move by hand.
 * Right answers are taken from the server's own Comet class, so these tests say nothing about
 * whether a puzzle is well made. Local functions share the captured client, child and comet, so
 * assigning one of these changes what later calls do.
 */
using System.Text.Json.Nodes;
using Brelvox.Server.Children;
using Brelvox.Server.Comets;

namespace Brelvox.Tests;

public sealed class ChallengeTests
{
    [Fact]
    public async Task ACometsStepsOpenOneAfterAnotherAndBringMedals()
    {
        await using var house = new TestHouse();
        var (client, child) = await house.NewChildWithStars(45);
        string list = $"/users/{child}/comet_questions?limit=4";
        // The list stays empty until the tutorial is reported as read, so that post has to come
        // before the first look at a comet.
        Assert.Empty((await client.Get(list)).List("questions"));
        await client.Post("/comet_read_tutorials", ("user_id", $"{child}"));

        var comet = (await client.Get(list)).List("questions")[0];
        Assert.Equal(
            ("2026-05-01", "2026-05-15", true, false),
            (comet.Text("start_date"), comet.Text("end_date"), comet.Flag("in_progress"), comet.Flag("to_be_watched_arrival"))
        );
        Assert.Equal([true, false, false, false], Flags(comet, "openable"));
        Assert.Equal([true, true, true, false], Flags(comet, "visible"));
        // The reply's id is enough to build the same comet here, with the answers to its steps 0
        // to 3.
        int[] right = [.. Enumerable.Range(0, 4).Select(step => new Comet(comet.Int("id")).Puzzle(step).Answer)];

        // Solved at the second try; a request sent again is no further try.
        int opened = await Open(0);
        house.Clock.Now = house.Clock.Now.AddSeconds(70);
        Assert.Equal((false, 1), Outcome(await Answer(opened, right[0] + 1)));
        Assert.Equal((false, 1), Outcome(await Answer(opened, right[0] + 1)));
        var solved = await Answer(opened, right[0]);
        Assert.Equal((true, 2), Outcome(solved));
        // The clock stood still between the tries, so the 70 seconds run from the opening.
        // Comparing the JSON text also pins the decimal: 70 instead of 70.0 would fail.
        Assert.Equal(("70.0", 4), (solved["thinking_time"]!.ToJsonString(), solved["medal"]!.Int("stars")));

        // The second step is lost after three tries, which opens the third; only solving that one opens the last.
        opened = await Open(1);
        // Each miss adds another number to the right answer, because the same wrong answer sent
        // twice would count as one try.
        for (int miss = 1; miss <= 3; miss++)
            Assert.Equal((false, miss), Outcome(await Answer(opened, right[1] + miss)));
        // With the tries used up, even the right answer leaves the outcome at lost, with three
        // tries.
        Assert.Equal((false, 3), Outcome(await Answer(opened, right[1])));
        // Step 2 is open by now but not solved, so step 3 is still refused.
        Assert.Equal(
            "3002",
            (
                await client.Refused(
                    HttpMethod.Post,
                    "/comet_open_sub_questions",
                    ("user_id", $"{child}"),
                    ("comet_sub_question_id", StepId(3))
                )
            ).Code
        );
        await Answer(await Open(2), right[2]);
        // The earlier reply is a snapshot, so the comet is fetched again to see the new flags and
        // medals. StepId reads the same variable and uses the new reply from here on.
        comet = await client.Get($"/users/{child}/comet_questions/{comet.Int("id")}");
        Assert.Equal([true, true, true, true], Flags(comet, "openable"));
        // In order: solved at the second try, lost, solved at the first try, not answered yet. The
        // lost step has a medal code too, but the medal count below is 2, for the solved ones.
        Assert.Equal(["stars4", "tried", "stars5", "null"], comet.List("comet_medals").Select(medal => medal.Text("code")));
        Assert.Equal(2, (await client.Get(list)).Int("medal_count"));

        // Who began before midnight may still answer. But the next comet has arrived, and this one can only be looked at.
        house.Clock.Now = new DateTime(2026, 5, 15, 23, 59, 0);
        // The comet's last day is the 15th. This step is opened a minute before midnight and
        // answered a minute after it, and the miss still counts as a first try.
        opened = await Open(3);
        house.Clock.Now = new DateTime(2026, 5, 16, 0, 1, 0);
        Assert.Equal((false, 1), Outcome(await Answer(opened, right[3] + 1)));
        Assert.Equal(
            [true, false],
            (await client.Get(list)).List("questions").Take(2).Select(question => question.Flag("to_be_watched_arrival"))
        );
        // Opening the step of the past comet still yields an id; it is the answer to it that is
        // refused.
        Assert.Equal(
            "3002",
            (
                await client.Refused(
                    HttpMethod.Post,
                    "/comet_answers",
                    ("comet_open_sub_question_id", $"{await Open(3)}"),
                    ("answer", "1")
                )
            ).Code
        );

        string StepId(int step) => $"{comet.List("sub_questions")[step].Int("id")}";
        async Task<int> Open(int step) =>
            (
                await client.Post("/comet_open_sub_questions", ("user_id", $"{child}"), ("comet_sub_question_id", StepId(step)))
            ).Int("id");
        Task<JsonNode> Answer(int id, int number) =>
            client.Post("/comet_answers", ("comet_open_sub_question_id", $"{id}"), ("answer", $"{number}"));
        static (bool, int) Outcome(JsonNode answer) => (answer.Flag("cleared"), answer.Int("nth"));
        static IEnumerable<bool> Flags(JsonNode comet, string name) =>
            comet.List("sub_questions").Select(step => step.Flag(name));
    }

    /// <summary>
    /// Six children solve the same step in 30, 10, 25, 20, 20 and 40 seconds, those with 25 and 40
    /// being hidden. The last child sees itself, so its ranking is 10, 20, 20, 30, 40 with the
    /// indexes 1 to 5.
    /// </summary>
    [Fact]
    public async Task TheRankingIsPagedByTimeAndAnswerAndKeepsTheChildItself()
    {
        await using var house = new TestHouse();
        var comet = Comet.On(DateOnly.FromDateTime(house.Clock.Now));
        // The first step's id is the comet's number times the ids per comet, so no list has to be
        // fetched for it.
        string step = $"{comet.Number * CometStep.IdsPerComet}";
        TestClient? client = null;
        int child = 0;
        // After the loop, client and child belong to the last entry, the hidden child with 40
        // seconds, from whose side the pages are read.
        foreach (var (seconds, isShown) in new[] { (30, true), (10, true), (25, false), (20, true), (20, true), (40, false) })
        {
            (client, child) = await house.NewChild();
            await client.Post("/users/update", ("user_id", $"{child}"), ("show_ranking", $"{isShown}"));
            int opened = (
                await client.Post("/comet_open_sub_questions", ("user_id", $"{child}"), ("comet_sub_question_id", step))
            ).Int("id");
            house.Clock.Now = house.Clock.Now.AddSeconds(seconds);
            await client.Post(
                "/comet_answers",
                ("comet_open_sub_question_id", $"{opened}"),
                ("answer", $"{comet.Puzzle(0).Answer}")
            );
        }

        async Task<List<JsonNode>> Page(string query) =>
            (await client!.Get($"/comet_sub_questions/{step}/{query}")).List("cleared_users");
        var around = await Page($"result_around?user_id={child}&per=2");
        Assert.Equal([(40, 5)], around.Skip(1).Select(row => (row.Int("elapsed_time"), row.Int("index"))));
        // The page before the row with 30 seconds holds the two with 20, at 2 and 3. Equal times
        // get indexes of their own, and the answer id tells them apart.
        var before = await Page(
            $"result_before?elapsed_time={around[0].Int("elapsed_time")}&answer_id={around[0].Int("answer_id")}&per=2"
        );
        Assert.Equal([2, 3], before.Select(row => row.Int("index")));
        // Starting from the first of the two 20s, the page must hold the second one and the 30. A
        // cursor of time alone could not point between them.
        var after = await Page(
            $"result_after?elapsed_time={before[0].Int("elapsed_time")}&answer_id={before[0].Int("answer_id")}&per=2"
        );
        Assert.Equal([3, 4], after.Select(row => row.Int("index")));

        // A child who wants to be in no ranking is there for its own family only, also while it is at the menu.
        async Task<IEnumerable<int>> All() =>
            (await Page("result_after?elapsed_time=0&answer_id=0&per=9")).Select(row => row.Int("elapsed_time"));
        Assert.Equal([10, 20, 20, 30, 40], await All());
        // Page reads the captured client, so this makes a stranger the viewer, and the 40 drops
        // out. The 25 was missing from both views.
        client = await house.SignUp();
        Assert.Equal([10, 20, 20, 30], await All());
    }

    [Theory]
    [InlineData("cover-2147483647")]
    [InlineData("sheet-9-4-0-ja")]
    [InlineData("sheet-9-0-9-ja")]
    [InlineData("sheet-9-0-0-xx")]
    [InlineData("medal-0-stars9")]
    public async Task APictureThatIsNoneIsRefused(string name)
    {
        await using var house = new TestHouse();
        var (client, child) = await house.NewChild();
        string cover = (await client.Get($"/users/{child}/comet_questions/9"))["thumbnail_image"]!.Text("url");
        // This also guards the replacement below: if the address did not contain cover-9, it would
        // stay unchanged and fetch a real picture.
        Assert.EndsWith("-cover-9.png", cover);
        using var http = new HttpClient();
        var reply = await http.GetAsync(cover.Replace("cover-9", name), TestContext.Current.CancellationToken);
        Assert.Equal(System.Net.HttpStatusCode.NotFound, reply.StatusCode);
    }

    [Fact]
    public async Task EveryPictureOfTheChallengeIsThere()
    {
        await using var house = new TestHouse();
        var (client, child) = await house.NewChildWithStars(45);
        await client.Post("/comet_read_tutorials", ("user_id", $"{child}"));
        var urls = new HashSet<string>();
        Collect(await client.Get($"/users/{child}/comet_questions?limit=4"));
        Collect(await client.Get($"/users/{child}/menu/5"));
        // The other four kinds of puzzle.
        house.Clock.Now = house.Clock.Now.AddMonths(2);
        Collect(await client.Get($"/users/{child}/comet_questions?limit=4"));
        // The set already holds each address once; this checks that no two of them end in the same
        // file name either.
        Assert.Equal(urls.Count, urls.Select(url => url.Split('/')[^1]).Distinct().Count());

        using var http = new HttpClient();
        foreach (string url in urls)
        {
            var reply = await http.GetAsync(url, TestContext.Current.CancellationToken);
            Assert.True(reply.IsSuccessStatusCode, $"{url}: {string.Join('\n', house.Log)}");
            byte[] picture = await reply.Content.ReadAsByteArrayAsync(TestContext.Current.CancellationToken);
            // A PNG has its name in bytes 1 to 3, and its closing IEND chunk ends with the four
            // letters and a four-byte checksum, hence 8 from the end. A picture that is cut short
            // fails here.
            Assert.True(picture.AsSpan(1).StartsWith("PNG"u8) && picture.AsSpan(picture.Length - 8).StartsWith("IEND"u8), url);
        }

        // Walks the whole reply, so pictures are found at any depth. A null node is neither list
        // nor record and ends the walk there, while a url or thumbnail that is null or no text
        // makes the test fail.
        void Collect(JsonNode? node)
        {
            if (node is JsonArray list)
                foreach (var item in list)
                    Collect(item);
            if (node is not JsonObject record)
                return;
            foreach (var (name, value) in record)
            {
                if (name is "url" or "thumbnail")
                    urls.Add(value!.GetValue<string>());
                else
                    Collect(value);
            }
        }
    }
}
