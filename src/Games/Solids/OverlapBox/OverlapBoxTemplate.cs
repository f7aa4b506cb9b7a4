/*
 * Builds the game's scene under a root node. The screen comes first, since the buddy, wizard, star
 * and 3D space are placed on its side or panel; the controller's setup callback then makes these
 * and hands them to the game.
 */
namespace Games.OverlapBox;

public sealed class OverlapBoxTemplate : GameTemplate
{
    private const float FieldOfView = 26,
        StarSize = 780,
        WizardSize = 320;

    public override string Qtype => "overlapbox";

    protected override AbstractGameController Build(Node root)
    {
        var screen = GameScreen.Create(root);
        return root.Add<OverlapBoxController>(game =>
        {
            game.useRestart = true;
            game.Screen = screen;
            game.Buddy = Buddy.Create(screen.Side);
            screen.AddLandscape(Colour.Hex("#a48cf0"), GameArt.Get(game, "night"));
            var middle = new Vector2(0, 6);
            // Half the side's height down from its origin, so the spot follows the screen's size.
            game.Wizard = new Onlooker(game, screen.Side, "wizard", WizardSize, new Vector2(0, -screen.Side.Size.Y / 2));
            game.Star = Make.Ornament(screen.Panel, "icons/star", StarSize, middle).Node;
            game.threeDCamera = Make.Space(screen.Panel, screen.Panel.Size, middle, default, FieldOfView);
            game.threeDCamera.Light = Vector3.Normalize(new Vector3(0.2f, -0.4f, 0.9f));
        });
    }
}
