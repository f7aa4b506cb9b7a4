namespace Games.ShadowBox;

public sealed class ShadowBoxTemplate : GameTemplate
{
    public override string Qtype => "shadowbox";

    protected override AbstractGameController Build(Node root)
    {
        var screen = GameScreen.CreateWithCards(root);
        screen.AddLandscape(Colour.Hex("#8f8ae0"), Pictures.Get($"{Folder}/art/attic"));
        return root.Add<ShadowBoxController>(game =>
        {
            var size = screen.Board.Size;
            Make.Picture(
                screen.Board,
                GameArt.Get(game, "rug"),
                "rug",
                size * new Vector2(1, 0.68f),
                new Vector2(0, -size.Y * 0.17f)
            );
            game.Screen = screen;
            game.Room = new ShadowRoom(screen.Board);
            game.Player = LampGhost.Create(screen.Board);
            game.Cards = new AnswerCards(screen.Cards!, ShadowBoxPuzzle.Keys.Count, game.Pick) { IsOpen = false };
            game.Buddy = Buddy.Create(screen.Side);
        });
    }
}
