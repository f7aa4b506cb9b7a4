using Brelvox.HTTP;

namespace Brelvox.UI.OnBoarding;

/// <summary>
/// A child is made in two requests: its name, then its profile. When the second never gets through, the next title takes the first back,
/// so that the slot is free for another try. The note is stored, since the game may be closed in between.
/// </summary>
internal static class UnfinishedUser
{
    public static void Begin(int order, string name)
    {
        Preferences.Set(PlayerPrefsKey.UNFINISHED_USER, Note(order, name));
        Preferences.Save();
    }

    public static void Forget()
    {
        Preferences.Delete(PlayerPrefsKey.UNFINISHED_USER);
        Preferences.Save();
    }

    /// <summary>Tried once only: a child who is still there afterwards may be played with, and must then never be deleted.</summary>
    /// <returns>The list without the half-made child.</returns>
    public static async Task<UsersResponse> TakeBack(UsersResponse list)
    {
        if (!Preferences.Has(PlayerPrefsKey.UNFINISHED_USER))
            return list;
        var note = Preferences.Text(PlayerPrefsKey.UNFINISHED_USER);
        Forget();
        var halfMade = list.users.FirstOrDefault(user =>
            user is { user_id: > 0, birthday: "", star: 0 } && Note(user.order, user.nickname) == note
        );
        if (halfMade is null)
            return list;
        await Ask.For<UsersResponse>(
            Urls.USER_DELETE,
            rest => list = rest,
            new Form { { UsersResponse.USER_ID_KEY, halfMade.user_id } },
            showErrorPopup: false
        );
        return list;
    }

    private static string Note(int order, string name) => $"{Preferences.Text(PlayerPrefsKey.ACCOUNT_ID)}/{order}/{name.Trim()}";
}
