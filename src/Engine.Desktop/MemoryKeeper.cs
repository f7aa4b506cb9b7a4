using System.Runtime.InteropServices;
using Brelvox.Engine.Storage;
using SkiaSharp;

namespace Brelvox.Engine.Desktop;

/// <summary>Gives back to the system what past scenes have left: by themselves, the painter, the collector and the C library keep it for later.</summary>
public sealed unsafe class MemoryKeeper
{
    private const long Comfortable = 340 << 20,
        GrowthWorthAPause = 12 << 20;

    /// <summary>Only Linux's usual C library has it.</summary>
    private static readonly nint MallocTrim = NativeLibrary.TryGetExport(
        NativeLibrary.GetMainProgramHandle(),
        "malloc_trim",
        out var address
    )
        ? address
        : 0;

    private long afterLastTime;

    /// <summary>It may stop the game for a frame or two: call it between two scenes.</summary>
    public void Tidy()
    {
        if (Environment.WorkingSet >= Math.Max(Comfortable, afterLastTime + GrowthWorthAPause))
            TidyAll();
    }

    /// <summary>The same when there is time for it: then a little is worth it too.</summary>
    public void TidyAll()
    {
        Caches.ForgetAll();
        SKGraphics.PurgeAllCaches();
        GC.Collect(GC.MaxGeneration, GCCollectionMode.Aggressive, blocking: true, compacting: true);
        // They free what the painter made.
        GC.WaitForPendingFinalizers();
        if (MallocTrim != 0)
            ((delegate* unmanaged<nuint, int>)MallocTrim)(0);
        afterLastTime = Environment.WorkingSet;
    }
}
