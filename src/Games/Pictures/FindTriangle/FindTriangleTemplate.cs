/*
 * Builds the "findtriangle" game under a root node, switching its hint on before laying out the
 * screen, panel and dots.
 */
namespace Games.FindTriangle;

public sealed class FindTriangleTemplate : GameTemplate
{
    public override string Qtype => "findtriangle";

    protected override AbstractGameController Build(Node root) =>
        root.Add<FindtriangleController>(game =>
        {
            game.useHint = true;
            game.LayOut(GameScreen.Create(root), Colour.Hex("#8f8ce8"), "panel_night", "dot", "dot");
        });
}
