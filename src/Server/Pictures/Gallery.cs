using System.Numerics;
using Brelvox.Server.Games;

namespace Brelvox.Server.Pictures;

/// <summary>The pictures the server gives, each painted when it is asked for. The game keeps them under their names, so a name always means the same picture.</summary>
internal static class Gallery
{
    /// <summary>A tower of the dungeon in the colours of its game.</summary>
    public static byte[] Tower(string game, int number)
    {
        const int Width = 640,
            Height = 480;
        int seed = Seeds.Number(game) & 0xffff;
        using var painting = new Painting(Width, Height).NightSky(Width, Height, seed);
        painting.Fill(Shape.Ellipse(new Vector2(320, 500), 900, 180), 0x7ed07a, 0x3f9a58);
        int floors = 3 + number;
        float storey = 250f / floors;
        for (int floor = 0; floor < floors; floor++)
        {
            float y = 400 - (floor * storey),
                width = 240 - (floor * 14);
            painting.FillEdged(Shape.Box(new Vector2(320, y), width, storey + 6, 14), 0xfff3d6, 0xe3b877);
            foreach (int side in new[] { -1, 1 })
                painting.FillEdged(
                    Shape.Box(new Vector2(320 + (side * width / 4), y), 24, storey / 2, 11),
                    0x8fd8ff,
                    0x2f8fe0,
                    5
                );
        }
        return painting.Fellow(seed, new Vector2(320, 400 - (floors * storey) - 24), 120).ToPng();
    }
}
