namespace Games.TwoImages;

public sealed class TwoImagesTemplate : GameTemplate
{
    private const float RailHeight = 310;

    private static readonly Vector2 Workshop = new(1200, 680);

    public override string Qtype => "twoimages";

    protected override AbstractGameController Build(Node root)
    {
        var screen = GameScreen.CreateWithCards(root);
        screen.AddLandscape(Colour.Hex("#ffd48f"), Pictures.Get($"{Folder}/art/studio"));
        return root.Add<TwoimagesController>(game =>
        {
            game.Screen = screen;
            game.Buddy = Buddy.Create(screen.Side);
            var zoom = MathF.Min(1.08f, screen.Board.Size.X / Workshop.X);
            var room = Make.Box(screen.Board, "workshop", screen.Board.Size / zoom);
            room.Zoom = zoom;
            var floor = -room.Size.Y / 2;
            Node Add(string art, Vector2 size, Vector2 at) => Make.Picture(room, GameArt.Get(game, art), art, size, at).Node;

            Add("table", new Vector2(Workshop.X, 220), new Vector2(0, floor + 100));
            game.Painters =
            [
                Add("painter_left", new Vector2(170), new Vector2(-470, floor + 112)),
                Add("painter_right", new Vector2(170), new Vector2(470, floor + 112)),
            ];
            var rail = Add("rail", new Vector2(Workshop.X, 34), new Vector2(0, RailHeight - 22));
            game.questionParentTransform = Make.Box(
                room,
                "pieces",
                Vector2.Zero,
                rail.Anchored - new Vector2(0, TwoimagesController.Drop)
            );
            game.questionParentTransform.Add<Layer>();
            game.Cards = new AnswerCards(screen.Cards!, TwoImagesPuzzle.ChoiceNames.Length, game.Pick);
        });
    }
}
