/*
 * Dresses the triangle version of the dividing game, adding the level editor once the base has
 * filled the card.
 */
using Games.DivideSame;
using Games.InGameEditor;

namespace Games.ExDivideSame;

public sealed class ExDivideSameTemplate() : DivideSameScreen<ExDivideSameController>(Colour.Hex("#a9e2ff"))
{
    public override string Qtype => "exdividesame";

    protected override void Furnish(ExDivideSameController game, Node card)
    {
        base.Furnish(game, card);
        game.EditorSet = InGameLevelEditor.Create(game.Node);
    }
}
