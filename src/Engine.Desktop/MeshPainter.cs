/*
 * Draws 3D meshes through OpenGL. Begin sets the depth test, Draw then runs for each mesh, and End
 * puts back the state that flat drawing expects. Draw asks Mirror for the mesh's buffers, which
 * are filled at its first drawing and found again through mesh.Gpu, then picks one of two programs
 * that share the same corner code. FreeUnused deletes the buffers of meshes that have been garbage
 * collected.
 */
using System.Numerics;
using System.Runtime.InteropServices;
using Brelvox.Engine.Drawing;
using Raylib_cs;
using Mesh = Brelvox.Engine.Drawing.Mesh;

namespace Brelvox.Engine.Desktop;

/// <summary>Draws meshes, whose corners stay on the GPU. The light is soft: the side turned away takes a deeper, fuller colour, not a grey one.</summary>
internal sealed unsafe class MeshPainter
{
    /// <summary>Our depth runs from 0 to 1, OpenGL's from -1 to 1. Both look along z with x right and y up.</summary>
    private static readonly Matrix4x4 ToOpenGl = new(1, 0, 0, 0, 0, 1, 0, 0, 0, 0, 2, 0, 0, 0, -1, 1);

    /// <summary>
    /// Settings 0 to 3 give the place in clip space, 4 to 6 turn the normal, 7 holds the light and
    /// the strength of the shade, 8 the colour and 9 the part of the picture. The shade is full
    /// where facing is -0.7 or less and gone from 0.95 on. The 1e-12 keeps a normal of length zero
    /// from dividing by zero.
    /// </summary>
    private const string CornerCode = """
        layout(location = 0) in vec3 place;
        layout(location = 1) in vec3 normal;
        layout(location = 2) in vec2 uv;
        layout(location = 3) in vec4 colour;
        uniform vec4 settings[10];
        out vec2 at;
        out vec4 tint;
        void main()
        {
            vec4 p = vec4(place, 1.0);
            gl_Position = vec4(dot(settings[0], p), dot(settings[1], p), dot(settings[2], p), dot(settings[3], p));
            vec3 outwards = vec3(dot(settings[4].xyz, normal), dot(settings[5].xyz, normal), dot(settings[6].xyz, normal));
            float facing = dot(outwards, settings[7].xyz) * inversesqrt(max(dot(outwards, outwards), 1e-12));
            vec4 mixed = colour * settings[8];
            vec3 shade = mixed.rgb * mixed.rgb * mix(vec3(0.72, 0.72, 0.86), vec3(1.04, 0.84, 0.8), clamp(mixed.r - mixed.b, 0.0, 0.7) * 1.2);
            float dark = settings[7].w * (1.0 - smoothstep(-0.7, 0.95, facing));
            tint = vec4(mix(mixed.rgb, shade, dark) * mixed.a, mixed.a);
            at = mix(settings[9].xy, settings[9].zw, uv);
        }
        """;

    /// <summary>
    /// Reads whatever texture is bound to slot 0, for Draw binds none itself. An opacity of 1/255,
    /// about 0.0039, is just under the limit and leaves no depth either.
    /// </summary>
    private readonly ShaderProgram textured = new(
        CornerCode,
        """
        in vec2 at;
        in vec4 tint;
        uniform sampler2D page;
        out vec4 result;
        void main()
        {
            result = texture(page, at) * tint;
            // Holes in a picture must not hide what stands behind them.
            if (result.a < 0.004) discard;
        }
        """
    );

    // With no picture to read and no holes to leave, a software renderer does far less for a pixel, and nothing for a hidden one.
    private readonly ShaderProgram plain = new(
        CornerCode,
        """
        in vec4 tint;
        out vec4 result;
        void main() { result = tint; }
        """
    );

    /// <summary>
    /// Holds meshes weakly, so that this list doesn't keep them alive; the buffer numbers stand
    /// beside them and outlive them.
    /// </summary>
    private readonly List<(WeakReference<Mesh> Mesh, GpuMesh Gpu)> all = [];
    private ShaderProgram? inUse;

    /// <summary>
    /// The order of the fields gives the offsets 0, 12, 24 and 32 that Mirror names, in 36 bytes a
    /// corner. Change both together.
    /// </summary>
    [StructLayout(LayoutKind.Sequential)]
    private record struct MeshCorner(Vector3 Place, Vector3 Normal, Vector2 Uv, uint Colour);

    private sealed record GpuMesh(uint Layout, uint Corners, uint Indices, int IndexCount, bool HasHoles);

    /// <summary>Must come before the first of several meshes in a row.</summary>
    public void Begin()
    {
        // Other painters use programs of their own in between, so the first Draw must choose its
        // program anew.
        inUse = null;
        Rlgl.EnableDepthTest();
    }

    public void Draw(in DrawCommand command)
    {
        var gpu = Mirror(command.Mesh!);
        if (gpu.IndexCount == 0)
            return;
        ref readonly var look = ref command.Look;
        // Vectors are rows here, so the world comes first. The last factor makes z into 2z - w: 0
        // becomes -w, and w stays w.
        var toClip = command.World * command.View.ViewProjection * ToOpenGl;
        // How faces lie after the turn; this holds for stretched, flattened and mirrored things too.
        ref readonly var world = ref command.World;
        Vector3 right = new(world.M11, world.M12, world.M13),
            up = new(world.M21, world.M22, world.M23),
            away = new(world.M31, world.M32, world.M33);
        // These cross products equal the inverse transpose times the determinant, without a
        // division that would fail for flattened things. Stretched to double along x, a normal (1,
        // 1, 0) becomes (1, 2, 0).
        Vector3 toRight = Vector3.Cross(up, away),
            toUp = Vector3.Cross(away, right),
            toAway = Vector3.Cross(right, up);
        // This dot product is the determinant. When it is negative the turned normals point
        // inwards, so the light is turned round as well.
        var isMirrored = Vector3.Dot(right, toRight) < 0;
        var light = -Vector3.Normalize(command.View.LightDirection);
        // A look with an opacity of 0 goes to the textured program, which discards its pixels; the
        // plain one would still write their depth.
        var shader = look.Texture is null && !gpu.HasHoles && look.Colour.A > 0 ? plain : textured;
        if (shader != inUse)
            shader.Use();
        inUse = shader;
        // Uniforms go to the program in use, so this follows Use. The order must match the numbers
        // in CornerCode; the first four are the columns of toClip, since the shader takes dot
        // products.
        shader.Set([
            new(toClip.M11, toClip.M21, toClip.M31, toClip.M41),
            new(toClip.M12, toClip.M22, toClip.M32, toClip.M42),
            new(toClip.M13, toClip.M23, toClip.M33, toClip.M43),
            new(toClip.M14, toClip.M24, toClip.M34, toClip.M44),
            new(toRight.X, toUp.X, toAway.X, 0),
            new(toRight.Y, toUp.Y, toAway.Y, 0),
            new(toRight.Z, toUp.Z, toAway.Z, 0),
            new(isMirrored ? -light : light, look.Lit ? 1 : 0),
            look.Colour.ToVector4(),
            look.Region,
        ]);
        // From outside corners run clockwise, but not in a mirror.
        Gl.FrontFace(!isMirrored ? Gl.Clockwise : Gl.CounterClockwise);
        if (look.DoubleSided)
            Rlgl.DisableBackfaceCulling();
        else
            Rlgl.EnableBackfaceCulling();
        // Transparent things are still hidden by nearer ones, but without depth of their own they
        // don't hide what is drawn after them.
        if (look.Transparent)
            Rlgl.DisableDepthMask();
        else
            Rlgl.EnableDepthMask();
        // Plain already rules out see-through corners, so at full opacity the result simply
        // replaces what was there.
        if (shader == plain && look.Colour.A >= 1)
            Rlgl.DisableColorBlend();
        else
            Rlgl.EnableColorBlend();
        Rlgl.EnableVertexArray(gpu.Layout);
        if (look.IsFading)
        {
            // Its depth comes first, so that its colours cover each pixel only once.
            Rlgl.ColorMask(false, false, false, false);
            // Fills only the depth buffer; the second call then colours just the nearest surface,
            // whose depth is equal.
            Gl.DrawElements(Gl.Triangles, gpu.IndexCount, Gl.UnsignedInt, 0);
            Rlgl.ColorMask(true, true, true, true);
        }
        Gl.DrawElements(Gl.Triangles, gpu.IndexCount, Gl.UnsignedInt, 0);
    }

    public void End()
    {
        // The front face stays as the last mesh set it, which has no effect while culling is off.
        Rlgl.DisableBackfaceCulling();
        Rlgl.EnableDepthMask();
        Rlgl.DisableDepthTest();
        Rlgl.EnableColorBlend();
    }

    /// <summary>Once a frame.</summary>
    public void FreeUnused()
    {
        for (var i = all.Count - 1; i >= 0; i--)
        {
            if (all[i].Mesh.TryGetTarget(out _))
                continue;
            Rlgl.UnloadVertexArray(all[i].Gpu.Layout);
            Rlgl.UnloadVertexBuffer(all[i].Gpu.Corners);
            Rlgl.UnloadVertexBuffer(all[i].Gpu.Indices);
            // The last entry fills the gap. Going backwards, it has already been checked: with
            // four entries and i = 1, entry 3 moves to 1 and the loop goes on at 0.
            all[i] = all[^1];
            all.RemoveAt(all.Count - 1);
        }
    }

    /// <summary>
    /// The arrays are read only once, so later changes to them don't reach the GPU. Normals, Uvs
    /// and any Colours need an entry for each position.
    /// </summary>
    private GpuMesh Mirror(Mesh mesh)
    {
        if (mesh.Gpu is GpuMesh known)
            return known;
        var corners = new MeshCorner[mesh.Positions.Length];
        for (var i = 0; i < corners.Length; i++)
        {
            var colour = mesh.Colours is { } colours ? colours[i] : Colour.White;
            corners[i] = new MeshCorner(mesh.Positions[i], mesh.Normals[i], mesh.Uvs[i], Straight(colour));
        }
        var layout = Rlgl.LoadVertexArray();
        // Must be bound before the buffers are loaded, for it records the index buffer and the
        // attributes, and Draw binds nothing else.
        Rlgl.EnableVertexArray(layout);
        uint cornerBuffer,
            indexBuffer;
        fixed (MeshCorner* first = corners)
            cornerBuffer = Rlgl.LoadVertexBuffer(first, corners.Length * sizeof(MeshCorner), false);
        fixed (int* first = mesh.Indices)
            indexBuffer = Rlgl.LoadVertexBufferElement(first, mesh.Indices.Length * sizeof(int), false);
        Gl.Attribute<MeshCorner>(0, 3, Gl.Float, false, 0);
        Gl.Attribute<MeshCorner>(1, 3, Gl.Float, false, 12);
        Gl.Attribute<MeshCorner>(2, 2, Gl.Float, false, 24);
        Gl.Attribute<MeshCorner>(3, 4, Gl.UnsignedByte, true, 32);
        // Straight puts the opacity in the top byte: 0.5 becomes 128, which counts as a hole, and
        // only 255 doesn't.
        var hasHoles = Array.Exists(corners, static corner => corner.Colour >> 24 < 0xff);
        var made = new GpuMesh(layout, cornerBuffer, indexBuffer, mesh.Indices.Length, hasHoles);
        mesh.Gpu = made;
        all.Add((new WeakReference<Mesh>(mesh), made));
        return made;
    }

    /// <summary>The shader premultiplies, since the opacity of a copy comes in only there.</summary>
    private static uint Straight(Colour colour) =>
        new Colour(colour.R, colour.G, colour.B).Pack() & 0xffffff | (uint)(Math.Clamp(colour.A, 0, 1) * 255 + 0.5f) << 24;
}
