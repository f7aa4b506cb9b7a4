/*
 * Builds the screen, its scenery and the drag table, then adds to the root a PuzzleController that
 * gets them together with the table's own field and a buddy at the screen's side.
 */
using Games.Kit.Dragging;

namespace Games.Puzzle;

public sealed class PuzzleTemplate : GameTemplate
{
    public override string Qtype => "puzzle";

    protected override AbstractGameController Build(Node root)
    {
        var screen = GameScreen.CreateWide(root);
        screen.Tint(Colour.Hex("#f6e3c4"));
        screen.AddScenery(Folder);
        var table = new DragTable(screen, PuzzleArt.Get("frame"), PuzzleArt.Get("tray"));
        return root.Add(
            new PuzzleController
            {
                Screen = screen,
                Table = table,
                Field = table.Field,
                Buddy = Buddy.Create(screen.Side),
            }
        );
    }
}
