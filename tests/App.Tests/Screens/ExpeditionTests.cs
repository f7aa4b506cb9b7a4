/*
 * Follows an expedition from both ends: the partner's departure through a gate and the return with
 * a box. What a scene needs is handed over in static members of Launch, Return, BaseResponse and
 * TutorialStatus, so it has to be set before Open. The tests then listen, tap and check where the
 * child ends up and what the server was told.
 */
using Brelvox.Constants;
using Brelvox.Engine.Objects;
using Brelvox.Managers;
using Brelvox.Models;
using Brelvox.UI.Menu;
using static Brelvox.Models.SpaceResponse.Expedition;

namespace Brelvox.Tests.Screens;

public sealed class ExpeditionTests() : ScreenTest(SceneName.SCENE_LAUNCH, SceneName.SCENE_RETURN, SceneName.MAIN_MENU)
{
    private const string Talks = "あいさつ/talk/expedition/selectedwarp/";

    [Theory]
    [InlineData(false, "2/daylimit")]
    [InlineData(true, "2/weeklimit")]
    public async Task The_partner_leaves_through_a_gate_once_the_arrows_invite(bool isWeekLimit, string farewell)
    {
        BaseResponse.IsWeekLimit = isWeekLimit;
        Launch.IsExpedition = true;
        TutorialStatus.Progress = TutorialStatus.Status.Finished_PlayFirstTime;
        await Open(SceneName.SCENE_LAUNCH);
        await Listen(3);
        // Tapped straight after the talk, the blue gate must not start the farewell; the green one
        // does so once a little time has passed.
        await Tap("blue gate", thenSeconds: 1.5);
        Assert.False(Shows(Talks + "1"));

        await Tap("green gate");
        await Listen(1);
        Assert.True(Shows(Talks + farewell));
        await Listen(1);
        await Until(() => Scenes.Current == SceneName.MAIN_MENU);

        Assert.Equal([SceneName.SCENE_START, SceneName.MAIN_MENU], SceneLoader.Instance.PreviousScenes);
        // Both are static and would reach into later scenes, so leaving has to reset them.
        Assert.Equal((false, TutorialStatus.Status.None), (Launch.IsExpedition, TutorialStatus.Progress));
    }

    /// <summary>
    /// A game's kind decides which planet is named, and an unknown kind falls back to the second
    /// case's planet.
    /// </summary>
    [Theory]
    [InlineData(Finding.content, "premium", "「いろいろ ミックス」は\nデュヴォドで あそべるよ！")]
    [InlineData(Finding.content, "unheard of", "「いろいろ ミックス」は\nジンドトピアで あそべるよ！")]
    [InlineData(Finding.dungeon, "", "「とう 1・いろいろ ミックス」は\nダンジョンで あそべるよ！")]
    [InlineData(Finding.quiz, "", "riddle")]
    public async Task The_box_shows_its_find_even_without_the_riddles_picture(Finding found, string kind, string shown)
    {
        // With no reply the picture can't be loaded, and the find must still be shown.
        Server.Replies["/riddle.png"] = null;
        Return.SetData(
            new()
            {
                id = 5,
                type = found,
                treasure = new()
                {
                    q_type = "Mix",
                    kind = kind,
                    url = Server.Address + "/riddle.png",
                },
            }
        );
        await Open(SceneName.SCENE_RETURN);
        await Listen(1);
        await Pass(7);
        Assert.True(Shows(shown));

        const string Confirmation = "POST /users/7/menu seen_expedition=5";
        // The find counts as seen only after the button is tapped, so a child who stops earlier
        // hasn't lost it.
        Assert.DoesNotContain(Confirmation, Server.Notes);
        await Tap("探索帰還/やったね");
        Assert.Equal(SceneName.MAIN_MENU, Scenes.Current);
        Assert.Contains(Confirmation, Server.Notes);
    }

    [Fact]
    public async Task A_tap_before_the_riddles_button_has_appeared_does_not_throw_the_riddle_away()
    {
        Server.Replies["/riddle.png"] = null;
        Return.SetData(
            new()
            {
                type = Finding.quiz,
                treasure = new() { url = Server.Address + "/riddle.png" },
            }
        );
        await Open(SceneName.SCENE_RETURN);
        await Listen(1);
        await Until(() => World.Current.Scene.GetBelow<ReturnQuizPopup>() is not null);

        // Tapped by position, because the button is already in the tree but not yet ready to be
        // touched by name.
        Hand.TapAt(World.Current.Scene.GetBelow<ReturnQuizPopup>()!.Node.Child("close")!.CanvasCentre);
        await Pass(2);

        Assert.Equal(SceneName.SCENE_RETURN, Scenes.Current);
    }

    [Fact]
    public async Task A_find_of_an_unknown_kind_leads_back_to_the_menu()
    {
        // A number cast to the enum stands for a kind this client has no page for.
        Return.SetData(new() { type = (Finding)9 });
        await Open(SceneName.SCENE_RETURN);
        await Listen(1);

        await Until(() => Scenes.Current == SceneName.MAIN_MENU);
    }
}
