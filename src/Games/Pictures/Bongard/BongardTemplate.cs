/*
 * Builds the pond screen below a root node and fills a BongardController with its parts in the
 * callback of Add. Scenery and ducks go on the board, followed by the zoomed parent of the answer
 * panels and its veil; the otter and the rule card go to the side area and share the node bank.
 * Ducks and bank are marked to outlive questions, since they are made here and not with each
 * question.
 */
namespace Games.Bongard;

public sealed class BongardTemplate : GameTemplate
{
    /// <summary>What the panels cover in any layout.</summary>
    private static readonly Vector2 Pond = new(1060, 770);

    private const float OtterSize = 340;

    public override string Qtype => "bongard";

    protected override AbstractGameController Build(Node root)
    {
        var screen = GameScreen.Create(root);
        // There is no controller yet to look up art with, so the path is put together from Folder.
        screen.AddLandscape(Colour.Hex("#c8f0a0"), Pictures.Get($"{Folder}/art/pond")).Node.Size = screen.Panel.Size;
        return root.Add<BongardController>(game =>
        {
            game.useHint = true;
            game.Screen = screen;
            game.Buddy = Buddy.Create(screen.Side, small: true);
            var board = screen.Board;
            // One zoom fits the whole Pond area into the screen, so panel places can be given in
            // fixed units.
            var zoom = screen.FillScale(Pond);
            Node InCorner(string art, float size, int x, int y) =>
                Make.Picture(
                    board,
                    GameArt.Get(game, art),
                    art,
                    new Vector2(size),
                    (board.Size - new Vector2(size - 30)) / 2 * new Vector2(x, y)
                ).Node;
            InCorner("reeds", 170, -1, -1);
            InCorner("lily", 130, -1, 1);
            InCorner("lily", 110, 1, 1);
            game.Frog = InCorner("frog", 175, 1, -1);
            game.Ducks = Make.Picture(
                board,
                GameArt.Get(game, "ducks"),
                "ducks",
                new Vector2(540, 180),
                new Vector2(0, 255)
            ).Node;
            game.Ducks.OutlivesQuestions = true;
            game.Ducks.MoveXTo(30, 3).Ease(Ease.InOutSine).Loop(Loops.Yoyo);

            game.parentPanel = Make.Box(board, "panels", Vector2.Zero);
            game.parentPanel.Zoom = zoom;
            // Dividing by zoom undoes the parent's scaling: at a zoom of 0.5 a panel 1000 wide
            // needs a veil of 2000. The offset takes back the board's shift, so that the veil
            // covers the whole panel.
            var veil = Make.Picture(game.parentPanel, "panels/panel_tint", screen.Panel.Size / zoom, -board.Anchored / zoom);
            veil.Flat = 1;
            veil.Colour = Make.Ink.WithAlpha(0.3f);
            veil.CatchesPointer = false;
            game.tutorialGrayLayer = veil.Node;
            veil.Node.SetActive(false);
            var bank = Make.Box(screen.Side, "bank", Vector2.Zero);
            bank.OutlivesQuestions = true;
            // The otter's centre lies on the lower edge of the side area, as bank has no size and
            // sits in its middle.
            game.Buddy.ShareFeelingsWith(new Onlooker(game, bank, "otter", OtterSize, new Vector2(0, -screen.Side.Size.Y / 2)));
            game.hintPanel = RuleCard.Create(screen.Side, holder: bank);
        });
    }
}
