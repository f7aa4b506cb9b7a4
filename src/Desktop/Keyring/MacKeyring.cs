using System.Text;
using Brelvox.Utils;

namespace Brelvox.Desktop.Keyring;

/// <summary>The login keychain. Its command reads whole lines, so secrets and names are kept as Base64, which needs no quoting.</summary>
internal sealed class MacKeyring(string folder) : ICredentialStorage
{
    private const string Command = "security";

    private readonly string service = "brelvox-" + Encode(folder);

    public Task Store(string key, string secret) =>
        KeyringCommand.Run(Command, $"add-generic-password -U -s {service} -a {key} -w {Encode(secret)}\n", "-i");

    public async Task<string> Read(string key) =>
        Encoding.UTF8.GetString(
            Convert.FromBase64String(
                await KeyringCommand.Run(Command, "", "find-generic-password", "-s", service, "-a", key, "-w")
            )
        );

    public Task Delete(string key) => KeyringCommand.Run(Command, "", "delete-generic-password", "-s", service, "-a", key);

    private static string Encode(string text) => Convert.ToBase64String(Encoding.UTF8.GetBytes(text));
}
