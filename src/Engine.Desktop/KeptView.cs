using System.Numerics;
using Brelvox.Engine.Drawing;
using Raylib_cs;

namespace Brelvox.Engine.Desktop;

/// <summary>The page of one view into space. Only where a mesh has changed is it drawn again: a figure at rest costs no more than a picture.</summary>
internal sealed class KeptView(GpuPages pages, MeshPainter meshes)
{
    private const float FinenessAtRest = 2;
    private const int LongestSide = 4096,
        SizeStep = 128;

    /// <summary>High, since a mesh is drawn whole for each area that it reaches into.</summary>
    private const int TilesPerArea = 24;

    /// <summary>A view is at rest when no more than so many pixels of the screen have changed, in so many frames in a row.</summary>
    private const int CalmPixels = 256 * 256,
        FramesToRest = 8;

    private readonly ChangeMap map = new();
    private readonly List<PixelArea> bounds = [];
    private int calmFrames = FramesToRest;

    public TexturePage? Page { get; private set; }

    /// <summary>Of the part of the page that is drawn on, in pixels.</summary>
    public Vector2 Size { get; private set; }

    /// <param name="pixels">Its size on the screen.</param>
    public void Refresh(ReadOnlySpan<DrawCommand> commands, Vector2 pixels, bool isForPhoto)
    {
        var whole = new PixelArea(0, 0, (int)pixels.X, (int)pixels.Y);
        var areas = FindChanges(commands, pixels);
        var changed = 0;
        foreach (var area in areas)
            changed += area.Size;
        calmFrames = changed > CalmPixels && Page is not null ? 0 : Math.Min(calmFrames + 1, FramesToRest);
        // It costs a graphics card nothing to stay fine in motion, too.
        var isFine = !Renderer.IsSoftware || isForPhoto || calmFrames == FramesToRest;
        var fineness = isFine ? FinenessAtRest : QualityLevel.Current.FinenessInMotion;
        var size = Vector2.Clamp(Vector2.Round(pixels * fineness), Vector2.One, new Vector2(LongestSide));
        if (size != Size)
        {
            Resize(size);
            areas.Clear();
            areas.Add(whole);
        }
        foreach (var area in areas)
            Draw(commands, area, size / pixels);
    }

    private List<PixelArea> FindChanges(ReadOnlySpan<DrawCommand> commands, Vector2 pixels)
    {
        bounds.Clear();
        map.Begin((int)pixels.X, (int)pixels.Y, ground: 0);
        foreach (ref readonly var command in commands)
        {
            bounds.Add(PixelArea.Around(command.MeshBoundsIn(new Area(Vector2.Zero, pixels))));
            map.Add(bounds[^1], Marks.OfMesh(command));
        }
        return map.End(TilesPerArea);
    }

    private void Resize(Vector2 size)
    {
        Size = size;
        if (Page is not null && Page.Width >= size.X && Page.Height >= size.Y)
            return;
        Page?.Release();
        Page = new TexturePage(((int)size.X / SizeStep + 1) * SizeStep, ((int)size.Y / SizeStep + 1) * SizeStep, PageKind.Target);
    }

    private void Draw(ReadOnlySpan<DrawCommand> commands, PixelArea area, Vector2 fineness)
    {
        var min = Vector2.Round(new Vector2(area.X, area.Y) * fineness);
        var size = Vector2.Round(new Vector2(area.Right, area.Top) * fineness) - min;
        Rlgl.EnableFramebuffer(pages.FramebufferOf(Page!));
        Rlgl.Viewport(0, 0, (int)Size.X, (int)Size.Y);
        Gl.Scissor(new PixelArea((int)min.X, (int)min.Y, (int)size.X, (int)size.Y));
        Gl.ClearColour(0, 0, 0, 0);
        Gl.Clear(Gl.ColourBit | Gl.DepthBit);
        meshes.Begin();
        for (var i = 0; i < commands.Length; i++)
        {
            if (!bounds[i].Overlaps(area) || pages.TextureOf(commands[i].Look.Texture) is not (> 0 and var texture))
                continue;
            Rlgl.EnableTexture(texture);
            meshes.Draw(commands[i]);
        }
        meshes.End();
    }
}
