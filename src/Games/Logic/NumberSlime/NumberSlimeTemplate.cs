namespace Games.NumberSlime;

public sealed class NumberSlimeTemplate : GameTemplate
{
    public override string Qtype => "numberslime";

    protected override AbstractGameController Build(Node root)
    {
        var screen = GameScreen.Create(root);
        var cave = screen.AddLandscape(Colour.Hex("#8fe0b0"), Pictures.Get($"{Folder}/art/kingdom")).AddGround();
        return root.Add<NumberSlimeController>(game =>
        {
            game.useRestart = true;
            game.Screen = screen;
            game.Field = new Node("field", screen.Board);
            game.Buddy = Buddy.Create(screen.Side);
            game.Cave = cave;
            game.Knight = Onlooker.BesideBoard(game, screen, game.Buddy, "knight");
            ExampleCard.Create(screen, "panel_night", TeamExample.Cells.Size).Add<TeamExample>();
        });
    }
}
