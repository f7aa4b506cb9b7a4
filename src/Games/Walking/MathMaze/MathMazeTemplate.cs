/*
 * Builds the number maze's node tree through TapMaze, then puts the ground picture first among the
 * panel's children, at the board's size.
 */
using Games.Tiles;

namespace Games.MathMaze;

public sealed class MathMazeTemplate : GameTemplate
{
    public override string Qtype => "mathmaze";

    protected override AbstractGameController Build(Node root)
    {
        var game = TapMaze.Build<MathMazeController, MathMazeBoard>(root, Folder);
        Make.Picture(game.Screen.Panel, GameArt.Get(game, "ground"), "ground", game.Screen.Board.Size).Node.MoveFirst();
        return game;
    }
}
