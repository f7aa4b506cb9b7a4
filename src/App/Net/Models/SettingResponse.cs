/*
 * Reads or changes whether the device known by the stored register token gets pushed notices. Both
 * requests go through Send, which puts the reply into NewResponse; after a true result the answer
 * is in that object's notice, not in this one's.
 */
using Brelvox.HTTP;

namespace Brelvox.Models;

/// <summary>Whether this device gets pushed notices.</summary>
public sealed class SettingResponse
{
    public const string REG_CODE_KEY = "reg_code";

    public bool notice;

    public SettingResponse? NewResponse { get; private set; }

    public Task<bool> GetNotice() => Send(Urls.GET_NOTICE, showErrorPopup: true);

    /// <summary>Fails without a dialog.</summary>
    public Task<bool> SetNotice(bool enable) => Send(enable ? Urls.SET_NOTICE : Urls.DELETE_NOTICE, showErrorPopup: false);

    private Task<bool> Send(string route, bool showErrorPopup) =>
        Ask.For<SettingResponse>(
            route,
            reply => NewResponse = reply,
            new Form { { REG_CODE_KEY, Preferences.Text(PlayerPrefsKey.REGISTER_TOKEN) } },
            showErrorPopup
        );
}
