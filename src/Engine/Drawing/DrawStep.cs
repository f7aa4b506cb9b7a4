namespace Brelvox.Engine.Drawing;

/// <summary>How much of a shader some triangles need.</summary>
public enum Shading
{
    /// <summary>Colours without a texture.</summary>
    Plain,

    /// <summary>A texture, tinted, but neither grey nor flat.</summary>
    Picture,

    /// <summary>A picture in its own colours.</summary>
    Untinted,
    Any,
}

/// <summary>One call to the GPU: triangles of a command, cut to an area. For a view into space it is the view's first command.</summary>
/// <param name="FirstIndex">In <see cref="Redraw.Indices"/>; for a view, its number in the list.</param>
public readonly record struct DrawStep(int Command, PixelArea Area, int FirstIndex, int IndexCount, Shading Shading);
