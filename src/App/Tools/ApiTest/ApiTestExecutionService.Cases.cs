using static Brelvox.Models.SpaceResponse.Planets;

namespace Brelvox.ApiTest;

// Which steps each case takes that is no play.
public sealed partial class ApiTestExecutionService
{
    private static int UserId => BaseResponse.UserId;

    private ApiTestContext Context => host.Context;

    public static bool IsSkippedInActiveUserMode(ApiTestCaseDefinition testCase) =>
        testCase.HandlerKey is "users_create" or "users_update" or "users_delete" or "users_choose";

    private Task ExecuteStandardCaseRoutine(ApiTestCaseDefinition testCase, ApiTestStepOutcome outcome)
    {
        if (State.UseActiveUserMode && IsSkippedInActiveUserMode(testCase))
            return Skip("Use Active User モードではこのケースは UI 管理対象のため実行しません。");
        var inputs = Context.Inputs;
        var challenge = new ChallengeMenuResponse();
        return testCase.HandlerKey switch
        {
            "check" => new CheckUpdateResponse().GetContents(),
            "init" => new InitResponse().GetContents(),
            "contract" => new ContractResponse().GetBodies(),
            "account_infos" => new NewsResponse().GetAccountNews(),
            "account_infos_first" => new NewsResponse().GetNewestAccountNews(),
            "account_infos_flg" => new NewsBadgeResponse().IsNewAccountNews(),
            "popup_infos" => new NewsResponse().GetAccountPopupNews(SceneName.SCENE_START),
            "get_notice" or "set_notice" or "del_notice" when !Preferences.Has(PlayerPrefsKey.REGISTER_TOKEN) => Skip(
                $"REGISTER_TOKEN が無いため {testCase.HandlerKey} を呼べません。"
            ),
            "get_notice" => new SettingResponse().GetNotice(),
            "users_select" => sessionService.RefreshUsersContext(outcome),
            "space_menu" => sessionService.FetchSpaceMenu(outcome),
            "menu_planet" => sessionService.FetchZuvaruvide(outcome),
            "player_grades_top" => new PlayerGradesTopResponse().GetTopData(),
            "player_grades" => new PlayerGradesResponse().GetPlayerGrades((int)Planet.zindo),
            "user_infos" => new NewsResponse().GetUserNews(UserId),
            "user_infos_flg" => new NewsBadgeResponse().IsNewUserNews(UserId),
            "ranking" => new RankingResponse().GetWorldCupRanking(UserId, $"{GameTime.LocalNow:yyyyMM}"),

            "sign_in" when !SignUpResponse.HasAccount => Skip("ACCOUNT_ID / DEVICE_ID が無いため sign_in を再実行できません。"),
            "sign_in" => SignInAgain(outcome),
            "vazirorerez_open_card" => OnTarget(_ => new VazirorerezResponse().OpenCard()),
            "rockets_get" => OnTarget(_ => new RocketResponse().GetRockets()),
            "rockets_post" => OnTarget(user => new RocketResponse().ChangeRocket(user.rocket_id, user.rocket_color_id)),
            "comet_medals" => OnTarget(_ => challenge.GetUserCometMedals()),
            "comet_questions" => sessionService.EnsureChallengeContext(outcome, requiresOpenSubQuestion: false),
            "comet_question_query" => OnComet(challenge.GetQueriedCometQuestions),
            "comet_watch_question_arrivals" => OnComet(challenge.PostWatchQuestionArrivals),
            "comet_open_sub_questions" => OnCometStep(OpenStep),
            "comet_answers" => OnCometStep(step => AnswerStep(step, outcome)),
            "comet_read_tutorials" => OnTarget(_ => challenge.PostChallengeTutorialDone()),
            "content_shows" => OnTarget(_ => ShowContent(outcome)),
            "users_create" => sessionService.EnsureTargetUser(outcome),
            "users_update" => OnTarget(user => UpdateUser(user, outcome)),
            "users_delete" => sessionService.DeleteSandboxUserRoutine(outcome),
            "users_choose" => ChooseUsers(outcome),

            "set_notice" => sessionService.RunNoticeMutationRoutine(enable: true),
            "del_notice" => sessionService.RunNoticeMutationRoutine(enable: false),
            "email_register" or "email_connect" when inputs.Email == "" => Skip("Email が未入力です。"),
            "email_register" => new SignUpResponse().RegisterEMainAddress(inputs.Email),
            "email_connect" => new SignUpResponse().RequestEMailRestore(inputs.Email),
            "email_settings" => RepeatEmailSetting(outcome),
            "contact" when inputs.ContactMail == "" => Skip("Contact Mail が未入力です。"),
            "contact" => new InquiryResponse().Submit(
                inputs.ContactName,
                inputs.ContactMail,
                inputs.ContactKind,
                inputs.ContactBody
            ),
            "survey_answer" => AnswerSurvey(inputs),
            "accept_review" => OnTarget(_ => new SpaceResponse().AcceptReview(UserId)),
            "reject_review" => OnTarget(_ => new SpaceResponse().RejectReview(UserId)),
            "dungeon_reset" => OnTarget(_ => ResetTower(outcome)),

            "sign_up_unsafe" => Skip("sign_up は既存アカウント前提では危険なため対象外です。"),
            "excluded" => Skip(testCase.Notes),
            var key => Skip($"No handler was implemented for: {key}"),
        };

        Task Skip(string message)
        {
            outcome.Skip(message);
            return Task.CompletedTask;
        }

        async Task OnTarget(Func<BaseResponse.UserInfo, Task> steps)
        {
            if (await outcome.IsOpenAfter(sessionService.EnsureTargetUser(outcome)))
                await (Context.TargetUser is { } user ? steps(user) : Skip("Target user is not available."));
        }

        async Task OnComet(Func<int, Task> request)
        {
            if (await outcome.IsOpenAfter(sessionService.EnsureChallengeContext(outcome, requiresOpenSubQuestion: false)))
                await request(Context.CurrentCometQuestion!.id);
        }

        async Task OnCometStep(Func<ChallengeMenuResponse.CometSubQuestion, Task> steps)
        {
            if (await outcome.IsOpenAfter(sessionService.EnsureChallengeContext(outcome, requiresOpenSubQuestion: true)))
                await steps(Context.CurrentCometSubQuestion!);
        }
    }
}
