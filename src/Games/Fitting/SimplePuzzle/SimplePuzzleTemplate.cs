using Games.Kit.Dragging;

namespace Games.SimplePuzzle;

public sealed class SimplePuzzleTemplate : GameTemplate
{
    public override string Qtype => "simplepuzzle";

    protected override AbstractGameController Build(Node root)
    {
        var screen = GameScreen.CreateWide(root);
        screen.Tint(Colour.Hex("#ffd6dc"));
        screen.AddScenery(Folder);
        var game = new SimplePuzzleController
        {
            useRestart = true,
            Screen = screen,
            Table = new DragTable(screen, Pictures.Get($"{Folder}/art/frame"), Pictures.Get($"{Folder}/art/quilt")),
            Buddy = Buddy.Create(screen.Side),
        };
        game.Table.Tray.Add(new DropTarget { Dropped = game.ReturnPiece });
        return root.Add(game);
    }
}
