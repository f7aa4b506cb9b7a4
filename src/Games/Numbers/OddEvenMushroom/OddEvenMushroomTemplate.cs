namespace Games.OddEvenMushroom;

public sealed class OddEvenMushroomTemplate : GameTemplate
{
    private static readonly Vector2 SignSize = new(400, 170);

    public override string Qtype => "oddevenmushroom";

    public override int PreviewNumber => 5;

    protected override AbstractGameController Build(Node root)
    {
        var screen = GameScreen.Create(root);
        screen.AddLandscape(Colour.Hex("#ffcf8f"), Pictures.Get($"{Folder}/art/forest"));
        var game = new OddEvenMushroomController
        {
            Screen = screen,
            mainMaze = new Node("beds", screen.Board),
            Buddy = Buddy.Create(screen.Side, small: true),
            instruImg = Make.Picture(screen.Side, null, "signboard", SignSize, new Vector2(0, -55)),
        };
        game.instruImg.Node.OutlivesQuestions = true;
        (game.singleButton, game.notSingleButton) = AnswerPads.TrueFalse(screen.Side, game.Decide, fill: Fill);
        return root.Add(game);

        void Fill(Node card, bool isOdd)
        {
            var size = card.Size.X;
            var glow = Make.Picture(
                card,
                Pictures.Get($"{Folder}/art/light"),
                "chosen",
                new Vector2(size * 0.85f),
                new Vector2(0, 5)
            );
            glow.Colour = Colour.Hex("#ffe45c");
            game.ChosenLooks[isOdd] = glow.Node;
            Make.Picture(
                card,
                Pictures.Get($"{Folder}/art/{(isOdd ? "odd" : "even")}"),
                "picture",
                new Vector2(0.84f, 0.5f) * size,
                new Vector2(0, size * 0.15f)
            );
            var word = LocalText.Get(isOdd ? "oddevenmushroom/あまる" : "oddevenmushroom/ぴったり");
            Make.Text(card, word, size * 0.17f, new Vector2(0.82f, 0.25f) * size, new Vector2(0, -size * 0.23f), Make.Ink)
                .OneLine();
        }
    }
}
