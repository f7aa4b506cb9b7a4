/*
 * Builds the magicmaze template and adds its two backdrop pictures to the panel.
 */
namespace Games.MagicMaze;

public sealed class MagicMazeTemplate : PadMazeTemplate<MagicMazeController, MagicMazeBoard>
{
    public override string Qtype => "magicmaze";

    protected override AbstractGameController Build(Node root)
    {
        var game = (MiniGame)base.Build(root);
        var (panel, room) = (game.Screen.Panel, game.Screen.Board.Size);
        var circle = new Vector2(MathF.Min(room.X, room.Y));
        // The ground is moved first after the circle, so it ends up before it in the panel's
        // order.
        Make.Picture(panel, GameArt.Get(game, "great_circle"), "great circle", circle).Node.MoveFirst();
        Make.Picture(panel, GameArt.Get(game, "ground"), "ground", room).Node.MoveFirst();
        return game;
    }
}
