/*
 * Builds the "foldpaper" game: it creates a screen with large cards, then hands the controller
 * that screen with its buddy, tiger, table and answer cards. A picked card calls the controller's
 * Pick.
 */
namespace Games.Foldpaper;

public sealed class FoldpaperTemplate : GameTemplate
{
    private const float TigerSize = 230,
        SmallTigerSize = 170,
        WidePanel = 1250;

    public override string Qtype => "foldpaper";

    protected override AbstractGameController Build(Node root)
    {
        var screen = GameScreen.CreateWithLargeCards(root);
        return root.Add<FoldPaperController>(game =>
        {
            game.Screen = screen;
            game.Buddy = Buddy.Create(screen.Side);
            screen.AddLandscape(Colour.Hex("#d9785f"), GameArt.Get(game, "landscape"));
            var size = screen.Panel.Size.X < WidePanel ? SmallTigerSize : TigerSize;
            // At a width of 1250 the large tiger is used and stands at (230 - 1250) / 2 + 10 =
            // -500.
            var besideTable = MathF.Max(-520, (size - screen.Panel.Size.X) / 2 + 10);
            game.Tiger = new Onlooker(game, screen.Panel, "tiger", size, new Vector2(besideTable, -280));
            game.Table = Make.Box(screen.Panel, "table", new Vector2(640, 540), new Vector2(0, 18));
            game.Cards = new AnswerCards(screen.Cards!, FoldPaperPuzzle.PictureNames.Length, game.Pick, screen.CardColumns);
        });
    }
}
