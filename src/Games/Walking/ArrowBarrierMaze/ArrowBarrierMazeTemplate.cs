/*
 * Adds the reef and its ground to the game that the base class builds; the base must run first,
 * because it supplies the controller whose screen is used.
 */
namespace Games.ArrowBarrierMaze;

public sealed class ArrowBarrierMazeTemplate : PadMazeTemplate<ArrowBarrierMazeController, ArrowBarrierMazeBoard>
{
    public override string Qtype => "arrowbarriermaze";

    public override int PreviewNumber => 6;

    protected override bool WalksOn => true;

    protected override AbstractGameController Build(Node root)
    {
        var game = (ArrowBarrierMazeController)base.Build(root);
        game.Ground = game.Screen.AddLandscape(Colour.Hex("#ff9f8a"), Pictures.Get($"{Folder}/art/reef")).AddGround();
        return game;
    }
}
