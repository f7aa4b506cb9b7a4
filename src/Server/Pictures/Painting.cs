using System.Buffers.Binary;
using System.IO.Compression;
using System.Numerics;

namespace Brelvox.Server.Pictures;

/// <summary>A small painter for pictures that change with the weeks, so that no file could hold them. It knows shapes, soft gradients and one kind of edge.</summary>
internal sealed class Painting(int width, int height)
{
    public const int Edge = 0x24407a;

    private readonly Vector3[] pixels = new Vector3[width * height];

    public Painting Fill(Shape shape, int top, int bottom, float strength = 1)
    {
        Vector3 light = Colour(top),
            full = Colour(bottom);
        for (int y = Math.Max(0, (int)shape.From.Y - 1); y < Math.Min(height, shape.To.Y + 1); y++)
        {
            var colour = Vector3.Lerp(light, full, Math.Clamp((y - shape.From.Y) / (shape.To.Y - shape.From.Y), 0, 1));
            for (int x = Math.Max(0, (int)shape.From.X - 1); x < Math.Min(width, shape.To.X + 1); x++)
            {
                float cover = Math.Clamp(0.5f - shape.Distance(new Vector2(x + 0.5f, y + 0.5f)), 0, 1) * strength;
                if (cover > 0)
                    pixels[(y * width) + x] = Vector3.Lerp(pixels[(y * width) + x], colour, cover);
            }
        }
        return this;
    }

    public Painting Fill(Shape shape, int colour, float strength = 1) => Fill(shape, colour, colour, strength);

    /// <summary>A shape lit from above, inside a dark edge.</summary>
    public Painting FillEdged(Shape shape, int top, int bottom, float edge = 6) =>
        Fill(shape.Wider(edge / 2), Edge).Fill(shape.Wider(-edge / 2), top, bottom);

    public byte[] ToPng()
    {
        byte[] rows = new byte[height * ((width * 3) + 1)];
        for (int y = 0, to = 0; y < height; y++)
        {
            to++;
            for (int x = 0; x < width; x++)
            {
                var pixel = pixels[(y * width) + x];
                rows[to++] = (byte)(pixel.X + 0.5f);
                rows[to++] = (byte)(pixel.Y + 0.5f);
                rows[to++] = (byte)(pixel.Z + 0.5f);
            }
        }

        var packed = new MemoryStream();
        using (var zip = new ZLibStream(packed, CompressionLevel.Fastest, leaveOpen: true))
            zip.Write(rows);
        byte[] header = new byte[13];
        BinaryPrimitives.WriteInt32BigEndian(header, width);
        BinaryPrimitives.WriteInt32BigEndian(header.AsSpan(4), height);
        header[8] = 8;
        header[9] = 2;
        return
        [
            0x89,
            .. "PNG\r\n\x1a\n"u8,
            .. Chunk("IHDR"u8, header),
            .. Chunk("IDAT"u8, packed.ToArray()),
            .. Chunk("IEND"u8, []),
        ];
    }

    private static Vector3 Colour(int rgb) => new((rgb >> 16) & 255, (rgb >> 8) & 255, rgb & 255);

    private static byte[] Chunk(ReadOnlySpan<byte> name, byte[] data)
    {
        byte[] chunk = new byte[data.Length + 12];
        BinaryPrimitives.WriteInt32BigEndian(chunk, data.Length);
        name.CopyTo(chunk.AsSpan(4));
        data.CopyTo(chunk, 8);
        uint check = uint.MaxValue;
        foreach (byte value in chunk.AsSpan(4, data.Length + 4))
        {
            check ^= value;
            for (int bit = 0; bit < 8; bit++)
                check = (check >> 1) ^ ((check & 1) * 0xedb88320);
        }
        BinaryPrimitives.WriteUInt32BigEndian(chunk.AsSpan(data.Length + 8), ~check);
        return chunk;
    }
}
