/*
 * Runs one command for each store, read and delete, and describes the entry by the same attributes
 * each time, so that a lookup finds what a store wrote.
 */
using Brelvox.Utils;

namespace Brelvox.Desktop.Keyring;

/// <summary>The keyring of the desktop session, through the package libsecret-tools.</summary>
public sealed class LinuxKeyring(string folder, string command = "secret-tool") : ICredentialStorage
{
    public Task Store(string key, string secret) =>
        KeyringCommand.Run(command, secret, ["store", "--label=Brelvox", .. Attributes(key)]);

    public Task<string> Read(string key) => KeyringCommand.Run(command, "", ["lookup", .. Attributes(key)]);

    public Task Delete(string key) => KeyringCommand.Run(command, "", ["clear", .. Attributes(key)]);

    /// <summary>
    /// Names and values alternate; a changed pair would hide entries stored before.
    /// </summary>
    private string[] Attributes(string key) => ["application", "brelvox", "folder", folder, "key", key];
}
