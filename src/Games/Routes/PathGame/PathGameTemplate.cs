using Games.Kit.Dragging;

namespace Games.PathGame;

public sealed class PathGameTemplate : GameTemplate
{
    public override string Qtype => "pathgame";

    public override int PreviewNumber => 6;

    protected override AbstractGameController Build(Node root)
    {
        var screen = GameScreen.CreateWide(root);
        screen.Tint(Colour.Hex("#8d86e8"));
        screen.AddScenery(Folder);
        var table = new DragTable(screen, Pictures.Get($"{Folder}/art/sky"), Pictures.Get($"{Folder}/art/cloud"));
        return root.Add(
            new PathGameKaizenController
            {
                useRestart = true,
                Screen = screen,
                Table = table,
                Field = table.Field,
                Buddy = Buddy.Create(screen.Side),
            }
        );
    }
}
