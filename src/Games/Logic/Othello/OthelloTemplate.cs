using Games.Logic;

namespace Games.Othello;

public sealed class OthelloTemplate : GameTemplate
{
    private static readonly Colour ColorPieceCountZero = Colour.Hex("#fd4f4b");

    public override string Qtype => "othello";

    protected override AbstractGameController Build(Node root)
    {
        var screen = GameScreen.Create(root, "panel_blue");
        screen.AddScenery(Folder);
        return root.Add<OthelloController>(game =>
        {
            game.useRestart = true;
            game.Screen = screen;
            game.Field = new Node("field", screen.Board);
            game.Buddy = Buddy.Create(screen.Side);
            game.PieceCount = StockSign.Create(screen, GameArt.Get(game, "sun"), ColorPieceCountZero);
            game.UndoButton = GamePads.Undo(screen, game.Undo);
        });
    }
}
