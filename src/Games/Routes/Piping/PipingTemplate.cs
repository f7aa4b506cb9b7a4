/*
 * Assembles the piping game under a given root. Build makes the screen and landscape first,
 * because the buddy, the onlooker and the grid are all placed on that screen, then fills in the
 * controller and connects it to the grid's events.
 */
using Games.InGameEditor;

namespace Games.Piping;

public sealed class PipingTemplate : GameTemplate
{
    public static readonly Colour FrameColour = Colour.Hex("#fff0c8");

    private const float CowSize = 360;

    public override string Qtype => "piping";

    protected override AbstractGameController Build(Node root)
    {
        var screen = GameScreen.Create(root);
        screen.AddLandscape(FrameColour, Pictures.Get($"{Folder}/art/valley"));
        return root.Add<PipingController>(game =>
        {
            game.useRestart = true;
            game.Buddy = Buddy.Create(screen.Side);
            game.Buddy.ShareFeelingsWith(
                new Onlooker(game, screen.Side, "cow", CowSize, new Vector2(0, -screen.Side.Size.Y / 2))
            );
            game.Grid = new Node("grid", screen.Board).Add<PipingGameGridController>();
            game.Editor = InGameLevelEditor.Create(root);
            // The grid raises Turned before Completed within one tap, so the assist is finished
            // before the answer is handled.
            game.Grid.Turned += PlayAssist.Finish;
            game.Grid.Completed += game.OnTrackCompleted;
        });
    }
}
