namespace Games.RiverMaze;

public sealed class RiverMazeTemplate : GameTemplate
{
    public override string Qtype => "rivermaze";

    protected override AbstractGameController Build(Node root)
    {
        var screen = GameScreen.Create(root);
        screen.AddScenery(Folder);
        var field = new Node("field", screen.Board);
        var grid = new Node("grid", field);
        return root.Add<RiverMazeController>(game =>
        {
            game.useRestart = true;
            game.Screen = screen;
            game.FieldRect = field;
            game.MazeGrid = grid.Add<GridLayout>(layout =>
                (layout.Cell, layout.FitsWidth, layout.FitsHeight) = (new Vector2(RiverMazeTile.Size), true, true)
            );
            game.Player = new Node("player", field).Add<RiverMazePlayer>();
            game.Buddy = Buddy.Create(screen.Side);
            game.UndoButton = GamePads.Undo(screen, game.OnClickedUndoButton);
        });
    }
}
