/*
 * Runs the scene through its buttons and its controller, then compares the results of the cases,
 * the status line and the users left on the server. The constructor sets the test account and
 * registers blank scenes, Open loads the scene and finds its controller, and Press and RunCase
 * start work and wait for its end. Faults on the server make chosen routes fail. Several tests
 * finish with UsersOnServer, because a run may create a sandbox user and has to remove it again.
 */
using Brelvox.ApiTest;
using Brelvox.Constants;
using Brelvox.Engine.Canvas;
using Brelvox.Engine.Objects;
using Brelvox.Engine.Pointer;
using Brelvox.Engine.Storage;
using Brelvox.HTTP;
using Brelvox.Models;
using static Brelvox.ApiTest.ApiTestStatus;

namespace Brelvox.Tests.Tools;

/// <summary>The API test scene against the real server with the shipped games: a second opinion on both.</summary>
public sealed class ApiTestSceneTests : IAsyncDisposable
{
    private const string NoComet = "Comet question was not found.";

    private readonly OnlineGame game = new(new TestHouse(withGames: false) { GamesFolder = Path.Combine(Content.Root, "Games") });
    /// <summary>
    /// Set by Open, which has to come before Case, Press or RunCase.
    /// </summary>
    private ApiTestSceneController scene = null!;

    public ApiTestSceneTests()
    {
        // TestAccount is static and outlives a test, so each one sets it to the account of its own
        // server.
        SignUpResponse.TestAccount = game.House.Server.TestAccount;
        BlankScenes.Register(except: SceneName.SCENE_API_TEST);
    }

    public ValueTask DisposeAsync() => game.DisposeAsync();

    [Theory]
    [InlineData("2026-05-04")] // a monthly contest
    [InlineData("2026-06-25")] // a world cup that is over
    public void Every_case_passes_or_is_skipped_for_a_known_reason(string day)
    {
        // Set before Open, so that the scene and the server see this day from the first request
        // on.
        game.House.Clock.Now = DateTime.Parse(day);
        Open();
        Preferences.Set(PlayerPrefsKey.REGISTER_TOKEN, "push");
        // Inputs come before the run, since a case whose input is missing is skipped, as
        // email_register is without an address.
        Hand.Write("Email field", "tester@example.org");
        Hand.Write("Contact Mail field", "tester@example.org");
        // Without this the cases of the irreversible suite would be skipped, not sent.
        Hand.Tap("Arm Irreversible Suite");
        Press("Run Full Auto");

        var towers = scene.Context.DungeonMap!.GetAllQTypes();
        // Builds the same "status message" text as Told, hence the space after Pending. A case not
        // named here has to pass with the Notes of its definition as its message, so a new reason
        // for skipping fails the test until it is listed.
        string Expected(ApiTestCaseDefinition testCase) =>
            testCase.HandlerKey switch
            {
                "sign_up_unsafe" => "Pending ",
                // An earlier case of its suite has needed the user already.
                "users_create" => "Skipped No request was sent.",
                // A new child sees no comet until it has read the tutorial, which comes later in the list.
                "comet_questions"
                or "comet_question_query"
                or "comet_watch_question_arrivals"
                or "comet_open_sub_questions"
                or "comet_answers" => $"Skipped {NoComet}",
                "dungeon_prepare_specific" when !towers.Contains(testCase.RouteHint) =>
                    $"Skipped Matching dungeon content was not found for {testCase.RouteHint}",
                _ => $"Passed {testCase.Notes}",
            };
        Assert.All(scene.Cases, testCase => Assert.Equal(Expected(testCase), Told(scene.Results[testCase.UniqueKey])));
        // Keeps the tower arm above honest: if no hint matched the map, each
        // dungeon_prepare_specific case could be skipped and the test would still pass.
        Assert.Contains(scene.Cases, testCase => towers.Contains(testCase.RouteHint));
        Assert.Equal(["Tester [active]"], UsersOnServer());
        Assert.Equal("Completed: IrreversibleAuto", scene.State.StatusLine);
    }

    [Fact]
    public void The_cases_that_a_sandbox_suite_skips_pass_where_they_can_run()
    {
        Open();
        Assert.Equal(Passed, RunCase("users_create").Status);
        // The user made by users_create went with the end of that run, so there is none to delete.
        Assert.Equal("Skipped No request was sent.", Told(RunCase("users_delete")));
        Assert.Equal("Skipped Email が未入力です。", Told(RunCase("email_register")));

        // The tutorial has to be read by a user who outlasts the run. A sandbox user would be gone
        // before the suite starts, and the comet cases would be skipped again.
        Hand.Tap("Use Active User");
        RunCase("comet_read_tutorials");
        Press("Run Stateful Auto");
        Assert.All(
            scene.Cases.Where(testCase => testCase.Suite == ApiTestSuite.StatefulAuto),
            testCase =>
                Assert.Equal(testCase.Key.StartsWith("users_") ? Skipped : Passed, scene.Results[testCase.UniqueKey].Status)
        );
    }

    /// <summary>
    /// The broken route need not be the case's own. A case for a user first creates a sandbox user,
    /// play_stop first starts a game and dungeon_finish first loads the map, and each such step has
    /// its own message. A garbage reply has no error status, so its message ends without a number.
    /// </summary>
    [Theory]
    [InlineData("check", "/check", "503", "Request failed: 503")]
    [InlineData("check", "/check", "garbage", "Request failed.")]
    [InlineData("sign_in", "/sign_in", "500", "Request failed: 500")]
    [InlineData("users_update", "/users/update", "500", "Request failed: 500")]
    [InlineData("users_choose", "/users/choose", "500", "Request failed: 500")]
    [InlineData("rockets_get", "/users/create", "500", "Sandbox user creation failed.")]
    [InlineData("play_start", "/play/*/*/*", "404", "Request failed: 404")]
    [InlineData("play_stop", "/play/start", "500", "Gameplay start failed before stop.")]
    [InlineData("play_finish", "/play/finish", "500", "Request failed: 500")]
    [InlineData("dungeon_finish", "/users/*/menu/5", "500", "Dungeon map could not be loaded.")]
    public void A_broken_route_fails_its_case_and_leaves_nothing_behind(string key, string route, string fault, string message)
    {
        Open();
        // The session is made before the fault is set. Otherwise a broken /sign_in would stop the
        // validation and not the case under test.
        Press("Validate Session");
        game.House.Server.Faults.Set(route, fault);
        Assert.Equal($"Failed {message}", Told(RunCase(key)));
        Assert.Equal(["Tester [active]"], UsersOnServer());
        // The button is within reach again, so a failure does not leave the scene busy.
        Assert.True(Hand.CanTouch("Run Full Auto"));
    }

    /// <summary>
    /// The rows with /nothing break a route that is not asked for, so they show the line of a run
    /// that succeeds.
    /// </summary>
    [Theory]
    [InlineData("POST /popup_infos", "/nothing", "Running: POST popup_infos ... Passed")]
    [InlineData("POST /popup_infos", "/popup_infos", "Running: POST popup_infos ... Failed")]
    [InlineData("Validate Session", "/sign_in", "Validating session... sign_in failed while validating session.")]
    [InlineData("Discover", "/nothing", "Discovering API context... Completed.")]
    [InlineData("Discover", "/users/*/menu/5", "Discovering API context... Dungeon map could not be loaded.")]
    public void The_status_line_tells_how_it_ended(string button, string broken, string line)
    {
        Open();
        game.House.Server.Faults.Set(broken, "500");
        Press(button);
        Assert.Equal(line, scene.State.StatusLine);
    }

    [Fact]
    public async Task An_inactive_target_is_active_only_for_the_run()
    {
        Open();
        Press("Validate Session");
        await AddUsers("Two", "Three");
        // The first two, Tester and Two, become active and Three does not. The next line reads the
        // users again, since the context still holds the old state.
        await game.Do(() => new ChooseUsersResponse().ChooseActiveUsers(scene.Context.Users[..2]));
        RunCase("users_select");
        var three = scene.Context.Users[2];
        string[] before = ["Tester [active]", "Two [active]", "Three"];

        Assert.Equal(Passed, RunCase("users_choose").Status);
        // The case changes who is active, so an equal list shows that the former choice was put
        // back.
        Assert.Equal(before, UsersOnServer());

        Hand.Tap("Use Active User");
        Hand.Tap($"#{three.user_id} Three");
        var log = RunCase("content_shows").LastRequestLog!;
        Assert.EndsWith($"/users/{three.user_id}/content_shows", log.Url);
        // The three checks belong together: the request went to Three, Three was active during the
        // run, and the server has it inactive again afterwards.
        Assert.True(scene.Context.Zuvaruvide!.user!.is_active);
        Assert.Equal(before, UsersOnServer());
    }

    [Fact]
    public async Task A_full_account_gets_no_sandbox_user()
    {
        Open();
        Press("Validate Session");
        // With Tester these make four users, which fills the account. The case is then skipped,
        // not failed, and no user is pushed out.
        await AddUsers("Two", "Three", "Four");
        Assert.Equal(Skipped, RunCase("rockets_get").Status);
        Assert.Equal(4, UsersOnServer().Length);
    }

    [Fact]
    public void Unarmed_nothing_irreversible_is_sent()
    {
        Open();
        // Asks the controller itself, so the refusal does not depend on what the buttons allow.
        scene.RequestRunSuite(ApiTestSuite.IrreversibleAuto);
        // Ten is the size of the irreversible suite; a case added to it changes this number.
        Assert.Equal(10, scene.Results.Values.Count(result => Told(result) == "Skipped Irreversible suite is not armed."));
        Assert.Null(WWWManager.Instance.GetLastRequestLog());
    }

    [Fact]
    public void A_reset_during_a_run_clears_up_first_and_keeps_the_inputs()
    {
        Open();
        Hand.Write("Email field", "kept@example.org");
        scene.RequestRunFullAuto();
        // Waits until the creation has been requested, so that the reset meets a run with
        // something to clear up.
        Hand.Until(() => WWWManager.Instance.GetLastRequestLog()?.Url.EndsWith("/users/create") == true, "the sandbox user");
        // A request made during a run is dropped, so this case keeps its Pending.
        scene.RequestRunSingleCase(Case("sign_up_unsafe"));
        Assert.Equal(Pending, scene.Results[Case("sign_up_unsafe").UniqueKey].Status);

        scene.ResetContext();
        Hand.Until(() => !scene.IsBusy, "the reset");
        Hand.Pass();
        Assert.True(Hand.Sees("<b>Status:</b> Context reset."));
        // Each result equals a newly made one, so no status, message or log of the broken-off run
        // is left.
        Assert.All(scene.Results.Values, result => Assert.Equal(new ApiTestResult(result.UniqueKey), result));
        Assert.Equal("kept@example.org", scene.Context.Inputs.Email);
        Assert.Equal(["Tester [active]"], UsersOnServer());
    }

    [Fact]
    public async Task The_family_of_this_device_is_left_alone()
    {
        await game.SignIn();
        var token = Preferences.Text(PlayerPrefsKey.TOKEN);
        Open();
        Press("Run Stateful Auto");
        // In this scene the helper's request goes as the test account and lists Tester. After the
        // change of scene below, the same helper lists Mika.
        Assert.Equal(["Tester [active]"], UsersOnServer());

        Scenes.Load(SceneName.SCENE_START);
        Hand.Pass();
        Assert.Equal(token, Preferences.Text(PlayerPrefsKey.TOKEN));
        Assert.Equal(["Mika [active]"], UsersOnServer());
        Assert.False(WWWManager.Instance.IsApiTestMode());
    }

    [Fact]
    public void Without_a_test_account_nothing_is_sent()
    {
        // Replaces the account set by the constructor, before the scene opens.
        SignUpResponse.TestAccount = "";
        Open();
        Assert.StartsWith("Failed TOKEN と ACCOUNT_ID", Told(RunCase("check")));
        Assert.Null(WWWManager.Instance.GetLastRequestLog());
    }

    [Fact]
    public void What_signs_in_is_neither_shown_nor_copied()
    {
        Open();
        foreach (var key in new[] { "users_select", "email_settings" })
        {
            RunCase(key);
            AssertHidden(ShownTexts());
        }
        // Scrolls the details so that the copy button comes within reach.
        game.World.Scene.AllBelow<ScrollView>().Single(view => view.Node.Parent!.Name == "Details").Offset = new(0, 300);
        Hand.Tap("copy Response");
        // The key is still there with its value masked, so the response did carry a token and the
        // check below is not passed by its absence.
        Assert.Contains("\"token\":\"*****\"", Clipboard.Text);
        AssertHidden(Clipboard.Text);

        // A failed sign-in shows what was sent, which is a second way for the account to reach the
        // screen.
        game.House.Server.Faults.Set("/sign_in", "500");
        RunCase("sign_in");
        Assert.Contains("num: *****", ShownTexts());
        AssertHidden(ShownTexts());

        string ShownTexts() => string.Join('\n', game.World.Scene.AllBelow<Label>().Select(label => label.Text));

        static void AssertHidden(string text)
        {
            // The token is read at each call, because a run may have signed in anew.
            Assert.DoesNotContain(Preferences.Text(PlayerPrefsKey.TOKEN), text);
            Assert.DoesNotContain(SignUpResponse.TestAccount, text);
        }
    }

    private static string Told(ApiTestResult result) => $"{result.Status} {result.Message}";

    private void Open()
    {
        Scenes.Load(SceneName.SCENE_API_TEST);
        Hand.Pass();
        scene = game.World.Root.GetBelow<ApiTestSceneController>()!;
    }

    private ApiTestCaseDefinition Case(string key) => scene.Cases.First(testCase => testCase.Key == key);

    private void Press(string button)
    {
        Hand.Tap(button);
        WaitForTheRun();
    }

    private ApiTestResult RunCase(string key)
    {
        scene.RequestRunSingleCase(Case(key));
        WaitForTheRun();
        // Looked up after the run, when the result of this run is in place.
        return scene.Results[Case(key).UniqueKey];
    }

    private void WaitForTheRun()
    {
        Hand.Until(() => !scene.IsBusy, "the end of the run");
        // One more pass after IsBusy falls lets the screen show the final state before a test
        // reads or taps it.
        Hand.Pass();
    }

    private async Task AddUsers(params string[] names)
    {
        // Tester has slot 1, so the first name goes to slot 2. The closing users_select brings the
        // new users into the scene's context.
        foreach (var (index, name) in names.Index())
            await game.Do(() => new UsersResponse().Create(index + 2, name, ""));
        RunCase("users_select");
    }

    private string[] UsersOnServer()
    {
        // Asks the server with a request of its own, so the answer does not rest on the scene's
        // context. Entries with user_id 0 are left out.
        var list = new UsersResponse();
        var request = game.Start(list.GetUsers);
        Hand.Until(() => request.IsOver, "the users");
        return
        [
            .. list.NewResponse!.users.Where(user => user.user_id != 0)
                .Select(user => user.nickname + (user.is_active ? " [active]" : "")),
        ];
    }
}
