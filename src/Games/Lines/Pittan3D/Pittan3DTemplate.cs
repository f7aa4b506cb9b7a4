/*
 * Builds the parts of the game's screen and hands them to its controller: the desk on the panel,
 * the block's preview in the card, slightly smaller than the card, and the level editor on the
 * game's node.
 */
using Games.InGameEditor;
using Games.Pittan;

namespace Games.Pittan3D;

public sealed class Pittan3DTemplate() : DrawingGameTemplate<Pittan3DController>(panel: "panel_cream", cardPanel: "panel_white")
{
    public override string Qtype => "pittan3d";

    protected override bool HasModel => true;

    protected override void Furnish(Pittan3DController game, Node card)
    {
        SetScene(game, "clouds", "#b9a0f5", "unicorn");
        game.Desk = game.Screen.Panel.Add(new Desk { Game = game });
        game.Preview = Make.Box(card, "preview", card.Size - new Vector2(20, 30), new Vector2(0, 6)).Add<BlockPreview>();
        game.inGameLevelEditor = InGameLevelEditor.Create(game.Node);
    }
}
