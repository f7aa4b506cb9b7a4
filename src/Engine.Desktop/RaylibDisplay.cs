using Brelvox.Engine.Art;
using Brelvox.Engine.Drawing;
using Raylib_cs;

namespace Brelvox.Engine.Desktop;

/// <summary>Draws the engine's lists with OpenGL. All textures and colours are premultiplied.</summary>
internal sealed unsafe class RaylibDisplay
{
    private readonly GpuPages pages = new();
    private readonly FlatPainter flat = new();
    private readonly SpacePainter spaces;

    public RaylibDisplay(bool hasGraphicsCard)
    {
        spaces = new SpacePainter(pages, finenessInMotion: hasGraphicsCard ? 2 : 1.25f);
        Snapshot.Darkroom = Develop;
    }

    /// <summary>Where the canvas lies in the window.</summary>
    public Viewport Viewport { get; set; }

    public float PixelsPerUnit => Viewport.PixelsPerUnit;

    public void Draw(DrawList list, bool isForPhoto)
    {
        Begin();
        foreach (var (picture, target) in list.Before)
            if (target.Alive)
                DrawOn(target, picture);
        spaces.IsForPhoto = isForPhoto;
        Draw(list, Viewport, null);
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

    private static void Begin()
    {
        Rlgl.SetBlendMode(BlendMode.AlphaPremultiply);
        Rlgl.EnableColorBlend();
        Rlgl.ActiveTextureSlot(0);
    }

    private PixelPicture Develop(DrawList list, TexturePage target)
    {
        Begin();
        DrawOn(target, list);
        var picture = new PixelPicture(target.Width, target.Height);
        fixed (byte* first = picture.Page.Pixels)
            Gl.ReadPixels(0, 0, target.Width, target.Height, Gl.Rgba, Gl.UnsignedByte, first);
        Rlgl.DisableFramebuffer();
        return picture;
    }

    private void DrawOn(TexturePage target, DrawList picture)
    {
        spaces.IsForPhoto = true;
        Draw(picture, new Viewport(0, 0, target.Width, target.Height, picture.CanvasSize, TopDown: true), target);
        target.MarkChanged(0, 0, 0, 0);
    }

    private void Draw(DrawList list, in Viewport viewport, TexturePage? target)
    {
        var firstView = spaces.Prepare(list.Commands, viewport);
        Rlgl.EnableFramebuffer(target is null ? 0 : pages.FramebufferOf(target));
        Clear(list.Background, viewport, hasBars: target is null);
        flat.Load(list);
        Run(list.Commands, viewport, firstView);
        Rlgl.DisableScissorTest();
        Rlgl.DisableVertexArray();
    }

    private void Run(ReadOnlySpan<DrawCommand> commands, in Viewport viewport, int nextView)
    {
        var canvas = Area.At(default, viewport.CanvasSize);
        uint? flatTexture = null;
        for (var i = 0; i < commands.Length; i++)
        {
            ref readonly var command = ref commands[i];
            var (x, y, width, height) = viewport.ToPixels(command.Clip.Common(canvas));
            Rlgl.Scissor(x, y, width, height);
            if (command.Kind == DrawKind.Mesh)
            {
                if (SpacePainter.BeginsView(commands, i))
                    spaces.Show(nextView++, command.View.Window, viewport);
                flatTexture = null;
                continue;
            }
            var texture = pages.TextureOf(command.Page);
            if (texture == 0)
                continue;
            if (flatTexture is null)
                flat.Begin(viewport);
            if (flatTexture != texture)
                Rlgl.EnableTexture(texture);
            flatTexture = texture;
            flat.Draw(command);
        }
    }

    private static void Clear(Colour background, in Viewport viewport, bool hasBars)
    {
        if (hasBars)
        {
            Gl.ClearColour(0, 0, 0, 1);
            Gl.Clear(Gl.ColourBit);
        }
        Rlgl.EnableScissorTest();
        Rlgl.Scissor(viewport.X, viewport.Y, viewport.Width, viewport.Height);
        Gl.ClearColour(background.R * background.A, background.G * background.A, background.B * background.A, background.A);
        Gl.Clear(Gl.ColourBit);
    }
}
