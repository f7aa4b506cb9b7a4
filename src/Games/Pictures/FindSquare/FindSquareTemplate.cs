/*
 * Builds the "findsquare" game under a root node, switching its hint on before laying out screen,
 * panel and dots.
 */
namespace Games.FindSquare;

public sealed class FindSquareTemplate : GameTemplate
{
    public override string Qtype => "findsquare";

    protected override AbstractGameController Build(Node root) =>
        root.Add<FindsquareController>(game =>
        {
            game.useHint = true;
            game.LayOut(GameScreen.Create(root), Colour.Hex("#f0c070"), "panel_green", "dot", "dot");
        });
}
