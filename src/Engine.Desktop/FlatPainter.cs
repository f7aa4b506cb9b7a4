using System.Numerics;
using Brelvox.Engine.Drawing;
using Raylib_cs;

namespace Brelvox.Engine.Desktop;

/// <summary>Draws the flat triangles of a list: their corners go to the GPU in one piece, the steps draw runs of them.</summary>
internal sealed unsafe class FlatPainter
{
    private const string CornerCode = """
        layout(location = 0) in vec2 place;
        layout(location = 1) in vec2 uv;
        layout(location = 2) in vec4 colour;
        layout(location = 3) in vec2 look;
        uniform vec4 settings[1];
        out vec2 at;
        out vec4 tint;
        out vec2 greyAndFlat;
        void main()
        {
            at = uv;
            tint = colour;
            greyAndFlat = look;
            gl_Position = vec4(place * settings[0].xy, 0.0, 1.0);
        }
        """;

    private readonly ShaderProgram any = new(
        CornerCode,
        """
        in vec2 at;
        in vec4 tint;
        in vec2 greyAndFlat;
        uniform sampler2D page;
        out vec4 result;
        void main()
        {
            vec4 texel = at.x < -0.5 ? vec4(1.0) : texture(page, at);
            float grey = dot(texel.rgb, vec3(0.299, 0.587, 0.114));
            texel.rgb = mix(texel.rgb, vec3(grey), greyAndFlat.x);
            texel.rgb = mix(texel.rgb, texel.aaa, greyAndFlat.y);
            result = texel * tint;
        }
        """
    );

    // A software renderer works through all of the shader above for every pixel, needed or not: so there are three shorter ones.
    // Their min() changes no colour. It keeps a tint off Mesa's short way for rectangles, which gets it wrong (seen in 22.3).
    private readonly ShaderProgram picture = new(
        CornerCode,
        """
        in vec2 at;
        in vec4 tint;
        uniform sampler2D page;
        out vec4 result;
        void main() { result = texture(page, at) * min(tint, 1.0); }
        """
    );

    private readonly ShaderProgram untinted = new(
        CornerCode,
        """
        in vec2 at;
        uniform sampler2D page;
        out vec4 result;
        void main() { result = texture(page, at); }
        """
    );

    private readonly ShaderProgram plain = new(
        CornerCode,
        """
        in vec4 tint;
        out vec4 result;
        void main() { result = min(tint, 1.0); }
        """
    );

    private readonly uint layout = Rlgl.LoadVertexArray();
    private uint corners,
        indices;
    private int cornerRoom,
        indexRoom;

    public void Load(ReadOnlySpan<Corner> newCorners, ReadOnlySpan<int> newIndices)
    {
        if (newIndices.IsEmpty)
            return;
        Rlgl.EnableVertexArray(layout);
        if (newCorners.Length > cornerRoom || newIndices.Length > indexRoom)
            MakeRoom(newCorners.Length, newIndices.Length);
        fixed (Corner* first = newCorners)
            Rlgl.UpdateVertexBuffer(corners, first, newCorners.Length * sizeof(Corner), 0);
        fixed (int* first = newIndices)
            Rlgl.UpdateVertexBufferElements(indices, first, newIndices.Length * sizeof(int), 0);
    }

    /// <summary>Must come before the first of several steps of one kind in a row.</summary>
    public void Begin(in Viewport viewport, Shading shading)
    {
        Rlgl.Viewport(viewport.X, viewport.Y, viewport.Width, viewport.Height);
        var shader = shading switch
        {
            Shading.Plain => plain,
            Shading.Picture => picture,
            Shading.Untinted => untinted,
            _ => any,
        };
        shader.Use();
        // Mirrored things turn their triangles round.
        Rlgl.DisableBackfaceCulling();
        shader.Set([new Vector4(2 / viewport.CanvasSize.X, -2 / viewport.CanvasSize.Y, 0, 0)]);
        Rlgl.EnableVertexArray(layout);
    }

    public void Draw(in DrawStep step) =>
        Gl.DrawElements(Gl.Triangles, step.IndexCount, Gl.UnsignedInt, step.FirstIndex * sizeof(int));

    private void MakeRoom(int cornerCount, int indexCount)
    {
        if (corners != 0)
        {
            Rlgl.UnloadVertexBuffer(corners);
            Rlgl.UnloadVertexBuffer(indices);
        }
        cornerRoom = Math.Max(4096, cornerCount * 2);
        indexRoom = Math.Max(8192, indexCount * 2);
        corners = Rlgl.LoadVertexBuffer(null, cornerRoom * sizeof(Corner), true);
        indices = Rlgl.LoadVertexBufferElement(null, indexRoom * sizeof(int), true);
        Gl.Attribute<Corner>(0, 2, Gl.Float, false, 0);
        Gl.Attribute<Corner>(1, 2, Gl.Float, false, 8);
        Gl.Attribute<Corner>(2, 4, Gl.UnsignedByte, true, 16);
        Gl.Attribute<Corner>(3, 2, Gl.Float, false, 20);
    }
}
