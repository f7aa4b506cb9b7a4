/*
 * Builds the bomb2nd game with slanted arrows as its pads. The landscape is added after the base
 * has built the controller, because it goes on that controller's screen.
 */
namespace Games.Bomb2nd;

public sealed class Bomb2ndTemplate : PadMazeTemplate<Bomb2ndController, Bomb2ndBoard>
{
    public override string Qtype => "bomb2nd";

    protected override Node Pads(GameScreen screen, Action<Direction> onPress) => GamePads.SlantedArrows(screen, onPress);

    protected override AbstractGameController Build(Node root)
    {
        var game = (Bomb2ndController)base.Build(root);
        game.Screen.AddLandscape(Colour.Hex("#f4f9ff"), Pictures.Get(Folder + "/art/landscape"));
        return game;
    }
}
