/*
 * Sends eight wrong passwords for one class account at once and checks that its tries are slowed
 * down while another account gets in.
 */
using System.Diagnostics;
using Brelvox.Server.School;

namespace Brelvox.Tests;

public sealed class ClassLoginTests
{
    [Fact]
    public async Task AfterFiveWrongPasswordsAnAccountTakesOneTryASecond()
    {
        await using var house = new TestHouse();
        var school = new SchoolFile();
        school.SetPassword("1-A", "4711");
        school.SetPassword("1-B", "apple");
        school.Write(house.DataFolder);
        var client = new TestClient(house.Server.Address);
        async Task<string?> Refusal(string account, string password) =>
            (await client.Post("login", ("account", account), ("password", password)))["error"]?.ToString();

        var clock = Stopwatch.StartNew();
        // ToArray starts all eight requests now; without it they would run only when enumerated.
        var guesses = Enumerable.Range(0, 8).Select(number => Refusal("1-A", $"{number:0000}")).ToArray();
        Assert.Null(await Refusal("1-B", "apple"));
        Assert.Contains(guesses, guess => !guess.IsCompleted);
        Assert.All(await Task.WhenAll(guesses), refusal => Assert.Equal("unknown account or wrong password", refusal));
        Assert.Null(await Refusal("1-A", "4711"));
        // Eight wrong tries and the right one make nine. Five are free and four wait a second
        // each, so about 4 seconds must pass.
        Assert.InRange(clock.Elapsed.TotalSeconds, 3.9, double.MaxValue);
    }
}
