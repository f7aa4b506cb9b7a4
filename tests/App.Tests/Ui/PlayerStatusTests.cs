/*
 * Runs the status bar with its profile and rocket windows against a test server. InitializeAsync
 * signs in, shows the bar and sets an escape action that counts in leftScreen, so the count rises
 * only when the back key finds no window to close. The tests tap through the windows and compare
 * what the bar shows with what BaseResponse holds.
 */
using Brelvox.Constants;
using Brelvox.Engine.Canvas;
using Brelvox.Engine.Objects;
using Brelvox.Models;
using Brelvox.UI;
using Brelvox.Utils;

namespace Brelvox.Tests.Ui;

public sealed class PlayerStatusTests : IAsyncLifetime
{
    private const string TakeRocket = "ロケット/これにのる",
        Save = "ユーザー編集/けってい";

    private readonly OnlineGame game = new();
    private PlayerStatus bar = null!;
    private int leftScreen;

    /// <summary>
    /// Joins the picture name and colour of each image in the bar's rocket, so a change of either
    /// the model or the paint alters the text.
    /// </summary>
    private string ShownRocket =>
        string.Join(
            ' ',
            bar.Node.GetBelow<RocketPicture>()!.Node.AllBelow<Image>().Select(image => $"{image.Picture!.Name} {image.Colour}")
        );

    public async ValueTask InitializeAsync()
    {
        // Signing in has to come first, since the next lines need the user's id and data.
        await game.SignIn();
        game.House.Server.GiveStars(BaseResponse.UserId, 20);
        bar = PlayerStatus.Create(game.World.Scene);
        bar.SetValues(BaseResponse.CurrentUser!);
        bar.Show(withAnimation: false);
        AndroidEscapeKeyHandler.Instance.SetOnEscape(() => leftScreen++);
    }

    public ValueTask DisposeAsync() => game.DisposeAsync();

    [Fact]
    public async Task A_new_rocket_stays_when_the_profile_is_saved_afterwards()
    {
        await game.Tap("rocket button");
        await game.Tap("rocket 2");
        await game.Tap(TakeRocket);
        await game.Tap("name button");
        Assert.Contains("rocket_02", ShownRocket);

        await game.Tap("partner 3");
        Hand.Write("nickname", "Sora");
        await game.Tap(Save);
        // Waits for both: the new name on the bar and the form gone. Either alone could come while
        // the other is still pending.
        await game.Until(() => Hand.CanTouch("Sora") && !Hand.Sees(Save));

        // Saving the profile must not send or restore the old rocket, so the id stays 2.
        Assert.Equal(("Sora", 3, 2), (BaseResponse.Nickname, BaseResponse.PartnerId, BaseResponse.RocketId));
        Hand.Back();
        Assert.Equal(1, leftScreen);
    }

    [Fact]
    public async Task A_rocket_change_that_failed_is_not_shown_as_done()
    {
        Scenes.Register(SceneName.SCENE_STARTPRE, _ => { });
        var before = ShownRocket;
        await game.Tap("rocket button");
        await game.Tap("rocket 2");
        // Set after the window has opened, so the broken answer meets the request that confirms
        // the rocket.
        game.House.Server.Faults.Set("/users/*/rockets", "garbage");
        await game.Tap(TakeRocket);
        await game.Until(() => Hand.CanTouch("通信エラー/やめる"));
        Hand.Pass();
        // No wait here, so that the window is picked up in the same moment and can be checked
        // after the cancelling.
        Hand.Tap("通信エラー/やめる", thenWait: 0);
        var window = game.World.Scene.GetBelow<RocketWindow>()!;

        await game.Until(() => HTTP.WWWManager.Instance.cancelled);

        Assert.Equal(before, ShownRocket);
        Assert.True(window.Node.IsInteractable());
    }

    [Fact]
    public async Task The_form_is_saved_only_after_a_change_and_stays_open_over_a_wrong_birthday()
    {
        await game.Tap("name button");
        await game.Until(() => Hand.CanTouch("nickname"));
        Assert.False(Hand.CanTouch(Save));
        Hand.Write("nickname", "");
        // An empty name is a change too, but not one that can be saved.
        Assert.False(Hand.CanTouch(Save));

        Hand.Write("nickname", "Sora");
        Hand.Write("birth year", "2019");
        // There is no month 13, so saving brings up a notice instead. The first back closes the
        // notice and the second the form, and the old name is still on the bar.
        Hand.Write("birth month", "13");
        await game.Tap(Save);
        Assert.True(Hand.CanTouch("とじる"));
        Hand.Back();
        Assert.True(Hand.CanTouch(Save));
        Hand.Back();

        Assert.True(Hand.CanTouch("Mika"));
        Assert.Equal(0, leftScreen);
    }

    [Fact]
    public async Task Of_two_quick_taps_only_the_first_opens_its_window()
    {
        // Both windows are opened and closed once beforehand, so the quick tap below meets windows
        // that have been used before.
        foreach (var button in (string[])["name button", "rocket button"])
        {
            await game.Tap(button);
            await game.Until(() => Hand.CanTouch("back button"));
            Hand.Back();
        }

        Hand.Tap("name button", thenWait: 0.1);
        Assert.True(Hand.Sees(Save));
        Assert.False(Hand.CanTouch("rocket button"));
        Hand.Pass();
        Hand.Back();

        Assert.True(Hand.CanTouch("rocket button"));
        Assert.Equal(0, leftScreen);
    }
}
