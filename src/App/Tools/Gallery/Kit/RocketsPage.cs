/*
 * Shows the ten sample rockets in a grid, each burning and with its localized name below.
 */
namespace Brelvox.Tools;

public sealed class RocketsPage : GalleryPage
{
    public override string Title => "All rockets";

    public override void Build(Node page)
    {
        var grid = Grid(page, new Vector2(255, 300));
        foreach (var rocket in Samples.Rockets)
        {
            var cell = new Node("rocket", grid);
            // The remainder plus one keeps the colour between 1 and ColourCount, so neighbouring
            // rockets differ in colour as long as there are several.
            RocketPicture
                .Create(cell, 240, new Vector2(0, 20), rocket.rocket_id, rocket.rocket_id % RocketPicture.ColourCount + 1)
                .HasFlame = true;
            Caption(cell, LocalText.Get($"ロケット/名前/{rocket.rocket_id}"), new Vector2(0, -125));
        }
    }
}
