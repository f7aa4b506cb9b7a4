/*
 * Draws a still card: a faint line of flight, an arrow at its start, a burst balloon on the line
 * and a smiling one in a halo above it. The caller passes in the way to look up pictures, so
 * nothing here depends on a folder.
 */
using Games.Archery;

namespace Games.LeftBalloon;

/// <summary>For the card: an arrow has burst the balloon on its way, and the one beside it is glad.</summary>
public static class SafeExample
{
    private const float BalloonSize = 150;

    private static readonly Vector2 Extent = new(440, 320),
        Start = new(-140, -75),
        End = new(215, -75),
        Aside = new(75, 75);

    public static void Show(GameScreen screen, Func<string, Picture> art)
    {
        var example = ExampleCard.Create(screen, "panel_blue", Extent);
        new Node("way", example).Add(new Line { Width = 10, Colour = Colour.White.WithAlpha(0.55f) }).Set(Start, End);
        ArcheryArt.Add(example, art("arrow"), "arrow", BalloonScene.ArrowLength, Start);
        ArcheryArt.Add(example, art("halo"), "halo", BalloonSize * 1.2f, Aside);
        // With the arrow's height it lies at (75, -75), on the line from Start to End.
        AddBalloon("pig", "#ffa6c4", Aside with { Y = Start.Y }, BalloonLook.Broken);
        AddBalloon("bear", "#ffb066", Aside, BalloonLook.Smile);

        void AddBalloon(string animal, string colour, Vector2 at, BalloonLook look)
        {
            var balloon = BalloonFigure.Create(example, art(animal), Colour.Hex(colour), BalloonSize);
            balloon.Node.Anchored = at;
            balloon.Show(look);
        }
    }
}
