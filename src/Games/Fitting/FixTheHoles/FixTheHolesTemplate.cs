using Games.Kit.Dragging;

namespace Games.FixTheHoles;

public sealed class FixTheHolesTemplate : GameTemplate
{
    public override string Qtype => "fixtheholes";

    public override int PreviewNumber => 9;

    protected override AbstractGameController Build(Node root)
    {
        var screen = GameScreen.CreateWide(root);
        screen.Tint(Colour.Hex("#c4eda0"));
        screen.AddScenery(Folder);
        var table = new DragTable(screen, Pictures.Get($"{Folder}/art/pond"), Pictures.Get($"{Folder}/art/stump"));
        var game = new FixTheHolesController
        {
            useRestart = true,
            Screen = screen,
            Table = table,
            Field = table.Field,
            Buddy = Buddy.Create(screen.Side),
        };
        return root.Add(game);
    }
}
