/*
 * Checks which questions and which music the server hands out for a play, as seen in the replies
 * to /play/{game}/{stage}/{child}. A TestHouse holds the server, its question files and a clock
 * that the tests move by hand; NewChild gives a client with a token and a child to ask for. The
 * tests compare replies across stages, days, restarts and games, so the order of asking,
 * restarting and moving the clock is part of each check.
 */
using Brelvox.Server;

namespace Brelvox.Tests;

public sealed class QuestionTests
{
    [Theory]
    [InlineData(3)]
    [InlineData(1)]
    public async Task EachStageAsksItsOwnDifficultyAndAnotherDayBringsOthers(int perNumber)
    {
        await using var house = new TestHouse(withGames: false);
        house.WriteQuestions("game01", perNumber);
        house.WriteQuestions("game02", perNumber);
        var (client, child) = await house.NewChild();
        int lowest = 0;
        for (int stage = 1; stage <= 4; stage++)
        {
            string route = $"/play/game01/{stage}/{child}";
            var content = await client.Get(route);
            var levels = content
                .List("questions")
                .GroupBy(question => question.Int("sortingnum"))
                .OrderBy(level => level.Key)
                .ToList();

            Assert.Equal(ServerRules.Stages[stage - 1].Name, content.Text("stage"));
            Assert.True(
                levels[0].Key > lowest && levels.Count >= 8,
                $"stage {stage}: {levels.Count} levels from {levels[0].Key}"
            );
            Assert.All(
                levels.Skip(1),
                level => Assert.True(level.Count() >= 3, $"level {level.Key} of stage {stage} has {level.Count()}")
            );
            Assert.Equal(
                content.List("questions").Count,
                content.List("questions").Select(question => question.Text("name")).Distinct().Count()
            );
            // The next stage must begin above this level: after a stage that begins at 5, one that
            // begins at 5 again fails.
            lowest = levels[0].Key;

            await house.Restart();
            client = new TestClient(house.Server.Address) { Token = client.Token };
            // On the same day a server started anew must give the same reply, so the choice can't
            // rest on what the last one held in memory.
            Assert.Equal(content.ToJsonString(), (await client.Get(route)).ToJsonString());
            // The clock stays moved, so the next stage is asked for a day later.
            house.Clock.Now = house.Clock.Now.AddDays(1);
            var names = content.List("questions").Select(question => question.Text("name")).ToHashSet();
            Assert.Contains((await client.Get(route)).List("questions"), question => !names.Contains(question.Text("name")));
        }
    }

    [Fact]
    public async Task OnlyTheFirstStageBeginsWithTheSameQuestionsEveryDay()
    {
        await using var house = new TestHouse();
        var (client, child) = await house.NewChild();
        // Indexed by stage: place 0 stays unused, and different[2..] covers stages 2 to 4.
        int[] different = new int[5];
        for (int stage = 1; stage <= 4; stage++)
        {
            var first = new HashSet<string>();
            // The clock is never set back between stages, so stage 1 sees days 0 to 13, stage 2
            // days 14 to 27, and so on.
            for (int day = 0; day < 14; day++, house.Clock.Now = house.Clock.Now.AddDays(1))
            {
                var questions = (await client.Get($"/play/game01/{stage}/{child}")).List("questions");
                int lowest = questions.Min(question => question.Int("sortingnum"));
                first.UnionWith(
                    questions.Where(question => question.Int("sortingnum") == lowest).Select(question => question.Text("name"))
                );
            }
            different[stage] = first.Count;
        }
        // Names that return are counted once, so a single day with another first question would
        // make this more than 3.
        Assert.Equal(3, different[1]);
        Assert.All(different[2..], count => Assert.True(count >= 12, $"{count} first questions in two weeks"));
    }

    [Fact]
    public async Task AChildHearsEveryTuneAsItGoesThroughTheGames()
    {
        await using var house = new TestHouse(withGames: false);
        var games = Enumerable.Range(1, 40).Select(number => $"game{number:00}").ToList();
        games.ForEach(game => house.WriteQuestions(game, perNumber: 1));
        var (client, child) = await house.NewChild();

        var heard = new HashSet<string>();
        foreach (string game in games)
            heard.Add((await client.Get($"/play/{game}/1/{child}")).Text("bgm"));

        // Fails for a tune that none of the 40 games plays, and also for one that the rules don't
        // list.
        Assert.Equal(ServerRules.PlayMusic.Order(), heard.Order());
    }

    [Fact]
    public async Task DecimalsKeepTheirPointAndTheFirstQuestionIsTheTutorials()
    {
        await using var house = new TestHouse();
        house.WriteQuestions("game01", perNumber: 1);
        var (client, child) = await house.NewChild();

        // The raw text is needed, since a parsed number no longer shows how it was written.
        string content = (await client.Send(HttpMethod.Get, $"/play/game01/1/{child}")).Body;

        Assert.Contains("\"bonus_rate\":0.5,", content);
        // The finger explains only questions made with the number 1, so no other question may be given it.
        Assert.Contains("{\"sortingnum\":1,\"name\":\"game01_001_1\"", content);
        // Split gives one piece more than there are matches, so 2 means exactly one. The comma
        // keeps 10 or 11 from matching.
        Assert.Equal(2, content.Split("\"sortingnum\":1,").Length);
    }
}
