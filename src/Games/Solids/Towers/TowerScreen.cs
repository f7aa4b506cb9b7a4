using Games.Kit.Solids;

namespace Games.Towers;

/// <summary>What both tower games show: the tower, the partner, and two answers with a picture and a word each.</summary>
public static class TowerScreen
{
    private const string Folder = "Games/Solids/Towers";
    private const float DegreesPerUnit = 0.2f;

    public static Picture Art(string name) => Pictures.Get($"{Folder}/art/{name}");

    /// <param name="setScene">Draws the world that the tower stands in.</param>
    /// <param name="first">The name of the left answer's picture in the game's art, and after "QTYPE/" the key of its word.</param>
    public static TGame Build<TGame>(
        Node root,
        Action<GameScreen> setScene,
        string first,
        string second,
        Action<TGame, bool> onAnswer
    )
        where TGame : TowerGame, new()
    {
        var touchArea = Make.Cover(root, "touch area").Add<HitArea>().Node;
        var screen = GameScreen.Create(root);
        setScene(screen);
        return root.Add<TGame>(game =>
        {
            game.useRestart = true;
            game.Screen = screen;
            game.Buddy = Buddy.Create(screen.Side);
            game.Space = Make.Space(screen.Board, screen.Board.Size + new Vector2(60, 40), default, default);
            game.Turning = touchArea.Add(
                new DragTurn { Target = new Node("Cubes", game.Space.Node), DegreesPerUnit = DegreesPerUnit }
            );
            var (left, right) = AnswerPads.TrueFalse(
                screen.Side,
                isFirst => onAnswer(game, isFirst),
                (card, isFirst) => Fill(card, game, isFirst ? first : second)
            );
            game.Buttons = [left, right];
        });
    }

    /// <summary>Ring and cross would leave a child guessing which is which.</summary>
    private static void Fill(Node card, TowerGame game, string answer)
    {
        card.Name = answer;
        var iconAt = new Vector2(0, card.Size.Y * 0.12f);
        Make.Picture(card, GameArt.Get(game, answer), "icon", card.Size * 0.64f, iconAt).CatchesPointer = false;
        var wordSize = card.Size * new Vector2(0.86f, 0.22f);
        var wordAt = new Vector2(0, card.Size.Y * -0.28f);
        Make.Text(card, LocalText.Get($"{game.Rules.Qtype}/{answer}"), 36, wordSize, wordAt, Make.Ink).OneLine();
    }
}
