/*
 * Lists, creates and edits the children of the account through one shared UsersResponse, whose
 * NewResponse holds the latest reply. After a successful create or edit the current child is set
 * from that reply, so it follows what the server returned and not what was typed.
 * EditUserWithValidate checks the input first and then hands over to EditUser.
 */
using Brelvox.HTTP;

namespace Brelvox.Models;

/// <summary>The children of the account for the screens that make and change them. It keeps the current child up to date. Null means cancelled.</summary>
public sealed class UserModel : Component
{
    private readonly UsersResponse usersResponse = new();

    public static BaseResponse.UserInfo? FindUserById(IEnumerable<BaseResponse.UserInfo> users, int userId) =>
        users.FirstOrDefault(user => user.user_id == userId);

    public static BaseResponse.UserInfo? FindUserByOrder(IEnumerable<BaseResponse.UserInfo> users, int order) =>
        users.FirstOrDefault(user => user.order == order);

    public async Task<BaseResponse.UserInfo[]?> GetUsersAsync() =>
        await usersResponse.GetUsers() ? usersResponse.NewResponse!.users : null;

    /// <summary>The new child becomes the current one.</summary>
    public async Task<UsersResponse?> CreateUser(int order, string playerName)
    {
        if (!await usersResponse.Create(order, playerName, ""))
            return null;
        var reply = usersResponse.NewResponse!;
        // The new child is found by its slot, as its id is known only from the reply. An entry for
        // the slot with id 0 counts as missing.
        if (FindUserByOrder(reply.users, order) is not { user_id: > 0 } user)
        {
            Log.Error($"The server's list lacks the new child in slot {order}.");
            // Null means cancelled to callers, so the shared flag is set to match, although the
            // request itself succeeded.
            WWWManager.Instance.cancelled = true;
            return null;
        }
        BaseResponse.SetCurrentUserInfo(user);
        if (AnalyticsManager.Instance is { } analytics)
        {
            analytics.SetPlayerId(user.user_id);
            analytics.SetProperty("star", $"{user.star}");
            analytics.LogEvent(AnalyticsActions.USER_REGISTRATION);
            // Entries without a positive id are left out: ids 7, 0 and 9 give "2".
            analytics.SetProperty("created_user_count", $"{reply.users.Count(other => other.user_id > 0)}");
        }
        return reply;
    }

    public async Task<UsersResponse?> EditUser(
        int userId,
        string playerName,
        string birthYear,
        string birthMonth,
        int rocketId,
        int partnerId,
        bool isLefty,
        bool showRanking
    )
    {
        // Only year and month are asked for, so the day is always 01: "2015" and "04" become
        // "2015-04-01".
        if (
            !await usersResponse.Edit(
                userId,
                playerName,
                $"{birthYear}-{birthMonth}-01",
                rocketId,
                partnerId,
                isLefty,
                showRanking
            )
        )
            return null;
        BaseResponse.SetCurrentUserInfo(usersResponse.NewResponse!.users);
        return usersResponse.NewResponse;
    }

    /// <summary>Sends nothing when name or birthday won't do; the message then says why.</summary>
    public async Task<(bool valid, string message, UsersResponse? response)> EditUserWithValidate(
        int userId,
        string playerName,
        string birthYear,
        string birthMonth,
        int rocketId,
        int partnerId,
        bool isLefty,
        bool showRanking
    )
    {
        // The name comes first; if it fails, the birthday is not checked and the message is about
        // the name alone.
        var check = Validator.ValidatePlayerName(playerName);
        if (check.ok)
            check = Validator.ValidateBirthday(birthYear, birthMonth, null, allowedAllEmpty: true);
        if (!check.ok)
            return (false, check.message, null);
        // Valid speaks only of the input: a cancelled request gives true with a null response, so
        // callers must look at both.
        return (true, "", await EditUser(userId, playerName, birthYear, birthMonth, rocketId, partnerId, isLefty, showRanking));
    }
}
