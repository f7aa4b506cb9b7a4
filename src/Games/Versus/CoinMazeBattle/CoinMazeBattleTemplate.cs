/*
 * Puts the scene of a round together: scenery, the board's room, the messages that take its place,
 * then the controller and the two side panels. The controller receives its canvas groups when it
 * is created, but the retry button and the menus need the finished controller and follow after it
 * has joined the root. Widths are worked out from the canvas, so that the board fits between the
 * panels.
 */
using BoardGame;

namespace Games.CoinMazeBattle;

public sealed class CoinMazeBattleTemplate : GameTemplate
{
    /// <summary>Of the board and the players' panels: below the time and the pause.</summary>
    public const float MiddleY = -62;

    private const float BoardHeight = 900;

    public override string Qtype => "coinmazebattle";

    /// <summary>How the names of a player's pictures begin.</summary>
    public static string DragonOf(PlayerIndex player) => player == PlayerIndex.Player1 ? "red" : "blue";

    protected override AbstractGameController Build(Node root)
    {
        var canvas = World.Current.CanvasSize;
        AddCave(root);
        // What both panels leave of the width, less 20 to spare, but no more than 900. With a
        // canvas of 1800 and a Room of 462 that is 1800 - 924 - 20 = 856.
        var size = new Vector2(MathF.Min(BoardHeight, canvas.X - 2 * CoinMazeBattlePlayerMenu.Room - 20), BoardHeight);
        var room = Make.Box(root, "board", size, new Vector2(0, MiddleY));
        // Covers exactly the board, so its banner appears across the maze.
        var finished = Make.Box(root, "finished", size, room.Anchored);
        PlayLook.Banner(finished, "gold", LocalText.Get("たいせん/そこまで"), new Vector2(size.X, 220));
        var game = new CoinMazeBattleController
        {
            useMultitouch = true,
            gameCanvasGroup = room.Group(),
            instructionPopup = AddPoster(root, size.X).Group(),
            stageFinishedPopup = finished.Group(),
            resultPopup = Make.Cover(root, "result").Group(),
        };
        // The menus hang their panels below game.Node, so the controller must be in the tree
        // before they are made. They also ask it for keys, which depends on useMultitouch being
        // set already.
        root.Add(game);
        IMultiplayerGame.CreateRetry(game.resultPopup.Node, game.OnPressedRetry);
        game.playerMenus =
        [
            new(game, PlayerIndex.Player1, Colour.Hex("#ff6257")),
            new(game, PlayerIndex.Player2, Colour.Hex("#3d9bf5")),
        ];
        return game;
    }

    private Image Add(Node parent, string name, Vector2 size, Vector2 at = default) =>
        Make.Picture(parent, Pictures.Get($"{Folder}/art", name), name, size, at);

    private void AddCave(Node root)
    {
        // Scenery only: it must not take presses from the pads and buttons.
        Add(root, "cave_roof", new Vector2(2400, 220), new Vector2(0, 430)).CatchesPointer = false;
        Add(root, "cave_floor", new Vector2(2400, 300), new Vector2(0, -390)).CatchesPointer = false;
    }

    /// <summary>Stands in the board's place while the children read.</summary>
    private Node AddPoster(Node root, float width)
    {
        const float PosterSize = 800;
        var poster = Make.Box(root, "poster", new Vector2(PosterSize), new Vector2(0, MiddleY));
        // The poster is laid out for a width of 800 and zoomed as a whole, so its inner places
        // stay fixed: a board 600 wide gives 0.75.
        poster.Zoom = width / PosterSize;
        Add(poster, "result_won", new Vector2(340), new Vector2(0, 60));
        foreach (var (player, side) in new[] { (PlayerIndex.Player1, 1), (PlayerIndex.Player2, -1) })
        {
            var dragon = Add(poster, $"{DragonOf(player)}_side", new Vector2(320), new Vector2(side * 235, -140));
            dragon.Mirrored = side > 0;
            dragon.Node.Hover(20, 0.5f);
        }
        PlayLook.Banner(poster, "pink", GameTexts.NameOf(Qtype), new Vector2(PosterSize - 20, 140), new Vector2(0, 300));
        return poster;
    }
}
