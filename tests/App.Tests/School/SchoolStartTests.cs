/*
 * Plays through the school editions' start screen: choosing or creating a child, changing and
 * deleting cards, logging in to a class, picking a language and moving on to the menu. Start
 * selects the edition and opens its first scene, and LogIn fills in the class form; tests prepare
 * profiles, the server's reply or the keyring before the step that uses them. Checks compare the
 * screen with LocalProfiles, SchoolCredentials and the current scene. Edition and Keyring are
 * static, so a test sets what it depends on.
 */
using Brelvox.Constants;
using Brelvox.Engine.Canvas;
using Brelvox.Engine.Objects;
using Brelvox.Engine.Pointer;
using Brelvox.Engine.Storage;
using Brelvox.Managers;
using Brelvox.Tests.Screens;
using Brelvox.UI.School;
using Brelvox.Utils;
using DataController;
using DataController.Sql;
using School.Online;

namespace Brelvox.Tests;

public sealed class SchoolStartTests() : ScreenTest(SceneName.SCHOOL_STARTPRE, SceneName.SCHOOL_START)
{
    [Theory]
    [InlineData(AppVersion.America, SceneName.SCHOOL_MENU, 6)]
    [InlineData(AppVersion.Monitor, SceneName.MONITOR_MENU, 4)]
    public async Task A_new_child_flies_to_its_edition_s_menu(AppVersion edition, string menu, int secondLevelFrom)
    {
        await Start(edition);
        await Tap("PC/スタート");
        await Tap("slot 3");
        // Spaces alone don't make a name: a message appears and the slot stays free. Back closes
        // that message and puts the focus in the field again, so typing can go on.
        Hand.Write("name field", "  ");
        await Pass(0.5);
        Assert.True(Shows("ユーザーロビー/ニックネーム空白") && LocalProfiles.UserAvailable(3));
        await PressBackKey();
        Assert.True(Find("name field")!.Get<TextField>()!.HasFocus);
        await Tap("switch");
        // Markup in a name has to be kept as plain characters, which the comparison after the
        // flight confirms.
        Hand.Write("name field", "<b>Mika");

        await Tap("slot 3", thenSeconds: 0.3);
        // Comes while the child from slot 3 is on its way. It must neither open a name form for
        // slot 4 nor make anyone the current user early.
        await Tap("slot 4", thenSeconds: 0.3);
        Assert.False(Preferences.Has("CurrentUserNum") || Shows("name field"));
        await Until(() => Scenes.Current == menu);
        Assert.Equal(("<b>Mika", true), (SchoolProfile.Instance.GetName(), SchoolProfile.Instance.LeftHandMode()));
        // The points needed for the second level depend on the edition, 6 in one and 4 in the
        // other.
        Assert.Equal(secondLevelFrom, new SqlGame([], "game", Stage.easy).PointsToLevel(Stage.easy)[1]);
    }

    [Fact]
    public async Task After_a_double_tap_on_a_free_place_a_new_child_can_type_at_once()
    {
        await Start();
        await Tap("PC/スタート");
        await Tap("slot 0", thenSeconds: 0.1);
        // The second tap lands 0.1 seconds later on the same spot, while the form is opening. It
        // must not take the focus away, since the name is typed without touching the field.
        Hand.TapAt(World.Current.Pointer.At);
        await Pass(0.5);
        World.Current.Input.Typed("Mika");
        Hand.Strike(Key.Enter);
        Assert.Equal("Mika", LocalProfiles.UserName(0));
    }

    [Fact]
    public async Task A_card_is_changed_only_by_its_button_and_deleted_only_after_a_yes()
    {
        LocalProfiles.SaveNewUser(1, "Ken");
        LocalProfiles.SaveNewUser(2, "Aya");
        await Start();
        Hand.Tap("PC/せってい");
        await Tap("card 1");
        await Tap("switch");
        // Back discards the flipped switch. The card is opened again and confirmed to show that no
        // trace of it was left to be saved by accident.
        await PressBackKey();
        await Tap("card 1");
        await Tap("PC/けってい");
        Assert.Equal(("Ken", false), (LocalProfiles.UserName(1), LocalProfiles.IsUserLefty(1)));

        await Tap("pencil");
        await Tap("card 1");
        await Tap("PC/このこをけす");
        await Tap("もどる");
        // UserAvailable is true for a free slot, so false means that Ken is still there after
        // declining.
        Assert.False(LocalProfiles.UserAvailable(1));
        await Tap("PC/このこをけす");
        await Tap("保護者モード/消す");
        await PressBackKey();
        Assert.Equal((false, true), (Shows("Ken"), Hand.CanTouch("slot 2")));
    }

    [Theory]
    [InlineData("", "{}", "PC/noautherror")]
    [InlineData("pear", """{"error": "no"}""", "PC/noaccerror")]
    [InlineData("pear", "{}", "PC/noaccerror")]
    [InlineData("pear", """{"error": "notactive", "access_token": "t"}""", "PC/accountdisablederror")]
    public async Task A_refused_login_is_told_and_can_be_tried_again(string password, string reply, string told)
    {
        Server.Reply = reply;
        await Start();
        await LogIn(password);
        Assert.True(Shows(told));
        // An empty password is turned down without asking the server. Elsewhere one request goes
        // out, and a reply marked notactive is refused even though it carries a token.
        Assert.Equal(password == "" ? 0 : 1, Server.Notes.Count);
        Assert.False(Preferences.Has(PlayerPrefsKey.TOKEN) || SchoolCredentials.AreRemembered);
        await Tap("PC/とじる", thenSeconds: 2);
        // After a wrong login the cursor waits in the password field; for a disabled account the
        // form closes, as trying again wouldn't help.
        Assert.True(told == "PC/accountdisablederror" ? Hand.CanTouch("PC/スタート") : FieldOf("PC/パスワード").HasFocus);
    }

    [Fact]
    public async Task A_password_that_was_typed_but_not_sent_is_gone_for_the_next_child()
    {
        await Start();
        Hand.Tap("PC/クラスログイン");
        Hand.Write("PC/ID", "1-A");
        Hand.Tap("PC/パスワード");
        // Typed without being submitted, unlike in LogIn. After leaving and reopening the form the
        // ID may stay, but the password must be gone.
        World.Current.Input.Typed("apple");
        await Pass(0.2);
        Assert.Equal("apple", Typed("PC/パスワード"));
        await PressBackKey();
        await PressBackKey();
        Assert.True(Hand.CanTouch("PC/クラスログイン"));

        Hand.Tap("PC/クラスログイン");
        Assert.Equal(("1-A", ""), (Typed("PC/ID"), Typed("PC/パスワード")));
    }

    [Theory]
    [InlineData(true, "apple")]
    [InlineData(false, "")]
    public async Task The_login_is_remembered_until_the_logout(bool hasKeyring, string remembered)
    {
        var keyring = new NoteKeyring();
        // Without a keyring the password can't be kept, so just the ID comes back.
        SchoolCredentials.Keyring = hasKeyring ? keyring : null;
        Server.Reply = """{"account": "1-A", "access_token": "t"}""";
        await Start();
        await LogIn("apple");
        await Until(() => Scenes.Current == SceneName.SCHOOL_MENU);

        await Open(SceneName.SCHOOL_START);
        Hand.Tap("PC/クラスログイン");
        Assert.Equal(("1-A", remembered), (Typed("PC/ID"), Typed("PC/パスワード")));
        Assert.False(Shows("PC/ほかのログイン"));
        await Tap("PC/ログアウト");
        await Tap("PC/ログアウトする", thenSeconds: 2);
        Assert.Equal(("", false, 0), (SchoolCredentials.Id, SchoolCredentials.AreRemembered, keyring.Count));
    }

    [Fact]
    public async Task No_road_leads_to_the_family_and_starting_anew_keeps_the_language()
    {
        await Start();
        Hand.Tap("PC/ことば");
        await Tap("Khmer", thenSeconds: 2);
        var scenes = SceneLoader.Instance;
        SchoolProfile.Instance.SetUpLocalProfile();
        // Asking for this scene ends in the school menu instead. With the history emptied, going
        // back then starts over at the school's start screen and not outside it.
        scenes.Replace(SceneName.SCENE_ZUVARUVIDE, false);
        await Until(() => Scenes.Current == SceneName.SCHOOL_MENU);

        scenes.ClearPreviousSceneList();
        scenes.GoBackToPreviousScene();
        await Until(() => Scenes.Current == SceneName.SCHOOL_START);
        Assert.Equal("Khmer", LocalText.Language);
    }

    private async Task Start(AppVersion edition = AppVersion.JapanClassroom)
    {
        // The first scene depends on the edition, so this has to come before Open.
        Edition.Choose(edition);
        await Open(Edition.FirstScene, seconds: 2);
    }

    private async Task LogIn(string password)
    {
        Hand.Tap("PC/クラスログイン");
        await Tap("PC/おぼえる");
        Hand.Write("PC/ID", "1-A");
        // There is no tap on a login button: writing the password also submits the form, and the
        // pause leaves time for the answer.
        Hand.Write("PC/パスワード", password);
        await Pass(1);
    }

    private static string Typed(string field) => FieldOf(field).Text;

    /// <summary>
    /// The name belongs to an element inside the field, so the field itself is found by climbing
    /// up.
    /// </summary>
    private static TextField FieldOf(string name) => Find(name)!.GetAbove<TextField>()!;

    /// <summary>
    /// Keeps secrets in memory and answers at once with finished tasks. A missing key reads as an
    /// empty string, and Count lets the test see that logging out removed everything.
    /// </summary>
    private sealed class NoteKeyring : Dictionary<string, string>, ICredentialStorage
    {
        public Task Store(string key, string secret) => Task.FromResult(this[key] = secret);

        public Task<string> Read(string key) => Task.FromResult(this.GetValueOrDefault(key, ""));

        public Task Delete(string key) => Task.FromResult(Remove(key));
    }
}
