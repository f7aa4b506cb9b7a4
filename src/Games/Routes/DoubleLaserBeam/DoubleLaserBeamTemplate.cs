/*
 * Puts the scene together on a root node: landscape, clipped window, field and buddy, and then the
 * controller that holds them.
 */
namespace Games.DoubleLaserBeam;

public sealed class DoubleLaserBeamTemplate : GameTemplate
{
    /// <summary>
    /// The same margin as in DoubleLaserBeamController, whose Furnish lays out the same window.
    /// </summary>
    private static readonly Vector2 Rim = new(40, 56);

    public override string Qtype => "doublelaserbeam";

    public override int PreviewNumber => 6;

    protected override AbstractGameController Build(Node root)
    {
        var screen = GameScreen.Create(root);
        var coast = screen.AddLandscape(Colour.Hex("#4f86c9"), Pictures.Get($"{Folder}/art/coast"));
        // A beam that misses shines out to sea, but not out of the panel.
        var window = Make.Box(screen.Board, "window", screen.Panel.Size - Rim);
        window.Add<ClipBox>();
        var game = new DoubleLaserBeamController
        {
            useRestart = true,
            useHint = true,
            Screen = screen,
            Sea = coast.AddGround(),
            Field = new Node("field", window),
            Buddy = Buddy.Create(screen.Side),
        };
        // Set after the initializer because the button needs the finished controller's Submit.
        game.GoButton = AnswerPads.Go(screen.Side, game.Submit, textKey: "ゲーム/doublelaserbeam/ひかれ").Node;
        return root.Add(game);
    }
}
