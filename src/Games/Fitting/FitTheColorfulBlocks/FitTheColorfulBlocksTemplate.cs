using Games.Kit.Dragging;
using Games.Kit.Polyominoes;

namespace Games.FitTheColorfulBlocks;

public sealed class FitTheColorfulBlocksTemplate : GameTemplate
{
    private const float ButtonsHeight = 160;

    public override string Qtype => "fitthecolorfulblocks";

    public override int PreviewNumber => 9;

    protected override AbstractGameController Build(Node root)
    {
        var screen = GameScreen.CreateWide(root);
        screen.Tint(Colour.Hex("#e2ccfa"));
        screen.AddScenery(Folder);
        var table = new DragTable(screen, Pictures.Get($"{Folder}/art/box"), Pictures.Get($"{Folder}/art/doily"), ButtonsHeight);
        var game = new FitTheColorfulBlocksController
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
