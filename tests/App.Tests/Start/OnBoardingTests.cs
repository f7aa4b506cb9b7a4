/*
 * Plays the way of a new family from the first start to the main menu, against a test server that
 * can be told to fail on a route. ReachForm goes as far as the name form, ReachPartners from there
 * through the story to the partner cards, and GiveUpOn answers a failure by giving up. After a
 * failure the tests go on from the title, to show what was kept and that the next try works. xUnit
 * builds a new instance for each test case, so no game is shared, and DisposeAsync ends it.
 */
using Brelvox.Constants;
using Brelvox.Engine.Objects;
using Brelvox.Engine.Storage;
using Brelvox.Managers;

namespace Brelvox.Tests.Start;

public sealed class OnBoardingTests : IAsyncDisposable
{
    private const string Later = "保護者モード/register_account/popup/later",
        Skip = "保護者モード/register_account/popup/caution/leave",
        GiveUp = "通信エラー/やめる",
        Choose = "オンボーディング/partnerselection/choose";
    private const string HandOver = "オンボーディング/register_user_name/device_to_your_child";

    private readonly OnlineGame game = new();

    public ValueTask DisposeAsync() => game.DisposeAsync();

    [Fact]
    public async Task A_new_computer_leads_its_first_child_through_the_story_to_the_menu()
    {
        await ReachForm();
        // A name of one space counts as blank. The message has to be closed with the back key
        // before the form can be used again.
        await game.GiveName(" ");
        Assert.True(Hand.Sees("ユーザーロビー/ニックネーム空白"));
        Hand.Back();
        Hand.Tap("オンボーディング/register_user_name/left");
        // Only the month is picked. The year 2022 and the first day in the birthday expected below
        // are what the form supplies by itself.
        Hand.Tap("month");
        Hand.Tap("4");
        await game.GiveName("ミカ");
        await ReachPartners();

        Assert.False(Hand.Sees(Choose));
        // Canvas positions are measured from the middle, so a negative X lies in the left half.
        Assert.True(
            game.World.Scene.Find("partner card 1")!.CanvasCentre.X < 0,
            "A left-handed child has the cards on its left."
        );
        // The second tap replaces the first choice, so partner 3 is the one stored.
        await game.Tap("partner card 2");
        await game.Tap("partner card 3");
        await game.Tap(Choose);
        await game.Reach(LocalText.Get("オンボーディング/talk/partnerselectioncompleted/1", "ミカ"));
        // Whoever closes the window from here on finds all that was chosen.
        var child = Assert.Single(await game.Children());
        Assert.Equal(
            (1, "ミカ", "2022-04-01", 3, true),
            (child.order, child.nickname, child.birthday, child.partner_id, child.is_lefty)
        );
        await game.Listen(2);
        await game.Reach(SceneName.MAIN_MENU);
        Assert.Equal([SceneName.SCENE_START, SceneName.MAIN_MENU], SceneLoader.Instance.PreviousScenes);
    }

    [Theory]
    [InlineData("/check")]
    [InlineData("/init")]
    [InlineData("/kiyaku")]
    [InlineData("/sign_up")]
    public async Task A_failure_before_the_account_stores_nothing_and_the_next_try_gets_through(string route)
    {
        // The fault is set before booting because the first three routes are already asked during
        // start-up. Only /sign_up waits for the start button, hence the extra tap.
        game.House.Server.Faults.Set(route, "503");
        game.Boot();
        if (route == "/sign_up")
            await game.Tap("start");
        await GiveUpOn(route);
        // Without this key the next start goes through the sign-up again, which the taps below
        // rely on.
        Assert.False(Preferences.Has(PlayerPrefsKey.HAS_ACCOUNT));
        await game.Tap("start");
        await game.Tap(Later);
        await game.Tap(Skip);
        await game.Reach(SceneName.REGISTER_USER_NAME);
    }

    [Fact]
    public async Task A_child_that_could_not_be_made_leaves_its_slot_free()
    {
        await ReachForm();
        // The fault is set only now, so that the sign-up before it succeeds: the account exists,
        // but the child does not.
        game.House.Server.Faults.Set("/users/create", "503");
        await game.GiveName("Mika");
        await GiveUpOn("/users/create");
        await game.Tap("start");
        Assert.Empty(await game.Children());

        await game.Tap("free slot");
        WayIn.PassGate();
        await game.GiveName("Ren");
        await game.Reach(HandOver);
        var child = Assert.Single(await game.Children());
        // Ren gets order 1, so the failed attempt has not used up the first slot.
        Assert.Equal((1, "Ren"), (child.order, child.nickname));
    }

    [Fact]
    public async Task The_name_form_can_be_left_without_making_a_child_and_opened_again()
    {
        await ReachForm();
        await game.Tap("back button");
        await game.Tap("free slot");
        WayIn.PassGate();
        await game.Reach(SceneName.REGISTER_USER_NAME);
        await game.Tap("back button");
        await game.Until(() => Hand.CanTouch("free slot"));

        Assert.Empty(await game.Children());
        // Leaving the form must not pile up scenes: after two visits the history still holds the
        // title alone.
        Assert.Equal([SceneName.SCENE_START], SceneLoader.Instance.PreviousScenes);
    }

    /// <summary>
    /// A garbage answer to /users/create differs from a 503: the server has made the child and only
    /// its reply is spoiled. So slot 1 is filled in these three cases, and it leads straight to the
    /// menu.
    /// </summary>
    [Theory]
    [InlineData("/users/create", "garbage")]
    [InlineData("/users/update", "503")]
    [InlineData("/users/update", "garbage")]
    public async Task A_child_that_was_made_stays_although_its_form_did_not_get_through(string route, string fault)
    {
        await ReachForm();
        game.House.Server.Faults.Set(route, fault);
        await game.GiveName("Mika");
        await GiveUpOn(route);
        await game.Tap("start");
        await game.Tap("slot 1");
        await game.Reach(SceneName.MAIN_MENU);
    }

    [Fact]
    public async Task A_failure_at_the_partner_leads_to_the_lobby_with_the_child_in_it()
    {
        await ReachForm();
        await game.GiveName("Mika");
        await ReachPartners();
        // The same route is also used by the name form, so the fault may be set only after the
        // partner cards have been reached.
        game.House.Server.Faults.Set("/users/update", "503");
        await game.Tap("partner card 2");
        await game.Tap(Choose);
        await GiveUpOn("/users/update");
        await game.Tap("start");
        await game.Tap("slot 1");
        await game.Reach(SceneName.MAIN_MENU);
    }

    [Fact]
    public async Task An_address_is_taken_only_with_consent_and_then_the_name_is_asked()
    {
        game.Boot();
        await game.Tap("start");
        await game.GiveAddress();
        await game.Reach(SceneName.REGISTER_USER_NAME);

        // A second start of the same game shows that the address was kept: the title no longer
        // offers to register one.
        game.Boot();
        await game.Until(() => Hand.CanTouch("start"));
        Assert.False(Hand.Sees("スタート/メールとうろく"));
    }

    [Fact]
    public async Task The_back_key_asks_about_quitting_and_takes_the_question_back()
    {
        game.Boot();
        await game.Until(() => Hand.CanTouch("start"));
        // The key works as a switch: the first press asks, the second takes the question back, the
        // third asks again and leaves it open for the answer below.
        foreach (var isAsked in (bool[])[true, false, true])
        {
            Hand.Back();
            Assert.Equal(isAsked, Hand.Sees("ゲーム終了メッセージ"));
        }
        Hand.Tap("やめる");
        Assert.True(game.World.WantsToQuit);
    }

    [Fact]
    public async Task The_name_form_has_the_keyboard_and_the_back_key_leaves_first_a_filled_field_then_the_form()
    {
        await ReachForm();
        await game.Until(() => Hand.CanTouch("name field"));
        // The text goes to the game's input and not to a field, so it arrives only if the form has
        // given the name field the keyboard unasked.
        game.World.Input.Typed("Christopher");
        Hand.Pass(1);
        Hand.Back();
        Hand.Pass(1);
        // The first back key has only taken the keyboard from the field; the name is still there.
        Assert.True(Hand.Sees("Christopher"));
        Hand.Back();
        await game.Until(() => Scenes.Current == SceneName.SCENE_START);
    }

    /// <summary>
    /// Ends as soon as the address has been declined, without waiting for the form. Callers go on
    /// with steps that wait for what they need.
    /// </summary>
    private async Task ReachForm()
    {
        game.Boot();
        await game.Tap("start");
        await game.Tap(Later);
        await game.Tap(Skip);
    }

    /// <summary>These tests load no games, so the puzzles end with their countdown.</summary>
    private async Task ReachPartners()
    {
        await game.Reach(HandOver);
        Hand.Pass();
        await game.Tap("start");
        await game.Listen(2);
        await game.Tap("box");
        await game.Reach(SceneName.OPENING_GAME);
        await game.Listen(2);
        await game.Until(() => Hand.CanTouch("partner card 1"));
    }

    private async Task GiveUpOn(string route)
    {
        await game.Reach(GiveUp);
        Hand.Pass();
        // The fault is cleared before the button is tapped, so that whatever the game asks next
        // gets a proper answer.
        game.House.Server.Faults.Clear(route);
        await game.Tap(GiveUp);
    }
}
