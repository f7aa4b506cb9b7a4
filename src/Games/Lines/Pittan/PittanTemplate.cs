/*
 * Furnishes the scene and gives the controller its desk, its model preview and its level editor.
 */
using Games.InGameEditor;

namespace Games.Pittan;

public sealed class PittanTemplate() : DrawingGameTemplate<PittanController>(panel: "panel_cream", cardPanel: "panel_white")
{
    private const float CardRim = 42;

    public override string Qtype => "pittan";

    protected override bool HasModel => true;

    protected override void Furnish(PittanController game, Node card)
    {
        SetScene(game, "doodles", "#ff9f6b", "giraffe");
        game.Desk = game.Screen.Panel.Add(new Desk { Game = game });
        var holder = Make.Box(card, "model", Vector2.Zero, new Vector2(0, 6));
        // The model's square fills the card's shorter side less the rim: 300 by 400 leaves 300 -
        // 84 = 216. The zoom sits on the holder, as the preview turns its own node.
        holder.Zoom = (MathF.Min(card.Size.X, card.Size.Y) - CardRim * 2) / PittanPreview.Size;
        game.Preview = Make.Box(holder, "preview", Vector2.Zero).Add<PittanPreview>();
        game.inGameLevelEditor = InGameLevelEditor.Create(game.Node);
    }
}
