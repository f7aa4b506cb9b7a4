/*
 * Builds the break-block screen: the scenery with goat and crag on the left, the board beside
 * them, and pickaxes, buddy and undo button in the side panel. The controller receives these parts
 * through its properties before it is added to the root.
 */
namespace Games.BreakBlock;

public sealed class BreakBlockTemplate : GameTemplate
{
    private const float GoatSize = 190;

    public override string Qtype => "breakblock";

    public override int PreviewNumber => 6;

    protected override AbstractGameController Build(Node root)
    {
        var screen = GameScreen.Create(root);
        var window = screen.AddLandscape(Colour.Hex("#8fd8f0"), Pictures.Get($"{Folder}/art/mountains")).Node.Parent!;
        // The board gives way to the crag.
        screen.Board.Size -= new Vector2(GoatSize - 30, 0);
        // The crag's foot is half a goat's width in from the window's left edge, at the bottom;
        // crag and goat are placed from this point.
        var crag = new Vector2((GoatSize - window.Size.X) / 2, -window.Size.Y / 2);
        Make.Picture(window, Pictures.Get($"{Folder}/art/crag"), "crag", new Vector2(300, 320), crag + new Vector2(-10, 150));
        var aboveUndo = new Vector2(0, 275 - screen.Side.Size.Y / 2);
        // The field moves right by 80, half of the 160 taken from the board's width.
        var game = new BreakBlockController
        {
            useRestart = true,
            Screen = screen,
            Field = new Node("field", screen.Board) { X = GoatSize / 2 - 15 },
            Goat = Make.Picture(window, null, "goat", new Vector2(GoatSize), crag + new Vector2(0, 375)),
            PickAxes = Make.Picture(screen.Side, "panels/panel_cream", new Vector2(140), aboveUndo)
                .Node.Add<BreakBlockPickAxeHolderScript>(),
            Buddy = Buddy.Create(screen.Side),
        };
        // The button calls the game's own Undo, so the game must exist first.
        game.UndoButton = GamePads.Undo(screen, game.Undo);
        return root.Add(game);
    }
}
