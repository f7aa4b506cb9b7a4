/*
 * Takes an account over to this device through the restore window, by id and password or by a
 * mailed code, against a test server. The constructor opens the window and makes its close button
 * hide it; restored counts the successful transfers reported. Each test first picks a way with by
 * id or by mail, and most then close the notices that follow, since an open notice covers the
 * form.
 */
using System.Text.RegularExpressions;
using Brelvox.Constants;
using Brelvox.Engine.Objects;
using Brelvox.Engine.Storage;
using Brelvox.UI;

namespace Brelvox.Tests.Ui;

public sealed class RestoreWindowTests : IAsyncDisposable
{
    private const string Transfer = "データの引き継ぎ/フォーム/引き継ぐ",
        SendCode = "データの引き継ぎ/フォーム/コードを送る";

    private readonly OnlineGame game = new();
    private readonly RestoreWindow window;
    private int restored;

    public RestoreWindowTests()
    {
        window = RestoreWindow.Create(game.World.Scene);
        window.SetOnClickedCloseButton(window.Hide);
        window.SetOnRestored(() => restored++);
        window.Show(force: false);
    }

    public ValueTask DisposeAsync() => game.DisposeAsync();

    [Fact]
    public async Task A_window_that_is_fading_out_takes_no_more_taps()
    {
        await game.Tap("by id");
        Assert.True(Hand.CanTouch(Transfer));
        window.Hide();
        // One frame after Hide the form is still visible, so this tells apart what can be seen and
        // what can be touched.
        Hand.Step();
        Assert.True(Hand.Sees(Transfer));
        Assert.False(Hand.CanTouch(Transfer));
    }

    [Fact]
    public async Task An_account_comes_over_with_its_id_and_the_right_password()
    {
        // The account is made by a client of its own, so this device doesn't know its id or
        // password until they are typed in.
        var account = await new TestClient(game.House.Server.Address).Post(
            "/sign_up",
            ("id", ""),
            ("num", ""),
            ("apps_flyer_id", "x")
        );
        await game.Tap("by id");
        await game.Tap(Transfer);
        // Both fields are empty, and the two complaints come in one notice, one per line.
        Assert.True(Hand.Sees($"{LocalText.Get("データの引き継ぎ/ID未入力")}\n{LocalText.Get("データの引き継ぎ/PASS未入力")}"));
        await game.Tap("閉じる");

        // Writing ends with Enter, which in the password sends the form.
        Hand.Write("id field", account.Text("id"));
        Hand.Write("password field", "1");
        // The wrong password was sent by the Enter at the end of Write. It must explain itself and
        // restore nothing.
        await game.Until(() => Hand.Sees("SNS連携/入力されたIDPASSは存在しません。"));
        await game.Tap("閉じる");
        Assert.Equal(0, restored);

        Hand.Write("password field", account.Text("num"));
        await game.Until(() => restored == 1);
        Assert.Equal(account.Text("id"), Preferences.Text(PlayerPrefsKey.ACCOUNT_ID));
    }

    [Fact]
    public async Task An_account_comes_over_with_the_mailed_code_and_the_game_starts_anew()
    {
        Scenes.Register(SceneName.SCENE_STARTPRE, _ => { });
        // Ties the address to another account, which is the one to come over.
        await (await game.House.SignUp()).Post("/accounts/email_regist2", ("email", "home@example.org"));
        await game.Tap("by mail");
        Hand.Write("address field", "home@example.org");
        await game.Tap(SendCode);
        // The code field is still empty, so this attempt must fail without spoiling the code that
        // was sent.
        await game.Tap(Transfer);
        await game.Until(() => Hand.Sees("SNS連携/このアカウントに連携されたデータが見つかりません。"));
        await game.Tap("閉じる");

        var letters = string.Concat(game.House.Letters);
        // Picks the six digits out of the mail. Without a match the group is empty and the
        // transfer fails.
        Hand.Write("code field", Regex.Match(letters, "code: ([0-9]{6})").Groups[1].Value);
        await game.Tap(Transfer);
        await game.Until(() => Hand.Sees("データの引き継ぎ/引き継ぎ成功"));
        await game.Tap("閉じる");

        // The restart follows only after the notice of success is closed. By then the token has to
        // be stored.
        await game.Until(() => Scenes.Current == SceneName.SCENE_STARTPRE);
        Assert.True(Preferences.Has(PlayerPrefsKey.TOKEN));
    }

    /// <summary>
    /// No @ at all, nothing before it, and nothing after it.
    /// </summary>
    [Theory]
    [InlineData("home")]
    [InlineData("@home")]
    [InlineData("home@")]
    public async Task A_wrong_address_is_explained_and_the_back_key_then_walks_out_step_by_step(string address)
    {
        await game.Tap("by mail");
        Hand.Write("address field", address);
        await game.Tap(SendCode);
        Assert.True(Hand.Sees("データの引き継ぎ/メールアドレス不正"));

        // Each back undoes one step: the notice, then the mail form, then the window itself.
        Hand.Back();
        Assert.True(Hand.CanTouch(SendCode));
        Hand.Back();
        Assert.True(Hand.CanTouch("by id"));
        Hand.Back();
        Assert.False(window.IsActive);
    }
}
