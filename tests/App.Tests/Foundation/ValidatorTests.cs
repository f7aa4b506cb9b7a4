/*
 * Checks player names and birthdays as the forms do, with the message or verdict the user would
 * get. The name test runs a game against a small server whose reply brings extra word lists, which
 * must be loaded before a name is judged. The birthday and age tests depend on the date that the
 * base class's clock shows.
 */
using Brelvox.Constants;
using Brelvox.Models;
using Brelvox.Utils;

namespace Brelvox.Tests.Foundation;

public sealed class ValidatorTests : AppTest
{
    [Fact]
    public async Task Names_are_checked_against_the_games_and_the_servers_words()
    {
        await using var game = new OnlineGame();
        await using var server = new NoteTaker
        {
            Reply = """{"blacklist": {"en_US": ["grr"], "zh_CN": ["坏"]}, "whitelist": ["バカンス"]}""",
        };
        // Must come before the request, which fetches the word lists from this address.
        Urls.SERVER_URL = server.Address;
        await game.Do(new InitResponse().GetContents);
        var (blank, refused) = (
            LocalText.Get("ユーザーロビー/ニックネーム空白"),
            LocalText.Get("ユーザーロビー/ニックネームブラックリスト")
        );
        (string? Name, string Message)[] cases =
        [
            ("みか", ""),
            ("Cassie", ""),
            ("坏", ""),
            ("バカンス", ""),
            (null, blank),
            (" \u3000", blank),
            ("バカンス2", refused),
            ("Grrrr", refused),
            ("stupid", refused),
            ("みか😀", refused),
            ("grr 😀", $"{refused}\n{refused}"),
        ];
        // The whitelist frees a whole name only, so "バカンス" passes and "バカンス2" is refused. The
        // zh_CN word isn't applied here. "grr 😀" breaks two rules and gets the message twice, on
        // two lines.
        Assert.All(cases, one => Assert.Equal((one.Message == "", one.Message), Validator.ValidatePlayerName(one.Name)));
    }

    /// <summary>
    /// A null day means that none is asked for, while an empty one is missing and fails. mayBeEmpty
    /// accepts a birthday left wholly blank but not a half-filled one.
    /// </summary>
    [Theory]
    [InlineData("2015", "2", null, false, true)]
    [InlineData("2015", "2", "30", false, false)]
    [InlineData("2015", "2", "", false, false)]
    [InlineData("", "", null, true, true)]
    [InlineData("", "", null, false, false)]
    [InlineData("2015", "", null, true, false)]
    [InlineData("15", "2", "1", false, false)]
    [InlineData("1875", "5", "5", false, false)]
    [InlineData("2025", "6", null, false, false)]
    [InlineData("20x5", "2", "1", false, false)]
    public void Birthdays_are_days_of_the_past(string year, string month, string? day, bool mayBeEmpty, bool isGood) =>
        Assert.Equal(isGood, Validator.ValidateBirthday(year, month, day, mayBeEmpty).ok);

    /// <summary>
    /// 2007 plus 18 is 2025, and the 5th of May counts while the 6th doesn't, so today is 5 May
    /// 2025 here. 30 February is refused as no date, though it would lie before that.
    /// </summary>
    [Theory]
    [InlineData(5, 5, true)]
    [InlineData(5, 6, false)]
    [InlineData(2, 30, false)]
    public void An_age_is_reached_on_the_birthday(int month, int day, bool isReached) =>
        Assert.Equal(isReached, Validator.IsAgeGTE(2007, month, day, 18));
}
