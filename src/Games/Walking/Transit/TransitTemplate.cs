namespace Games.Transit;

public sealed class TransitTemplate : GameTemplate
{
    public override string Qtype => "transit";

    protected override AbstractGameController Build(Node root)
    {
        var screen = GameScreen.Create(root, "panel_cream");
        var game = new TransitController
        {
            useRestart = true,
            Screen = screen,
            Field = new Node("map", screen.Board),
            Buddy = Buddy.Create(screen.Side),
        };
        game.UndoButton = GamePads.Undo(screen, game.Undo);
        return root.Add(game);
    }
}
