/*
 * Turns a DrawList into pixels on a kept page and copies that page to the window. Draw first
 * brings the sheets up to date, then the frame; both plan what has changed, and DrawChanges clears
 * and redraws just those areas through Run. Flat shapes go to FlatPainter and views into space to
 * SpacePainter. The latter numbers its views by the list prepared last, so a list must be drawn
 * before another one is prepared.
 */
using System.Runtime.InteropServices;
using Brelvox.Engine.Art;
using Brelvox.Engine.Drawing;
using Raylib_cs;

namespace Brelvox.Engine.Desktop;

/// <summary>
/// Draws the engine's lists with OpenGL. All textures and colours are premultiplied.
/// The frame is kept on a page, where only what has changed is drawn again; the window gets a copy of it.
/// </summary>
internal sealed unsafe class RaylibDisplay
{
    private readonly GpuPages pages = new();
    private readonly FlatPainter flat = new();
    private readonly Redraw redraw = new();
    private readonly SpacePainter spaces;
    private TexturePage? frame;

    /// <summary>
    /// Needs an open window, since the painters create shaders and vertex arrays at once.
    /// </summary>
    public RaylibDisplay()
    {
        spaces = new SpacePainter(pages);
        Snapshot.Darkroom = Develop;
        // Comes after the programs in spaces are compiled, as compiling more would need the
        // compiler again.
        if (Renderer.IsLlvmpipeOnLinux)
            Gl.ReleaseShaderCompiler();
        // Waiting for the screen would only hold up a processor that draws.
        if (Renderer.IsSoftware)
            Raylib.ClearWindowState(ConfigFlags.VSyncHint);
    }

    /// <summary>Where the canvas lies in the window.</summary>
    public Viewport Viewport { get; set; }

    public float PixelsPerUnit => Viewport.PixelsPerUnit;

    /// <param name="onlyIfChanged">The window still shows the last frame, and needs no other that looks the same.</param>
    /// <returns>Whether there is a frame to be swapped in.</returns>
    public bool Draw(DrawList list, bool isForPhoto, bool onlyIfChanged)
    {
        Begin();
        spaces.IsForPhoto = isForPhoto;
        // Sheets come before the frame, which may show their pages.
        DrawSheets(list);
        var isDrawn = DrawFrame(list, onlyIfChanged);
        // Needed even when nothing was drawn: Prepare has counted up the views in use, and this
        // starts the count again and drops the views that no list asked for.
        spaces.EndFrame();
        pages.FreeUnused();
        if (isDrawn)
            FenceKeeper.EndFrame();
        return isDrawn;
    }

    /// <summary>What the screen shows before it is swapped.</summary>
    public PixelPicture Photograph(int x, int y, int width, int height)
    {
        var picture = new PixelPicture(width, height);
        var pixels = picture.Page.Pixels;
        var rows = new byte[pixels.Length];
        fixed (byte* first = rows)
            Gl.ReadPixels(x, y, width, height, Gl.Rgba, Gl.UnsignedByte, first);
        var stride = width * 4;
        // OpenGL gives the lowest row first, so the rows are turned over: of three, row 0 goes to
        // row 2.
        for (var row = 0; row < height; row++)
            rows.AsSpan(row * stride, stride).CopyTo(pixels.AsSpan((height - 1 - row) * stride));
        // The picture is made opaque, whatever alpha the window holds.
        for (var alpha = 3; alpha < pixels.Length; alpha += 4)
            pixels[alpha] = 255;
        return picture;
    }

    private static void Begin()
    {
        Rlgl.SetBlendMode(BlendMode.AlphaPremultiply);
        Rlgl.EnableColorBlend();
        Rlgl.ActiveTextureSlot(0);
        Rlgl.EnableScissorTest();
    }

    /// <summary>
    /// May run outside Draw, so it sets the drawing state itself. When nothing on the sheet has
    /// changed, DrawOn draws nothing and the page is read as it stands. Unlike in Photograph, rows
    /// and alpha are kept as they come.
    /// </summary>
    private PixelPicture Develop(Sheet sheet)
    {
        Begin();
        spaces.IsForPhoto = true;
        DrawOn(sheet);
        Rlgl.EnableFramebuffer(pages.FramebufferOf(sheet.Page));
        var picture = new PixelPicture(sheet.Page.Width, sheet.Page.Height);
        fixed (byte* first = picture.Page.Pixels)
            Gl.ReadPixels(0, 0, picture.Page.Width, picture.Page.Height, Gl.Rgba, Gl.UnsignedByte, first);
        Rlgl.DisableFramebuffer();
        return picture;
    }

    /// <summary>
    /// Calls itself through DrawOn, so the innermost sheets are drawn first.
    /// </summary>
    private void DrawSheets(DrawList list)
    {
        foreach (var sheet in list.Before)
            if (sheet.Page.Alive)
                DrawOn(sheet);
    }

    private void DrawOn(Sheet sheet)
    {
        var (list, page) = (sheet.List, sheet.Page);
        DrawSheets(list);
        var viewport = new Viewport(0, 0, page.Width, page.Height, list.CanvasSize);
        // Prepare leaves no target bound, so it must come before DrawChanges binds the page. Its
        // marks let the plan take account of how finely the views are drawn.
        sheet.Redraw.Plan(list, page.Width, page.Height, spaces.Prepare(list.Commands, viewport));
        if (sheet.Redraw.Areas.IsEmpty)
            return;
        DrawChanges(list, sheet.Redraw, page, viewport);
        page.MarkDrawn();
    }

    private bool DrawFrame(DrawList list, bool onlyIfChanged)
    {
        // The page holds only the canvas; its place in the window matters first in ShowFrame.
        var viewport = Viewport with { X = 0, Y = 0 };
        redraw.Plan(list, viewport.Width, viewport.Height, spaces.Prepare(list.Commands, viewport));
        // Without onlyIfChanged an unchanged frame goes on, and the kept page is copied to the
        // window again.
        if (onlyIfChanged && redraw.Areas.IsEmpty)
            return false;
        if (frame is null || frame.Width != viewport.Width || frame.Height != viewport.Height)
        {
            frame?.Release();
            frame = new TexturePage(viewport.Width, viewport.Height, PageKind.Target) { IsFlat = true };
        }
        DrawChanges(list, redraw, frame, viewport);
        ShowFrame(frame);
        return true;
    }

    /// <summary>Always all of it: nobody promises what a window holds after it was swapped or covered.</summary>
    private void ShowFrame(TexturePage frame)
    {
        // The scissor would cut both the clearing and the copy; Begin turns it on again.
        Rlgl.DisableScissorTest();
        // The canvas doesn't fill the window, so the bars beside it are made black.
        if (Viewport.Width != Raylib.GetRenderWidth() || Viewport.Height != Raylib.GetRenderHeight())
        {
            Rlgl.EnableFramebuffer(0);
            Gl.ClearColour(0, 0, 0, 1);
            Gl.Clear(Gl.ColourBit);
        }
        Gl.CopyToWindow(pages.FramebufferOf(frame), Viewport.Pixels);
    }

    private void DrawChanges(DrawList list, Redraw changes, TexturePage page, in Viewport viewport)
    {
        var ground = list.Background;
        Rlgl.EnableFramebuffer(pages.FramebufferOf(page));
        // Premultiplied like all the rest: white at half opacity clears to 0.5 in all four
        // channels.
        Gl.ClearColour(ground.R * ground.A, ground.G * ground.A, ground.B * ground.A, ground.A);
        foreach (var area in changes.Areas)
        {
            // Clearing obeys the scissor, so what lies outside the changed areas stays.
            Gl.Scissor(viewport.Turn(area));
            Gl.Clear(Gl.ColourBit);
        }
        flat.Load(list.Corners, changes.Indices);
        Run(list.Commands, changes.Steps, viewport);
    }

    private void Run(ReadOnlySpan<DrawCommand> commands, ReadOnlySpan<DrawStep> steps, in Viewport viewport)
    {
        // What is set now, to save needless changes; null and 0 mean unknown.
        Shading? shading = null;
        uint bound = 0;
        foreach (ref readonly var step in steps)
        {
            ref readonly var command = ref commands[step.Command];
            // Cut to the command's clip and to the changed area, so that no pixel outside is
            // blended a second time.
            Gl.Scissor(viewport.ToPixels(command.Clip).Common(viewport.Turn(step.Area)));
            if (command.Kind == DrawKind.Mesh)
            {
                // For a mesh step FirstIndex is the number of the view. Show sets its own program,
                // viewport, texture and vertex array, so the next flat step must set up everything
                // again.
                spaces.Show(step.FirstIndex, command.View.Window, viewport);
                (shading, bound) = (null, 0);
                continue;
            }
            if (step.Shading != Shading.Plain)
            {
                var texture = pages.TextureOf(command.Page);
                // Nothing has been changed yet, so shading and bound still hold for the next step.
                if (texture == 0)
                    continue;
                if (texture != bound)
                    Rlgl.EnableTexture(texture);
                bound = texture;
            }
            if (shading != step.Shading)
                flat.Begin(viewport, step.Shading);
            shading = step.Shading;
            flat.Draw(step);
        }
        Rlgl.DisableVertexArray();
    }
}
