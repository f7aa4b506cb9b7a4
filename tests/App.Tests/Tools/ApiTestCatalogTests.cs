/*
 * Checks how ApiTestCatalog sorts its cases into suites and how it turns a route and a method into
 * a handler key and a route hint. The first test reads the loaded list, the second builds single
 * definitions. The expected keys are complete lists, so a case that joins or leaves one of these
 * suites must be changed here too.
 */
using Brelvox.ApiTest;

namespace Brelvox.Tests.Tools;

public sealed class ApiTestCatalogTests
{
    [Fact]
    public void What_leaves_traces_runs_only_in_the_armed_suite_and_a_sign_up_in_none()
    {
        var cases = ApiTestCatalog.Load();
        // The scene keeps its results by UniqueKey, so two cases with the same one would share a
        // result.
        Assert.Distinct(cases.Select(testCase => testCase.UniqueKey));
        Assert.Equal(
            "accept_review contact del_notice dungeon_reset email_connect email_register email_settings reject_review set_notice survey_answer",
            KeysOf(ApiTestSuite.IrreversibleAuto)
        );
        Assert.Equal("sign_up_unsafe", KeysOf(ApiTestSuite.Excluded));

        // Sorted, so the order of the catalog does not matter, but the expected text must be
        // alphabetical.
        string KeysOf(ApiTestSuite suite) =>
            string.Join(' ', cases.Where(testCase => testCase.Suite == suite).Select(testCase => testCase.Key).Order());
    }

    /// <summary>
    /// The method counts as well as the path: PUT on rockets is excluded while GET and POST have
    /// handlers. In these rows a hint comes only with the two prepare_specific handlers, as with
    /// extwinmaze.
    /// </summary>
    [Theory]
    [InlineData("GET", "/users/:id/rockets", "rockets_get", "")]
    [InlineData("POST", "/users/:id/rockets", "rockets_post", "")]
    [InlineData("PUT", "/users/:id/rockets", "excluded", "")]
    [InlineData("GET", "/extra_play/:id/:id/:id", "extra_prepare", "")]
    [InlineData("GET", "/extra_play/extwinmaze/:id/:id", "extra_prepare_specific", "extwinmaze")]
    [InlineData("GET", "/dungeons/othello/:id/:id", "dungeon_prepare_specific", "othello")]
    [InlineData("POST", "/extra_play/start", "extra_start", "")]
    [InlineData("GET", "/taikai/monthlypractice/:id/:id", "taikai_prepare_monthlypractice", "")]
    [InlineData("GET", "/play/:id/:id/:id", "play_prepare", "")]
    [InlineData("POST", "/users/:id/menu/:id/open", "vazirorerez_open_card", "")]
    [InlineData("GET", "/event_news", "excluded", "")]
    public void Routes_that_look_alike_are_told_apart(string method, string route, string handler, string hint)
    {
        var testCase = ApiTestCatalog.CreateDefinition(route, method);
        Assert.Equal((handler, hint), (testCase.HandlerKey, testCase.RouteHint));
    }
}
