namespace Brelvox.Engine.Desktop;

/// <summary>Awaiting an end would go on with another thread, and no other than its own may close a window.</summary>
internal sealed class Farewell(DesktopWindow window, IAsyncDisposable thing) : IDisposable
{
    public void Dispose()
    {
        var ending = thing.DisposeAsync().AsTask();
        window.RestUntil(ending);
        ending.GetAwaiter().GetResult();
    }
}
