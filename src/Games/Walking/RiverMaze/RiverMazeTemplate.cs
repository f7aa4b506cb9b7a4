/*
 * Builds the river maze's scene: TapMaze makes the screen and controller first, because the
 * meadow, ground and onlooker are then added to them.
 */
using Games.Tiles;

namespace Games.RiverMaze;

public sealed class RiverMazeTemplate : GameTemplate
{
    public override string Qtype => "rivermaze";

    protected override AbstractGameController Build(Node root)
    {
        var game = TapMaze.Build<RiverMazeController, RiverMazeBoard>(root, Folder);
        game.Grass = game.Screen.AddLandscape(Colour.Hex("#58b874"), GameArt.Get(game, "meadow")).AddGround();
        Onlooker.AboveUndo(game, "otter");
        return game;
    }
}
