/*
 * Adds the town, its ground and the chase cover to the game that the base class builds, and hands
 * the last two to the controller. The board moves into the town's window before the cover is made
 * there.
 */
namespace Games.ArrowMaze;

public sealed class ArrowMazeTemplate : PadMazeTemplate<ArrowMazeController, ArrowMazeBoard>
{
    public override string Qtype => "arrowmaze";

    public override int PreviewNumber => 8;

    protected override AbstractGameController Build(Node root)
    {
        var game = (ArrowMazeController)base.Build(root);
        var town = game.Screen.AddLandscape(Colour.Hex("#6f8fe0"), Pictures.Get($"{Folder}/art/town"));
        game.Ground = town.AddGround();
        // The chase covers the board, and ends at the panel's rim.
        var window = town.Node.Parent!;
        game.Screen.Board.SetParent(window);
        game.ThiefAnimation = Make.Cover(window, "thiefAnimation").Add<ChaseIntro>();
        return game;
    }
}
