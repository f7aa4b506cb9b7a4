namespace Games.Archery;

/// <summary>The board in its panel; beside it the partner, a tray with the palette, and the go button.</summary>
public abstract class ArcheryTemplate<TGame> : GameTemplate
    where TGame : ArcheryGame, new()
{
    /// <summary>The middle of a tray's lower row, for the stock.</summary>
    protected const float StockY = -56;

    private const float TrayHeight = 290;

    protected abstract Colour PanelColour { get; }

    protected abstract void FillTray(TGame game, Node tray);

    /// <summary>The four arrows, in a tray's upper row.</summary>
    protected static void AddFourArrows(TGame game, Node tray)
    {
        var pitch = (tray.Size.X - 30) / Pieces.FourArrows.Count;
        foreach (var (place, arrow) in Pieces.FourArrows.Index())
            game.AddButton(tray, arrow, new Vector2(pitch - 6), new Vector2((place - 1.5f) * pitch, 66));
    }

    protected override AbstractGameController Build(Node root)
    {
        var screen = GameScreen.Create(root);
        screen.Tint(PanelColour);
        screen.AddScenery(Folder);
        var game = new TGame
        {
            useRestart = true,
            Screen = screen,
            Field = new Node("field", screen.Board),
            Buddy = Buddy.Create(screen.Side, small: true),
        };
        game.GoButton = AnswerPads.Go(screen.Side, game.OnClickAnswerBtn, textKey: "ゲーム/はっしゃ").Node;
        var size = new Vector2(MathF.Min(screen.Side.Size.X - 10, 520), TrayHeight);
        var at = new Vector2(0, (screen.Side.Size.Y - TrayHeight) / 2 - Buddy.SmallHeight);
        FillTray(game, Make.Picture(screen.Side, "panels/panel_cream", size, at).Node);
        return root.Add(game);
    }
}
