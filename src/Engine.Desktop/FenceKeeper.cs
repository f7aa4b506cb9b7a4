namespace Brelvox.Engine.Desktop;

/// <summary>
/// Works round a race in Mesa's software renderer (llvmpipe): the main thread may free the fence of a batch before the last drawing
/// thread has unlocked it, which damages the heap. Several batches a frame, as views into space make them, expose it.
/// A query holds on to the fence of the batch in which it ended, so an empty one after every draw and clear keeps that fence alive
/// until the query is used again, two frames later. With any other renderer this does nothing.
/// </summary>
internal static class FenceKeeper
{
    private static List<uint> queries = [];
    private static List<uint> queriesOfLastFrame = [];
    private static int used;

    public static void Keep()
    {
        if (!Renderer.IsLlvmpipeOnLinux)
            return;
        if (used == queries.Count)
        {
            Gl.GenQueries(1, out var query);
            queries.Add(query);
        }
        Gl.BeginQuery(Gl.PrimitivesGenerated, queries[used++]);
        Gl.EndQuery(Gl.PrimitivesGenerated);
    }

    public static void EndFrame()
    {
        (queries, queriesOfLastFrame) = (queriesOfLastFrame, queries);
        used = 0;
    }
}
