using System.Numerics;
using System.Runtime.InteropServices;

namespace Brelvox.Engine.Drawing;

/// <summary>
/// A corner of a flat triangle, in canvas units (origin in the middle, y up, 1080 units high).
/// <paramref name="Colour"/> is premultiplied and multiplies the texture. <paramref name="Grey"/> (0 to 1) takes the texture's colours away;
/// <paramref name="Flat"/> (0 to 1) keeps only its shape and fills it with the colour.
/// </summary>
[StructLayout(LayoutKind.Sequential)]
public readonly record struct Corner(float X, float Y, float U, float V, uint Colour, float Grey, float Flat)
{
    public Vector2 Place => new(X, Y);
    public Vector2 Uv => new(U, V);

    /// <summary>Left of the page there is no texture, only the colour.</summary>
    public static bool ArePlain(in Corner a, in Corner b, in Corner c) => a.U < -0.5f && b.U < -0.5f && c.U < -0.5f;
}

/// <summary>How a mesh is seen: the whole way from its world to clip space (depth 0 to 1, left-handed), and where on the canvas.</summary>
public readonly record struct View(Matrix4x4 ViewProjection, Area Window, Vector3 LightDirection);

/// <summary>How one copy of a mesh looks. It is a value, so no copy can colour another.</summary>
/// <param name="Transparent">It hides nothing of what stands behind it, nor of itself.</param>
public readonly record struct Look(Colour Colour, bool Lit = true, bool Transparent = false, bool DoubleSided = false)
{
    public TexturePage? Texture { get; init; }

    /// <summary>A solid thing on its way: one sees through it to what stands behind, but not into it.</summary>
    public bool IsFading => !Transparent && Colour.A < 0.999f;

    /// <summary>Where on its page the texture lies: left, top, right, bottom, as shares of the page.</summary>
    public Vector4 Region { get; init; } = new(0, 0, 1, 1);
}

public enum DrawKind
{
    Flat,
    Mesh,
}

/// <summary>One call to the GPU. Flat: a run of indices over the list's corners. Mesh: one copy of a mesh.</summary>
public struct DrawCommand
{
    public DrawKind Kind;
    public Area Clip;

    /// <summary>Null draws plain colours.</summary>
    public TexturePage? Page;
    public int FirstIndex;
    public int IndexCount;

    public Mesh? Mesh;
    public Matrix4x4 World;
    public View View;
    public Look Look;

    internal int Order;
    internal Area Bounds;

    /// <summary>Where the mesh may be seen when its view fills this window.</summary>
    public readonly Area MeshBoundsIn(Area window)
    {
        var toClip = World * View.ViewProjection;
        var (min, max) = (Mesh!.Min, Mesh.Max);
        var seen = new Area(new Vector2(float.MaxValue), new Vector2(float.MinValue));
        for (var i = 0; i < 8; i++)
        {
            var corner = new Vector3((i & 1) == 0 ? min.X : max.X, (i & 2) == 0 ? min.Y : max.Y, (i & 4) == 0 ? min.Z : max.Z);
            var clip = Vector4.Transform(corner, toClip);
            // What reaches behind the camera may show anywhere.
            if (clip.W <= 0)
                return window;
            seen = seen.Join(window.Centre + clip.AsVector2() / clip.W * window.Size / 2);
        }
        return seen;
    }
}

/// <summary>All that one frame (or one render target) shows, back to front. It is filled anew each time and keeps its memory.</summary>
public sealed partial class DrawList
{
    private Corner[] corners = new Corner[256];
    private int[] indices = new int[512];
    private DrawCommand[] commands = new DrawCommand[16];
    private int cornerCount,
        indexCount,
        commandCount;
    private bool joinable;

    public ReadOnlySpan<Corner> Corners => corners.AsSpan(0, cornerCount);
    public ReadOnlySpan<int> Indices => indices.AsSpan(0, indexCount);
    public ReadOnlySpan<DrawCommand> Commands => commands.AsSpan(0, commandCount);

    /// <summary>The size of the canvas that the corners are measured on.</summary>
    public Vector2 CanvasSize { get; set; } = new(1920, 1080);

    public Colour Background { get; set; } = Colour.Black;

    /// <summary>They have to be drawn before this list can show them.</summary>
    public List<Sheet> Before { get; } = [];

    /// <summary>Commands with a higher order come later within their layer.</summary>
    internal int Order { get; set; }

    /// <summary>Meshes in a row that one camera sees make one view.</summary>
    public static bool BeginsView(ReadOnlySpan<DrawCommand> commands, int at) =>
        commands[at].Kind == DrawKind.Mesh
        && (
            at == 0
            || commands[at - 1].Kind != DrawKind.Mesh
            || commands[at - 1].View != commands[at].View
            || commands[at - 1].Clip != commands[at].Clip
        );

    public void Clear()
    {
        Order = 0;
        Before.Clear();
        commands.AsSpan(0, commandCount).Clear();
        cornerCount = indexCount = commandCount = 0;
        joinable = false;
        TakeSheetsBack();
    }

    /// <summary>Room for triangles with one texture and one clip; runs that agree in both are joined into one command.</summary>
    /// <returns>The number of the first corner, which the indices must count from.</returns>
    public int AddFlat(
        TexturePage? page,
        Area clip,
        int newCorners,
        int newIndices,
        out Span<Corner> cornerRoom,
        out Span<int> indexRoom
    )
    {
        Grow(ref corners, cornerCount + newCorners);
        Grow(ref indices, indexCount + newIndices);
        if (joinable && Joins(commands[commandCount - 1], page, clip))
        {
            commands[commandCount - 1].Page ??= page;
            commands[commandCount - 1].IndexCount += newIndices;
        }
        else
        {
            Grow(ref commands, commandCount + 1);
            commands[commandCount++] = new DrawCommand
            {
                Kind = DrawKind.Flat,
                Page = page,
                Clip = clip,
                FirstIndex = indexCount,
                IndexCount = newIndices,
                Order = Order,
            };
            joinable = true;
        }
        var first = cornerCount;
        cornerRoom = corners.AsSpan(cornerCount, newCorners);
        indexRoom = indices.AsSpan(indexCount, newIndices);
        cornerCount += newCorners;
        indexCount += newIndices;
        return first;
    }

    /// <summary>The corners drawn since there were so many.</summary>
    internal Span<Corner> CornersFrom(int first) => corners.AsSpan(first, cornerCount - first);

    /// <summary>Marks a place: what comes next is in commands of its own, until this is called again.</summary>
    /// <returns>The number of the next command.</returns>
    internal int Separate()
    {
        joinable = false;
        return commandCount;
    }

    internal Span<DrawCommand> CommandsFrom(int first) => commands.AsSpan(first, commandCount - first);

    /// <summary>The triangles of a convex shape, for a command that is being rewritten.</summary>
    internal Span<Corner> AddFan(int count)
    {
        Grow(ref corners, cornerCount + count);
        Grow(ref indices, indexCount + (count - 2) * 3);
        for (var i = 2; i < count; i++)
        {
            indices[indexCount++] = cornerCount;
            indices[indexCount++] = cornerCount + i - 1;
            indices[indexCount++] = cornerCount + i;
        }
        cornerCount += count;
        return corners.AsSpan(cornerCount - count, count);
    }

    public void AddMesh(Mesh mesh, in Matrix4x4 world, in View view, in Look look, Area clip)
    {
        Grow(ref commands, commandCount + 1);
        commands[commandCount++] = new DrawCommand
        {
            Kind = DrawKind.Mesh,
            Mesh = mesh,
            World = world,
            View = view,
            Look = look,
            Clip = clip,
            Order = Order,
        };
        joinable = false;
    }

    /// <summary>From here on orders are compared only among each other.</summary>
    internal int BeginLayer()
    {
        joinable = false;
        Order = 0;
        return commandCount;
    }

    /// <summary>Puts the layer's commands into order; outside they all count as one thing with the given order.</summary>
    internal void EndLayer(int start, int orderOutside)
    {
        var layer = commands.AsSpan(start, commandCount - start);
        var sorted = true;
        for (var i = 1; i < layer.Length; i++)
            sorted &= layer[i - 1].Order <= layer[i].Order;
        if (!sorted)
        {
            // Insertion keeps equals in their order; layers hold few commands.
            for (var i = 1; i < layer.Length; i++)
            {
                var moved = layer[i];
                var at = i;
                for (; at > 0 && layer[at - 1].Order > moved.Order; at--)
                    layer[at] = layer[at - 1];
                layer[at] = moved;
            }
        }
        foreach (ref var command in layer)
            command.Order = orderOutside;
        joinable = false;
    }

    internal int BeginSpace()
    {
        joinable = false;
        return commandCount;
    }

    /// <summary>See-through meshes come after the solid ones, the farthest first.</summary>
    internal void EndSpace(int start)
    {
        for (var i = start + 1; i < commandCount; i++)
        for (var at = i; at > start && Depth(commands[at - 1]) < Depth(commands[at]); at--)
            (commands[at - 1], commands[at]) = (commands[at], commands[at - 1]);
        joinable = false;

        static float Depth(in DrawCommand command)
        {
            if (command.Kind == DrawKind.Flat)
                return float.MinValue;
            if (!command.Look.Transparent && !command.Look.IsFading)
                return float.MaxValue;
            var seen = Vector4.Transform(new Vector4(command.World.Translation, 1), command.View.ViewProjection);
            return seen.Z / MathF.Max(seen.W, 1e-4f);
        }
    }

    /// <summary>
    /// Moves each flat command forward to the last one with its page, where nothing in between overlaps it. The picture stays the same,
    /// but a board of tiles with numbers on them changes the page twice and not twice for each tile, which is costly without a graphics card.
    /// </summary>
    internal void GroupByPage()
    {
        for (var i = 0; i < commandCount; i++)
        {
            if (commands[i].Kind != DrawKind.Flat)
                continue;
            commands[i].Bounds = BoundsOf(commands[i]);
            var moved = commands[i];
            var before = i - 1;
            while (before >= 0 && commands[before].Page != moved.Page && CanPass(moved, commands[before]))
                before--;
            if (before < 0 || commands[before].Kind != DrawKind.Flat || commands[before].Page != moved.Page)
                continue;
            Array.Copy(commands, before + 1, commands, before + 2, i - before - 1);
            commands[before + 1] = moved;
        }

        static bool CanPass(in DrawCommand moved, in DrawCommand other) =>
            other.Kind == DrawKind.Flat && !other.Bounds.Overlaps(moved.Bounds);
    }

    private Area BoundsOf(in DrawCommand command)
    {
        var min = new Vector2(float.MaxValue);
        var max = new Vector2(float.MinValue);
        foreach (var index in indices.AsSpan(command.FirstIndex, command.IndexCount))
        {
            var at = new Vector2(corners[index].X, corners[index].Y);
            min = Vector2.Min(min, at);
            max = Vector2.Max(max, at);
        }
        return new Area(min, max);
    }

    private bool Joins(in DrawCommand last, TexturePage? page, Area clip) =>
        (last.Page == page || last.Page is null || page is null) && last.Clip == clip && last.Order == Order;

    private static void Grow<T>(ref T[] array, int needed)
    {
        if (needed > array.Length)
            Array.Resize(ref array, Math.Max(needed, array.Length * 2));
    }
}
