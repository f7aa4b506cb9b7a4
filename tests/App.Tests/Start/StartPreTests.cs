/*
 * Checks what happens before the title: the choice of language, and the question about an update
 * that the answer to /check may bring. The language test calls StartPre directly, while the update
 * tests boot a whole game against a NoteTaker. No account is stored in them, so a start that goes
 * on ends in the onboarding scene.
 */
using Brelvox.Constants;
using Brelvox.Engine.Storage;
using Brelvox.HTTP;
using Brelvox.Managers;
using Brelvox.UI.Start;

namespace Brelvox.Tests.Start;

public sealed class StartPreTests
{
    /// <summary>
    /// Without a stored language the computer's is taken and stored, and German falls back to
    /// English. A stored en_US is rewritten as English and wins over a Japanese computer. In the
    /// last row the run's language is spoken and used in addresses, but the stored Japanese is left
    /// as it was.
    /// </summary>
    [Theory]
    [InlineData(null, "zh_TW.UTF-8", null, "Chinese", "Chinese", "zh_CN")]
    [InlineData(null, "ja_JP.UTF-8", null, "Japanese", "Japanese", "ja_JP")]
    [InlineData(null, "de_DE.UTF-8", null, "English", "English", "en_US")]
    [InlineData("en_US", "ja_JP.UTF-8", null, "English", "English", "en_US")]
    [InlineData("Japanese", "C", "English", "Japanese", "English", "en_US")]
    public void The_language_is_the_runs_then_the_stored_one_then_the_computers(
        string? stored,
        string computer,
        string? ofThisRun,
        string storedAfterwards,
        string spoken,
        string inAddresses
    )
    {
        Hand.NewScreen();
        if (stored is not null)
            Preferences.Set(PlayerPrefsKey.LOCALE, stored);
        Device.Language = computer;
        LocalText.LanguageOfThisRun = ofThisRun;
        StartPre.SetDefaultLanguage();
        Assert.Equal(
            (storedAfterwards, spoken, inAddresses),
            (Preferences.Text(PlayerPrefsKey.LOCALE), LocalText.Language, WWWClient.GetLocale())
        );
    }

    [Fact]
    public async Task An_update_opens_the_store_and_can_still_be_put_off()
    {
        await using var game = new OnlineGame();
        await using var server = new NoteTaker { Reply = """{"update": 1}""" };
        Urls.SERVER_URL = server.Address;
        DataFiles.Saved.WriteText("settings.json", """{"google_store_url": "https://store.example/game"}""");
        var pages = new OpenedPages();
        game.Boot();
        await game.Tap("スプラッシュ/アップデート");
        Assert.Equal(["https://store.example/game"], pages);
        // The button can still be tapped after the store has opened, so going there does not end
        // the question.
        await game.Tap("スプラッシュ/あとで");
        await game.Reach(SceneName.SCENE_ONBOARDING);
    }

    /// <summary>
    /// Update 1 asks and uses the built-in text when the message is empty; 2 shows the server's
    /// message and offers no way past it; 7 is unknown and passes without a question.
    /// </summary>
    [Theory]
    [InlineData(1, "", "スプラッシュ/新しいバージョンがあります。アップデートしますか？", true)]
    [InlineData(2, "Time for a new one", "Time for a new one", false)]
    [InlineData(7, "", null, true)]
    public async Task Only_a_forced_update_keeps_the_child_out(int update, string message, string? shown, bool goesOn)
    {
        await using var game = new OnlineGame();
        await using var server = new NoteTaker { Reply = $$"""{"update": {{update}}, "message": "{{message}}"}""" };
        Urls.SERVER_URL = server.Address;
        game.Boot();
        if (shown is not null)
        {
            await game.Reach(shown);
            Hand.Back();
            // The back key must not get round the question: no request has followed /check, and
            // the button for later is there only if the update is optional.
            Assert.Equal(["GET /check"], server.Notes);
            Assert.Equal(goesOn, Hand.CanTouch("スプラッシュ/あとで"));
            if (!goesOn)
                return;
            Hand.Tap("スプラッシュ/あとで");
        }
        await game.Reach(SceneName.SCENE_ONBOARDING);
        Assert.Equal(["GET /check", "GET /init", "GET /kiyaku"], server.Notes.Take(3));
        Assert.True(Preferences.Has(PlayerPrefsKey.SIGNUP_TIME));
        Assert.Empty(SceneLoader.Instance.PreviousScenes);
    }
}
