/*
 * Checks which greeting a returning child hears, and that it is heard once. Visit writes the days
 * away and the login streak into the child, makes it the current user and asks
 * GreetingModel.IsDue; the chosen number is then read from the static GreetingId. Hear plays the
 * greeting scene through to the main menu, which is registered as an empty scene so that it can be
 * loaded.
 */
using Brelvox.Constants;
using Brelvox.Engine.Objects;
using Brelvox.Models;
using Brelvox.UI.Greeting;

namespace Brelvox.Tests.Start;

public class GreetingTests
{
    private readonly GreetingModel model = new();
    /// <summary>
    /// Gives the children of one test different ids, so that what is remembered about one is not
    /// taken for the other.
    /// </summary>
    private int lastUserId;

    public GreetingTests()
    {
        Hand.NewScreen();
        Scenes.Register(SceneName.GREETING, new GreetingScene().Build);
        Scenes.Register(SceneName.MAIN_MENU, _ => { });
    }

    /// <summary>
    /// Greeting 1 goes to a new child on its first later day, even after 12 days away. Otherwise 10
    /// days away give 2, and a streak of exactly 7 gives 3 and wins over the absence. An unreadable
    /// number of days gives 0 even with a streak of 7.
    /// </summary>
    [Theory]
    [InlineData(true, "", 1, 0)]
    [InlineData(true, "0", 1, 0)]
    [InlineData(true, "1", 2, 1)]
    [InlineData(true, "12", 1, 1)]
    [InlineData(false, "9", 1, 0)]
    [InlineData(false, "10", 1, 2)]
    [InlineData(false, "12", 7, 3)]
    [InlineData(false, "1", 8, 0)]
    [InlineData(false, "soon", 7, 0)]
    public void The_visits_choose_the_greeting(bool isNew, string daysAway, int streak, int greeting)
    {
        var child = NewChild("Mika", 1);
        // A visit with empty days away is what makes the child new to the model; it brings no
        // greeting itself.
        if (isNew)
            Assert.False(Visit(child, ""));
        Assert.Equal(greeting > 0, Visit(child, daysAway, streak));
        Assert.Equal(greeting, GreetingModel.GreetingId);
    }

    [Fact]
    public void Two_children_hear_their_own_greetings_once_each()
    {
        var mika = NewChild("Mika", 2);
        var ren = NewChild("Ren", 3);
        Assert.True(Visit(mika, "12"));
        // The key is made of the greeting and the partner: 12 days away give greeting 2, and
        // Mika's partner is 2, hence login/2/p2.
        Hear(LocalText.Get("あいさつ/talk/login/2/p2", "Mika"));
        Assert.False(Visit(mika, "12"));

        Assert.False(Visit(ren, "1", streak: 6));
        Assert.True(Visit(ren, "1", streak: 7));
        Hear(LocalText.Get("あいさつ/talk/login/3/p3", "Ren"));
        Assert.False(Visit(ren, "1", streak: 7));
        // Ren's greeting in between must not make Mika's due again.
        Assert.False(Visit(mika, "12"));
    }

    private BaseResponse.UserInfo NewChild(string name, int partnerId) =>
        new()
        {
            user_id = ++lastUserId,
            nickname = name,
            partner_id = partnerId,
        };

    private static void Hear(string words)
    {
        Scenes.Load(SceneName.GREETING);
        Hand.Pass(6);
        Assert.True(Hand.Sees(words));
        Hand.Tap("RadioMessenger", thenWait: 1);
        Assert.Equal(SceneName.MAIN_MENU, Scenes.Current);
    }

    private bool Visit(BaseResponse.UserInfo child, string daysAway, int streak = 1)
    {
        child.days_from_last_login = daysAway;
        child.continuous_login_days = streak;
        BaseResponse.SetCurrentUserInfo(child);
        return model.IsDue(child);
    }
}
