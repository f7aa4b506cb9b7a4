/*
 * Runs requests of the parents' area against a server that answers with an error, garbage or
 * nothing, and checks where the player ends up and what the server has kept. The main test takes
 * its cases from the Requests table: it performs the steps of a row up to the last one, sets the
 * fault, and lets the last step send the spoilt request. Two further tests cover deleting a child
 * and answering the survey, where the server may have acted although its answer was unusable.
 */
using Brelvox.Constants;
using Brelvox.Engine.Objects;
using Brelvox.Engine.Storage;
using Brelvox.Models;
using Brelvox.Tests.Start;

namespace Brelvox.Tests.Parents;

/// <summary>Every route of the parents' area, spoilt in turn.</summary>
public sealed class ServerFaultTests : ParentsTest
{
    private const string Settings = "保護者モード/設定/",
        Push = "プッシュ通知 switch",
        Anew = SceneName.SCENE_STARTPRE;

    /// <summary>A slow answer ends as a garbled one does, but only after more than a minute.</summary>
    private static readonly string[] Faults = ["503", "garbage", "empty"];

    /// <summary>The last tap sends the request; "name=text" types. It ends with a new start, or with something to tap.</summary>
    private static readonly (string Route, string End, string[] Way)[] Requests =
    [
        ("/sign_in", Anew, []),
        ("/account_infos_flg", "news line", []),
        ("/account_infos_first", Anew, []),
        ("/event_news", "news line", []),
        ("/account_infos", Anew, ["news line"]),
        ("/event_news", Anew, [Hub + "イベント"]),
        ("/event_news_watches", Anew, [Hub + "イベント"]),
        ("/accounts/get_notice", Anew, [Hub + "設定"]),
        ("/accounts/set_notice", Push, [Hub + "設定", Push]),
        ("/accounts/del_notice", Push, [Hub + "設定", Push, Push]),
        ("/kiyaku", Anew, [Hub + "設定", Settings + "Japanese", "back button"]),
        ("/users/*/select", Anew, [Hub + "プレイ回数"]),
        ("/users/update", Anew, [Hub + "プレイ回数", "close", "保護者モード/プレイ回数変更/週ごと"]),
        ("/users/update", Anew, [Hub + "設定", Settings + "ユーザー編集", "Ken", "partner 2", "ユーザー編集/けってい"]),
        ("/sign_in", Anew, [Hub + "アカウント"]),
        ("/accounts/email_settings", Anew, [Hub + "アカウント", "newsletter 1"]),
        (
            "/accounts/email_regist2",
            Anew,
            [
                Hub + "アカウント",
                "保護者モード/アカウント/変更",
                "field=new@example.org",
                "保護者モード/register_account/popup/accept",
                "birth year=1980",
                "保護者モード/change_email_address/popup/change",
            ]
        ),
        (
            "/contact",
            "保護者モード/お問い合わせ/送信",
            [
                Hub + "お問い合わせ",
                "お名前 field=Aoki",
                "メールアドレス field=a@example.org",
                "内容 field=Hello",
                "保護者モード/お問い合わせ/送信",
            ]
        ),
    ];

    /// <summary>
    /// Crosses the 18 rows of Requests with the 3 faults, which makes 54 cases. Just the row's
    /// index travels as test data, so inserting a row shifts the numbers of those after it.
    /// </summary>
    public static MatrixTheoryData<int, string> ParentsCases => new(Enumerable.Range(0, Requests.Length), Faults);

    public static TheoryData<string> AllFaults => new(Faults);

    [Theory]
    [MemberData(nameof(ParentsCases))]
    public async Task The_parents_end_on_a_live_screen_with_all_children_and_no_letter_twice(int request, string fault)
    {
        var (route, end, way) = Requests[request];
        await SignUp();
        await Game.Do(() => new SignUpResponse().RegisterEMainAddress("mika@example.org"));
        // With steps to take, the hub has to be open before the fault is set. For an empty way,
        // opening the hub is itself the request under test and happens further down.
        if (way.Length > 0)
            await Enter();
        Preferences.Set(PlayerPrefsKey.REGISTER_TOKEN, "device");
        foreach (var step in way.SkipLast(1))
            await Take(step);

        // Set as late as possible, so that the earlier steps succeed. In the del_notice row the
        // first tap on Push turns it on undisturbed and the second, which turns it off, meets the
        // fault.
        Game.House.Server.Faults.Set(route, fault);
        await (way.Length > 0 ? Take(way[^1]) : Enter());
        Hand.Pass();
        // Not every failure brings up the dialog; rows that end on "news line" let the hub open
        // regardless.
        if (Hand.CanTouch(GiveUp))
            await Tap(GiveUp);
        // The end is either a scene's name or something on the screen, so both readings are tried.
        Hand.Until(() => Scenes.Current == end || Hand.CanTouch(end), end);

        // Lifted before the children are fetched, so that the check isn't spoilt as well.
        Game.House.Server.Faults.Clear(route);
        Assert.Equal(["Mika", "Ken"], (await Game.Children()).Select(child => child.nickname));
        Assert.Distinct(Letters);
    }

    [Theory]
    [MemberData(nameof(AllFaults))]
    public async Task A_deletion_whose_answer_is_spoilt_leaves_the_other_child(string fault)
    {
        await Enter(Hub + "設定", Settings + "ユーザー削除", "Ken", Settings + "削除確認/同意");
        Game.House.Server.Faults.Set("/users/delete", fault);
        await Tap(Settings + "削除確認/削除する", GiveUp);
        AssertScene(Anew);
        // A 503 comes without the deletion having been done, so both children remain. With garbage
        // or an empty answer the server has already deleted Ken, and just the reply is lost.
        Assert.Equal(fault == "503" ? ["Mika", "Ken"] : ["Mika"], (await Game.Children()).Select(child => child.nickname));
    }

    [Theory]
    [MemberData(nameof(AllFaults))]
    public async Task A_survey_whose_answer_is_spoilt_is_kept_and_not_written_twice(string fault)
    {
        await SignUp(hasAnsweredSurvey: false);
        Game.House.Server.Faults.Set("/questionnaire_answers", fault);
        await Enter("家族・友だち", "保護者モード/アンケート/答える", GiveUp);
        AssertScene(Anew);
        // The client can't tell whether its answer arrived, so it has to keep it. Distinct accepts
        // no letter or one, but not the same one twice.
        Assert.True(Preferences.Has(PlayerPrefsKey.SURVEY_TEMPORARY_SAVE));
        Assert.Distinct(Letters);
    }

    /// <summary>
    /// Splits "field=Aoki" into a tap on "field" and the typed text "Aoki"; a step without "=" is a
    /// plain tap. The text itself must not contain "=", because three pieces don't match the
    /// pattern and nothing would be typed.
    /// </summary>
    private async Task Take(string step)
    {
        var parts = step.Split('=');
        await Tap(parts[0]);
        if (parts is not [_, var text])
            return;
        World.Current.Input.Typed(text);
        Hand.Pass();
    }
}
