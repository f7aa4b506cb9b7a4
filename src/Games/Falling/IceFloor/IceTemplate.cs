/*
 * Adds the landscape to the game that the base class builds, in the frame colour that the subclass
 * passes as hex text. The picture comes from the art folder below Folder.
 */
namespace Games.IceFloor;

/// <summary>Slanted pads without undo, and the game's art/landscape behind the ice.</summary>
public abstract class IceTemplate<TGame, TBoard>(string frame) : PadMazeTemplate<TGame, TBoard>
    where TGame : IceGame<TBoard>, new()
    where TBoard : IceBoard
{
    protected override bool HasUndo => false;

    protected override Node Pads(GameScreen screen, Action<Direction> onPress) => GamePads.SlantedArrows(screen, onPress);

    protected override AbstractGameController Build(Node root)
    {
        // The cast relies on the base class building a TGame.
        var game = (TGame)base.Build(root);
        game.Screen.AddLandscape(Colour.Hex(frame), Pictures.Get(Folder + "/art/landscape"));
        return game;
    }
}
