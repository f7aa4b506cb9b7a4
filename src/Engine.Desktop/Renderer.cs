using System.Runtime.InteropServices;

namespace Brelvox.Engine.Desktop;

/// <summary>
/// What turns the drawing into pixels. Only the open window knows it: a computer may have a graphics card and yet draw with the processor,
/// as many virtual machines and remote desktops do.
/// </summary>
internal static class Renderer
{
    private static readonly string[] SoftwareNames = ["llvmpipe", "softpipe", "Software Renderer", "Basic Render Driver"];

    private static readonly string Name = Marshal.PtrToStringUTF8(Gl.GetString(Gl.Renderer)) ?? "";

    /// <summary>The processor draws, so each pixel counts.</summary>
    public static readonly bool IsSoftware = Array.Exists(SoftwareNames, Name.Contains);

    /// <summary>Mesa's software renderer, where its own library can be called.</summary>
    public static readonly bool IsMesaOnLinux = OperatingSystem.IsLinux() && Name.Contains("llvmpipe");
}
