using Brelvox.Engine.Art;
using Brelvox.Engine.Drawing;
using Raylib_cs;

namespace Brelvox.Engine.Desktop;

/// <summary>Draws the engine's lists with OpenGL. All textures and colours are premultiplied.</summary>
internal sealed unsafe class RaylibDisplay : IDisplay
{
    private readonly GpuPages pages = new();
    private readonly FlatPainter flat = new();
    private readonly MeshPainter meshes = new();

    /// <summary>Where the canvas lies in the window.</summary>
    public Viewport Viewport { get; set; }

    public float PixelsPerUnit => Viewport.PixelsPerUnit;

    public void Draw(DrawList list, TexturePage? target = null)
    {
        if (target is { Alive: false }) return;
        var viewport = target is null ? Viewport : new Viewport(0, 0, target.Width, target.Height, list.CanvasSize, TopDown: true);
        Rlgl.EnableFramebuffer(target is null ? 0 : pages.FramebufferOf(target));
        Clear(list.Background, viewport, hasBars: target is null);
        Rlgl.SetBlendMode(BlendMode.AlphaPremultiply);
        Rlgl.EnableColorBlend();
        Rlgl.EnableScissorTest();
        Rlgl.ActiveTextureSlot(0);
        flat.Load(list);
        Run(list.Commands, viewport);
        Rlgl.DisableScissorTest();
        Rlgl.DisableVertexArray();
        if (target is null)
        {
            pages.FreeUnused();
            meshes.FreeUnused();
        }
        else Rlgl.DisableFramebuffer();
    }

    /// <summary>What the screen shows before it is swapped.</summary>
    public PixelPicture Photograph(int x, int y, int width, int height)
    {
        var picture = new PixelPicture(width, height);
        var pixels = picture.Page.Pixels;
        var rows = new byte[pixels.Length];
        fixed (byte* first = rows) Gl.ReadPixels(x, y, width, height, Gl.Rgba, Gl.UnsignedByte, first);
        var stride = width * 4;
        for (var row = 0; row < height; row++) rows.AsSpan(row * stride, stride).CopyTo(pixels.AsSpan((height - 1 - row) * stride));
        for (var alpha = 3; alpha < pixels.Length; alpha += 4) pixels[alpha] = 255;
        return picture;
    }

    private void Run(ReadOnlySpan<DrawCommand> commands, in Viewport viewport)
    {
        var canvas = Area.At(default, viewport.CanvasSize);
        DrawKind? kind = null;
        Area? clip = null;
        uint bound = 0;
        foreach (ref readonly var command in commands)
        {
            var page = command.Kind == DrawKind.Flat ? command.Page : command.Look.Texture;
            var texture = pages.TextureOf(page);
            var visible = command.Clip.Common(canvas);
            if (texture == 0 || visible.IsEmpty) continue;

            if (command.Kind != kind)
            {
                if (kind == DrawKind.Mesh) meshes.End();
                kind = command.Kind;
                if (kind == DrawKind.Mesh) meshes.Begin();
                else
                {
                    flat.Begin(viewport);
                    Rlgl.Viewport(viewport.X, viewport.Y, viewport.Width, viewport.Height);
                }
            }
            if (visible != clip)
            {
                clip = visible;
                var (x, y, width, height) = viewport.ToPixels(visible);
                Rlgl.Scissor(x, y, width, height);
            }
            if (texture != bound) Rlgl.EnableTexture(bound = texture);

            if (kind == DrawKind.Flat) flat.Draw(command);
            else
            {
                if (command.ClearsDepth)
                {
                    Rlgl.EnableDepthMask();
                    Gl.Clear(Gl.DepthBit);
                }
                var (x, y, width, height) = viewport.ToPixels(command.View.Window);
                Rlgl.Viewport(x, y, width, height);
                meshes.Draw(command, viewport);
            }
        }
        if (kind == DrawKind.Mesh) meshes.End();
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
