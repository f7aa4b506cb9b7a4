/*
 * Keeps, for each block of 8 by 8 pixels of a page, whether its pixels are all empty, all opaque
 * or neither. Note classifies the blocks under a patch from the patch's own pixels, and In merges
 * the blocks under a region into one answer. A block that has not been noted is Some, the enum's
 * zero value.
 */
using System.Numerics;
using System.Runtime.InteropServices;

namespace Brelvox.Engine.Drawing;

/// <summary>How something covers what lies below it.</summary>
internal enum Ink : byte
{
    /// <summary>Also where nobody knows.</summary>
    Some,
    None,
    Opaque,
}

/// <summary>Where a patched page is empty and where it is opaque, block by block.</summary>
internal sealed class InkMap(int width, int height)
{
    private const int Block = 8;
    private const uint LeastOpaque = 0xff000000;

    private readonly int columns = (width + Block - 1) / Block;
    private readonly Ink[] blocks = new Ink[(width + Block - 1) / Block * ((height + Block - 1) / Block)];

    public void Note(Patch patch)
    {
        var page = new PixelArea(0, 0, width, height);
        var place = patch.Area.Common(page);
        for (var row = place.Y / Block; row * Block < place.Top; row++)
        for (var column = place.X / Block; column * Block < place.Right; column++)
        {
            // Blocks at the far edges are cut to the page, so a patch can still cover them whole.
            // One covered in part becomes Some, as the piece lacks its other pixels.
            var block = new PixelArea(column * Block, row * Block, Block, Block).Common(page);
            blocks[row * columns + column] =
                block.Common(place) == block
                    ? Read(patch.Piece, block with { X = block.X - patch.X, Y = block.Y - patch.Y })
                    : Ink.Some;
        }
    }

    /// <param name="region">As shares of the page.</param>
    public Ink In(Area region)
    {
        // A smooth page lends each pixel's colour to its neighbours.
        var size = new Vector2(width, height);
        // On a page 64 wide, shares 0.25 to 0.5 are pixels 16 to 32, widened to 15 to 33: columns
        // 1 to 4.
        var from = Vector2.Clamp(region.Min * size - Vector2.One, Vector2.Zero, size - Vector2.One) / Block;
        var to = Vector2.Clamp(region.Max * size + Vector2.One, Vector2.Zero, size - Vector2.One) / Block;
        var ink = blocks[(int)from.Y * columns + (int)from.X];
        for (var row = (int)from.Y; row <= (int)to.Y && ink != Ink.Some; row++)
        for (var column = (int)from.X; column <= (int)to.X; column++)
            if (blocks[row * columns + column] != ink)
                return Ink.Some;
        return ink;
    }

    private static Ink Read(TexturePage piece, PixelArea block)
    {
        var pixels = MemoryMarshal.Cast<byte, uint>(piece.Pixels.AsSpan());
        var (isEmpty, isOpaque) = (true, true);
        for (var y = block.Y; y < block.Top; y++)
        {
            var row = pixels.Slice(y * piece.Width + block.X, block.Width);
            isEmpty = isEmpty && !row.ContainsAnyExcept(0u);
            // Numbers below LeastOpaque have a top byte under 255, so one such pixel rules out
            // Opaque.
            isOpaque = isOpaque && !row.ContainsAnyInRange(0u, LeastOpaque - 1);
        }
        return isEmpty ? Ink.None
            : isOpaque ? Ink.Opaque
            : Ink.Some;
    }
}
