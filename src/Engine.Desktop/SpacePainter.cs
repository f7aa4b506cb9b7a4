using System.Numerics;
using Brelvox.Engine.Drawing;
using Raylib_cs;

namespace Brelvox.Engine.Desktop;

/// <summary>
/// Draws each view into space on a page of its own, finer than the screen, so that its edges come out soft.
/// The page is kept while nothing in the view changes: a figure at rest costs no more than a picture.
/// </summary>
/// <param name="finenessInMotion">How much finer than the screen a view is drawn while it changes from frame to frame.</param>
internal sealed class SpacePainter(GpuPages pages, float finenessInMotion)
{
    private const float FinenessAtRest = 2;
    private const int LongestSide = 4096,
        SizeStep = 128;

    private readonly ShaderProgram shader = new(
        """
        uniform vec4 settings[1];
        out vec2 at;
        void main()
        {
            vec2 corner = vec2(gl_VertexID == 1 || gl_VertexID == 2 || gl_VertexID == 4, gl_VertexID == 2 || gl_VertexID > 3);
            at = corner * settings[0].xy;
            gl_Position = vec4((corner * 2.0 - 1.0) * vec2(1.0, settings[0].z), 0.0, 1.0);
        }
        """,
        """
        in vec2 at;
        uniform sampler2D page;
        out vec4 result;
        void main() { result = texture(page, at); }
        """
    );

    private readonly MeshPainter meshes = new();
    private readonly uint noCorners = Rlgl.LoadVertexArray();
    private readonly List<Kept> views = [];
    private int used;

    /// <summary>A picture that is kept gets the finest edges, whatever moves.</summary>
    public bool IsForPhoto { get; set; }

    /// <summary>Brings the pages of all views up to date. It leaves no target bound, so it comes before the list itself is drawn.</summary>
    /// <returns>The number of the list's first view; the others follow in their order.</returns>
    public int Prepare(ReadOnlySpan<DrawCommand> commands, in Viewport viewport)
    {
        var first = used;
        for (var i = 0; i < commands.Length; i++)
        {
            if (!BeginsView(commands, i))
                continue;
            var end = i + 1;
            while (end < commands.Length && commands[end].Kind == DrawKind.Mesh && !BeginsView(commands, end))
                end++;
            if (used == views.Count)
                views.Add(new Kept());
            var (_, _, width, height) = viewport.ToPixels(commands[i].View.Window);
            Refresh(views[used++], commands[i..end], new Vector2(width, height));
        }
        return first;
    }

    /// <summary>Meshes in a row that one camera sees make one view.</summary>
    public static bool BeginsView(ReadOnlySpan<DrawCommand> commands, int at) =>
        commands[at].Kind == DrawKind.Mesh
        && (
            at == 0
            || commands[at - 1].Kind != DrawKind.Mesh
            || commands[at - 1].View != commands[at].View
            || commands[at - 1].Clip != commands[at].Clip
        );

    public void Show(int number, Area window, in Viewport viewport)
    {
        if (views[number] is not { Page: { } page } view)
            return;
        var (x, y, width, height) = viewport.ToPixels(window);
        Rlgl.Viewport(x, y, width, height);
        shader.Use();
        shader.Set([new Vector4(view.Size / new Vector2(page.Width, page.Height), viewport.TopDown ? -1 : 1, 0)]);
        Rlgl.EnableTexture(pages.TextureOf(page));
        Rlgl.EnableVertexArray(noCorners);
        Gl.DrawArrays(Gl.Triangles, 0, 6);
    }

    public void EndFrame()
    {
        for (var i = used; i < views.Count; i++)
            views[i].Page?.Release();
        views.RemoveRange(used, views.Count - used);
        used = 0;
        meshes.FreeUnused();
    }

    private void Refresh(Kept view, ReadOnlySpan<DrawCommand> commands, Vector2 pixels)
    {
        var content = ContentOf(commands);
        var isAtRest = content == view.Content;
        var fineness = isAtRest || view.Page is null || IsForPhoto ? FinenessAtRest : finenessInMotion;
        var size = Vector2.Clamp(Vector2.Round(pixels * fineness), Vector2.One, new Vector2(LongestSide));
        if (isAtRest && size == view.Size)
            return;
        (view.Content, view.Size) = (content, size);
        if (view.Page is null || view.Page.Width < size.X || view.Page.Height < size.Y)
        {
            view.Page?.Release();
            view.Page = new TexturePage(
                ((int)size.X / SizeStep + 1) * SizeStep,
                ((int)size.Y / SizeStep + 1) * SizeStep,
                PageKind.Target
            );
        }
        Rlgl.EnableFramebuffer(pages.FramebufferOf(view.Page));
        Rlgl.Viewport(0, 0, (int)size.X, (int)size.Y);
        Gl.ClearColour(0, 0, 0, 0);
        Gl.Clear(Gl.ColourBit | Gl.DepthBit);
        meshes.Begin();
        foreach (ref readonly var command in commands)
        {
            var texture = pages.TextureOf(command.Look.Texture);
            if (texture == 0)
                continue;
            Rlgl.EnableTexture(texture);
            meshes.Draw(command);
        }
        meshes.End();
    }

    private static int ContentOf(ReadOnlySpan<DrawCommand> commands)
    {
        var hash = new HashCode();
        hash.Add(commands[0].View.ViewProjection);
        hash.Add(commands[0].View.LightDirection);
        foreach (ref readonly var command in commands)
            hash.Add(HashCode.Combine(command.Mesh, command.World, command.Look, command.Look.Texture?.Version));
        return hash.ToHashCode();
    }

    private sealed class Kept
    {
        public TexturePage? Page { get; set; }

        /// <summary>Of the part of the page that is drawn on, in pixels.</summary>
        public Vector2 Size { get; set; }

        public int Content { get; set; }
    }
}
