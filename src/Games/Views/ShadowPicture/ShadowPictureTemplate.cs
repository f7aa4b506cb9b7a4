/*
 * Sets up the shadow picture game under a given root: the screen comes first, then the controller,
 * whose callback fills in the theatre, the closed answer cards, a stack view for each card and the
 * buddy.
 */
namespace Games.ShadowPicture;

public sealed class ShadowPictureTemplate : GameTemplate
{
    public override string Qtype => "shadowpicture";

    protected override AbstractGameController Build(Node root)
    {
        var screen = GameScreen.CreateWithCards(root);
        screen.AddLandscape(Colour.Hex("#d3b8ff"), Pictures.Get($"{Folder}/art/hall"));
        return root.Add<ShadowPictureController>(game =>
        {
            game.Screen = screen;
            game.Theatre = new ShadowTheatre(screen.Board, name => GameArt.Get(game, name));
            game.Cards = new AnswerCards(screen.Cards!, ShadowPictureQuestion.Keys.Count, game.Pick) { IsOpen = false };
            game.AnswerParents =
            [
                .. game.Cards.Contents.Select(content => new StackView(content, content.Size + new Vector2(10))),
            ];
            // Has to follow the stack views, because their constructors put the children into the
            // contents that are marked here.
            foreach (var view in game.Cards.Contents.SelectMany(content => content.Children))
                view.OutlivesQuestions = true;
            game.Buddy = Buddy.Create(screen.Side);
        });
    }
}
