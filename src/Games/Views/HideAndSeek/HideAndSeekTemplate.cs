/*
 * Builds the game's node tree ahead of any question: screen, landscape, drifting sky, field, buddy
 * and turn buttons, then a controller wired to them. Its layout repeats that of the controller's
 * Furnish, so a change of place or size belongs in both.
 */
namespace Games.HideAndSeek;

public sealed class HideAndSeekTemplate : GameTemplate
{
    private const float ButtonSize = 144,
        Rim = 30;

    public override string Qtype => "hideandseek";

    protected override AbstractGameController Build(Node root)
    {
        var screen = GameScreen.CreateWide(root);
        // Art is fetched by folder path here because there is no controller yet to look it up
        // with.
        var landscape = screen.AddLandscape(Colour.Hex("#fff3dc"), Pictures.Get($"{Folder}/art/forest"));
        var corner = screen.Board.Size / 2;
        Float(screen.Board, "moon", 220, new Vector2(130 - corner.X, corner.Y - 110));
        Float(screen.Board, "cloud", 270, new Vector2(corner.X - 160, corner.Y - 100));
        Float(screen.Board, "cloud", 150, new Vector2(corner.X - 380, corner.Y - 190));
        Float(screen.Board, "cloud", 180, new Vector2(330 - corner.X, corner.Y - 210));
        return root.Add<HideAndSeekController>(game =>
        {
            game.useRestart = true;
            // Screen must be set before the buttons are made, as TurnButton reads the board from
            // it.
            game.Screen = screen;
            game.Landscape = landscape;
            game.Field = new Node("field", screen.Board);
            game.Buddy = Buddy.Create(screen.Side);
            // Left first: the controller's Gestures picks the button by this order.
            game.buttons = [TurnButton(game, Direction.Left), TurnButton(game, Direction.Right)];
        });
    }

    /// <returns>A holder, so that its pulse and the button's own spring don't disturb each other.</returns>
    private static Node TurnButton(HideAndSeekController game, Direction direction)
    {
        // Far enough from the corner to stay on the panel at the height of its pulse.
        var corner = game.Screen.Board.Size / 2 - new Vector2(ButtonSize * HideAndSeekController.PulseScale / 2 - Rim);
        var name = $"turn_{direction}".ToLowerInvariant();
        var holder = Make.Box(
            game.Screen.Board,
            name,
            new Vector2(ButtonSize),
            new Vector2(CellField.Way(direction).X, -1) * corner
        );
        var face = Make.Picture(holder, "panels/round_orange", holder.Size).Node;
        // The arrow lets the pointer through, so a press on it still reaches the face.
        Make.Picture(face, GameArt.Get(game, name), "arrow", holder.Size * 0.7f, new Vector2(0, 8)).CatchesPointer = false;
        face.Press(() => game.OnClickedButton(direction), SEType.None);
        return holder;
    }

    private void Float(Node sky, string art, float size, Vector2 at)
    {
        var node = Make.Picture(sky, Pictures.Get($"{Folder}/art/{art}"), art, new Vector2(size), at).Node;
        // Marks the picture to stay when the question changes; its drift is started only once,
        // here.
        node.OutlivesQuestions = true;
        node.MoveXTo(at.X + 16, size / 50).Ease(Ease.InOutSine).Loop(Loops.Yoyo).InSteps(2.5f);
    }
}
