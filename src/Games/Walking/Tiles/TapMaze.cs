namespace Games.Tiles;

/// <summary>The screen of a maze whose tiles are tapped: board, scenery, partner and undo.</summary>
public static class TapMaze
{
    /// <param name="folder">The game's.</param>
    public static TGame Build<TGame, TBoard>(Node root, string folder)
        where TGame : BoardGame<TBoard, TilePosition>, new()
        where TBoard : Board<TilePosition>
    {
        var screen = GameScreen.Create(root);
        screen.AddScenery(folder);
        return root.Add<TGame>(game =>
        {
            game.useRestart = true;
            game.Screen = screen;
            game.Field = new Node("field", screen.Board);
            game.Buddy = Buddy.Create(screen.Side);
            game.UndoButton = GamePads.Undo(screen, game.Undo);
        });
    }
}
