namespace Games.MagicMaze;

public sealed class MagicMazeTemplate : PadMazeTemplate<MagicMazeController, MagicMazeBoard>
{
    public override string Qtype => "magicmaze";

    protected override AbstractGameController Build(Node root)
    {
        var game = (MiniGame)base.Build(root);
        Make.Picture(game.Screen.Panel, GameArt.Get(game, "ground"), "ground", game.Screen.Board.Size).Node.MoveFirst();
        return game;
    }
}
