using System.Numerics;
using System.Runtime.InteropServices;
using Brelvox.Engine.Drawing;
using Raylib_cs;

namespace Brelvox.Engine.Desktop;

/// <summary>Draws each view into space on a page of its own, finer than the screen, so that its edges come out soft.</summary>
internal sealed class SpacePainter(GpuPages pages)
{
    private readonly ShaderProgram shader = new(
        """
        uniform vec4 settings[1];
        out vec2 at;
        void main()
        {
            vec2 corner = vec2(gl_VertexID == 1 || gl_VertexID == 2 || gl_VertexID == 4, gl_VertexID == 2 || gl_VertexID > 3);
            at = corner * settings[0].xy;
            gl_Position = vec4(corner.x * 2.0 - 1.0, 1.0 - corner.y * 2.0, 0.0, 1.0);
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
    private readonly List<KeptView> views = [];
    private readonly List<ulong> marks = [];
    private int first,
        used;

    /// <summary>A picture that is kept gets the finest edges, whatever moves.</summary>
    public bool IsForPhoto { get; set; }

    /// <summary>Brings the pages of all views up to date. It leaves no target bound, so it comes before the list itself is drawn.</summary>
    /// <returns>For each view, a mark of how finely it is drawn.</returns>
    public ReadOnlySpan<ulong> Prepare(ReadOnlySpan<DrawCommand> commands, in Viewport viewport)
    {
        first = used;
        marks.Clear();
        for (var i = 0; i < commands.Length; i++)
        {
            if (!DrawList.BeginsView(commands, i))
                continue;
            var end = i + 1;
            while (end < commands.Length && commands[end].Kind == DrawKind.Mesh && !DrawList.BeginsView(commands, end))
                end++;
            if (used == views.Count)
                views.Add(new KeptView(pages, meshes));
            var view = views[used++];
            var (_, _, width, height) = viewport.ToPixels(commands[i].View.Window);
            view.Refresh(commands[i..end], Vector2.Max(new Vector2(width, height), Vector2.One), IsForPhoto);
            marks.Add(Marks.Of(view.Size));
            // For batches that pile up the software renderer makes spare ones, and those keep their last page for ever.
            if (Renderer.IsSoftware)
                Gl.Finish();
        }
        return CollectionsMarshal.AsSpan(marks);
    }

    /// <param name="number">Among the views of the list that was prepared last.</param>
    public void Show(int number, Area window, in Viewport viewport)
    {
        if (views[first + number] is not { Page: { } page } view)
            return;
        var (x, y, width, height) = viewport.ToPixels(window);
        Rlgl.Viewport(x, y, width, height);
        shader.Use();
        shader.Set([new Vector4(view.Size / new Vector2(page.Width, page.Height), 0, 0)]);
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
}
