/*
 * Chooses the user that cases act on, makes that user active on the server and undoes this after
 * the run. EnsureTargetUser leads either to the user selected in the scene or to a sandbox user,
 * which is created when none is left from before. Both ways end in SwitchToTargetUser, which notes
 * the original active users before it changes anyone. CleanupTargetUserRoutine then deletes the
 * sandbox user, restores the noted ones and clears the notes, all through the shared context.
 */
namespace Brelvox.ApiTest;

// The user that a run acts on.
public sealed partial class ApiTestSessionService
{
    public const string SandboxBirthday = "2018-01-01";

    private const int MostUsers = 4;

    /// <summary>
    /// Falls back from the selected id to the first active user, then to the first listed one. If
    /// 12 is selected but no longer listed and 7 is the first active, 7 is returned; an empty list
    /// gives null.
    /// </summary>
    public BaseResponse.UserInfo? GetSelectedTargetUser() =>
        context.FindUser(state.SelectedTargetUserId) ?? context.FirstActiveUser ?? context.Users.FirstOrDefault();

    /// <summary>
    /// Writes the fallback back into the state, or 0 when there are no users; listed ids are above
    /// 0, so 0 matches nobody.
    /// </summary>
    public void SyncSelectedTargetUser() => SelectTargetUser(GetSelectedTargetUser()?.user_id ?? 0);

    public void SelectTargetUser(int userId) => state.SelectedTargetUserId = userId;

    public async Task EnsureTargetUser(ApiTestStepOutcome outcome)
    {
        if (await outcome.IsOpenAfter(EnsureSession(outcome)))
            await (state.UseActiveUserMode ? EnsureSelectedActiveUser(outcome) : EnsureSandboxUser(outcome));
    }

    public async Task EnsureSandboxUser(ApiTestStepOutcome outcome)
    {
        if (!await outcome.IsOpenAfter(EnsureSession(outcome)))
            return;
        // Takes the copy from the current list, because each refresh replaces the user objects. A
        // noted user who is no longer listed is replaced by a new one.
        if (context.SandboxUser is { } earlier && context.FindUser(earlier.user_id) is { } listed)
            context.SandboxUser = listed;
        else if (!await outcome.IsOpenAfter(CreateSandboxUser(outcome)))
            return;
        await SwitchToTargetUser(context.SandboxUser, outcome);
    }

    /// <summary>Notes who is active, once a run.</summary>
    public async Task CaptureExecutionOriginalUsers(ApiTestStepOutcome outcome)
    {
        if (context.ExecutionOriginalUsersCaptured || !await outcome.IsOpenAfter(EnsureUsers(outcome)))
            return;
        // Users[0] may be read even when somebody is active, so EnsureUsers has to have passed: it
        // leaves at least one user or closes the outcome.
        var active = context.Users.Where(user => user.is_active).DefaultIfEmpty(context.ActiveUser ?? context.Users[0]);
        context.ExecutionOriginalActiveUserIds.AddRange(active.Select(user => user.user_id));
    }

    /// <summary>One that can't be deleted stays noted, and serves the next run.</summary>
    public async Task DeleteSandboxUserRoutine(ApiTestStepOutcome outcome)
    {
        if (
            state.UseActiveUserMode
            || context.SandboxUser is not { } sandbox
            || !await outcome.IsOpenAfter(EnsureSession(outcome))
        )
            return;
        if (!await Send(new UsersResponse().Delete(sandbox.user_id), outcome, "Sandbox user deletion failed."))
            return;
        // Cleared before the refresh, so that a failed refresh doesn't leave a deleted user noted.
        context.SandboxUser = null;
        await RefreshUsersContext(outcome);
    }

    public async Task RestoreOriginalUsersRoutine()
    {
        // Without a switch by MakeOnlyActiveUser there is nothing to put back, and no request is
        // sent.
        if (!context.ExecutionOriginalUsersCaptured || !context.ExecutionTargetChanged)
            return;
        // Takes the verdicts of the clean-up, which nobody reads: the case results are already
        // settled.
        var unheard = new ApiTestStepOutcome();
        await EnsureUsers(unheard);
        if (context.OriginalUsers is [_, ..] users && await new ChooseUsersResponse().ChooseActiveUsers(users))
            await RefreshUsersContext(unheard);
    }

    /// <summary>
    /// The order matters: deletion needs the sandbox note, restoring needs the noted ids and the
    /// changed flag, and the reset clears the latter two.
    /// </summary>
    public async Task CleanupTargetUserRoutine()
    {
        await DeleteSandboxUserRoutine(new ApiTestStepOutcome());
        await RestoreOriginalUsersRoutine();
        ResetExecutionTargetState();
    }

    /// <summary>
    /// Leaves SandboxUser alone, so one that could not be deleted can be used again.
    /// </summary>
    public void ResetExecutionTargetState()
    {
        context.TargetUser = null;
        context.ExecutionTargetChanged = false;
        context.ExecutionOriginalActiveUserIds.Clear();
    }

    private Task EnsureUsers(ApiTestStepOutcome outcome) =>
        context.Users.Length > 0 ? Task.CompletedTask : RefreshUsersContext(outcome);

    private async Task EnsureSelectedActiveUser(ApiTestStepOutcome outcome)
    {
        // Stores the fallback as the selection, so the scene's state names the user that the run
        // acts on.
        SyncSelectedTargetUser();
        if (GetSelectedTargetUser() is { } user)
            await SwitchToTargetUser(user, outcome);
        else
            outcome.Fail("Target active user could not be resolved.");
    }

    private async Task CreateSandboxUser(ApiTestStepOutcome outcome)
    {
        if (context.Users.Length >= MostUsers)
        {
            outcome.Skip("ユーザー枠に空きがないため sandbox user を作れません。");
            return;
        }
        // One above the highest order in use: 1, 2 and 4 give 5. Max needs a filled list, which
        // EnsureSession has provided.
        var order = context.Users.Max(user => user.order) + 1;
        var nickname = $"API_TEST_{GameTime.LocalNow:MMddHHmm}";
        if (!await Send(new UsersResponse().Create(order, nickname, SandboxBirthday), outcome, "Sandbox user creation failed."))
            return;
        if (!await outcome.IsOpenAfter(RefreshUsersContext(outcome)))
            return;
        // Create only tells whether it succeeded, so the new user is looked up in the refreshed
        // list: by nickname, or else by order, where the highest id wins.
        context.SandboxUser =
            Array.Find(context.Users, user => user.nickname == nickname)
            ?? context.Users.Where(user => user.order == order).MaxBy(user => user.user_id);
        if (context.SandboxUser is null)
            outcome.Fail("Sandbox user could not be identified after creation.");
    }

    private async Task SwitchToTargetUser(BaseResponse.UserInfo? targetUser, ApiTestStepOutcome outcome)
    {
        if (targetUser is null)
        {
            outcome.Fail("Target user is not available.");
            return;
        }
        if (!await outcome.IsOpenAfter(CaptureExecutionOriginalUsers(outcome)))
            return;
        // Looked up only after the capture, which may have loaded the list anew.
        if (context.FindUser(targetUser.user_id) is not { } listed)
        {
            outcome.Fail("Target user is not part of the current user list.");
            return;
        }
        if (!listed.is_active && !await outcome.IsOpenAfter(MakeOnlyActiveUser(listed, outcome)))
            return;
        // Switching refreshes the list, so listed may be out of date by now. Selecting comes last
        // because a refresh selects a user as well.
        context.TargetUser = context.FindUser(listed.user_id) ?? listed;
        selectUser(context.TargetUser);
    }

    private async Task MakeOnlyActiveUser(BaseResponse.UserInfo user, ApiTestStepOutcome outcome)
    {
        if (!await Send(new ChooseUsersResponse().ChooseActiveUsers([user]), outcome, "Target user switch failed."))
            return;
        // Set before the refresh: the server has already switched, so the original users must be
        // restored even if the refresh fails.
        context.ExecutionTargetChanged = true;
        await RefreshUsersContext(outcome);
    }
}
