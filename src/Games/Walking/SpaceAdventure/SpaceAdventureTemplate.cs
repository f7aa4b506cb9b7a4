/*
 * Builds the scene of the space game. The screen and its landscape come first, because the setup
 * callback hangs the controller's field, buddy and undo button on that screen.
 */
namespace Games.SpaceAdventure;

public sealed class SpaceAdventureTemplate : GameTemplate
{
    public override string Qtype => "spaceadventure";

    protected override AbstractGameController Build(Node root)
    {
        var screen = GameScreen.Create(root);
        screen.AddLandscape(Colour.Hex("#7fe0d6"), Pictures.Get($"{Folder}/art/nebula"));
        return root.Add<SpaceAdventureController>(game =>
        {
            game.useRestart = true;
            game.Screen = screen;
            game.Field = new Node("field", screen.Board);
            game.Buddy = Buddy.Create(screen.Side);
            game.UndoButton = GamePads.Undo(screen, game.Undo);
        });
    }
}
