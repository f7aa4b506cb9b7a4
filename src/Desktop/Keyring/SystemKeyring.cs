using Brelvox.Utils;

namespace Brelvox.Desktop.Keyring;

/// <summary>The keyring that this kind of system has.</summary>
internal static class SystemKeyring
{
    /// <param name="folder">What one data folder keeps, the game with another does not find.</param>
    public static ICredentialStorage Of(string folder) =>
        OperatingSystem.IsWindows() ? new WindowsKeyring()
        : OperatingSystem.IsMacOS() ? new MacKeyring(folder)
        : new LinuxKeyring(folder);
}
