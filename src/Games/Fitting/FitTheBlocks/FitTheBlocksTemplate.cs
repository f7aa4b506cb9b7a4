using Games.Kit.Dragging;
using Games.Kit.Polyominoes;

namespace Games.FitTheBlocks;

public sealed class FitTheBlocksTemplate : GameTemplate
{
    private const float ButtonsHeight = 160;

    public override string Qtype => "fittheblocks";

    protected override AbstractGameController Build(Node root)
    {
        var screen = GameScreen.CreateWide(root, "panel_blue");
        screen.AddScenery(Folder);
        var table = new DragTable(screen, Pictures.Get($"{Folder}/art/wall"), Pictures.Get($"{Folder}/art/plan"), ButtonsHeight);
        var game = new FitTheBlocksController
        {
            useRestart = true,
            Screen = screen,
            Table = table,
            Field = table.Field,
            Buddy = Buddy.Create(screen.Side),
        };
        game.Buttons = new TurnButtons(table.Buttons, game.Rotate, game.Flip);
        return root.Add(game);
    }
}
