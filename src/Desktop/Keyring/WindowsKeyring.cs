using System.Runtime.Versioning;
using System.Security.Cryptography;
using System.Text;
using Brelvox.Engine.Storage;
using Brelvox.Utils;

namespace Brelvox.Desktop.Keyring;

/// <summary>Files in the data folder that Windows encrypts, so that only the same user's login can read them.</summary>
[SupportedOSPlatform("windows")]
internal sealed class WindowsKeyring : ICredentialStorage
{
    public Task Store(string key, string secret)
    {
        DataFiles.Saved.Write(key, ProtectedData.Protect(Encoding.UTF8.GetBytes(secret), null, DataProtectionScope.CurrentUser));
        return Task.CompletedTask;
    }

    public Task<string> Read(string key)
    {
        try
        {
            return Task.FromResult(
                DataFiles.Saved.Read(key) is { } sealedSecret
                    ? Encoding.UTF8.GetString(ProtectedData.Unprotect(sealedSecret, null, DataProtectionScope.CurrentUser))
                    : ""
            );
        }
        catch (CryptographicException)
        {
            // The folder comes from another computer or user.
            return Task.FromResult("");
        }
    }

    public Task Delete(string key)
    {
        DataFiles.Saved.Delete(key);
        return Task.CompletedTask;
    }
}
