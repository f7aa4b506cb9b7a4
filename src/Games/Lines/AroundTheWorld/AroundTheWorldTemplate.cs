/*
 * Lays out the screen, scenery, partner, field and undo button under a root node and hands them to
 * a new AroundTheWorldController. Decks and figures are left to the controller's Build, which
 * needs a board.
 */
namespace Games.AroundTheWorld;

public sealed class AroundTheWorldTemplate : GameTemplate
{
    public override string Qtype => "aroundtheworld";

    public override int PreviewNumber => 10;

    protected override AbstractGameController Build(Node root)
    {
        var screen = GameScreen.Create(root, "panel_blue");
        screen.AddScenery(Folder);
        return root.Add<AroundTheWorldController>(game =>
        {
            game.useRestart = true;
            game.Screen = screen;
            game.Buddy = Buddy.Create(screen.Side);
            game.Field = new Node("field", screen.Board);
            game.Field.Add<Layer>();
            game.UndoButton = GamePads.Undo(screen, game.Undo);
        });
    }
}
