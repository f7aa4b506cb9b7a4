/*
 * Checks the ids of games in menus, tool scenes, server tables, server replies and mixes against
 * KnownGame and GameRules. KindOf turns an id into a kind or null, and most checks rest on it: an
 * id that leads nowhere has no kind and so fails like one of the wrong kind. The server test asks
 * a TestHouse week after week with its clock moved on, and QtypesIn picks the ids out of the
 * replies.
 */
using System.Text.Json.Nodes;
using Brelvox.Constants;
using Brelvox.Engine.Canvas;
using Brelvox.Engine.Objects;
using Brelvox.Engine.Storage;
using Brelvox.Server;
using Brelvox.Tools;
using Brelvox.UI;
using Brelvox.UI.School;
using Core;
using DataController;
using Games.Kit;

namespace Brelvox.Tests;

/// <summary>Wherever a game is offered, its id leads to a game of the kind that is played there.</summary>
public sealed class GamePlacesTests
{
    private const int Weeks = 104;

    [Fact]
    public void A_school_section_holds_games_of_its_kind_with_no_more_stages_than_they_have()
    {
        // The tiles of all app versions, the kids' menu and the games on trial go into one
        // sequence. Challenge and mix are left out, because they are not held to a kind here.
        var tiles = Enum.GetValues<AppVersion>()
            .Select(SchoolMenu.GamesOf)
            .Append(VelmontKidsMenu.VelmontGames)
            .SelectMany(table => table.Games)
            .Concat(MonitorMenu.OnTrial)
            .Where(tile => tile.Qtype is not (SchoolMenu.QTYPE_CHALLENGE or Qtypes.MIX));

        Assert.All(
            tiles.Distinct(),
            tile =>
            {
                var isJunior = tile.Type == ClassType.Junior;
                Assert.Equal(isJunior ? GameKind.Junior : GameKind.Usual, KindOf(tile.Qtype));
                // A junior tile has exactly one stage; others have up to three if the server lists
                // them so, and up to four otherwise.
                Assert.InRange(
                    tile.StageCount,
                    1,
                    isJunior ? 1
                        : ServerRules.ThreeStages.Contains(tile.Qtype) ? 3
                        : 4
                );
            }
        );
    }

    [Theory]
    [InlineData(SceneName.SCENE_GAMEDEBUG)]
    [InlineData(ToolScenes.AnimationPreview)]
    public async Task A_tool_offers_every_game_and_no_id_that_leads_nowhere(string scene)
    {
        await using var game = new OnlineGame(withGames: false);
        // The templates are registered before the scene is loaded, and the choices are read once
        // the scene has become the current one.
        ScreenTemplate.RegisterAll();
        Scenes.Load(scene);
        await game.Until(() => Scenes.Current == scene);

        var offered = OnScreen.Find("game")!.Get<DropDown>()!.Choices.Select(choice => choice.Keyword).ToList();

        // The two checks go opposite ways: no choice may be unknown, and no game with rules may be
        // missing. A known id without rules may be offered.
        Assert.Empty(offered.Except(KnownGame.Qtypes));
        Assert.Empty(GameRules.All.Keys.Except(offered));
    }

    [Fact]
    public void The_servers_tables_name_games_of_the_right_kind()
    {
        // This holds both ways: a game that is not of the usual kind must be in the table, and the
        // table may hold no other.
        Assert.Equal(
            GameRules.All.Keys.Where(qtype => KindOf(qtype) != GameKind.Usual).Order(),
            ServerRules.NotOnPlanets.Order()
        );
        AssertUsual([.. ServerRules.FirstGames, .. ServerRules.ThreeStages]);
        Assert.Empty(ServerRules.Mixes.Except(KnownGame.Qtypes));
    }

    [Theory]
    [InlineData("/users/{0}/menu/1")]
    [InlineData("/users/{0}/menu/2")]
    [InlineData("/users/{0}/menu/3")]
    [InlineData("/users/{0}/menu/5")]
    [InlineData("/users/{0}/menu/7")]
    [InlineData("/play/mix/1/{0}?is_free=true")]
    public async Task For_two_years_the_server_draws_only_games_that_are_played_for_stars(string route)
    {
        await using var house = new TestHouse(withGames: false) { GamesFolder = Path.Combine(Content.Root, "Games") };
        var (client, child) = await house.NewChildWithStars(60);
        List<string> drawn = [];
        // The first request is made at the starting time and the clock moves on after each, so the
        // last one is 103 weeks later.
        for (var week = 0; week < Weeks; week++, house.Clock.Now = house.Clock.Now.AddDays(7))
            drawn.AddRange(QtypesIn(await client.Get(string.Format(route, child))));

        // Except also drops repeats. The mix itself and empty ids are not games to be judged.
        AssertUsual([.. drawn.Except([Qtypes.MIX, ""])]);
    }

    /// <summary>
    /// The sequences are compared in order, so both tables must also list these games in the same
    /// order.
    /// </summary>
    [Fact]
    public void A_mix_without_a_server_is_drawn_from_the_games_that_are_played_for_stars() =>
        Assert.Equal(
            GameRules.All.Keys.Where(qtype => KindOf(qtype) == GameKind.Usual),
            KnownGame.Qtypes.Where(qtype => ShippedQuestions.PartOfMix(qtype, Stage.easy) is not null)
        );

    /// <summary>
    /// Null stands for an unknown id as well as for a known one without rules.
    /// </summary>
    private static GameKind? KindOf(string qtype) =>
        KnownGame.Exists(qtype) ? GameRules.All.GetValueOrDefault(qtype)?.Kind : null;

    /// <summary>
    /// An empty list fails, as otherwise a reply without any ids would pass unnoticed. A null kind
    /// differs from Usual and fails too.
    /// </summary>
    private static void AssertUsual(List<string> qtypes)
    {
        Assert.NotEmpty(qtypes);
        Assert.DoesNotContain(qtypes, qtype => KindOf(qtype) != GameKind.Usual);
    }

    /// <summary>
    /// Walks arrays and objects to any depth. {"a": [{"q_type": "x"}], "b": 1} gives "x"; plain
    /// values and null give nothing. A q_type of null comes out as an empty string.
    /// </summary>
    private static IEnumerable<string> QtypesIn(JsonNode? reply) =>
        reply switch
        {
            JsonArray list => list.SelectMany(QtypesIn),
            JsonObject map => map.SelectMany(field => field.Key == "q_type" ? [$"{field.Value}"] : QtypesIn(field.Value)),
            _ => [],
        };
}
