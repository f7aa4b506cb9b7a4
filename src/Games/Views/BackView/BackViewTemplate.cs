namespace Games.BackView;

public sealed class BackViewTemplate : GameTemplate
{
    public override string Qtype => "backview";

    public override int PreviewNumber => 10;

    protected override AbstractGameController Build(Node root)
    {
        var screen = GameScreen.CreateWithLargeCards(root, "panel_night");
        var window = Make.Box(screen.Panel, "window", screen.Panel.Size);
        return root.Add<BackViewController>(game =>
        {
            game.Screen = screen;
            game.Theatre = new PaperTheatre(window, name => GameArt.Get(game, name));
            game.Cards = new AnswerCards(
                screen.Cards!,
                BackViewPuzzle.Suffixes.Length,
                game.OnClickedChoiceButton,
                screen.CardColumns
            );
            game.Buddy = Buddy.Create(screen.Side);
        });
    }
}
