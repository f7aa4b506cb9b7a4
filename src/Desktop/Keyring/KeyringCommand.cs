using System.ComponentModel;
using System.Diagnostics;
using Brelvox.Engine.Storage;

namespace Brelvox.Desktop.Keyring;

/// <summary>A command of the system that talks to its keyring. Secrets go through its input, since anybody can read its arguments.</summary>
internal static class KeyringCommand
{
    /// <summary>A locked keyring asks its owner for a password first.</summary>
    private static readonly TimeSpan Patience = TimeSpan.FromMinutes(1);

    /// <summary>So macOS's command ends when nothing is kept under a name yet. It complains, but that is no trouble.</summary>
    private const int NoSuchEntry = 44;

    /// <returns>What it printed; nothing when it failed.</returns>
    public static async Task<string> Run(string command, string input, params string[] arguments)
    {
        var start = new ProcessStartInfo(command, arguments)
        {
            RedirectStandardInput = true,
            RedirectStandardOutput = true,
            RedirectStandardError = true,
        };
        try
        {
            using var process = Process.Start(start)!;
            using var patience = new CancellationTokenSource(Patience);
            using var end = patience.Token.Register(process.Kill);
            await process.StandardInput.WriteAsync(input);
            process.StandardInput.Close();
            var printed = process.StandardOutput.ReadToEndAsync();
            var complaint = await process.StandardError.ReadToEndAsync();
            await process.WaitForExitAsync();
            if (complaint != "" && process.ExitCode != NoSuchEntry)
                Log.WarnOnce($"The keyring: {complaint.Trim()}");
            return process.ExitCode == 0 ? await printed : "";
        }
        catch (Exception error) when (error is Win32Exception or IOException)
        {
            Log.WarnOnce($"There is no keyring, so no password is remembered: {error.Message}");
            return "";
        }
    }
}
