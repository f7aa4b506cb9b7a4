/*
 * Fills the database with an invented past for one child on planets, towers, contests, comets and
 * weeks. Write is the way in: it loops over each area and leaves the statements to that area's
 * writer, and all writers but the one for comets add finished plays through WritePlay. They share
 * one random generator seeded with the child, so the order of the calls is part of the result. The
 * months, weeks and comet numbers are counted back from today.
 */
using Brelvox.Server.Comets;
using Brelvox.Server.Data;
using Brelvox.Server.Games;

namespace Brelvox.Server.Children;

/// <summary>For scripts and tests: months of play on every planet, up to yesterday. The same child always gets the same past.</summary>
internal sealed class SamplePast(Store store, GameShelf shelf, int child, DateOnly today)
{
    /// <summary>
    /// Contests counts months, not rows, since some months get three stages. Towers and Comets are
    /// upper limits: fewer games or low comet numbers give fewer.
    /// </summary>
    private const int Towers = 7,
        Contests = 16,
        Comets = 6,
        Weeks = 6;

    /// <summary>
    /// Each draw depends on the ones before it, tokens included. One more draw, or writers in
    /// another order, changes everything that is written afterwards.
    /// </summary>
    private readonly Random random = new(child);
    /// <summary>
    /// Sorted, because the place of a game decides its planet, its kind and which draws it gets.
    /// </summary>
    private readonly string[] games = [.. shelf.ForPlanets.Order()];

    public void Write()
    {
        foreach (var (index, game) in games.Index())
            WriteGame(game, index);
        // The first five towers are cleared. The last two get a number below RoomsPerTower,
        // perhaps 0, so they are still being climbed.
        foreach (var (index, game) in games.Take(Towers).Index())
            WriteTower(game, index < Towers - 2 ? ServerRules.RoomsPerTower : random.Next(ServerRules.RoomsPerTower));
        for (int monthsAgo = 0; monthsAgo < Contests; monthsAgo++)
            WriteContest(today.AddMonths(-monthsAgo));
        int comet = Comet.On(today).Number;
        // Counts down and stops before 0, so comet 3 gives 3, 2 and 1 only. The remainder plus one
        // keeps the steps between 1 and Comet.Steps.
        for (int number = comet; number > Math.Max(0, comet - Comets); number--)
            WriteComet(number, steps: number % Comet.Steps + 1);
        for (int weeksAgo = 0; weeksAgo < Weeks; weeksAgo++)
            WriteWeek(weeksAgo);
    }

    private void WriteGame(string game, int index)
    {
        // Places 0 to 2 are free, 3 is premium, 4 to 6 are standard, 7 is premium again, and so
        // on.
        var (planet, kind) = index % 4 == 3 ? (Planets.Premium, "premium") : (Planets.Main, index < 3 ? "free" : "standard");
        store.Run(
            $"insert or replace into planet_game values ({child}, {planet}, {game}, {kind}, {today.AddDays(-1 - index)}, 0)"
        );
        // The upper bound of Next is exclusive, hence the + 1. A draw of 0 leaves the game on its
        // planet without any result.
        int stages = random.Next(Stage.CountOf(game) + 1);
        for (int stage = 1; stage <= stages; stage++)
        {
            int stars = stage < stages ? ServerRules.StarsPerStage : random.Next(1, ServerRules.StarsPerStage + 1);
            // Multiplies before dividing, as whole numbers would otherwise turn a share below one
            // into 0.
            int score = ServerRules.Stages[stage - 1].TargetScore * stars / ServerRules.StarsPerStage;
            store.Run($"insert or replace into best values ({child}, {game}, {stage}, {score}, {stars})");
            WritePlay(PlayArea.Planets, game);
        }
    }

    private void WriteTower(string game, int rooms)
    {
        store.Run($"insert or replace into tower values ({child}, {game}, 1, {rooms}, {rooms})");
        // The finished play matters even with 0 rooms: without it Tower.OpenTo would call the
        // tower new.
        WritePlay(PlayArea.Dungeon, game);
    }

    private void WriteContest(DateOnly day)
    {
        int[] stages = day.Month % ServerRules.WorldCupEvery == 0 ? [10, 11, 12] : [20];
        foreach (int stage in stages)
        {
            string points = string.Join(' ', Enumerable.Range(0, ServerRules.GamesPerCourse).Select(_ => random.Next(3, 11)));
            int score = random.Next(80, 400),
                rating = random.Next(1, 6);
            store.Run(
                $"""
                insert or replace into contest_result
                values ({child}, {day.ToString("yyyyMM")}, {stage}, {score}, {rating}, 12, 9.5, {points})
                """
            );
            WritePlay(PlayArea.Contests, "monthly", stage);
        }
    }

    private void WriteComet(int comet, int steps)
    {
        for (int step = 0; step < steps; step++)
        {
            int answers = random.Next(1, ServerRules.CometAnswers + 1);
            store.Run(
                $"""
                insert or replace into comet_step (child, comet, step, opened_at, opens, answers, seconds, is_cleared)
                values ({child}, {comet}, {step}, {today.ToDateTime(default)}, 1, {answers}, 60, 1)
                """
            );
        }
    }

    /// <summary>This week lacks its third crown; last week ended on the omega stage.</summary>
    private void WriteWeek(int weeksAgo)
    {
        // Counted from Monday, since weeks are stored and looked up by that day.
        var monday = Week.MondayOf(today).AddDays(-7 * weeksAgo);
        string game = games[weeksAgo % games.Length];
        store.Run($"insert or ignore into weekly values ({monday}, {game})");
        int stages = weeksAgo switch
        {
            0 => 3,
            1 => 4,
            _ => random.Next(1, 4),
        };
        for (int stage = 0; stage < stages; stage++)
        {
            // Each stage but the last reaches its target exactly, which is what opens the next
            // one. The last gets 30 to 94 percent: a target of 1000 drawn at 30 gives 300.
            int score = ServerRules.Stages[stage].TargetScore * (stage < stages - 1 ? 100 : random.Next(30, 95)) / 100;
            store.Run(
                $"insert or replace into weekly_best values ({child}, {monday}, {ServerRules.FirstWeeklyStage + stage}, {score})"
            );
            WritePlay(PlayArea.Weekly, game);
        }
    }

    /// <summary>
    /// Dated yesterday and taking no life, so the child keeps all lives and nothing counts as
    /// finished today.
    /// </summary>
    private void WritePlay(string area, string game, int stage = 1) =>
        store.Run(
            $"""
            insert into play (child, area, q_type, stage, token, day, takes_life, state)
            values ({child}, {area}, {game}, {stage}, {$"past {random.NextInt64()}"}, {today.AddDays(-1)}, 0, 'finished')
            """
        );
}
