namespace Games.NumberSlime;

public sealed class NumberSlimeTemplate : GameTemplate
{
    public override string Qtype => "numberslime";

    protected override AbstractGameController Build(Node root)
    {
        var screen = GameScreen.Create(root);
        screen.AddScenery(Folder);
        return root.Add<NumberSlimeController>(game =>
        {
            game.useRestart = true;
            game.Screen = screen;
            game.Field = new Node("field", screen.Board);
            game.Buddy = Buddy.Create(screen.Side);
        });
    }
}
