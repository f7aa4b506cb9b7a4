namespace Games.RiverMaze;

public sealed class RiverMazeTemplate : GameTemplate
{
    public override string Qtype => "rivermaze";

    protected override AbstractGameController Build(Node root)
    {
        var screen = GameScreen.Create(root);
        screen.AddScenery(Folder);
        return root.Add<RiverMazeController>(game =>
        {
            game.useRestart = true;
            game.Screen = screen;
            game.Field = new Node("field", screen.Board);
            game.Buddy = Buddy.Create(screen.Side);
            game.UndoButton = GamePads.Undo(screen, game.Undo);
        });
    }
}
