/*
 * Lays out captioned exhibits in a grid, each showing one way of drawing. Place makes the cell,
 * its caption and an empty box; Show adds an image to that box, sets its art and only then applies
 * the variant's change. The line and the polygon call Place directly and add their own component
 * instead of an image.
 */
namespace Brelvox.Tools;

public sealed class PicturesPage : GalleryPage
{
    private static readonly Vector2 Exhibit = new(210);

    public override string Title => "Pictures";

    public override void Build(Node page)
    {
        var grid = Grid(page, new Vector2(255, 290));
        Show("plain", "partners/partner_1", _ => { });
        Show("mirrored", "icons/flag", image => image.Mirrored = true);
        Show("tinted", "panels/tile_tint", image => image.Colour = Colour.Hex("#ff8fb1"));
        Show("grey", "planets/planet_main", image => image.Grey = 1);
        Show("silhouette", "partners/partner_2", image => (image.Flat, image.Colour) = (1, Make.Ink));
        Show("filled", "icons/star", image => (image.FillWay, image.Fill) = (FillWay.Up, 0.6f));
        Show("filled round", "panels/round_orange", image => (image.FillWay, image.Fill) = (FillWay.Round, 0.7f));
        Show("tiled", "scenery/stars_near", image => image.Tiled = true);
        Show("nine parts", "panels/panel_cream", _ => { });
        Show(
            "clipped",
            "planets/planet_premium",
            image =>
            {
                // The picture's node clips its children. The partner has the same size of 210 and
                // is shifted by (60, -80), so 60 units on the right and 80 below are cut off.
                image.Node.Add<ClipBox>();
                Make.Picture(image.Node, "partners/partner_3", Exhibit, new Vector2(60, -80));
            }
        );
        var line = Place("line").Add<Line>(line => line.Width = 16);
        line.Set(new(-90, -80), new(-30, 80), new(30, -40), new(90, 70));
        var polygon = Place("polygon").Add<Polygon>(polygon => polygon.Colour = Colour.Hex("#7ddc8a"));
        polygon.Set(new(-90, -80), new(0, 90), new(90, -80), new(0, -30));

        Node Place(string caption)
        {
            var cell = new Node(caption, grid);
            Caption(cell, caption, new Vector2(0, -125));
            // Raised by 15, the box ends at 15 - 105 = -90, which leaves room for the caption at
            // -125.
            return Make.Box(cell, "exhibit", Exhibit, new Vector2(0, 15));
        }

        void Show(string caption, string art, Action<Image> change) =>
            change(Place(caption).Add<Image>(image => image.Picture = Make.Art(art)));
    }
}
