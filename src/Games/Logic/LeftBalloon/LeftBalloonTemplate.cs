/*
 * Builds the screen of the balloon game and hands it to a new LeftBalloonController as Screen,
 * Frame and Buddy. The sky picture has the size that BalloonScene measures in, so places in a
 * scene can be used on it as they are, whatever its zoom. The example card is a still picture
 * without any game logic.
 */
using Games.Archery;

namespace Games.LeftBalloon;

public sealed class LeftBalloonTemplate : GameTemplate
{
    public override string Qtype => "leftballoon";

    protected override AbstractGameController Build(Node root)
    {
        var screen = GameScreen.Create(root);
        screen.Tint(Colour.Hex("#a8e2ff"));
        screen.AddScenery(Folder);
        AddMeadow(screen.Panel);
        // The arrows fly on until nobody sees them any more.
        screen.Panel.Add<ClipBox>();
        var sky = Make.Picture(screen.Board, Pictures.Get($"{Folder}/art/sky"), "sky", BalloonScene.Size).Node;
        sky.Zoom = screen.FillScale(sky.Size);
        screen.FitScenery(sky);
        ShowExample(screen);
        return root.Add(
            new LeftBalloonController
            {
                Screen = screen,
                Frame = sky,
                Buddy = Buddy.Create(screen.Side),
            }
        );
    }

    /// <summary>An arrow has burst the balloon on its way, and the one beside it is glad.</summary>
    private void ShowExample(GameScreen screen)
    {
        const float Size = 150;
        var (start, end, aside) = (new Vector2(-140, -75), new Vector2(215, -75), new Vector2(75, 75));
        var example = ExampleCard.Create(screen, "panel_blue", new Vector2(440, 320));
        Picture Art(string name) => Pictures.Get($"{Folder}/art/{name}");
        // The way is added before the arrow and the balloons, so that it lies beneath them.
        new Node("way", example).Add(new Line { Width = 10, Colour = Colour.White.WithAlpha(0.55f) }).Set(start, end);
        ArcheryArt.Add(example, Art("arrow"), "arrow", BalloonScene.ArrowLength, start);
        ArcheryArt.Add(example, Art("halo"), "halo", Size * 1.2f, aside);
        var (burst, safe) = (Balloon("pig", "#ffa6c4"), Balloon("bear", "#ffb066"));
        // It keeps the x of the glad balloon but takes the arrow's height, so it sits at (75,
        // -75), right on the line of flight. The glad one is 150 higher, well clear of it.
        burst.Node.Anchored = aside with { Y = start.Y };
        burst.Show(BalloonLook.Broken);
        safe.Node.Anchored = aside;
        safe.Show(BalloonLook.Smile);

        BalloonFigure Balloon(string animal, string colour) =>
            BalloonFigure.Create(example, Art(animal), Colour.Hex(colour), Size);
    }

    private void AddMeadow(Node panel)
    {
        var size = new Vector2(panel.Size.X, 230);
        // The middle lies half the picture's height above the panel's lower edge, so the meadow
        // stands on that edge.
        var foot = new Vector2(0, (size.Y - panel.Size.Y) / 2);
        Make.Picture(panel, Pictures.Get($"{Folder}/art/meadow"), "meadow", size, foot).Node.MoveFirst();
    }
}
