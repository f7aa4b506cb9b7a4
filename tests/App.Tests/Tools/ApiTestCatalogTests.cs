using Brelvox.ApiTest;

namespace Brelvox.Tests.Tools;

public sealed class ApiTestCatalogTests
{
    [Fact]
    public void Every_route_is_listed_once_and_finds_its_suite()
    {
        var cases = ApiTestCatalog.Load();
        Assert.Distinct(cases.Select(testCase => testCase.UniqueKey));
        Assert.Equal(
            [16, 16, 32, 10, 1],
            Enum.GetValues<ApiTestSuite>().Select(suite => cases.Count(testCase => testCase.Suite == suite))
        );
    }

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
