using System.Numerics;
using Brelvox.Server.Children;
using Brelvox.Server.Comets;
using Brelvox.Server.Games;
using Brelvox.Server.Web;

namespace Brelvox.Server.Pictures;

/// <summary>The pictures the server gives, each painted when it is asked for. The game keeps them under their names, so a name always means the same picture.</summary>
internal static class Gallery
{
    public static void Map(Routes routes) => routes.Picture("/Pictures/{name}.png", Paint);

    public static string Address(Call call, string name) => new Uri(call.Host, $"/Pictures/{name}.png").ToString();

    public static string TowerName(Tower tower) => $"tower-{tower.QType}-{tower.Number}";

    private static byte[] Paint(string name, GameShelf games) =>
        name.Split('-') switch
        {
            [CometPictures.Edition, .. var rest] when CometPictures.Paint(rest) is { } picture => picture,
            ["tower", var game, var text] when int.TryParse(text, out int number) && number <= ServerRules.Towers.Length =>
                PaintTower(game, number, games.Thumbnail(game)),
            _ => throw Refusal.NotFound("no such picture"),
        };

    /// <summary>The picture of a tower's game, on a hill under the stars.</summary>
    /// <param name="thumbnail">The game's own picture as SVG text. Without one a fellow stands there.</param>
    private static byte[] PaintTower(string game, int number, string? thumbnail)
    {
        const int Width = 640,
            Height = 480;
        int seed = (Seeds.Number(game) & 0xffff) + number;
        var middle = new Vector2(320, 236);
        using var painting = new Painting(Width, Height).NightSky(Width, Height, seed);
        painting.Fill(Shape.Ellipse(new Vector2(320, 500), 900, 220), 0x62c884, 0x1f6470);
        if (thumbnail is null)
            return painting.Fellow(seed, middle, 320).ToPng();
        painting.FillEdged(Shape.Box(middle, 416, 416, 76), 0xffe88f, 0xffb62e);
        return painting.Svg(thumbnail, middle, new Vector2(388)).ToPng();
    }
}
