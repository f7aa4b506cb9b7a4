using System.Text.Json.Nodes;
using Brelvox.Server.Children;
using Brelvox.Server.Data;
using Brelvox.Server.Games;
using Brelvox.Server.Web;

namespace Brelvox.Server.Areas;

/// <summary>
/// The weekly content: one game a week, one play a day. Three stages are cleared by their target score, each opening the next;
/// the fourth is played for a score and a place among the children of this computer.
/// </summary>
internal static class Weekly
{
    private const string Area = "weekly";
    private const int NoPlace = -1;

    public static void Map(Routes routes)
    {
        routes.Get("/users/{user}/menu/7", Top);
        routes.Post(
            "/users/{user}/menu/7/open",
            call =>
            {
                Child.Of(call).SeesFirst(call.Store, CardsOf(Monday(call.Today)));
                return new JsonObject();
            }
        );
        routes.Get("/extra_play/{q_type}/{stage}/{user}", Prepare);
        routes.Post("/extra_play/start", Start);
        routes.Post("/extra_play/stop", call => PlayReport.Stop(call, Child.Of(call), Area));
        routes.Post("/extra_play/finish", Finish);
    }

    /// <summary>The weeks a child has played in, newest first.</summary>
    public static IEnumerable<JsonNode> Records(Call call, Child child) =>
        call
            .Store.Rows(
                $"select distinct monday from weekly_best where child = {child.Id} order by monday desc",
                row => row.GetFieldValue<DateOnly>(0)
            )
            .Select(monday => Content(call, child, monday));

    public static DateOnly Monday(DateOnly day) => day.AddDays(-(((int)day.DayOfWeek + 6) % 7));

    private static string CardsOf(DateOnly monday) => $"cards {monday:yyyyMMdd}";

    private static string Game(Call call, DateOnly monday)
    {
        string? game = call.Store.Row($"select q_type from weekly where monday = {monday}", row => row.GetString(0));
        if (game != null && call.Games.Has(game))
            return game;
        game = Games(call, monday).FirstOrDefault() ?? throw Refusal.NotOpen("there are no games yet");
        call.Store.Run($"insert or replace into weekly (monday, q_type) values ({monday}, {game})");
        return game;
    }

    private static IEnumerable<string> Games(Call call, DateOnly monday) =>
        Seeds.Shuffled(call.Games.ForPlanets, $"week {monday:yyyyMMdd} ");

    private static JsonObject Top(Call call)
    {
        var child = Child.Of(call);
        var monday = Monday(call.Today);
        var lastMonday = monday.AddDays(-7);
        string game = Game(call, monday);
        string? lastGame = call.Store.Row($"select q_type from weekly where monday = {lastMonday}", row => row.GetString(0));
        // The cards that are not drawn show other games; with few games, some of them twice.
        var others = Games(call, monday).Where(other => other != game).DefaultIfEmpty(game).ToList();
        return new JsonObject
        {
            ["user"] = child.ToJson(call),
            ["date"] = call.Today.ToString("yyyy-MM-dd"),
            ["is_first"] = !child.HasSeen(call.Store, CardsOf(monday)),
            ["is_tutorial"] =
                call.Store.Number($"select count(*) from seen where child = {child.Id} and what like 'cards %'") == 0,
            ["dummy_contents"] = Json.List(
                Enumerable.Range(0, ServerRules.OtherCards).Select(card => (JsonNode)others[card % others.Count])
            ),
            ["last_week_content"] = lastGame ?? "",
            ["last_week_best_score"] = Best(call, child, lastMonday, ServerRules.OmegaStage),
            ["last_week_ranking"] = Math.Max(0, Place(call, child, lastMonday)),
            ["best_ranking"] = Math.Max(0, BestPlace(call, child)),
            ["content"] = Content(call, child, monday),
            ["played"] = PlayedToday(call, child) ?? new JsonObject { ["q_type"] = "" },
        };
    }

    private static JsonObject Content(Call call, Child child, DateOnly monday)
    {
        var stages = new JsonArray();
        bool isOpen = true;
        for (int number = ServerRules.FirstWeeklyStage; number <= ServerRules.OmegaStage; number++)
        {
            int best = Best(call, child, monday, number);
            stages.Add(
                (JsonNode)
                    new JsonObject
                    {
                        ["number"] = number,
                        ["best_score"] = best,
                        ["target_score"] = Target(number),
                        ["can_play"] = isOpen,
                        ["is_locked"] = !isOpen,
                        ["weekly_best_score"] =
                            number == ServerRules.OmegaStage
                                ? (int)
                                    call.Store.Number(
                                        $"select max(score) from weekly_best where child = {child.Id} and stage = {number}"
                                    )
                                : best,
                        ["ranking"] = number == ServerRules.OmegaStage ? Place(call, child, monday) : NoPlace,
                    }
            );
            isOpen = call.EverythingOpen || best >= Target(number);
        }
        return new JsonObject
        {
            ["q_type"] = Game(call, monday),
            ["kind"] = "standard",
            ["can_play"] = true,
            ["stages"] = stages,
        };
    }

    /// <summary>The last stage has no target. The session ends a play that reaches it, so it is a score nobody reaches.</summary>
    private static int Target(int stage) => stage == ServerRules.OmegaStage ? ServerRules.HighestScore : Rule(stage).TargetScore;

    private static StageRule Rule(int stage) => ServerRules.Stages[stage - ServerRules.FirstWeeklyStage];

    private static int Best(Call call, Child child, DateOnly monday, int stage) =>
        (int)
            call.Store.Number(
                $"select score from weekly_best where child = {child.Id} and monday = {monday} and stage = {stage}"
            );

    /// <summary>The place in a week's last stage; -1 for who has not played it or is alone.</summary>
    private static int Place(Call call, Child child, DateOnly monday)
    {
        var all = call.Store.Rows(
            $"""
            select child.id, nickname, birthday, score from weekly_best join child on child.id = weekly_best.child
            where monday = {monday} and stage = {ServerRules.OmegaStage} and (show_ranking or child.id = {child.Id})
            """,
            RankedChild.Read
        );
        var rankings = new Rankings(child, call.Today, all);
        return rankings.PlaceIn(rankings.Total) ?? NoPlace;
    }

    private static int BestPlace(Call call, Child child) =>
        call
            .Store.Rows(
                $"select monday from weekly_best where child = {child.Id} and stage = {ServerRules.OmegaStage}",
                row => row.GetFieldValue<DateOnly>(0)
            )
            .Select(monday => Place(call, child, monday))
            .Where(place => place > 0)
            .DefaultIfEmpty(0)
            .Min();

    private static JsonObject? PlayedToday(Call call, Child child)
    {
        if (call.EverythingOpen)
            return null;
        return call.Store.Row(
            $"select q_type, stage, reply from play where child = {child.Id} and area = {Area} and day = {call.Today} and state = 'finished'",
            row =>
            {
                var result = JsonNode.Parse(row.Get<string>("reply"))!;
                var played = new JsonObject { ["q_type"] = row.Get<string>("q_type"), ["stage"] = row.Get<int>("stage") };
                foreach (string name in new[] { "score", "best_score", "before_best_score", "rating", "ranking" })
                    played[name] = result[name]!.DeepClone();
                played["weekly_best_score"] = result["best_score"]!.DeepClone();
                return played;
            }
        );
    }

    private static JsonObject Prepare(Call call)
    {
        var child = Child.Of(call);
        int number = call.Number("stage", ServerRules.FirstWeeklyStage, ServerRules.OmegaStage);
        var game = call.Games.Questions(call.Text("q_type")) ?? throw Refusal.NotFound("no such game");
        var rule = Rule(number);
        var questions = QuestionPicker.Pick(
            game,
            rule.From,
            rule.To,
            $"week {child.Id} {game.QType} {number} {call.Today:yyyyMMdd}"
        );
        var content = Play.Content(game.QType, "ex_" + rule.Name, rule, game.PointsOn(rule), questions);
        content["target_score"] = Target(number);
        content["best_score"] = Best(call, child, Monday(call.Today), number);
        return content;
    }

    private static JsonObject Start(Call call)
    {
        var child = Child.Of(call);
        string game = call.Text("q_type");
        int number = call.Number("stage", ServerRules.FirstWeeklyStage, ServerRules.OmegaStage);
        return PlayReport.Start(
            call,
            child,
            Area,
            game,
            number,
            takesLife: true,
            check: () =>
            {
                child.MustHaveFound(call, Planets.Weekly);
                var monday = Monday(call.Today);
                if (game != Game(call, monday))
                    throw Refusal.NotOpen("this is not the week's game");
                bool isOpen =
                    call.EverythingOpen
                    || number == ServerRules.FirstWeeklyStage
                    || Best(call, child, monday, number - 1) >= Target(number - 1);
                if (!isOpen)
                    throw Refusal.NotOpen("the stage is not open yet");
                if (PlayedToday(call, child) != null)
                    throw Refusal.NotOpen("the game was played today");
            }
        );
    }

    private static JsonObject Finish(Call call)
    {
        var child = Child.Of(call);
        int score = Play.Score(call);
        return PlayReport.Finish(
            call,
            child,
            Area,
            play =>
            {
                var monday = Monday(play.Day);
                bool isOmega = play.Stage == ServerRules.OmegaStage;
                int before = Best(call, child, monday, play.Stage),
                    placeBefore = Place(call, child, monday);
                call.Store.Run(
                    $"""
                    insert into weekly_best (child, monday, stage, score) values ({child.Id}, {monday}, {play.Stage}, {score})
                    on conflict do update set score = max(score, {score})
                    """
                );
                // The first three stages know two ratings: on the way, and there.
                int Rating(int points) =>
                    isOmega ? Rule(play.Stage).Rating(points)
                    : points >= Target(play.Stage) ? 2
                    : 1;
                return new PlayResult(score, before, Rating(score), Rating(before))
                {
                    AllStars = child.Stars(call.Store),
                    Place = isOmega ? Place(call, child, monday) : NoPlace,
                    PlaceBefore = isOmega ? placeBefore : NoPlace,
                }.ToJson();
            }
        );
    }
}
