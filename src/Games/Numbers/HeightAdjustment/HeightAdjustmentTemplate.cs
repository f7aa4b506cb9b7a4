namespace Games.HeightAdjustment;

public sealed class HeightAdjustmentTemplate : GameTemplate
{
    public override string Qtype => "heightadjustment";

    public override int PreviewNumber => 10;

    protected override AbstractGameController Build(Node root)
    {
        var screen = GameScreen.Create(root);
        var grove = screen.AddLandscape(Colour.Hex("#bfe8c8"), Pictures.Get($"{Folder}/art/grove"));
        var game = new HeightAdjustmentController
        {
            useRestart = true,
            Screen = screen,
            // In the landscape's window, which cuts off a tower that shoots too high.
            Field = new Node("field", grove.Node.Parent),
            Buddy = Buddy.Create(screen.Side, small: true),
        };
        // Shows without words what becomes of a bamboo that grows too high.
        var example = Pictures.Get($"{Folder}/art/example");
        Make.Picture(screen.Side, example, "example", example.Size, new Vector2(0, -105));
        game.UndoButton = GamePads.Undo(screen, game.Undo);
        return root.Add(game);
    }
}
