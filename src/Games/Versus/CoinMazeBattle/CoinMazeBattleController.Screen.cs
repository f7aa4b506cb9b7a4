using BoardGame;

namespace Games.CoinMazeBattle;

// The cave, the board's room with what is shown in its place, and a panel for each player.
public sealed partial class CoinMazeBattleController
{
    /// <summary>Of the board and the players' panels: below the time and the pause.</summary>
    public const float MiddleY = -62;

    private const float BoardHeight = 900;

    /// <summary>The room for the board.</summary>
    private CanvasGroup gameCanvasGroup = null!;
    private CanvasGroup instructionPopup = null!;

    /// <summary>Holds the button for the next round.</summary>
    private CanvasGroup resultPopup = null!;

    public CanvasGroup stageFinishedPopup { get; private set; } = null!;

    /// <summary>How the names of a player's pictures begin.</summary>
    public static string DragonOf(PlayerIndex player) => player == PlayerIndex.Player1 ? "red" : "blue";

    public override void Furnish()
    {
        useMultitouch = true;
        AddCave();
        var width = MathF.Min(BoardHeight, World.Current.CanvasSize.X - 2 * CoinMazeBattlePlayerMenu.Room - 20);
        var size = new Vector2(width, BoardHeight);
        gameCanvasGroup = Make.Box(Node, "board", size, new Vector2(0, MiddleY)).Group();
        stageFinishedPopup = Make.Box(Node, "finished", size, new Vector2(0, MiddleY)).Group();
        PlayLook.Banner(stageFinishedPopup.Node, "gold", LocalText.Get("たいせん/そこまで"), new Vector2(width, 220));
        instructionPopup = AddPoster(width).Group();
        resultPopup = Make.Cover(Node, "result").Group();
        CreateRetry(resultPopup.Node, OnPressedRetry);
        playerMenus =
        [
            new(this, PlayerIndex.Player1, Colour.Hex("#ff6257")),
            new(this, PlayerIndex.Player2, Colour.Hex("#3d9bf5")),
        ];
    }

    private Image Add(Node parent, string art, Vector2 size, Vector2 at = default) =>
        Make.Picture(parent, GameArt.Get(this, art), art, size, at);

    private void AddCave()
    {
        Add(Node, "cave_roof", new Vector2(2400, 220), new Vector2(0, 430)).CatchesPointer = false;
        Add(Node, "cave_floor", new Vector2(2400, 300), new Vector2(0, -390)).CatchesPointer = false;
    }

    /// <summary>Stands in the board's place while the children read.</summary>
    private Node AddPoster(float width)
    {
        const float PosterSize = 800;
        var poster = Make.Box(Node, "poster", new Vector2(PosterSize), new Vector2(0, MiddleY));
        poster.Zoom = width / PosterSize;
        Add(poster, "result_won", new Vector2(340), new Vector2(0, 60));
        foreach (var (player, side) in new[] { (PlayerIndex.Player1, 1), (PlayerIndex.Player2, -1) })
        {
            var dragon = Add(poster, $"{DragonOf(player)}_side", new Vector2(320), new Vector2(side * 235, -140));
            dragon.Mirrored = side > 0;
            dragon.Node.Hover(20, 0.5f);
        }
        PlayLook.Banner(poster, "pink", GameTexts.NameOf(Node.Name), new Vector2(PosterSize - 20, 140), new Vector2(0, 300));
        return poster;
    }
}
