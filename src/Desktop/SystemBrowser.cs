using System.ComponentModel;
using System.Diagnostics;

namespace Brelvox.Desktop;

/// <summary>The browser of this computer.</summary>
internal static class SystemBrowser
{
    /// <summary>An opener that finds no browser says so at once; one that is still running by then is the browser itself.</summary>
    private static readonly TimeSpan TimeToFail = TimeSpan.FromSeconds(2);

    /// <returns>False when there is none.</returns>
    public static async Task<bool> Open(Uri address)
    {
        try
        {
            using var opener = Process.Start(new ProcessStartInfo(address.AbsoluteUri) { UseShellExecute = true });
            if (opener is null)
                return true;
            await Task.WhenAny(opener.WaitForExitAsync(), Task.Delay(TimeToFail));
            return !opener.HasExited || opener.ExitCode == 0;
        }
        catch (Win32Exception)
        {
            return false;
        }
    }
}
