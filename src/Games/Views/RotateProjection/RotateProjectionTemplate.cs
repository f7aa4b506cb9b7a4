/*
 * Builds the scene for "rotateprojection" questions under a given root and hands its parts to a
 * new RotateProjectionController. The road is made before the controller is added, since the
 * flying figure is created in the road's space.
 */
using Games.RotateDice;

namespace Games.RotateProjection;

public sealed class RotateProjectionTemplate : GameTemplate
{
    private const float AlienShare = 0.18f;

    public override string Qtype => "rotateprojection";

    protected override AbstractGameController Build(Node root)
    {
        var screen = GameScreen.Create(root);
        screen.AddLandscape(Colour.Hex("#8f8af0"), Pictures.Get($"{Folder}/art/space"));
        var road = new SkyRoad(screen.Board);
        return root.Add<RotateProjectionController>(game =>
        {
            game.Screen = screen;
            game.Road = road;
            game.Hold(new FlyingFigure(road.Space, Pictures.Get($"{Folder}/art/touched")));
            game.DecideButton = AnswerPads.Go(screen.Side, game.OnClickDecide);
            game.Buddy = Buddy.Create(screen.Side);
            // The controller shares the die's namespace, and would look for the alien there.
            var board = screen.Board;
            // On a board of 1000 by 600 the alien is 180 wide and its foot lies at (410, -300),
            // half its width in from the side edge.
            var size = board.Size.X * AlienShare;
            var foot = new Vector2(board.Size.X - size, -board.Size.Y) / 2;
            game.Buddy.ShareFeelingsWith(new Onlooker(game.Touch, board, "alien", size, foot));
        });
    }
}
