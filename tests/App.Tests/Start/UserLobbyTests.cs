/*
 * Plays the user lobby by simulated taps against an OnlineGame: choosing a child, opening a free
 * slot, replacing a refused name and editing names. Each test begins with Open, which creates the
 * children through BootWith, boots to the title and taps start. After that it acts through Hand
 * and reads Scenes, the static fields of BaseResponse or the list on the server. xUnit makes a new
 * instance for each case, so each has its own OnlineGame, ended by DisposeAsync.
 */
using Brelvox.Constants;
using Brelvox.Engine.Canvas;
using Brelvox.Engine.Objects;
using Brelvox.Managers;
using Brelvox.Models;
using Brelvox.UI.Start;

namespace Brelvox.Tests.Start;

public sealed class UserLobbyTests : IAsyncDisposable
{
    private readonly OnlineGame game = new();

    public ValueTask DisposeAsync() => game.DisposeAsync();

    [Theory]
    [InlineData("A - B", "slot 1, slot 3, free slot")]
    [InlineData("-", "free slot")]
    [InlineData("A B C D E F G H", "slot 1, slot 2, slot 3, slot 4, slot 5, slot 6, slot 7, slot 8")]
    public async Task Every_child_has_a_rocket_within_reach_and_one_free_slot_comes_last(string slots, string rockets)
    {
        game.World.WindowAspect = 4f / 3;
        // A dash becomes null, which BootWith leaves free: "A - B" fills slots 1 and 3, and a lone
        // dash gives an account without children.
        await Open([.. slots.Split(' ').Select(name => name == "-" ? null : name)]);
        var shown = game.World.Scene.AllBelow<UserSelectGridElement>().Select(element => element.Node.Children[0].Name).ToList();
        Assert.Equal(rockets, string.Join(", ", shown));
        Assert.All(shown, rocket => Assert.True(Hand.CanTouch(rocket)));
    }

    [Fact]
    public async Task A_rocket_takes_its_child_to_the_menu()
    {
        await Open("Mika", "Ren");
        await game.Tap("Ren");
        await game.Reach(SceneName.MAIN_MENU);
        // UserOrder counts from 1, so Ren as the second name has order 2.
        Assert.Equal(("Ren", 2), (BaseResponse.Nickname, BaseResponse.UserOrder));
        Assert.Equal([SceneName.SCENE_START, SceneName.MAIN_MENU], SceneLoader.Instance.PreviousScenes);
    }

    [Fact]
    public async Task A_second_rocket_tapped_during_a_launch_cannot_take_the_new_childs_slot()
    {
        await Open("Mika", null, "Ren");
        // Looked up while the lobby is at rest, so that its place can be tapped at once when the
        // gate has opened.
        var mika = game.World.Scene.Find("slot 1")!;
        await game.Tap("free slot");
        WayIn.PassGate();
        Hand.TapAt(mika.CanvasCentre);
        await game.Until(() => Scenes.Current != SceneName.SCENE_START);
        // Gives a late effect of the second tap time to show. The order must stay 2, the gap
        // between Mika and Ren, and not become Mika's 1.
        Hand.Pass(2);
        Assert.Equal((SceneName.REGISTER_USER_NAME, 2), (Scenes.Current, BaseResponse.UserOrder));
    }

    [Fact]
    public async Task The_form_of_a_new_child_begins_with_the_choices_of_the_last_one()
    {
        await Open("Mika");
        BaseResponse.IsLefty = BaseResponse.ShowRanking = true;
        await game.Tap("free slot");
        WayIn.PassGate();
        await game.Until(() => Scenes.Current == SceneName.REGISTER_USER_NAME);
        var form = game.World.Scene.GetBelow<UI.OnBoarding.RegisterUserNameForm>()!;
        Assert.True(form.GetLeftHandMode() && form.GetShowRanking());
    }

    [Fact]
    public async Task A_refused_name_must_be_changed_first_and_the_change_lasts()
    {
        var refused = BuiltInJson.Read("blacklist")!.Texts("en_US")[0];
        await Open(refused);
        await game.Tap("slot 1");
        await game.Tap("ユーザーロビー/なまえをかえる");
        await Rename(refused, " ");
        Assert.True(Hand.Sees("ユーザーロビー/ニックネーム空白"));
        Hand.Back();
        // The field still holds the refused blank, so Rename finds it by that text.
        await Rename(" ", "Mika");
        await game.Until(() => Hand.CanTouch("slot 1"));

        // Leaving for the title and coming in again shows that the new name outlasts the lobby;
        // the last assertion then asks the server.
        Hand.Back();
        await game.Tap("start");
        await game.Tap("Mika");
        await game.Reach(SceneName.MAIN_MENU);
        Assert.Equal("Mika", Assert.Single(await game.Children()).nickname);
    }

    [Fact]
    public async Task The_edit_list_offers_the_children_and_leaves_a_gap_for_a_free_slot()
    {
        await Open("Mika", null, "Ren");
        await game.Tap("pencil");

        var offered = game.World.Scene.AllBelow<UI.UserEditGridElement>().Select(card => card.Node.IsInteractable());
        // Slots 2 and 4 hold no child, so their cards stay in the row but cannot be tapped.
        Assert.Equal([true, false, true, false], offered.Take(4));
    }

    private async Task Open(params string?[] names)
    {
        await game.BootWith(names);
        await game.Tap("start");
    }

    private async Task Rename(string from, string to)
    {
        // Gives the field a node name by which Hand.Write can find it; from must match the shown
        // text exactly.
        game.World.Scene.AllBelow<TextField>().First(field => field.Text == from).Node.Name = "nickname";
        Hand.Write("nickname", to);
        await game.Tap("ユーザー編集/けってい");
    }
}
