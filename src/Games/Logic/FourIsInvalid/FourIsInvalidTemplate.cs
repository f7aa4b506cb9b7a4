using Games.Kit.Dragging;

namespace Games.FourIsInvalid;

public sealed class FourIsInvalidTemplate : GameTemplate
{
    private const float RuleHeight = 190;

    public override string Qtype => "fourisinvalid";

    protected override AbstractGameController Build(Node root)
    {
        var screen = GameScreen.CreateWide(root);
        screen.Tint(Colour.Hex("#bdeedd"));
        screen.AddScenery(Folder);
        var table = new DragTable(screen, Pictures.Get($"{Folder}/art/box"), Pictures.Get($"{Folder}/art/counter"), RuleHeight);
        Make.Picture(table.Buttons, Pictures.Get($"{Folder}/art/rule"), "rule", table.Buttons.Size);
        return root.Add(
            new FourIsInvalidController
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
