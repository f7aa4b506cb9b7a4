/*
 * Builds the transit game's nodes under a root and adds the finished controller to it. The screen,
 * ice, undo button and onlooker are set up as in TransitController.Furnish, with the same sizes,
 * so a change to one layout has to be made in both.
 */
namespace Games.Transit;

public sealed class TransitTemplate : GameTemplate
{
    private const float FamilySize = 310,
        AboveUndo = 185;

    public override string Qtype => "transit";

    protected override AbstractGameController Build(Node root)
    {
        var screen = GameScreen.Create(root);
        var ice = screen.AddLandscape(Colour.Hex("#8fd3f5"), Pictures.Get($"{Folder}/art/ice_field"));
        // The map spreads over the whole panel, and so must the ice below it.
        ice.Node.Size = screen.Panel.Size;
        // The undo button and the onlooker both take the controller, so it is created before them
        // and filled in afterwards.
        var game = new TransitController
        {
            useRestart = true,
            Screen = screen,
            Field = new Node("map", screen.Board),
            Buddy = Buddy.Create(screen.Side, small: true),
        };
        game.UndoButton = GamePads.Undo(screen, game.Undo);
        var foot = new Vector2(0, AboveUndo - screen.Side.Size.Y / 2);
        game.Buddy.ShareFeelingsWith(new Onlooker(game, screen.Side, "family", FamilySize, foot));
        return root.Add(game);
    }
}
