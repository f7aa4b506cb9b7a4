using Brelvox.HTTP;

namespace Brelvox.Models;

/// <summary>What every model does: send, stop when cancelled, read the reply.</summary>
internal static class Ask
{
    /// <param name="take">Gets the reply; it is not called when the request was cancelled.</param>
    /// <returns>False when the request was cancelled.</returns>
    public static async Task<bool> For<T>(
        string route,
        Action<T> take,
        Form? form = null,
        bool showErrorPopup = true,
        Action? onCancel = null,
        string? ownCode = null
    )
        where T : class, new()
    {
        if (await WWWManager.Instance.SendData(form, route, showErrorPopup, onCancel, ownCode) is not { } reply)
            return false;
        take(JsonRecord.Read<T>(reply));
        return true;
    }

    /// <summary>For replies that nobody reads.</summary>
    /// <returns>False when the request was cancelled.</returns>
    public static async Task<bool> Send(string route, Form? form = null, Action? onCancel = null, string? ownCode = null) =>
        await WWWManager.Instance.SendData(form, route, onCancel: onCancel, ownCode: ownCode) != null;

    public static string With(this string route, string placeholder, object value) =>
        route.Replace(placeholder, $"{value}", StringComparison.Ordinal);

    public static string ForUser(this string route, int userId) => route.With("[USER_ID]", userId);

    /// <summary>Fills in the child who plays now.</summary>
    public static string ForUser(this string route) => route.ForUser(BaseResponse.UserId);

    public static string OfPlanet(this string route, int planetId) => route.ForUser().With("[PLANET_ID]", planetId);
}
