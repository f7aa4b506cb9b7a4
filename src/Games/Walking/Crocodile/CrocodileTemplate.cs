/*
 * Sets up the crocodile game's scene on a root node. The base class builds the controller and its
 * screen first, since the creek is then added to that screen and the two banks to the creek's
 * parent. The banks get no picture here, only their size, edge and mirroring.
 */
namespace Games.Crocodile;

public sealed class CrocodileTemplate : PadMazeTemplate<CrocodileController, CrocodileBoard>
{
    public override string Qtype => "crocodile";

    public override int PreviewNumber => 6;

    protected override bool HasUndo => false;

    protected override Node Pads(GameScreen screen, Action<Direction> onPress) => GamePads.SlantedArrows(screen, onPress);

    protected override AbstractGameController Build(Node root)
    {
        var game = (CrocodileController)base.Build(root);
        game.Creek = game.Screen.AddLandscape(Colour.Hex("#c98f52"), Pictures.Get($"{Folder}/art/creek"));
        game.Foliage = [AddBank(game.Creek, isRight: false), AddBank(game.Creek, isRight: true)];
        return game;
    }

    /// <summary>The plants hang on the panel's edge, so that they fill the diamond's corners on any screen.</summary>
    private static Image AddBank(Image creek, bool isRight)
    {
        var bank = Make.Picture(creek.Node.Parent!, null, "foliage", new Vector2(340, 900));
        bank.Node.Anchor = bank.Node.Pivot = new Vector2(isRight ? 1 : 0, 0.5f);
        bank.Mirrored = isRight;
        return bank;
    }
}
