using System.Runtime.InteropServices;

namespace Brelvox.Engine.Desktop;

/// <summary>
/// What turns the drawing into pixels. Only the open window knows it: a computer may have a graphics card and yet draw with the processor,
/// as many virtual machines and remote desktops do.
/// </summary>
internal static class Renderer
{
    private static readonly string[] SoftwareNames = ["llvmpipe", "softpipe", "Software Renderer", "Basic Render Driver"];

    /// <summary>The processor draws, so each pixel counts.</summary>
    public static readonly bool IsSoftware;

    /// <summary>Mesa's software renderer, where its own library can be called.</summary>
    public static readonly bool IsLlvmpipeOnLinux;

    // A constructor runs at the first question and no sooner; without one the runtime might ask before there is a window.
    static Renderer()
    {
        var name = Marshal.PtrToStringUTF8(Gl.GetString(Gl.Renderer)) ?? "";
        IsSoftware = Array.Exists(SoftwareNames, name.Contains);
        IsLlvmpipeOnLinux = OperatingSystem.IsLinux() && name.Contains("llvmpipe");
    }
}
