using Brelvox.Server.Games;
using Brelvox.Server.Web;

namespace Brelvox.Server.Children;

/// <summary>One week of the weekly content: its game, and what the children reached in its four stages.</summary>
public sealed class Week
{
    private readonly Call call;
    private readonly DateOnly monday;

    private Week(Call call, DateOnly monday)
    {
        this.call = call;
        this.monday = monday;
    }

    public Week Before => new(call, monday.AddDays(-7));

    /// <summary>The game of a week that somebody has seen; null for the others.</summary>
    public string? KnownGame => call.Store.Row($"select q_type from weekly where monday = {monday}", row => row.GetString(0));

    /// <summary>The name under which a child's drawing of the card is noted.</summary>
    public string Cards => $"cards {monday:yyyyMMdd}";

    private IEnumerable<string> Shuffled =>
        Seeds.Shuffled(
            [.. call.Games.ForPlanets],
            $"week {monday:yyyyMMdd} ",
            call.Store.Rows($"select q_type from weekly where monday < {monday} order by monday desc", row => row.GetString(0))
        );

    public static Week Of(Call call, DateOnly day) => new(call, MondayOf(day));

    public static DateOnly MondayOf(DateOnly day) => day.AddDays(-(((int)day.DayOfWeek + 6) % 7));

    /// <summary>The weeks a child has played in, newest first.</summary>
    public static List<Week> AllOf(Call call, Child child) =>
        call.Store.Rows(
            $"select distinct monday from weekly_best where child = {child.Id} order by monday desc",
            row => new Week(call, row.GetFieldValue<DateOnly>(0))
        );

    public static StageRule Rule(int stage) => ServerRules.Stages[stage - ServerRules.FirstWeeklyStage];

    /// <summary>The last stage has no target. The session ends a play that reaches it, so it is a score nobody reaches.</summary>
    public static int Target(int stage) => stage == ServerRules.OmegaStage ? ServerRules.HighestScore : Rule(stage).TargetScore;

    /// <summary>The game is drawn when somebody first asks, and stays.</summary>
    public string Game()
    {
        if (KnownGame is { } known && call.Games.Has(known))
            return known;
        string game = Shuffled.FirstOrDefault() ?? throw Refusal.NotOpen("there are no games yet");
        call.Store.Run($"insert or replace into weekly (monday, q_type) values ({monday}, {game})");
        return game;
    }

    /// <summary>What the cards show that are not drawn; with few games, some of them twice.</summary>
    public IEnumerable<string> OtherCards()
    {
        string game = Game();
        var others = Shuffled.Where(other => other != game).DefaultIfEmpty(game).ToList();
        return Enumerable.Range(0, ServerRules.OtherCards).Select(card => others[card % others.Count]);
    }

    /// <summary>A stage opens when the one before has reached its target.</summary>
    public bool IsOpen(Child child, int stage) =>
        call.EverythingOpen || stage == ServerRules.FirstWeeklyStage || Best(child, stage - 1) >= Target(stage - 1);

    public int Best(Child child, int stage) =>
        (int)
            call.Store.Number(
                $"select score from weekly_best where child = {child.Id} and monday = {monday} and stage = {stage}"
            );

    /// <summary>The place in the last stage; null for who has not played it or is alone.</summary>
    public int? Place(Child child)
    {
        var all = call.Store.Rows(
            $"""
            select child.id, nickname, birthday, score from weekly_best join child on child.id = weekly_best.child
            where monday = {monday} and stage = {ServerRules.OmegaStage} and (show_ranking or child.id = {child.Id})
            """,
            RankedChild.Read
        );
        var rankings = new Rankings(child, call.Today, all);
        return rankings.PlaceIn(rankings.Total);
    }

    public void Keep(Child child, int stage, int score) =>
        call.Store.Run(
            $"""
            insert into weekly_best (child, monday, stage, score) values ({child.Id}, {monday}, {stage}, {score})
            on conflict do update set score = max(score, {score})
            """
        );
}
