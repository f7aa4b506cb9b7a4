/*
 * Builds the screen, a clipped window for the box, the controller and then its two buttons. The
 * buttons come after the controller because they call its TurnLeft and TurnRight, and they are
 * entered in its Buttons, through which it locks and frees them. The game joins the root only when
 * all this is in place.
 */
namespace Games.TurnBlocks;

public sealed class TurnBlocksTemplate : GameTemplate
{
    public override string Qtype => "turnblocks";

    protected override AbstractGameController Build(Node root)
    {
        var screen = GameScreen.Create(root);
        screen.AddScenery(Folder);
        // What falls out leaves the picture at the panel's lower edge.
        var window = Make.Box(screen.Panel, "window", screen.Panel.Size - new Vector2(0, 12), new Vector2(0, 6));
        window.Add<ClipBox>();
        var game = new TurnBlocksController
        {
            useRestart = true,
            Screen = screen,
            Graveyard = new Node("graveyard", window),
            Buddy = Buddy.Create(screen.Side),
        };
        // Half the panel less 20, but at most 240, which is reached at a width of 520.
        var size = MathF.Min(screen.Side.Size.X / 2 - 20, 240);
        foreach (var (turn, key, side) in new[] { (Turn.Left, Key.Left, -1), (Turn.Right, Key.Right, 1) })
        {
            var at = new Vector2(side * (size / 2 + 12), 170 - screen.Side.Size.Y / 2);
            Action onPress = turn == Turn.Left ? game.TurnLeft : game.TurnRight;
            var button = GamePads.Hold(screen.Side, "pad_blue", "turn_" + turn.ToString().ToLowerInvariant(), size, at, onPress);
            button.Key = key;
            game.Buttons[turn] = button;
        }
        return root.Add(game);
    }
}
