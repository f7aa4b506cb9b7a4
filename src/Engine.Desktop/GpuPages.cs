using Brelvox.Engine.Drawing;
using Raylib_cs;

namespace Brelvox.Engine.Desktop;

/// <summary>Keeps the texture pages in use on the GPU: copies what has changed and frees what was released or forgotten.</summary>
internal sealed unsafe class GpuPages
{
    private readonly List<(WeakReference<TexturePage> Page, GpuPage Gpu)> all = [];

    private sealed record GpuPage(uint Texture, uint Framebuffer);

    /// <summary>The texture to draw with, up to date. Null stands for plain white, a released page for nothing (0).</summary>
    public uint TextureOf(TexturePage? page)
    {
        if (page is null)
            return Rlgl.GetTextureIdDefault();
        if (!page.Alive)
            return 0;
        var gpu = Mirror(page);
        if (!page.Changed.IsEmpty)
            Copy(page, page.Changed, gpu.Texture, page.Changed.X, page.Changed.Y);
        page.MarkCopied();
        while (page.TryTakePatch(out var patch))
            Copy(patch.Piece, new PixelArea(0, 0, patch.Piece.Width, patch.Piece.Height), gpu.Texture, patch.X, patch.Y);
        return gpu.Texture;
    }

    public uint FramebufferOf(TexturePage target) => Mirror(target).Framebuffer;

    /// <summary>Once a frame.</summary>
    public void FreeUnused()
    {
        for (var i = all.Count - 1; i >= 0; i--)
        {
            if (all[i].Page.TryGetTarget(out var page) && page.Alive)
                continue;
            // A framebuffer takes its depth buffer with it, but not its texture.
            if (all[i].Gpu.Framebuffer != 0)
                Rlgl.UnloadFramebuffer(all[i].Gpu.Framebuffer);
            Rlgl.UnloadTexture(all[i].Gpu.Texture);
            all[i] = all[^1];
            all.RemoveAt(all.Count - 1);
        }
    }

    private GpuPage Mirror(TexturePage page)
    {
        if (page.Gpu is GpuPage known)
            return known;
        uint texture,
            framebuffer = 0;
        // Fresh memory is dear at the start: a texture that is made anew below begins as one pixel.
        var isLikeWindow = page.Kind != PageKind.Kept;
        var (width, height) = isLikeWindow ? (1, 1) : (page.Width, page.Height);
        fixed (byte* pixels = page.Pixels)
            texture = Rlgl.LoadTexture(pixels, width, height, PixelFormat.UncompressedR8G8B8A8, 1);
        if (isLikeWindow)
            Gl.MakeLikeWindow(texture, page.Width, page.Height);
        var filter = (int)(page.Smooth ? Rlgl.TEXTURE_FILTER_LINEAR : Rlgl.TEXTURE_FILTER_NEAREST);
        Rlgl.TextureParameters(texture, Rlgl.TEXTURE_MIN_FILTER, filter);
        Rlgl.TextureParameters(texture, Rlgl.TEXTURE_MAG_FILTER, filter);
        var wrap = (int)(page.Repeats ? Rlgl.TEXTURE_WRAP_REPEAT : Rlgl.TEXTURE_WRAP_CLAMP);
        Rlgl.TextureParameters(texture, Rlgl.TEXTURE_WRAP_S, wrap);
        Rlgl.TextureParameters(texture, Rlgl.TEXTURE_WRAP_T, wrap);
        if (page.Kind == PageKind.Target)
        {
            framebuffer = Rlgl.LoadFramebuffer();
            Rlgl.FramebufferAttach(
                framebuffer,
                texture,
                FramebufferAttachType.ColorChannel0,
                FramebufferAttachTextureType.Texture2D,
                0
            );
            // With a depth buffer the software renderer would not take its short way for untinted pictures.
            if (!page.IsFlat)
                Rlgl.FramebufferAttach(
                    framebuffer,
                    Rlgl.LoadTextureDepth(page.Width, page.Height, true),
                    FramebufferAttachType.Depth,
                    FramebufferAttachTextureType.Renderbuffer,
                    0
                );
        }
        page.MarkCopied();
        var made = new GpuPage(texture, framebuffer);
        page.Gpu = made;
        all.Add((new WeakReference<TexturePage>(page), made));
        return made;
    }

    private static void Copy(TexturePage page, PixelArea area, uint texture, int toX, int toY)
    {
        Rlgl.EnableTexture(texture);
        Gl.PixelStore(Gl.UnpackRowLength, page.Width);
        fixed (byte* pixels = page.Pixels)
            Gl.TexSubImage2D(
                Gl.Texture2D,
                0,
                toX,
                toY,
                area.Width,
                area.Height,
                Gl.Rgba,
                Gl.UnsignedByte,
                pixels + (area.Y * page.Width + area.X) * 4
            );
        Gl.PixelStore(Gl.UnpackRowLength, 0);
    }
}
