/*
 * Lays out the screen for "gobeyond" and hands its parts to the controller, which joins the root
 * last.
 */
namespace Games.GoBeyond;

public sealed class GoBeyondTemplate : GameTemplate
{
    public override string Qtype => "gobeyond";

    public override int PreviewNumber => 8;

    protected override AbstractGameController Build(Node root)
    {
        var screen = GameScreen.Create(root);
        var landscape = screen.AddLandscape(Colour.Hex("#ffd25e"), Pictures.Get($"{Folder}/art/land_0"));
        var window = landscape.Node.Parent!;
        // The same place as in GoBeyondController.Furnish; a change to one needs the other.
        var aboveUndo = new Vector2(0, 275 - screen.Side.Size.Y / 2);
        var game = new GoBeyondController
        {
            useRestart = true,
            Screen = screen,
            Landscape = landscape,
            Field = Make.Box(window, "field", window.Size),
            CountPopRect = Make.Picture(screen.Side, "panels/panel_cream", new Vector2(140), aboveUndo).Node,
            Buddy = Buddy.Create(screen.Side),
        };
        // Undo calls the controller, so the button can only be made once that exists.
        game.UndoButton = GamePads.Undo(screen, game.Undo);
        return root.Add(game);
    }
}
