/*
 * Sets up the frog counting screen under a root node and hands its parts to a FrogCountController.
 * Build makes the screen, then fills in the controller: the scene with its camera and island node,
 * the layer for the tags, the view buttons and the counter. CameraButton makes one button and
 * gives it the controller to which it reports. No question is read here, so the island node is
 * still empty afterwards.
 */
namespace Games.FrogCount;

public sealed class FrogCountTemplate : GameTemplate
{
    /// <summary>
    /// The panel is 112 + 2 * 92 = 296 across, so the outer buttons just touch its edges: 92 + 56 =
    /// 148, half of that.
    /// </summary>
    private const float ButtonSize = 112,
        ButtonReach = 92,
        PanelSize = ButtonSize + 2 * ButtonReach;

    /// <summary>What the scene gives up to the buttons; the round island leaves them the rest of their corner.</summary>
    private static readonly Vector2 ButtonRoom = new(200, 0);

    /// <summary>Where each button stands around the little island, by <see cref="Direction"/>.</summary>
    private static readonly Vector2[] ButtonWays = [Vector2.UnitY, -Vector2.UnitY, -Vector2.UnitX, Vector2.UnitX];

    public override string Qtype => "frogcount";

    public override int PreviewNumber => 8;

    protected override AbstractGameController Build(Node root)
    {
        var screen = GameScreen.Create(root);
        return root.Add<FrogCountController>(game =>
        {
            game.Screen = screen;
            game.Buddy = Buddy.Create(screen.Side);
            screen.AddLandscape(Colour.Hex("#7fd6c2"), GameArt.Get(game, "pond"));
            var room = screen.Board.Size;
            // Being 200 narrower and moved 100 to the left, the scene keeps its left edge on the
            // board's and gives up room on the right only.
            var space = Make.Space(screen.Board, room - ButtonRoom, -ButtonRoom / 2, Vector3.Zero);
            space.Near = 1;
            game.centerMainCamera = new FrogCountCamera(space);
            game.questionParent = new Node("island", space.Node);
            game.Tags = Make.Box(screen.Board, "tags", room);
            var corner = new Vector2(room.X - PanelSize, PanelSize - room.Y) / 2;
            var panel = Make.Picture(screen.Board, GameArt.Get(game, "lily_pad"), "views", new Vector2(PanelSize), corner).Node;
            game.switchCameraButtonsParentRect = panel;
            // GetValues goes by rising value, so a button's place in the list is its direction's
            // number, as long as those run from 0 without a gap.
            game.cameraButtons = [.. Enum.GetValues<Direction>().Select(direction => CameraButton(game, panel, direction))];
            game.Counter = AnswerPads.Counter(screen.Side, FrogCountRules.MostCount, game.Enter);
        });
    }

    private static FrogCountCameraButton CameraButton(FrogCountController game, Node panel, Direction direction)
    {
        var node = Make.Picture(
            panel,
            "panels/round_white",
            new Vector2(ButtonSize),
            ButtonWays[(int)direction] * ButtonReach
        ).Node;
        node.Name = $"view {direction}";
        var activeImage = Make.Ornament(node, "panels/round_orange", ButtonSize).Node;
        Make.Ornament(node, "icons/camera", ButtonSize * 0.62f, new Vector2(0, 4));
        var disabledImage = Make.Ornament(node, "panels/round_grey", ButtonSize).Node;
        return node.Add(
            new FrogCountCameraButton
            {
                controller = game,
                direction = direction,
                activeImage = activeImage,
                disabledImage = disabledImage,
            }
        );
    }
}
