using Brelvox.HTTP;

namespace Brelvox.Models;

/// <summary>What every model does: send, stop when cancelled, read the reply.</summary>
internal static class Ask
{
    /// <summary>For replies that nobody reads.</summary>
    /// <returns>False when the request was cancelled.</returns>
    public static async Task<bool> Send(string route, Form? form = null, bool showErrorPopup = true, Action? onCancel = null) =>
        await WWWManager.Instance.SendData(form, route, showErrorPopup, onCancel) != null;

    /// <returns>Null when the request was cancelled.</returns>
    public static async Task<T?> For<T>(string route, Form? form = null, bool showErrorPopup = true, Action? onCancel = null) where T : class, new() =>
        await WWWManager.Instance.SendData(form, route, showErrorPopup, onCancel) is { } reply ? JsonFields.Read<T>(reply) : null;
}
