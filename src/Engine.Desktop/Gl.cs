using System.Reflection;
using System.Runtime.InteropServices;
using Brelvox.Engine.Drawing;
using Raylib_cs;

namespace Brelvox.Engine.Desktop;

/// <summary>The few calls of OpenGL 1.1 that Raylib keeps to itself. Every system's OpenGL library offers these by name.</summary>
internal static partial class Gl
{
    public const int Triangles = 4,
        UnsignedByte = 0x1401,
        UnsignedInt = 0x1405,
        Float = 0x1406;
    public const int Rgba = 0x1908,
        UnpackRowLength = 0x0CF2,
        Texture2D = 0x0DE1;
    public const int DepthBit = 0x100,
        ColourBit = 0x4000,
        Clockwise = 0x900,
        CounterClockwise = 0x901;
    public const int Renderer = 0x1F01,
        PrimitivesGenerated = 0x8C87;

    private const uint ReadFramebuffer = 0x8CA8;
    private const int Bgra = 0x80E1;
    private const string Library = "OpenGL";

    static Gl() =>
        NativeLibrary.SetDllImportResolver(
            Assembly.GetExecutingAssembly(),
            static (name, _, _) =>
                name != Library
                    ? 0
                    : NativeLibrary.Load(
                        OperatingSystem.IsWindows() ? "opengl32"
                        : OperatingSystem.IsMacOS() ? "/System/Library/Frameworks/OpenGL.framework/OpenGL"
                        : "libGL.so.1"
                    )
        );

    /// <summary>Tells the shader where in each corner one of its inputs lies.</summary>
    public static unsafe void Attribute<TCorner>(uint number, int parts, int type, bool isShare, int offset)
        where TCorner : unmanaged
    {
        Rlgl.SetVertexAttribute(number, parts, type, isShare, sizeof(TCorner), offset);
        Rlgl.EnableVertexAttribute(number);
    }

    public static void DrawElements(int mode, int count, int type, nint offset)
    {
        BareDrawElements(mode, count, type, offset);
        FenceKeeper.Keep();
    }

    public static void DrawArrays(int mode, int first, int count)
    {
        BareDrawArrays(mode, first, count);
        FenceKeeper.Keep();
    }

    public static void Clear(int buffers)
    {
        BareClear(buffers);
        FenceKeeper.Keep();
    }

    public static void Scissor(PixelArea area) => Rlgl.Scissor(area.X, area.Y, area.Width, area.Height);

    /// <summary>Empties a texture and asks for a window's order of colours, blue first: a software renderer then copies it bytewise.</summary>
    public static void MakeLikeWindow(uint texture, int width, int height)
    {
        Rlgl.EnableTexture(texture);
        TexImage2D(Texture2D, 0, Rgba, width, height, 0, Bgra, UnsignedByte, 0);
    }

    /// <summary>
    /// Copies all of a framebuffer to a place of its size in the window, which is drawn on from then on. Its first row is the top one,
    /// as in a software renderer's window: rows that must be turned over go through a shader there, at ten times the cost.
    /// </summary>
    public static void CopyToWindow(uint framebuffer, PixelArea place)
    {
        Rlgl.EnableFramebuffer(0);
        Rlgl.BindFramebuffer(ReadFramebuffer, framebuffer);
        BlitFramebuffer(0, 0, place.Width, place.Height, place.X, place.Top, place.Right, place.Y, ColourBit);
        FenceKeeper.Keep();
        Rlgl.EnableFramebuffer(0);
    }

    [LibraryImport(Library, EntryPoint = "glTexSubImage2D")]
    public static unsafe partial void TexSubImage2D(
        int target,
        int level,
        int x,
        int y,
        int width,
        int height,
        int format,
        int type,
        byte* pixels
    );

    [LibraryImport(Library, EntryPoint = "glFinish")]
    public static partial void Finish();

    /// <summary>Frees what it has needed to read shaders, 9 MB in a software renderer. A later shader would load it anew. Only Linux offers it by name.</summary>
    [LibraryImport(Library, EntryPoint = "glReleaseShaderCompiler")]
    public static partial void ReleaseShaderCompiler();

    [LibraryImport(Library, EntryPoint = "glPixelStorei")]
    public static partial void PixelStore(int what, int value);

    [LibraryImport(Library, EntryPoint = "glReadPixels")]
    public static unsafe partial void ReadPixels(int x, int y, int width, int height, int format, int type, byte* pixels);

    [LibraryImport(Library, EntryPoint = "glGetString")]
    public static partial nint GetString(int what);

    [LibraryImport(Library, EntryPoint = "glClearColor")]
    public static partial void ClearColour(float red, float green, float blue, float alpha);

    [LibraryImport(Library, EntryPoint = "glFrontFace")]
    public static partial void FrontFace(int order);

    /// <summary>Only on Linux; 0 when the window is not one of X11.</summary>
    [LibraryImport(Library, EntryPoint = "glXGetCurrentDisplay")]
    public static partial nint CurrentX11Display();

    /// <summary>Windows offers it only through Raylib, whose C# binding has forgotten the parameters.</summary>
    [LibraryImport(Rlgl.NativeLibName, EntryPoint = "rlBlitFramebuffer")]
    private static partial void BlitFramebuffer(
        int x0,
        int y0,
        int x1,
        int y1,
        int toX0,
        int toY0,
        int toX1,
        int toY1,
        int buffers
    );

    // Queries are younger than OpenGL 1.1: only Linux offers them by name.
    [LibraryImport(Library, EntryPoint = "glGenQueries")]
    public static partial void GenQueries(int count, out uint query);

    [LibraryImport(Library, EntryPoint = "glBeginQuery")]
    public static partial void BeginQuery(int what, uint query);

    [LibraryImport(Library, EntryPoint = "glEndQuery")]
    public static partial void EndQuery(int what);

    [LibraryImport(Library, EntryPoint = "glTexImage2D")]
    private static partial void TexImage2D(
        int target,
        int level,
        int kept,
        int width,
        int height,
        int border,
        int format,
        int type,
        nint pixels
    );

    [LibraryImport(Library, EntryPoint = "glDrawElements")]
    private static partial void BareDrawElements(int mode, int count, int type, nint offset);

    [LibraryImport(Library, EntryPoint = "glDrawArrays")]
    private static partial void BareDrawArrays(int mode, int first, int count);

    [LibraryImport(Library, EntryPoint = "glClear")]
    private static partial void BareClear(int buffers);
}
