/*
 * Answers each request, at whatever scale, with the same zero-sized region of one released page,
 * so callers need no null check.
 */
using System.Numerics;
using Brelvox.Engine.Drawing;

namespace Brelvox.Engine.Art;

/// <summary>Stands in for a picture that isn't there: draws nothing.</summary>
internal sealed class MissingPicture : Picture
{
    /// <summary>
    /// A released DrawnPicture returns this too, so its page must stay released.
    /// </summary>
    public static PictureRegion Nowhere { get; } = new(ReleasedPage(), 0, 0, 0, 0);

    public override Vector2 Size => new(100);
    public override bool Alive => false;

    public override PictureRegion At(float pixelsPerUnit, float fullGrown) => Nowhere;

    private static TexturePage ReleasedPage()
    {
        var page = new TexturePage(1, 1);
        page.Release();
        return page;
    }
}
