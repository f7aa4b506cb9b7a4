/*
 * Sets up the screen for inorder questions, with slanted arrows as input and the pond as landscape
 * once the base has built the controller.
 */
namespace Games.InOrder;

public sealed class InOrderTemplate : PadMazeTemplate<InOrderController, InOrderBoard>
{
    public override string Qtype => "inorder";

    protected override Node Pads(GameScreen screen, Action<Direction> onPress) => GamePads.SlantedArrows(screen, onPress);

    protected override AbstractGameController Build(Node root)
    {
        var game = (InOrderController)base.Build(root);
        game.Screen.AddLandscape(Colour.Hex("#6cc98a"), Pictures.Get($"{Folder}/art/pond"));
        return game;
    }
}
