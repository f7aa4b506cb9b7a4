/*
 * Draws a chick from a shadow, tinted feathers and a face, and lets it step on the spot. The
 * change of feet follows the global frame count, not a counter of its own, so all chicks step
 * together and the controller can hold its slides in those frames. Goal and hurt faces last only
 * while UseSteppingAnimation is off: GoalAnimation turns it off itself, DeathAnimation leaves that
 * to its caller.
 */
namespace Games.TwinMaze;

/// <summary>A chick. It steps from foot to foot while nothing else is the matter with it.</summary>
public sealed class TwinMazePiece : Component
{
    private const int FrameCountForStepping = 10;
    private const float StepTilt = 4,
        HopHeight = 70,
        HopSeconds = 0.2f,
        ShakeStrength = 22;

    private Node figure = null!;
    private Image face = null!;

    /// <summary>In these frames the pieces change feet, and slide no further.</summary>
    public static bool IsSteppingFrame => GameTime.Frame % FrameCountForStepping == 0;

    public Colour Feathers { get; set; }

    public bool UseSteppingAnimation { get; set; } = true;

    public void GoalAnimation()
    {
        UseSteppingAnimation = false;
        Show("chick_proud", 0);
        Effects.Stars(Node);
        Tween
            .Sequence(this)
            .Append(figure.MoveYTo(HopHeight, HopSeconds).Ease(Ease.OutCubic))
            .Append(figure.MoveYTo(0, HopSeconds).Ease(Ease.InCubic))
            .Loop(2);
    }

    public void DeathAnimation()
    {
        Show("chick_hurt", 0);
        figure.ShakePosition(ShakeStrength, 1, 30);
    }

    protected override void OnCreated()
    {
        // Hangs on the node and not on the figure, so it stays on the ground while the chick hops,
        // shakes or tilts.
        Make.Picture(Node, MazePictures.Art("shadow"), "shadow", new Vector2(124, 32), new Vector2(0, -68));
        figure = new Node("figure", Node);
        var lift = new Vector2(0, 16);
        // Only this picture takes the colour; the face above it keeps its own.
        Make.Picture(figure, GameArt.Get(this, "chick_tint"), "feathers", Node.Size, lift).Colour = Feathers;
        face = Make.Picture(figure, null, "face", Node.Size, lift);
        Show("chick_step_0", StepTilt);
    }

    protected override void OnFrame()
    {
        if (!UseSteppingAnimation || !IsSteppingFrame)
            return;
        // Frame 20 gives 2, which is even, and the first foot; frame 30 gives 3 and the other foot
        // with the opposite tilt.
        if (GameTime.Frame / FrameCountForStepping % 2 == 0)
            Show("chick_step_0", StepTilt);
        else
            Show("chick_step_1", -StepTilt);
    }

    private void Show(string art, float tilt)
    {
        face.Picture = GameArt.Get(this, art);
        figure.Angle = tilt;
    }
}
