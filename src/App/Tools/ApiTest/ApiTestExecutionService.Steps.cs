/*
 * Turns what the context holds into the requests of the larger cases, such as signing in again,
 * answering a Comet step or resetting a tower. Steps that need fresh data have sessionService load
 * it first, then read it from the shared Context. Where nothing usable is found they set a skip on
 * the outcome; where a request of their own fails without a verdict, JudgeByRequest reads the
 * request log afterwards.
 */
using Brelvox.Models.Dungeon;

namespace Brelvox.ApiTest;

// Cases of several requests. Each stops at one that fails, since a case is judged by its last.
public sealed partial class ApiTestExecutionService
{
    /// <summary>
    /// Signs in to read the present email_notice1 and sends that same value back, so the route is
    /// tried while the setting stays as it was.
    /// </summary>
    private static async Task RepeatEmailSetting(ApiTestStepOutcome outcome)
    {
        var account = new SignUpResponse();
        await account.SignIn();
        if (account.NewResponse is { } reply)
            await account.ChangeEMailNoticeEnabled(1, reply.email_notice1);
        else
            outcome.Skip("Current email notice setting could not be loaded.");
    }

    private static Task<bool> AnswerSurvey(ApiTestInputSet inputs)
    {
        var answer = new SurveyAnswerModel
        {
            data1 = inputs.Survey1,
            data2 = inputs.Survey2,
            data3 = inputs.Survey3,
            data4 = inputs.Survey4,
            data5 = inputs.Survey5,
        };
        return new SurveyResponse().PostSurveyAnswer(inputs.SurveyTitle, answer, onCancelled: null);
    }

    /// <summary>
    /// A failed request gets no verdict here, so that JudgeByRequest can report its error code. A
    /// sign-in that returns false although its request went through is failed with a message of its
    /// own.
    /// </summary>
    private async Task SignInAgain(ApiTestStepOutcome outcome)
    {
        if (await new SignUpResponse().SignIn())
            await sessionService.RefreshUsersContext(outcome);
        else if (!ApiTestSessionService.WWWMManagerFailed())
            outcome.Fail("Token is null");
    }

    /// <summary>
    /// Replaces the open question in Context with whatever the request selected, which AnswerStep
    /// then tests for null.
    /// </summary>
    private async Task OpenStep(ChallengeMenuResponse.CometSubQuestion step)
    {
        var challenge = new ChallengeMenuResponse();
        await challenge.PostOpenSubQuestions(step.id);
        Context.CurrentOpenQuestion = challenge.selected_question;
    }

    private async Task AnswerStep(ChallengeMenuResponse.CometSubQuestion step, ApiTestStepOutcome outcome)
    {
        // What an earlier run has opened may belong to another user, or to one that is deleted.
        if (Context.CurrentOpenQuestion?.user_id != UserId)
            await OpenStep(step);
        // An answer below 1 is raised to 1: 0 is sent as 1, while 3 stays 3.
        if (Context.CurrentOpenQuestion is { } opened)
            await new ChallengeMenuResponse().PostAnswer(opened.id, Math.Max(1, step.answer));
        else
            outcome.Skip("Open comet question is not available.");
    }

    private async Task ShowContent(ApiTestStepOutcome outcome)
    {
        if (!await outcome.IsOpenAfter(sessionService.FetchZuvaruvide(outcome)))
            return;
        // The first entry that is playable or not locked wins, so can_play is enough even for a
        // locked one.
        if (Array.Find(Context.Zuvaruvide!.contents, content => content.can_play || !content.is_locked) is { } game)
            await new ZuvaruvideResponse().PostSelectionContent(game.q_type);
        else
            outcome.Skip("Playable Zuvaruvide content was not found.");
    }

    private async Task UpdateUser(BaseResponse.UserInfo user, ApiTestStepOutcome outcome)
    {
        // An empty birthday is replaced by the sandbox one; the other fields go back as they were
        // read.
        var birthday = user.birthday == "" ? ApiTestSessionService.SandboxBirthday : user.birthday;
        if (
            await new UsersResponse().Edit(
                user.user_id,
                user.nickname,
                birthday,
                user.rocket_id,
                user.partner_id,
                user.is_lefty,
                user.show_ranking
            )
        )
            await sessionService.RefreshUsersContext(outcome);
    }

    /// <summary>Chooses those who were active before the run, so that nobody is left inactive.</summary>
    private async Task ChooseUsers(ApiTestStepOutcome outcome)
    {
        if (!await outcome.IsOpenAfter(sessionService.CaptureExecutionOriginalUsers(outcome)))
            return;
        // If none of the noted users is found, the active user is sent, so the choice is not
        // empty.
        if (await new ChooseUsersResponse().ChooseActiveUsers(Context.OriginalUsers.DefaultIfEmpty(Context.ActiveUser!)))
            await sessionService.RefreshUsersContext(outcome);
    }

    private async Task ResetTower(ApiTestStepOutcome outcome)
    {
        if (!await outcome.IsOpenAfter(sessionService.FetchDungeonMap(outcome)))
            return;
        // A missing dungeon block and a list without a playable tower both end in the skip.
        if (Context.DungeonMap!.dungeon?.dungeons.FirstOrDefault(tower => tower.can_play) is { } playable)
            await new DungeonMapResponse().PostResetTower(playable.q_type, UserId, playable.number);
        else
            outcome.Skip("Resettable dungeon was not found.");
    }
}
