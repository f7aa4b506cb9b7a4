namespace Games.ByMySide;

public sealed class ByMySideTemplate : GameTemplate
{
    public override string Qtype => "bymyside";

    public override int PreviewNumber => 12;

    /// <param name="usingDrag">The route is drawn with a finger, and there are no pads.</param>
    public ByMySideController Build(Node root, bool usingDrag)
    {
        var screen = GameScreen.Create(root);
        screen.AddScenery(Folder);
        return root.Add<ByMySideController>(game =>
        {
            game.useRestart = true;
            game.usingDrag = usingDrag;
            game.Screen = screen;
            game.Field = new Node("field", screen.Board);
            game.Field.Add<Layer>();
            game.Buddy = Buddy.Create(screen.Side, small: !usingDrag);
            if (!usingDrag)
                game.UndoButton = GamePads.UndoAmid(GamePads.Arrows(screen, game.TakeAction), game.Undo);
        });
    }

    protected override AbstractGameController Build(Node root) => Build(root, usingDrag: false);
}
