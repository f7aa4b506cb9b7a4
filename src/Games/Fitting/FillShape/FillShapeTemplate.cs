/*
 * Ties the game to the drawing template: it adds the scenery and builds the answer panel on the
 * card, which the controller keeps.
 */
namespace Games.FillShape;

public sealed class FillShapeTemplate() : DrawingGameTemplate<FillShapeController>(panel: "panel_blue", cardPanel: "panel_tint")
{
    public override string Qtype => "fillshape";

    protected override bool HasModel => true;

    protected override void Furnish(FillShapeController game, Node card)
    {
        game.Screen.AddScenery(Folder);
        game.answerScript = FillShapeAnswerGroupScript.Create(card);
    }
}
