/*
 * Builds the scene of arrangewatermelon under a given root and hands its parts to a new
 * controller. The screen and its window come first, because the trays, the tanuki and the buttons
 * are placed in them. Sizes and colours match those in the controller's Furnish and Tray, so a
 * change to one belongs in the other.
 */
namespace Games.ArrangeWatermelon;

public sealed class ArrangeWatermelonTemplate : GameTemplate
{
    private const float TrayGap = 16,
        TrayRim = 44,
        TrayY = 40,
        TanukiSize = 190;

    public override string Qtype => "arrangewatermelon";

    public override int PreviewNumber => 12;

    protected override AbstractGameController Build(Node root)
    {
        var screen = GameScreen.Create(root);
        // Sweets fall in and out at the edges of the landscape's window.
        var window = screen.AddLandscape(Colour.Hex("#ffb9a0"), Pictures.Get($"{Folder}/art/festival")).Node.Parent!;
        // The cap of 560 takes hold once the window is wider than 2 * 560 + 3 * 16 = 1168.
        var side = MathF.Min(560, (window.Size.X - 3 * TrayGap) / 2);
        return root.Add<ArrangeWatermelonController>(game =>
        {
            game.Screen = screen;
            game.leftHolder = Tray(-1, "#fff3d4");
            game.rightHolder = Tray(1, "#dff4ff");
            game.Tanuki = new Onlooker(game, window, "tanuki", TanukiSize, new Vector2(0, 4 - window.Size.Y / 2));
            game.Buddy = Buddy.Create(screen.Side);
            game.trueFalseButtons = AnswerPads.TrueFalse(screen.Side, game.Decide);
        });

        // Returns the holder inside the tray, not the tray. It is 44 smaller and sits 4 higher,
        // which leaves a rim of 18 above and 26 below.
        Node Tray(int way, string colour)
        {
            var tray = Make.Picture(
                window,
                Pictures.Get($"{Folder}/art/tray"),
                "tray",
                new Vector2(side),
                new Vector2(way * (side + TrayGap) / 2, TrayY)
            );
            tray.Colour = Colour.Hex(colour);
            return Make.Box(tray.Node, "holder", new Vector2(side - TrayRim), new Vector2(0, 4));
        }
    }
}
