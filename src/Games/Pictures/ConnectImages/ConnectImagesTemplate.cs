/*
 * Sets out the table scene for "connectimages" questions, going from the screen to the table and
 * then to what lies on it, since each box needs its parent first.
 */
namespace Games.ConnectImages;

public sealed class ConnectImagesTemplate : GameTemplate
{
    private const float ChefSize = 240;

    /// <summary>
    /// The tray is 110 narrower than the table and moved right by half of that, so their right
    /// edges meet at 520 and a strip on the left stays free.
    /// </summary>
    private static readonly Vector2 Table = new(1040, 680),
        Tray = new(930, 680),
        BoardPlace = new(55, 0);

    public override string Qtype => "connectimages";

    protected override AbstractGameController Build(Node root)
    {
        var screen = GameScreen.CreateWithLargeCards(root);
        return root.Add<ConnectimagesController>(game =>
        {
            game.Screen = screen;
            game.Buddy = Buddy.Create(screen.Side);
            screen.AddLandscape(Colour.Hex("#ff8a7a"), GameArt.Get(game, "tablecloth"));
            var table = Make.Box(screen.Board, "table", Table);
            table.Zoom = screen.FillScale(Table, 1.1f);
            Make.Picture(table, GameArt.Get(game, "tray"), "tray", Tray, BoardPlace);
            game.quesitonParentTransform = Make.Box(table, "slices", Vector2.Zero, BoardPlace);
            game.Chef = new Onlooker(game, table, "chef", ChefSize, new Vector2(ChefSize * 0.4f, 0) - Table / 2);
            game.Cards = new AnswerCards(screen.Cards!, ConnectImagesPuzzle.ChoiceNames.Length, game.Pick, screen.CardColumns);
        });
    }
}
