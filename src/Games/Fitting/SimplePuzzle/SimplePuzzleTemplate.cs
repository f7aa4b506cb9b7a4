using Games.Kit.Dragging;

namespace Games.SimplePuzzle;

public sealed class SimplePuzzleTemplate : GameTemplate
{
    public override string Qtype => "simplepuzzle";

    protected override AbstractGameController Build(Node root)
    {
        var screen = GameScreen.CreateWide(root);
        screen.Tint(Colour.Hex("#ffd6dc"));
        screen.AddScenery(Folder);
        var table = new DragTable(screen, Pictures.Get($"{Folder}/art/frame"), Pictures.Get($"{Folder}/art/quilt"));
        return root.Add(
            new SimplePuzzleController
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
