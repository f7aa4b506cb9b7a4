/*
 * Drives the developer tools by their visible buttons and fields, with a server running beside
 * them. The constructor gives the server the questions of three games and registers the scenes,
 * which has to come before a test opens one. Tests then go through Open, and often Choose and
 * Launch, and wait with game.Until, which lets the server's answers come in between looks at the
 * screen. The boss tests steer the server through a school file in its data folder and through
 * faults set on its paths. The log gathers errors, and many tests end by asserting that it stayed
 * empty.
 */
using Brelvox.Constants;
using Brelvox.Engine.Canvas;
using Brelvox.Engine.Objects;
using Brelvox.Engine.Pointer;
using Brelvox.Models;
using Brelvox.Questions;
using Brelvox.Server.School;
using Brelvox.Tools;
using Brelvox.UI;
using Core;
using DataController;
using Games.Kit;

namespace Brelvox.Tests;

/// <summary>The launchers, the animation preview and the boss event, with real games and the real server.</summary>
public sealed class ToolTests : IAsyncDisposable
{
    private const string BossButton = "コンテンツ/名前/boss",
        Waiting = "ボス/まっています";

    /// <summary>
    /// Starts without games; the constructor copies in the few that these tests need.
    /// </summary>
    private readonly OnlineGame game = new(withGames: false);
    private readonly HeardLog log = new();

    public ToolTests()
    {
        // The server finds a game's questions in a folder named after its qtype, inside a family
        // folder.
        foreach (var qtype in (string[])["rivermaze", "piping", "spotdiff"])
        {
            var folder = Directory.CreateDirectory(Path.Combine(game.House.GamesFolder, "Family", qtype));
            File.Copy(Project.QuestionsOf(GameRules.All[qtype]), Path.Combine(folder.FullName, "questions.json"));
        }
        SignUpResponse.TestAccount = game.House.Server.TestAccount;
        ScreenTemplate.RegisterAll();
    }

    private static string? Question => SolvingFinger.Game?.GetQuestionInfo().name;

    /// <summary>
    /// The stage is the second field of the game's comma-separated data, so this depends on that
    /// order. It needs a GameModel in the scene, which means a game must have been opened.
    /// </summary>
    private static Stage PlayedStage =>
        StageConverter.GetStage(World.Current.Scene.GetBelow<GameModel>()!.SerializeGameData().Split(',')[1]);

    /// <summary>
    /// Ids may be parted by spaces or line breaks. Named games come first in the given order, known
    /// games that were not named follow, and an unknown id is kept.
    /// </summary>
    [Fact]
    public void A_list_keeps_its_order_and_lacks_no_game()
    {
        var list = GameList.Of("spotdiff unheardof\n piping");
        Assert.Equal(["spotdiff", "unheardof", "piping"], list[..3]);
        // Comparing both sides sorted shows that nothing is missing and nothing appears twice,
        // wherever the remaining games stand.
        Assert.Equal(KnownGame.Qtypes.Append("unheardof").Order(), list.Order());

        var shown = GameList.DropDown(Hand.NewScreen(), list[..2], null, new(900, 100), default).Choices;
        // A known game is offered under its display name, an unknown one under its id.
        Assert.Equal([GameTexts.NameOf("spotdiff"), "unheardof"], shown.Select(choice => choice.Text));
    }

    /// <summary>
    /// Without a tick the test stage is played. Ticking hard and then easy still plays hard, so the
    /// later tap does not simply win. The same tick leads to another stage in another kind of game:
    /// normal becomes challengey in the World Cup practice, and veryhard becomes monthly3.
    /// </summary>
    [Theory]
    [InlineData("rivermaze", "", Stage.test, typeof(NormalView))]
    [InlineData("rivermaze", "hard easy", Stage.hard, typeof(NormalView))]
    [InlineData("worldcuppractice", "normal", Stage.challengey, typeof(WorldCupView))]
    [InlineData("monthly", "veryhard", Stage.monthly3, typeof(MonthlyView))]
    public async Task The_launcher_plays_the_stage_of_the_last_tick(string qtype, string ticks, Stage stage, Type view)
    {
        // Dropping empty entries turns "" into no ticks at all; otherwise the launcher would be
        // asked for a button without a name.
        await Launch(qtype, ticks.Split(' ', StringSplitOptions.RemoveEmptyEntries));
        await game.Until(() => Hand.CanTouch("pause"));
        Assert.Equal(stage, PlayedStage);
        Assert.IsType(view, game.World.Scene.GetBelow<HudView>());
        Assert.Empty(log.Errors);
    }

    [Fact]
    public async Task The_error_check_walks_from_the_chosen_game_to_the_end()
    {
        await Launch("tutorial", "error check");
        // Start can be touched again once the check is over, so both conditions together mean
        // finished and not just counted.
        await game.Until(() => Hand.Sees("Loaded and started: 2.") && Hand.CanTouch("Start"));
        Assert.Empty(log.Errors);
    }

    [Fact]
    public async Task What_is_typed_into_the_launcher_stops_no_error_check()
    {
        const string Seconds = "seconds to play input";
        await Open(SceneName.SCENE_GAMEDEBUG);
        Choose("tutorial");
        Hand.Tap("error check");
        Hand.Tap(Seconds);
        World.Current.Input.KeyPressed(Key.SelectAll);
        // Two backspaces leave no number in either case: "1<" if the field keeps every character,
        // nothing if it keeps digits alone.
        World.Current.Input.Typed("1<c0");
        World.Current.Input.KeyPressed(Key.Backspace);
        World.Current.Input.KeyPressed(Key.Backspace);
        Hand.Tap("Start");
        // The field is locked while the check runs and comes back when it ends.
        Assert.False(Hand.CanTouch(Seconds));
        await game.Until(() => Hand.Sees("Loaded and started: 2.") && Hand.CanTouch(Seconds));
        Assert.Empty(log.Errors);
    }

    [Fact]
    public async Task Screenshots_are_taken_once_of_every_question()
    {
        var taken = new List<string>();
        // Takes the place of the real camera, so that file names are collected and no pictures are
        // written. It has to be set before the launch.
        DebugLoader.Camera = taken.Add;
        await Launch("rivermaze", "screenshots");
        await game.Until(() => taken.Contains($"screenshots/{ShippedQuestions.NameAt("rivermaze", 100)}.png"));
        // Gives a surplus picture the time to appear; the exact count below would otherwise miss
        // it.
        Hand.Pass(1);
        Assert.Equal((300, 300), (taken.Count, taken.Distinct().Count()));
    }

    [Fact]
    public async Task A_tower_that_was_climbed_to_its_top_opens_again_and_its_rooms_are_photographed()
    {
        var taken = new List<string>();
        DebugLoader.Camera = taken.Add;
        // Signing in comes first because the rooms are given to BaseResponse.UserId.
        await game.Do(DeveloperPlay.SignIn);
        game.House.Server.GiveRooms(BaseResponse.UserId, "rivermaze", 1, 50);
        await Launch("rivermaze", "dungeon", "screenshots");
        await game.Until(() => taken.Count >= 50);
        // The wait ends at the fiftieth picture, so more time must pass before the count can prove
        // that no further one follows.
        Hand.Pass(1);
        Assert.Equal(50, taken.Count);
        Assert.Empty(log.Errors);
    }

    /// <summary>
    /// The launcher must stay usable after the mistake: the message names the place and number, and
    /// Start can be touched again.
    /// </summary>
    [Theory]
    [InlineData("tower")]
    [InlineData("room")]
    public async Task A_tower_or_room_that_does_not_exist_is_named_and_another_can_be_typed(string place)
    {
        await Open(SceneName.SCENE_GAMEDEBUG);
        Choose("rivermaze");
        Hand.Tap("dungeon");
        Hand.Tap("screenshots");
        Hand.Tap($"{place} input");
        World.Current.Input.KeyPressed(Key.SelectAll);
        World.Current.Input.Typed("99");
        Hand.Tap("Start");
        await game.Until(() => Hand.Sees($"rivermaze: There is no {place} 99.") && Hand.CanTouch("Start"));
        Assert.Empty(log.Errors);
    }

    [Fact]
    public async Task A_take_begins_with_the_named_question_after_mistakes_and_is_remembered()
    {
        var wanted = ShippedQuestions.NameAt("rivermaze", 50);
        await Open(ToolScenes.VideoCapture);
        // No game, a misspelt game and an unknown question of a real game. Each must leave the
        // tool open with no play begun, so that the next entry can follow in the same scene.
        foreach (var (qtype, question) in ((string, string)[])[("", ""), ("rivermace", ""), ("rivermaze", "nothing")])
        {
            Film(qtype, question);
            Assert.True(Hand.CanTouch("Start"));
            Assert.Null(game.World.Scene.GetBelow<HudView>());
        }
        Film("rivermaze", wanted);
        Assert.Equal((wanted, false), (Question, Hand.CanTouch("Start")));

        await Open(ToolScenes.VideoCapture);
        // Opening the scene anew builds new fields, so their text must come from what the last
        // take remembered.
        Assert.Equal(["rivermaze", wanted], game.World.Scene.AllBelow<TextField>().Select(field => field.Text));
        // An empty question is no mistake once the game is known: the take begins with the first
        // one.
        Film("rivermaze", "");
        Assert.Equal(ShippedQuestions.NameAt("rivermaze", 0), Question);
    }

    [Fact]
    public async Task Starting_an_animation_again_replaces_it()
    {
        await Open(ToolScenes.AnimationPreview);
        Choose("rivermaze");
        Hand.Tap("Start");
        var first = game.World.Scene.GetBelow<GamePreview>();
        Hand.Tap("Start");
        // Single fails if the first preview is still there beside the second.
        var second = Assert.Single(game.World.Scene.AllBelow<GamePreview>());
        Assert.NotSame(first, second);
        // The new preview must also run, which a finished round proves.
        Hand.Until(() => second.Rounds > 0, "the finger's answer");
    }

    /// <summary>
    /// The number after "start," picks the stage: 1 normal, 2 hard, 3 veryhard. Words before it,
    /// spaces around it and further fields do not matter. A missing or unknown number gives easy,
    /// so no announcement among these fails.
    /// </summary>
    [Theory]
    [InlineData("start,1", Stage.normal)]
    [InlineData("start, 2", Stage.hard)]
    [InlineData("now start, 3 ,1", Stage.veryhard)]
    [InlineData("start,9", Stage.easy)]
    [InlineData("start", Stage.easy)]
    public void The_announcement_names_the_boss_s_stage(string announcement, Stage stage) =>
        Assert.Equal(stage, BossLoader.StageOf(announcement));

    /// <summary>
    /// Each case breaks one condition and leaves the other whole. In English the fault lies on a
    /// path that is not the boss server's, so the language alone hides the button; in Japanese the
    /// server's answer fails.
    /// </summary>
    [Theory]
    [InlineData("English", "/nothing")]
    [InlineData("Japanese", "/api/values")]
    public async Task The_boss_is_offered_only_in_Japanese_and_while_its_server_answers(string spoken, string broken)
    {
        LocalText.Language = spoken;
        game.House.Server.Faults.Set(broken, "503");
        await Open(ToolScenes.BossEvent);
        Assert.False(Hand.Sees(BossButton));
    }

    [Fact]
    public async Task Only_a_start_that_is_ordered_during_the_wait_opens_the_boss_game()
    {
        await Open(ToolScenes.BossEvent);
        await WaitForBoss();
        Hand.Back();
        // Written between two waits. The second wait must take it for old and not start the game.
        OrderBoss(Stage.normal);
        await WaitForBoss();
        // Absence can't be waited for, so this looks for at least 300 ms. Real time has to pass
        // besides the steps, or the server's answers could not arrive.
        for (var look = 0; look < 30; look++)
        {
            Hand.Step();
            await Task.Delay(10, TestContext.Current.CancellationToken);
        }
        Assert.Equal(ToolScenes.BossEvent, Scenes.Current);

        // A different stage from the first order, so that PlayedStage tells which of the two
        // opened the game.
        OrderBoss(Stage.hard);
        await game.Until(() => Hand.CanTouch("pause"));
        Assert.Equal(("boss", Stage.hard), (GameLoader.Qtype, PlayedStage));
        Assert.Empty(log.Errors);
    }

    [Fact]
    public async Task A_broken_line_is_logged_and_leaves_a_popup_that_closes()
    {
        game.House.Server.Faults.Set("/user", "503");
        await Open(ToolScenes.BossEvent);
        await WaitForBoss();
        Assert.Contains(log.Errors, line => line.StartsWith("Error: ", StringComparison.Ordinal));
        // The waiting pictures must still change after the failed request, with one giving way to
        // the next.
        Hand.Until(() => Hand.Sees("waiting 3") && !Hand.Sees("waiting 2"), "the animation");
        Hand.Tap("close");
        Assert.True(Hand.CanTouch(BossButton));
    }

    public async ValueTask DisposeAsync()
    {
        log.Dispose();
        await game.DisposeAsync();
    }

    /// <summary>Typing its id brings a game into view.</summary>
    private static void Choose(string qtype)
    {
        Hand.Tap("game");
        World.Current.Input.Typed(qtype);
        // The list needs a moment to follow the typing before the game, shown by its name and not
        // its id, can be tapped.
        Hand.Pass();
        Hand.Tap(GameTexts.NameOf(qtype));
    }

    private static void Film(string qtype, string question)
    {
        // Pairs the fields by their order in the scene: the game comes first, then the question.
        // Another text field before them would shift both.
        foreach (var (field, text) in World.Current.Scene.AllBelow<TextField>().Zip([qtype, question]))
            field.Text = text;
        Hand.Tap("Start", thenWait: 6);
    }

    /// <summary>
    /// Waits until the scene is the current one, then lets it settle so that its buttons can be
    /// touched.
    /// </summary>
    private async Task Open(string scene)
    {
        Scenes.Load(scene);
        await game.Until(() => Scenes.Current == scene);
        Hand.Pass(1);
    }

    /// <summary>
    /// Returns right after Start is tapped; callers wait for the outcome they expect.
    /// </summary>
    private async Task Launch(string qtype, params string[] ticks)
    {
        await Open(SceneName.SCENE_GAMEDEBUG);
        Choose(qtype);
        foreach (var tick in ticks)
            Hand.Tap(tick);
        Hand.Tap("Start");
    }

    private async Task WaitForBoss()
    {
        await game.Tap(BossButton);
        await game.Until(() => Hand.Sees(Waiting));
        Hand.Pass();
    }

    /// <summary>
    /// Writes a fresh file into the server's data folder, with the stage as its enum number.
    /// Calling it before or during a wait is what the boss test tells apart.
    /// </summary>
    private void OrderBoss(Stage stage)
    {
        var school = new SchoolFile();
        school.Start(SchoolFile.Boss, "boss", (int)stage);
        school.Write(game.House.DataFolder);
    }
}
