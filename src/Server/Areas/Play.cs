/*
 * Serves the question sets of the planets' games and turns a reported score into stored bests,
 * stars and places. Prepare hands out the questions, Start opens a play through PlayReport once
 * its checks pass, and Finish closes it and builds the reply in Result. StageOf settles the stage
 * number for them; it counts from 1, while the list from Stage.AllOf is indexed from 0. Free plays
 * branch off before PlayReport: they get play id 0 and their score is never written.
 */
using System.Text.Json.Nodes;
using Brelvox.Server.Children;
using Brelvox.Server.Games;
using Brelvox.Server.Web;

namespace Brelvox.Server.Areas;

/// <summary>Plays on the main and the premium planet: questions, start, stop, and the result with its stars.</summary>
internal static class Play
{
    public static void Map(Routes routes)
    {
        routes.Get("/play/{q_type}/{stage}/{user}", Prepare);
        routes.Post("/play/start", Start);
        // A free play was never opened through PlayReport.Start, so there is nothing to close and
        // the answer is empty.
        routes.Post(
            "/play/stop",
            call => IsFree(call) ? new JsonObject() : PlayReport.Stop(call, Child.Of(call), PlayArea.Planets)
        );
        routes.Post("/play/finish", Finish);
    }

    private static bool IsFree(Call call) => call.Find("is_free") == "true";

    /// <summary>A developer goes through all questions of a game in their order. It is scored like the first stage.</summary>
    private static bool IsTestPlay(Call call) => call.Find("stage") == "0" && call.EverythingOpen;

    private static int StageOf(Call call, string qtype)
    {
        // A mix has no entry among the games, so a name passes as either of the two; anything else
        // is refused before Stage.CountOf sees it.
        if (!call.Games.Has(qtype) && !ServerRules.Mixes.Contains(qtype))
            throw Refusal.NotFound("no such game");
        // A test play asks for stage 0 and gets 1, which keeps the callers' "number - 1" a valid
        // index.
        return IsTestPlay(call) ? 1 : call.Number("stage", 1, Stage.CountOf(qtype));
    }

    /// <summary>Longer names come first: the client tells a question's game by the first name it finds in the question's.</summary>
    private static IEnumerable<string> GamesOfMix(Call call, string seed) =>
        Seeds.Shuffled(call.Games.ForPlanets, seed).Take(ServerRules.GamesPerCourse).OrderByDescending(game => game.Length);

    private static JsonObject Prepare(Call call)
    {
        var child = Child.Of(call);
        string qtype = call.Text("q_type");
        int number = StageOf(call, qtype);
        var stage = Stage.AllOf(call, child, qtype)[number - 1];
        var rule = stage.Rule;
        // Part of the seed, so the same child, game and stage lead to the same seed all day and to
        // another one tomorrow.
        string day = $"{number} {call.Today:yyyyMMdd}";
        JsonArray Pick(GameQuestions game) =>
            IsTestPlay(call)
                ? Json.List(game.Questions.Select(question => JsonObject.Create(question)))
                : QuestionPicker.Pick(game, rule.From, rule.To, $"{child.Id} {game.QType} {day}");

        // No questions under this name means a mix, since StageOf let nothing else through. The
        // mix is given Pick itself, so that each of its games is drawn with a seed holding its own
        // name.
        var content = call.Games.Questions(qtype) is { } game
            ? PlayContent.Of(qtype, rule.Name, rule, game.PointsOn(rule), Pick(game))
            : PlayContent.OfMix(call.Games, qtype, rule.Name, rule, GamesOfMix(call, $"{child.Id} {qtype} {day}"), Pick);
        content["best_score"] = stage.Score;
        content["best_star"] = stage.Stars;
        return content;
    }

    private static JsonObject Start(Call call)
    {
        var child = Child.Of(call);
        string qtype = call.Text("q_type");
        int number = StageOf(call, qtype);
        if (IsFree(call))
            return new JsonObject
            {
                ["play_id"] = 0,
                ["life"] = Lives.Of(child, call).ToJson(),
                ["is_expedition"] = false,
            };
        return PlayReport.Start(
            call,
            child,
            PlayArea.Planets,
            qtype,
            number,
            takesLife: true,
            check: () =>
            {
                if (call.EverythingOpen)
                    return;
                // Planet, stage and day are checked in this order, and the first that fails gives
                // the refusal.
                if (GamePlanet.Of(call, child, qtype) == null)
                    throw Refusal.NotOpen("the game is on none of the child's planets");
                if (!Stage.AllOf(call, child, qtype)[number - 1].IsOpen)
                    throw Refusal.NotOpen("the stage is not open yet");
                if (GameRecord.PlayedToday(call, child, qtype) != null)
                    throw Refusal.NotOpen("the game was played today");
            }
        );
    }

    private static JsonObject Finish(Call call)
    {
        var child = Child.Of(call);
        int score = PlayReport.Score(call);
        // A free play is for trying out: it shows a result and leaves no trace.
        if (IsFree(call))
            return Result(call, child, call.Text("q_type"), StageOf(call, call.Text("q_type")), score, keep: false);
        // Game and stage come from the play that was opened, not from the request; a free play has
        // no such record and must name them again.
        return PlayReport.Finish(
            call,
            child,
            PlayArea.Planets,
            play => Result(call, child, play.QType, play.Stage, score, keep: true)
        );
    }

    private static JsonObject Result(Call call, Child child, string qtype, int number, int score, bool keep)
    {
        var before = Stage.AllOf(call, child, qtype)[number - 1];
        int stars = before.Rule.Stars(score);
        // Must be read before the insert: taken afterwards it would equal starsNow, and no new
        // rocket would ever show.
        int starsBefore = child.Stars(call.Store);
        if (keep)
        {
            // Score and stars are raised separately and never lowered: with 80 points and 2 stars
            // stored, a play of 60 points and 1 star changes nothing.
            call.Store.Run(
                $"""
                insert into best (child, q_type, stage, score, stars) values ({child.Id}, {qtype}, {number}, {score}, {stars})
                on conflict do update set score = max(score, {score}), stars = max(stars, {stars})
                """
            );
        }
        int starsNow = child.Stars(call.Store);
        // Compared with the count before the play. A jump from 1 rocket to 3 reports only rocket
        // 3, the newest.
        int rocket = Rockets.CountFor(starsNow);
        // Queried after the insert, so a kept score already counts in the places.
        var rankings = new Rankings(child, call.Today, BestOfAll(call, child, qtype, number));
        // The last argument is 0 on a first play, as there is no earlier score to rate.
        return new PlayResult(
            score,
            before.Score,
            before.Rule.Rating(score),
            before.IsPlayed ? before.Rule.Rating(before.Score) : 0
        )
        {
            StageStars = stars,
            StageStarsBefore = before.Stars,
            AllStars = starsNow,
            NewRocket = rocket > Rockets.CountFor(starsBefore) ? (rocket, child.RocketColor) : null,
            Places = rankings.Places(),
            IsChild = rankings.IsChild,
        }.ToJson();
    }

    /// <summary>
    /// Children who do not show their ranking are left out, except the one asking. No account is
    /// filtered, so the children of all accounts in the store compete.
    /// </summary>
    private static List<RankedChild> BestOfAll(Call call, Child child, string qtype, int stage) =>
        call.Store.Rows(
            $"""
            select child.id, nickname, birthday, score from best join child on child.id = best.child
            where q_type = {qtype} and stage = {stage} and (show_ranking or child.id = {child.Id})
            """,
            RankedChild.Read
        );
}
