using Brelvox.HTTP;

namespace Brelvox.ApiTest;

/// <summary>Prepares on the server what the cases need, and puts it back afterwards. Only one of its routines may be under way at a time.</summary>
/// <param name="selectUser">Makes a user the one that requests are made for.</param>
public sealed partial class ApiTestSessionService(
    ApiTestContext context,
    ApiTestSceneState state,
    Action<BaseResponse.UserInfo?> selectUser
) : ApiTestExecutionService.ISessionService
{
    /// <summary>Whether the request that has just ended went wrong.</summary>
    public static bool WWWMManagerFailed() =>
        WWWManager.Instance.GetLastRequestLog() is not { Cancelled: false, HasError: false };

    public static string DescribeUser(BaseResponse.UserInfo? user) =>
        user is null
            ? "-"
            : $"#{user.user_id} {(user.nickname == "" ? "(no name)" : user.nickname)}{(user.is_active ? " [active]" : "")}";

    /// <param name="outcome">Null from the toolbar: success then shows in the status line.</param>
    public async Task ValidateSessionRoutine(bool updateStatusLine, ApiTestStepOutcome? outcome = null)
    {
        var steps = outcome ?? new ApiTestStepOutcome();
        if (updateStatusLine)
            state.StatusLine = "Validating session...";
        if (!await steps.IsOpenAfter(EnsureToken(steps)) || !await steps.IsOpenAfter(RefreshUsersContext(steps)))
        {
            if (updateStatusLine)
                state.StatusLine += $" {steps.Message}";
            return;
        }
        selectUser(context.FirstActiveUser ?? context.Users[0]);
        context.SessionValidated = true;
        if (outcome is null)
            state.StatusLine = $"Session validated. Active user: {BaseResponse.UserId}";
    }

    public async Task EnsureSession(ApiTestStepOutcome outcome)
    {
        if (!context.SessionValidated || context.Users.Length == 0)
            await ValidateSessionRoutine(updateStatusLine: false, outcome);
    }

    public async Task RefreshUsersContext(ApiTestStepOutcome outcome)
    {
        var list = new UsersResponse();
        if (!await Send(list.GetUsers(), outcome, "users/select failed."))
            return;
        context.Users = Array.FindAll(list.NewResponse!.users, user => user.user_id > 0);
        if (context.Users.Length == 0)
        {
            outcome.Fail("users/select returned no users.");
            return;
        }
        selectUser(context.FirstActiveUser ?? context.FindUser(BaseResponse.UserId) ?? context.Users[0]);
        SyncSelectedTargetUser();
    }

    /// <summary>Sets the account's notice flag, and then back to what it was.</summary>
    public async Task RunNoticeMutationRoutine(bool enable)
    {
        var setting = new SettingResponse();
        if (!await setting.GetNotice())
            return;
        var before = setting.NewResponse!.notice;
        if (await setting.SetNotice(enable) && enable != before)
            await setting.SetNotice(before);
    }

    /// <summary>Forgets all but the typed inputs.</summary>
    public void ResetContext()
    {
        ResetExecutionTargetState();
        context.SessionValidated = false;
        context.Users = [];
        context.ActiveUser = null;
        context.SandboxUser = null;
        context.SpaceMenu = null;
        context.Zuvaruvide = null;
        context.Rivozora = null;
        context.DungeonMap = null;
        context.Vazirorerez = null;
        context.Challenge = null;
        context.CurrentCometQuestion = null;
        context.CurrentCometSubQuestion = null;
        context.CurrentOpenQuestion = null;
        state.SelectedTargetUserId = 0;
    }

    private static async Task EnsureToken(ApiTestStepOutcome outcome)
    {
        if (Preferences.Has(PlayerPrefsKey.TOKEN))
            return;
        if (SignUpResponse.HasAccount)
            await Send(new SignUpResponse().SignIn(), outcome, "sign_in failed while validating session.");
        else
            outcome.Fail("TOKEN と ACCOUNT_ID / DEVICE_ID が無いためセッションを再利用できません。");
    }

    /// <returns>False when the request failed, and the case with it.</returns>
    private static async Task<bool> Send(Task<bool> request, ApiTestStepOutcome outcome, string failure)
    {
        var isAnswered = await request;
        if (!isAnswered)
            outcome.Fail(failure);
        return isAnswered;
    }
}
