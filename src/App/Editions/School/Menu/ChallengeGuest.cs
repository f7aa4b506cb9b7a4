using Brelvox.HTTP;
using School.Sql;

namespace Brelvox.UI.School;

/// <summary>
/// The challenge planet lives on the game server, which knows only families. So a school's child visits it with an account of its own,
/// made at its first visit. The server doesn't learn its name, and a family's account in the same data folder is left alone.
/// </summary>
internal static class ChallengeGuest
{
    private const string Nickname = "Guest";

    /// <summary>Like the best scores, the medals belong to a slot or to a class account.</summary>
    private static string Key =>
        "CHALLENGE_GUEST_"
        + (
            SchoolProfile.profile is LocalProfile
                ? $"slot{Preferences.Int(SchoolProfile.CurrentUserNum)}"
                : "class_" + SchoolProfile.Instance.GetName()
        );

    /// <returns>False when the child gave up waiting for the server.</returns>
    public static async Task<bool> SignIn()
    {
        // Empty until it has its own: a class account's token is for the school's server alone.
        WWWClient.GuestToken = "";
        if (await OpenAccount() is not { } account)
            return false;
        WWWClient.GuestToken = account.token;
        // Asked for again, the server answers with the child that is there.
        var child = new Form
        {
            { UsersResponse.ORDER_KEY, 1 },
            { UsersResponse.NAME_KEY, Nickname },
            { UsersResponse.BIRTHDAY_KEY, "" },
            { UsersResponse.SHOW_RANKING_KEY, false },
        };
        if (await Post<UsersResponse>(Urls.USER_CREATE, child) is not { users: [var user, ..] })
            return false;
        BaseResponse.UserId = user.user_id;
        BaseResponse.Nickname = SchoolProfile.Instance.ShownName();
        return true;
    }

    private static async Task<SignUpResponse?> OpenAccount()
    {
        if (Preferences.Text(Key).Split(' ') is [var id, var num])
        {
            var known = await Post<SignUpResponse>(Urls.SIGN_IN, Credentials(id, num), SignUpResponse.WrongCredentials);
            if (WWWManager.Instance.refusedWith != SignUpResponse.WrongCredentials)
                return known;
        }
        if (await Post<SignUpResponse>(Urls.SIGN_UP, Credentials("", "")) is not { id: not "", num: not "" } made)
            return null;
        Preferences.Set(Key, $"{made.id} {made.num}");
        Preferences.Save();
        return made;
    }

    private static Form Credentials(string id, string num) =>
        new() { { SignUpResponse.ID_KEY, id }, { SignUpResponse.NUM_KEY, num } };

    /// <summary>Giving up stays in the menu.</summary>
    private static async Task<T?> Post<T>(string route, Form form, string? ownCode = null)
        where T : class, new()
    {
        T? reply = null;
        await Ask.For<T>(route, read => reply = read, form, onCancel: () => { }, ownCode: ownCode);
        return reply;
    }
}
