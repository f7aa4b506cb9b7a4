using System.Numerics;
using System.Runtime.InteropServices;

namespace Brelvox.Engine.Drawing;

/// <summary>Numbers that stand for how a thing looks. Whatever decides a pixel must go into them, or its change will not be drawn.</summary>
public static class Marks
{
    public static ulong Mix(ulong mark, ulong more)
    {
        mark = (mark ^ more) * 0x9E3779B97F4A7C15;
        return mark ^ (mark >> 29);
    }

    /// <summary>For values that are made of nothing but floats and ints.</summary>
    public static ulong Of<T>(in T value, ulong mark = 1)
        where T : unmanaged
    {
        foreach (var part in MemoryMarshal.Cast<T, uint>(new ReadOnlySpan<T>(in value)))
            mark = Mix(mark, part);
        return mark;
    }

    public static ulong OfTriangle(in Corner a, in Corner b, in Corner c, TexturePage? page)
    {
        var mark = Mix(Mix(Of(a), Of(b, 2)), Of(c, 3));
        if (page is null || Corner.ArePlain(a, b, c))
            return mark;
        return Mix(mark, page.MarkOf(Area.Around(a.Uv, b.Uv).Join(c.Uv)));
    }

    /// <summary>The same wherever the window of its view lies.</summary>
    public static ulong OfMesh(in DrawCommand command)
    {
        ref readonly var look = ref command.Look;
        var switches = (look.Lit ? 1 : 0) | (look.Transparent ? 2 : 0) | (look.DoubleSided ? 4 : 0);
        var mark = Of((command.Mesh!.Id, switches, look.Colour, look.Region));
        mark = Of(command.World, Of(command.View.ViewProjection, Of(command.View.LightDirection, mark)));
        if (look.Texture is not { } page)
            return mark;
        var (from, to) = (look.Region.AsVector2(), new Vector2(look.Region.Z, look.Region.W));
        var used = command.Mesh.UvBounds;
        return Mix(mark, page.MarkOf(Area.Around(from + (to - from) * used.Min, from + (to - from) * used.Max)));
    }
}
