/*
 * Builds the screen for any ring maze game: scenery, wheel and partner are made first, then handed
 * to a new game, whose return to the save point the button calls.
 */
namespace Games.RotateMaze;

/// <summary>The wheel, the partner and the return button.</summary>
public abstract class RingMazeTemplate<TGame> : GameTemplate
    where TGame : RingMazeGame, new()
{
    protected override AbstractGameController Build(Node root)
    {
        var screen = GameScreen.Create(root);
        screen.AddScenery(Folder);
        var game = new TGame
        {
            useRestart = true,
            Screen = screen,
            Wheel = SteeringWheel.Create(screen),
            Buddy = Buddy.Create(screen.Side),
        };
        // Leaves 40 units of the side free up to a width of 420: a side of 400 gives 360.
        var size = new Vector2(MathF.Min(screen.Side.Size.X - 40, 420), 130);
        Make.Button(
            screen.Side,
            "orange",
            LocalText.Get("rotatemaze/return"),
            size,
            new Vector2(0, 110 - screen.Side.Size.Y / 2),
            game.OnPressedReturnToSavePoint
        );
        return root.Add(game);
    }
}
