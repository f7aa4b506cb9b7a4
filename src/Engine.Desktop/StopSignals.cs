using System.Runtime.InteropServices;

namespace Brelvox.Engine.Desktop;

/// <summary>Ctrl+C in the terminal, or a system that ends its programs: it closes the window like its cross does, so that the game can save.</summary>
internal sealed class StopSignals : IDisposable
{
    private readonly PosixSignalRegistration[] registrations;
    private volatile bool haveCome;

    public StopSignals() =>
        registrations = [
            .. new[] { PosixSignal.SIGINT, PosixSignal.SIGTERM, PosixSignal.SIGHUP }.Select(signal =>
                PosixSignalRegistration.Create(
                    signal,
                    context =>
                    {
                        context.Cancel = true;
                        haveCome = true;
                    }
                )
            ),
        ];

    public bool HaveCome => haveCome;

    public void Dispose()
    {
        foreach (var registration in registrations)
            registration.Dispose();
    }
}
