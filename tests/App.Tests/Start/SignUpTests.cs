/*
 * Checks what the start button of the onboarding scene does with the server's answer to /sign_up:
 * what it stores, where it leads and whether a reminder is set. ScreenTest supplies the server and
 * the helpers that open and tap, and the answer must be in place before the tap that asks for it.
 */
using Brelvox.Constants;
using Brelvox.Engine.Objects;
using Brelvox.Engine.Storage;
using Brelvox.Tests.Screens;
using Brelvox.Utils;

namespace Brelvox.Tests.Start;

public sealed class SignUpTests() : ScreenTest(SceneName.SCENE_ONBOARDING)
{
    /// <summary>
    /// The replies lack everything, then id and num, then the token. One missing part is enough for
    /// nothing to be stored, not even the parts that came.
    /// </summary>
    [Theory]
    [InlineData("{}")]
    [InlineData("""{"token": "t"}""")]
    [InlineData("""{"id": "12", "num": "34"}""")]
    public async Task An_answer_without_all_credentials_stores_nothing_and_the_button_can_be_pressed_again(string reply)
    {
        string[] keys = [PlayerPrefsKey.HAS_ACCOUNT, PlayerPrefsKey.TOKEN, PlayerPrefsKey.ACCOUNT_ID, PlayerPrefsKey.DEVICE_ID];
        Server.Replies["/sign_up"] = reply;
        await Open(SceneName.SCENE_ONBOARDING);
        await Tap("start");
        Assert.True(Shows("通信エラー/すこしたってからアクセスしてください"));
        Assert.DoesNotContain(keys, Preferences.Has);

        // The same screen is used on, so this also shows that the failure has not left the button
        // locked. With email already true, the tap leads directly to the name form.
        Answer(
            "/sign_up",
            new
            {
                id = "12",
                num = "34",
                token = "t",
                social = new { email = true },
            }
        );
        await Tap("とじる");
        await Tap("start", thenSeconds: 1.5);

        Assert.Equal(SceneName.REGISTER_USER_NAME, Scenes.Current);
        Assert.All(keys, key => Assert.True(Preferences.Has(key)));
    }

    /// <summary>
    /// The ids 1234 and 1235 are neighbours that fall on different sides of the split. The third
    /// row repeats the reminded id in English, so the language alone rules it out.
    /// </summary>
    [Theory]
    [InlineData("1234", "Japanese", true)]
    [InlineData("1235", "Japanese", false)]
    [InlineData("1234", "English", false)]
    public async Task Half_of_the_Japanese_families_are_reminded_the_next_day(string account, string language, bool isReminded)
    {
        LocalText.Language = language;
        Answer(
            "/sign_up",
            new
            {
                id = account,
                num = "34",
                token = "t",
            }
        );
        await Open(SceneName.SCENE_ONBOARDING);
        await Tap("start");
        Assert.Equal(isReminded, ReminderBook.All.Count == 1);
    }
}
