/*
 * Builds the game under a given root: screen, scenery, table, buddy and controller. It repeats the
 * layout of PaintInOrderController.Furnish, with the same UndoHeight and EaselWidth, so a change
 * to one has to be made in both.
 */
using Games.Kit.Dragging;

namespace Games.PaintInOrder;

public sealed class PaintInOrderTemplate : GameTemplate
{
    private const float UndoHeight = 220,
        EaselWidth = 420;

    public override string Qtype => "paintinorder";

    protected override AbstractGameController Build(Node root)
    {
        var screen = GameScreen.HasRoomForWhole ? GameScreen.CreateWhole(root) : GameScreen.CreateWide(root);
        screen.Tint(Colour.Hex("#bfeee4"));
        screen.AddScenery(Folder);
        var table = new DragTable(
            screen,
            Pictures.Get($"{Folder}/art/cloth"),
            Pictures.Get($"{Folder}/art/easel"),
            UndoHeight,
            EaselWidth
        );
        var game = new PaintInOrderController
        {
            useRestart = true,
            Screen = screen,
            Table = table,
            Field = table.Field,
            Buddy = Buddy.Create(screen.Side),
        };
        // The button calls the game's own Undo, so it can only be made once the game exists.
        game.UndoButton = GamePads.Undo(table.Buttons, Vector2.Zero, game.Undo);
        return root.Add(game);
    }
}
