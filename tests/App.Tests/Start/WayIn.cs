using Brelvox.Constants;
using Brelvox.Engine.Objects;
using Brelvox.Engine.Storage;
using Brelvox.Models;
using Brelvox.UI;

namespace Brelvox.Tests.Start;

/// <summary>The steps from the start of the program to the main menu, as a family makes them. The menu itself stays an empty scene.</summary>
internal static class WayIn
{
    public static void Boot(this OnlineGame game)
    {
        ScreenTemplate.RegisterAll();
        Scenes.Register(SceneName.MAIN_MENU, _ => { });
        Preferences.Set(PlayerPrefsKey.LOCALE, "Japanese");
        Scenes.Load(SceneName.SCENE_STARTPRE);
        Hand.Step();
    }

    public static Task Reach(this OnlineGame game, string what) => game.Until(() => Hand.Sees(what));

    /// <summary>An account whose slots hold these children; null leaves a slot free. The title is open.</summary>
    public static async Task BootWith(this OnlineGame game, params string?[] names)
    {
        await game.Do(new SignUpResponse().SignUp);
        foreach (var (index, name) in names.Index())
            if (name is not null)
                await game.Do(() => new UsersResponse().Create(index + 1, name, "2019-4-01"));
        game.Boot();
        await game.Until(() => Hand.CanTouch("start"));
    }

    public static async Task GiveName(this OnlineGame game, string name)
    {
        await game.Until(() => Hand.CanTouch("name field"));
        Hand.Write("name field", name);
        await game.Tap("オンボーディング/けってい");
    }

    public static async Task Listen(this OnlineGame game, int messages)
    {
        for (var i = 0; i < messages; i++)
        {
            await game.Reach("talk_next");
            Hand.Tap("RadioMessenger", thenWait: 0.1);
        }
    }

    /// <summary>Fills in the form that is open, and closes the thanks.</summary>
    public static async Task GiveAddress(this OnlineGame game)
    {
        const string Form = "保護者モード/register_account/popup/";
        await game.Until(() => Hand.CanTouch("field"));
        Hand.Write("field", "parent@example.org");
        Assert.False(Hand.CanTouch(Form + "register"));
        Hand.Tap(Form + "accept");
        Hand.Tap("birth year");
        World.Current.Input.Typed("1985");
        Hand.Pass();
        Hand.Tap(Form + "register");
        await game.Reach(Form + "email_sending_completed/attention_head");
        Hand.Pass();
        await game.Tap("閉じる");
    }

    public static void PassGate()
    {
        var answer = "一二三四五六七八九十"
            .Index()
            .Single(word => Hand.Sees(LocalText.Get("保護者モード/ペアレンタルゲート問題文", LocalText.Get($"{word.Item}"), 2)));
        Hand.Hold($"{answer.Index + 1}", seconds: 2.3, thenWait: 0.3);
    }

    /// <summary>As the server has them.</summary>
    public static async Task<BaseResponse.UserInfo[]> Children(this OnlineGame game)
    {
        var request = new UsersResponse();
        var routine = new Node("asker", game.World.Kept).Add<UserModel>().Run(request.GetUsers);
        await game.Until(() => routine.IsOver);
        return [.. request.NewResponse!.users.Where(user => user.user_id > 0)];
    }
}
