/*
 * Builds the "icfindsquare" game under a root node, with separate pictures for the given dots and
 * the player's.
 */
namespace Games.IcFindSquare;

public sealed class IcFindSquareTemplate : GameTemplate
{
    public override string Qtype => "icfindsquare";

    protected override AbstractGameController Build(Node root) =>
        root.Add<ICFindsquareController>(game =>
        {
            game.LayOut(GameScreen.Create(root), Colour.Hex("#e8788c"), "panel_cream", "initial_dot", "player_dot");
        });
}
