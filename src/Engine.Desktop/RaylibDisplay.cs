using Brelvox.Engine.Art;
using Brelvox.Engine.Drawing;
using Raylib_cs;

namespace Brelvox.Engine.Desktop;

/// <summary>
/// Draws the engine's lists with OpenGL. All textures and colours are premultiplied.
/// Without a graphics card the frame is kept on a page, where only what has changed is drawn again. A card draws all of it
/// straight into the window, which smooths its edges.
/// </summary>
internal sealed unsafe class RaylibDisplay
{
    private readonly GpuPages pages = new();
    private readonly FlatPainter flat = new();
    private readonly Redraw ofFrame = new(),
        ofSnapshot = new();
    private readonly SpacePainter spaces;
    private readonly bool hasGraphicsCard;
    private TexturePage? frame;

    public RaylibDisplay(bool hasGraphicsCard)
    {
        this.hasGraphicsCard = hasGraphicsCard;
        spaces = new SpacePainter(pages, finenessInMotion: hasGraphicsCard ? 2 : 1.25f);
    }

    /// <summary>Where the canvas lies in the window.</summary>
    public Viewport Viewport { get; set; }

    public float PixelsPerUnit => Viewport.PixelsPerUnit;

    public void Draw(DrawList list, bool isForPhoto)
    {
        Rlgl.SetBlendMode(BlendMode.AlphaPremultiply);
        Rlgl.EnableColorBlend();
        Rlgl.ActiveTextureSlot(0);
        Rlgl.EnableScissorTest();
        spaces.IsForPhoto = true;
        foreach (var (picture, target) in list.Before)
        {
            if (!target.Alive)
                continue;
            var viewport = new Viewport(0, 0, target.Width, target.Height, picture.CanvasSize, TopDown: true);
            Draw(picture, viewport, target, ofSnapshot, isKept: false);
            target.MarkDrawn();
        }
        spaces.IsForPhoto = isForPhoto;
        ClearBars();
        if (hasGraphicsCard)
            Draw(list, Viewport, null, ofFrame, isKept: false);
        else
            DrawChanges(list);
        spaces.EndFrame();
        pages.FreeUnused();
        FenceKeeper.EndFrame();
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
        for (var row = 0; row < height; row++)
            rows.AsSpan(row * stride, stride).CopyTo(pixels.AsSpan((height - 1 - row) * stride));
        for (var alpha = 3; alpha < pixels.Length; alpha += 4)
            pixels[alpha] = 255;
        return picture;
    }

    private void DrawChanges(DrawList list)
    {
        if (frame is null || frame.Width != Viewport.Width || frame.Height != Viewport.Height)
        {
            frame?.Release();
            frame = new TexturePage(Viewport.Width, Viewport.Height, PageKind.Target);
        }
        Draw(list, Viewport with { X = 0, Y = 0 }, frame, ofFrame, isKept: frame.Gpu is not null);
        // Always all of it: nobody promises what a window holds after it was swapped or covered.
        Gl.Scissor(Viewport.Pixels);
        Gl.CopyToWindow(pages.FramebufferOf(frame), Viewport.Pixels);
    }

    private void Draw(DrawList list, in Viewport viewport, TexturePage? target, Redraw redraw, bool isKept)
    {
        redraw.Plan(list, viewport.Width, viewport.Height, spaces.Prepare(list.Commands, viewport), isKept);
        Rlgl.EnableFramebuffer(target is null ? 0 : pages.FramebufferOf(target));
        var (red, green, blue, alpha) = list.Background;
        Gl.ClearColour(red * alpha, green * alpha, blue * alpha, alpha);
        foreach (var area in redraw.Areas)
        {
            Gl.Scissor(viewport.Place(area));
            Gl.Clear(Gl.ColourBit);
        }
        flat.Load(list.Corners, redraw.Indices);
        Run(list.Commands, redraw.Steps, viewport);
        Rlgl.DisableVertexArray();
    }

    private void Run(ReadOnlySpan<DrawCommand> commands, ReadOnlySpan<DrawStep> steps, in Viewport viewport)
    {
        bool? wasPlain = null;
        foreach (ref readonly var step in steps)
        {
            ref readonly var command = ref commands[step.Command];
            Gl.Scissor(viewport.ToPixels(command.Clip).Common(viewport.Place(step.Area)));
            if (command.Kind == DrawKind.Mesh)
            {
                spaces.Show(step.FirstIndex, command.View.Window, viewport);
                wasPlain = null;
                continue;
            }
            if (!step.IsPlain)
            {
                var texture = pages.TextureOf(command.Page);
                if (texture == 0)
                    continue;
                Rlgl.EnableTexture(texture);
            }
            if (wasPlain != step.IsPlain)
                flat.Begin(viewport, step.IsPlain);
            wasPlain = step.IsPlain;
            flat.Draw(step);
        }
    }

    private void ClearBars()
    {
        var window = new PixelArea(0, 0, Raylib.GetRenderWidth(), Raylib.GetRenderHeight());
        if (window == Viewport.Pixels)
            return;
        Rlgl.EnableFramebuffer(0);
        Gl.Scissor(window);
        Gl.ClearColour(0, 0, 0, 1);
        Gl.Clear(Gl.ColourBit);
    }
}
