using Brelvox.HTTP;

namespace Brelvox.Models;

/// <summary>Which children of the account are active.</summary>
public sealed class ChooseUsersResponse : BaseResponse
{
    /// <summary>Makes exactly these active.</summary>
    public Task<bool> ChooseActiveUsers(IEnumerable<UserInfo> users) =>
        Ask.Send(Urls.USER_CHOOSE, new Form { { "user_ids", $"[{string.Join(", ", users.Select(child => child.user_id))}]" } });
}
