/*
 * Runs requests through WWWManager against a test server and checks what the caller, the error
 * dialog, the log and the next scene make of the outcome. A test usually sets a fault on a path,
 * starts a request with game.Start so that it stays pending, lets the game run with game.Until,
 * and then answers the dialog through Tap. The manager is a shared instance whose cancelled flag
 * and response describe the latest outcome, so they are read right after the request they belong
 * to. Later tests swap in a NoteTaker as server to see the headers and bodies that leave the game.
 */
using Brelvox.Common;
using Brelvox.Constants;
using Brelvox.Engine.Canvas;
using Brelvox.Engine.Objects;
using Brelvox.Engine.Storage;
using Brelvox.HTTP;
using Brelvox.UI;

namespace Brelvox.Tests.Net;

public sealed class WWWManagerTests : IAsyncDisposable
{
    private readonly OnlineGame game = new();
    private readonly HeardLog log = new();

    /// <summary>
    /// xUnit builds a new instance for each test case, so this runs before each one. The language
    /// must be English because the tests find dialog titles and buttons by their English words. The
    /// start scene is registered with an empty builder, so the tests can see that the game went
    /// there without building it.
    /// </summary>
    public WWWManagerTests()
    {
        LocalText.Language = "English";
        Scenes.Register(SceneName.SCENE_STARTPRE, _ => { });
    }

    private static WWWManager Manager => WWWManager.Instance;

    /// <summary>
    /// Looks among inactive nodes too, so null means that no dialog was ever made, while a closed
    /// one is still found and has IsOpen false.
    /// </summary>
    private static ErrorPopup? Dialog => Manager.Node.GetBelow<ErrorPopup>(alsoInactive: true);

    /// <summary>
    /// An open dialog counts once its panel has reached full size, so that a tap aimed at a label's
    /// centre meets the button where it will stay.
    /// </summary>
    private static bool IsAsking => Dialog is { IsOpen: true } dialog && dialog.rectPopupPanel.Zoom == 1;

    /// <summary>
    /// The labels come in tree order and the title is the first, which is why the tests read
    /// Texts[0]. A dialog must exist already.
    /// </summary>
    private static List<string> Texts => [.. Dialog!.Node.AllBelow<Label>().Select(label => label.Text)];

    /// <summary>
    /// An HTTP error is final after one try and offers no retry. An empty or unreadable answer is
    /// asked for four times, the first try and three automatic ones, before the dialog comes up
    /// with "Try again".
    /// </summary>
    [Theory]
    [InlineData("503", 1, "We are tidying up", false)]
    [InlineData("500", 1, "Something went wrong", false)]
    [InlineData("404", 1, "No connection", false)]
    [InlineData("empty", 4, "No connection", true)]
    [InlineData("garbage", 4, "No connection", true)]
    public async Task A_failure_is_explained_and_giving_up_starts_the_game_anew(
        string fault,
        int tries,
        string title,
        bool canRetry
    )
    {
        game.House.Server.Faults.Set("/check", fault);
        var asking = game.Start(() => Manager.SendData(null, Urls.CHECK));
        await game.Until(() => IsAsking);
        Assert.Equal(
            (tries, title, canRetry),
            (log.Lines.Count(line => line.StartsWith("GET: ")), Texts[0], Texts.Contains("Try again"))
        );
        // The caller is still waiting while the dialog is open: the outcome depends on the button.
        Assert.False(asking.IsOver);

        Tap("Stop");
        // Either sign will do here, as giving up may end the request or change the scene first.
        // The flag is checked at that moment and the scene is then awaited by itself.
        await game.Until(() => asking.IsOver || Scenes.Current == SceneName.SCENE_STARTPRE);
        Assert.True(Manager.cancelled);
        await game.Until(() => Scenes.Current == SceneName.SCENE_STARTPRE);
    }

    [Fact]
    public async Task A_line_that_recovers_soon_is_bridged_without_a_dialog()
    {
        game.House.Server.Faults.Set("/check", "empty");
        var asking = game.Start(() => Manager.SendData(null, Urls.CHECK));
        // Waiting for this log line proves that a try has failed before the fault is lifted.
        // Without it the first try might succeed and the test would show nothing.
        await game.Until(() => log.Lines.Contains("Retrying..."));
        game.House.Server.Faults.Clear("/check");
        await game.Until(() => asking.IsOver);
        // The default of -1 tells a missing "update" from a real 0. Dialog is null, so none was
        // made even for a moment.
        Assert.Equal((0, false, null), (Manager.response!.Int("update", -1), Manager.cancelled, Dialog));
    }

    [Fact]
    public async Task Another_try_from_the_dialog_answers_the_caller_who_still_waits()
    {
        game.House.Server.Faults.Set("/check", "empty");
        JsonMap? reply = null;
        // The reply is caught inside the started task, which shows that the second round's answer
        // reaches the same await that began before the dialog.
        var asking = game.Start(async () => reply = await Manager.SendData(null, Urls.CHECK));
        await game.Until(() => IsAsking);
        game.House.Server.Faults.Clear("/check");
        Tap("Try again");
        await game.Until(() => asking.IsOver);
        Assert.Equal((0, false, false), (reply!.Int("update", -1), Manager.cancelled, Dialog!.IsOpen));
    }

    [Fact]
    public async Task Of_two_failures_each_gets_the_answer_to_its_own_dialog()
    {
        // The older request fails later, after its automatic tries, and so waits for the dialog.
        game.House.Server.Faults.Set("/check", "empty");
        // A 500 gets no automatic tries, so this request reaches its dialog first although it was
        // started second.
        game.House.Server.Faults.Set("/init", "500");
        var older = game.Start(() => Manager.SendData(null, Urls.CHECK));
        var newer = game.Start(() => Manager.SendData(null, Urls.INIT, onCancel: () => { }));
        // Waits in real time until no request is under way, without running the game through
        // game.Until meanwhile.
        while (Engine.Net.Http.IsBusy)
            await Task.Delay(1, TestContext.Current.CancellationToken);
        // Five answers are four for the empty one, after its three automatic tries, and one for
        // the 500. From then on both requests have failed for good, yet one dialog is on show.
        await game.Until(() => IsAsking && log.Lines.Count(line => line.StartsWith("RECEIVED")) == 5);
        // A missing "Try again" identifies the dialog as that of the 500, so the Stop below must
        // end the newer request and leave the older one waiting.
        Assert.DoesNotContain("Try again", Texts);
        Tap("Stop");
        await game.Until(() => IsAsking && Texts.Contains("Try again"));
        Assert.Equal((false, true), (older.IsOver, newer.IsOver));
    }

    [Theory]
    [InlineData("404", false)]
    [InlineData("empty", false)]
    [InlineData("empty", true)]
    public async Task A_quiet_request_fails_without_a_word_and_leaves_the_last_reply(string fault, bool isApiTest)
    {
        // Keeps a good reply first, so that the check below can tell an untouched response from
        // one that was cleared or replaced by the failure.
        var before = await game.Do(() => Manager.SendData(null, Urls.CHECK));
        game.House.Server.Faults.Set("/init", fault);
        if (isApiTest)
            Manager.EnableApiTestMode();
        // In the API test case the popup is asked for and still must not appear. In the other two
        // cases the caller itself declines it.
        Assert.Null(await game.Do(() => Manager.SendData(null, Urls.INIT, showErrorPopup: isApiTest)));
        Assert.Equal((true, before, null, ""), (Manager.cancelled, Manager.response, Dialog, Scenes.Current));
        var attempt = Manager.GetLastRequestLog()!;
        // The attempt is logged as failed and cancelled in each case. An error code is there for
        // the 404, whereas an empty answer leaves it null.
        Assert.Equal((true, true, fault == "404" ? "404" : null), (attempt.Cancelled, attempt.HasError, attempt.ErrorCode));
    }

    [Fact]
    public async Task Each_of_many_requests_has_an_outcome_of_its_own()
    {
        game.House.Server.Faults.Set("/init", "500");
        var outcomes = new List<string>();
        var all = Enumerable
            .Range(0, 12)
            .Select(number =>
                game.Start(async () =>
                {
                    // Numbers 0, 3, 6 and 9 go to the failing address and the other eight to the
                    // good one, so failures and successes overlap.
                    var isBad = number % 3 == 0;
                    var reply = await Manager.SendData(null, isBad ? Urls.INIT : Urls.CHECK, showErrorPopup: false);
                    // The flag is shared by all twelve requests, so it has to be read straight
                    // after the await, before another request sets it. Just the mismatches are
                    // noted, and an empty list means that each caller saw its own result.
                    if (reply == null != isBad || Manager.cancelled != isBad)
                        outcomes.Add($"{number}: {reply} {Manager.cancelled}");
                })
            )
            .ToArray();
        await game.Until(() => all.All(one => one.IsOver));
        Assert.Empty(outcomes);
    }

    [Fact]
    public async Task A_slow_server_counts_as_a_time_out()
    {
        game.House.Server.Faults.Set("/check", "slow");
        // Goes to the client directly, without the manager's tries and dialog. The whole answer is
        // compared by value, so the text, the code "0" and the time-out mark must all fit.
        var answer = await game.Do(() => new WWWClient(Urls.CHECK, timeout: 1, isCreateURL: true).Request());
        Assert.Equal(new WWWAnswer("Request timeout", "0", Timeout: true), answer);
    }

    [Fact]
    public async Task Who_can_go_nowhere_need_not_wait_for_a_silent_server()
    {
        const string Notice = "Still waiting...";
        // With a back action set the player has a way out, so no notice appears even after a wait
        // of 15. Once the action is taken away, the notice is there within 1 more.
        BackKey.Set(() => { });
        // The line holds the answer back until it is disposed at the end of this block. The
        // request then finishes normally and the notice has to go by itself.
        using (var line = new SlowLine(Urls.CHECK))
        {
            game.Start(() => Manager.SendData(null, Urls.CHECK));
            await game.Until(() => line.IsHolding);
            Hand.Pass(15);
            Assert.False(Hand.Sees(Notice));
            BackKey.Set(null);
            Hand.Pass(1);
            Assert.True(Hand.Sees(Notice));
        }
        // The answer has come after all.
        await game.Until(() => !Hand.Sees(Notice));
        Assert.False(Manager.cancelled);

        // This line stays held until the test ends, so no answer can arrive and tapping the notice
        // is what brings the start scene.
        using var silence = new SlowLine(Urls.CHECK);
        game.Start(() => Manager.SendData(null, Urls.CHECK));
        await game.Tap(Notice);
        await game.Until(() => Scenes.Current == SceneName.SCENE_STARTPRE);
        Assert.True(Manager.cancelled);
    }

    [Fact]
    public async Task Nobody_at_the_address_can_be_tried_again()
    {
        // Counts on nothing listening at port 9 of this machine. No server is reached at all, and
        // that can be retried, unlike a 404 from a server that did answer.
        Urls.SERVER_URL = "http://127.0.0.1:9";
        game.Start(() => Manager.SendData(null, Urls.CHECK));
        await game.Until(() => IsAsking);
        Assert.Contains("Try again", Texts);
    }

    [Fact]
    public async Task The_session_token_and_what_people_type_stay_out_of_the_log()
    {
        _ = ServicesInitializer.Instance;
        await game.Until(() => ServicesInitializer.IsDependenciesAvailable);
        Preferences.Set(PlayerPrefsKey.TOKEN, "s3cret");
        await game.Do(() => Manager.SendData(null, Urls.SELECT.Replace("[TOKEN]", "s3cret"), showErrorPopup: false));
        // The @ is percent-encoded as %40, so the check below looks for "home.example", which is
        // the same in both spellings.
        await game.Do(() =>
            Manager.SendData(null, Urls.EMAIL_CONNECT.Replace("[EMAIL]", "mum%40home.example"), showErrorPopup: false)
        );
        // Shows that the request was logged with its token masked. Without this, an empty log
        // would pass the checks for absent words.
        Assert.Contains(log.Lines, line => line.StartsWith($"GET: {Urls.SERVER_URL}/") && line.EndsWith("/users/*****/select"));
        // The reply repeats the typed number in plain text and then breaks off inside its JSON, so
        // masking cannot depend on a body that parses.
        await using var echo = new NoteTaker { Status = 400, Reply = """You sent num=pa55. {"token": "n3w", "num": 1""" };
        // The third address carries the password as user information before the host, so the
        // logged address itself has to be masked too.
        foreach (var server in (string[])[Urls.SERVER_URL, echo.Address, echo.Address.Replace("//", "//mum:pa55@")])
        {
            Urls.SERVER_URL = server;
            await game.Do(() =>
                Manager.SendData(new Form { { "id", "1" }, { "num", "pa55" } }, Urls.SIGN_IN, showErrorPopup: false)
            );
        }
        Assert.DoesNotContain(
            log.Lines,
            line => line.Contains("s3cret") || line.Contains("home.example") || line.Contains("pa55") || line.Contains("n3w")
        );
        Assert.Equal("*****", Manager.GetLastRequestLog()!.RequestData!["num"]);
    }

    /// <summary>The third server's address begins with the game server's: only a slash ends that.</summary>
    [Fact]
    public async Task The_session_token_goes_to_the_game_s_server_and_to_nobody_else()
    {
        const string Token = "X-Zindo-Auth";
        await using var server = new NoteTaker();
        Preferences.Set(PlayerPrefsKey.TOKEN, "s3cret");
        Urls.SERVER_URL = server.Address;
        await game.Do(() => Manager.SendData(null, Urls.CHECK));
        Assert.Equal("s3cret", server.Headers[Token]);

        foreach (var address in (string[])["http://127.0.0.1:9", server.Address[..^1]])
        {
            Urls.SERVER_URL = address;
            server.Forget();
            await game.Do(() => Manager.RequestSprite(server.Address + "/cover.png", showErrorPopup: false));
            // The request must have arrived, or the missing header would prove nothing.
            Assert.NotEmpty(server.Notes);
            Assert.DoesNotContain(Token, server.Headers.Keys);
        }
    }

    [Fact]
    public async Task Each_request_tells_how_long_the_one_before_took()
    {
        await using var server = new NoteTaker();
        Urls.SERVER_URL = server.Address;
        var times = new List<double>();
        for (var request = 0; request < 2; request++)
        {
            await game.Do(() => Manager.SendData(null, Urls.CHECK));
            // The header is read after each request and describes the one before it: -1 for the
            // first, which has none before it, and a measured time for the second.
            times.Add(double.Parse(server.Headers["X-Zindo-TimeTaken"]));
        }
        Assert.Equal(-1, times[0]);
        Assert.InRange(times[1], 0, 20);
    }

    [Fact]
    public async Task An_unexpected_error_is_reported_once_and_without_what_the_family_typed()
    {
        await using var chat = new NoteTaker();
        // The address for error reports is read from the saved settings, so the file has to be
        // there before the first failure. It sends the reports to the note taker.
        DataFiles.Saved.WriteText("settings.json", $$"""{"error_report_url": "{{chat.Address}}/hook"}""");
        game.House.Server.Faults.Set("/contact", "404");
        // The same failure happens twice and one note must come of it. The second round's wait for
        // a note is met at once by the first round's.
        foreach (var _ in (int[])[1, 2])
        {
            var asking = game.Start(() => new Models.InquiryResponse().Submit("Hanako", "mum@home.jp", "1", "Dear makers"));
            await game.Until(() => IsAsking && chat.Notes.Count > 0);
            Tap("Stop");
            await game.Until(() => asking.IsOver);
        }
        Assert.Contains("[URL] contact", Assert.Single(chat.Notes));
        // Field names stay readable in the report while the address is masked. The kind, a choice
        // and not typed text, is kept.
        Assert.Contains("[mail]:[*****]  [kind]:[1]", chat.Last);
        Assert.DoesNotMatch("Hanako|home.jp|Dear", chat.Last);
        Assert.Equal("", Scenes.Current);
    }

    /// <summary>
    /// The version becomes major * 1000000 + minor * 1000 + patch: 3.12.4 gives 3012004 and 1.0.100
    /// gives 1000100. The language comes from the saved locale, and Khmer gets the zh_CN address.
    /// </summary>
    [Theory]
    [InlineData("Japanese", "3.12.4", "/api/v4/ja_JP/google/3012004/check")]
    [InlineData("English", "1.0.0", "/api/v4/en_US/google/1000000/check")]
    [InlineData("Khmer", "1.0.100", "/api/v4/zh_CN/google/1000100/check")]
    public void The_address_names_language_and_version(string language, string version, string path)
    {
        Preferences.Set(PlayerPrefsKey.LOCALE, language);
        Assert.Equal(Urls.SERVER_URL + path, WWWClient.CreateURL(Urls.CHECK, version));
    }

    public ValueTask DisposeAsync()
    {
        log.Dispose();
        return game.DisposeAsync();
    }

    /// <summary>
    /// Single throws when no label, or more than one, has this text, so a wrong dialog fails here
    /// and not at a later check.
    /// </summary>
    private void Tap(string button) =>
        Hand.TapAt(Dialog!.Node.AllBelow<Label>().Single(label => label.Text == button).Node.CanvasCentre);
}
