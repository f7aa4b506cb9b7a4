/*
 * Draws the player's boat and moves it, without knowing any rules: the caller names the cell or
 * the direction. OnCreated builds a body that hovers over its waves, and SetDirection chooses the
 * picture, the mirroring and the antenna clip for it. Moves and shakes push the joystick while
 * they last. OnAttack and OnGoal replace the picture for a while or for good, and the whirl ends
 * by calling SetDirection with the direction last set.
 */
namespace Games.Crocodile;

/// <summary>A koala in a little hoverboat, steered with a joystick.</summary>
public sealed class CrocodilePlayer : Component
{
    /// <summary>Larger or higher, it would hide which way a crocodile in the cell behind it looks.</summary>
    private const float Zoom = 0.95f,
        RestHeight = 50;

    private const float Size = 210,
        HoverHeight = 8;
    private const float JoystickTime = 0.2f,
        SlashFrameSeconds = 0.05f,
        PunchLength = 34;
    private const int SlashImages = 3;

    /// <summary>By <see cref="Direction"/>.</summary>
    private static readonly string[] FacingNames = ["rightback", "leftfront", "leftback", "rightfront"];

    private SlantedBoard swamp = null!;
    private Node playerBody = null!,
        frontParts = null!,
        joystick = null!,
        arm = null!,
        waves = null!;
    private Image playerImage = null!;
    private ClipPlayer antennaAnimator = null!;
    private Tween hoverAnimation = null!;
    private Direction direction;

    private bool ShowsFace => direction is Direction.Down or Direction.Right;

    public static CrocodilePlayer Create(SlantedBoard swamp)
    {
        var player = Make.Box(swamp.Figures, "player", new Vector2(Size)).Add<CrocodilePlayer>();
        player.swamp = swamp;
        player.Node.Zoom = Zoom;
        return player;
    }

    public void SetDirection(Direction dir)
    {
        direction = dir;
        playerImage.Picture = GameArt.Get(this, ShowsFace ? "koala_front" : "koala_back");
        // Two pictures serve four directions, the mirrored ones being left and down. The scale
        // sits on the body, so the joystick, the arm and the antenna turn over together with the
        // image.
        playerBody.Scale = new Vector3(dir is Direction.Left or Direction.Down ? -1 : 1, 1, 1);
        frontParts.SetActive(ShowsFace);
        antennaAnimator.Play("tc_crocodile_antennaRings_" + FacingNames[(int)dir]);
    }

    /// <param name="attack">It is thrown there, which takes longer.</param>
    public void MovePlayer(int cell, bool attack)
    {
        // Pushed at the start and let go when the tween completes, 0.1 seconds later for a step
        // and 0.3 for a throw.
        ToggleJoystick(true);
        Node.AnchoredTo(swamp.At(cell), attack ? 0.3f : 0.1f)
            .Ease(attack ? Ease.InSine : Ease.InOutSine)
            .OnComplete(() => ToggleJoystick(false));
    }

    public void ShakePlayer(Direction dir)
    {
        ToggleJoystick(true);
        // Normalized first, so that the knock is 34 long in each direction, whatever the slant
        // does to the cell's sides.
        var punch = Vector2.Normalize(swamp.At(CellField.Way(dir))) * PunchLength;
        playerBody.PunchPosition(punch, 0.1f).Ease(Ease.InOutSine).OnComplete(() => ToggleJoystick(false));
    }

    /// <summary>The boat whirls about.</summary>
    public void OnAttack(float time)
    {
        // The joystick and the arm would not fit the spinning pictures. SetDirection brings them
        // back at the end if the face shows.
        frontParts.SetActive(false);
        var frames = Tween.Sequence(this);
        // A time of 0.35 gives 7 frames, which show the pictures 0, 1, 2, 0, 1, 2, 0.
        for (var frame = 0; frame < MathF.Round(time / SlashFrameSeconds); frame++)
        {
            var slash = GameArt.Get(this, $"koala_spin_{frame % SlashImages}");
            frames.Call(() => playerImage.Picture = slash).Wait(SlashFrameSeconds);
        }
        frames.Call(() => SetDirection(direction));
    }

    public void OnGoal()
    {
        waves.SetActive(false);
        hoverAnimation.Kill();
        frontParts.SetActive(false);
        playerImage.Picture = GameArt.Get(this, "koala_proud");
    }

    protected override void OnCreated()
    {
        // The waves hang on the node and not on the body, so they stay level while the body
        // hovers, shakes or is mirrored.
        waves = Part(Node, "waves", new Vector2(Size, Size * 0.6f), Vector2.Zero);
        waves.Pulse(0.88f, 0.6f);
        playerBody = Make.Box(Node, "body", Vector2.Zero, new Vector2(0, RestHeight));
        hoverAnimation = playerBody.Hover(HoverHeight, 1.2f);
        playerImage = Make.Picture(playerBody, null, "image", new Vector2(Size));
        frontParts = new Node("front parts", playerBody);
        joystick = Part(frontParts, "joystick", new Vector2(80), new Vector2(46, -38));
        // Part returns the picture's node, and its parent, the shoulder, is what gets kept. The
        // shoulder starts at 0, so ToggleJoystick can slide it to 12 and back without knowing
        // where the arm sits.
        arm = Part(new Node("shoulder", frontParts), "arm", new Vector2(48), new Vector2(28, -20)).Parent!;
        var rings = Make.Picture(playerBody, GameArt.Get(this, "rings"), "antenna", new Vector2(70), new Vector2(-80, 6));
        antennaAnimator = Node.Add<ClipPlayer>();
        foreach (var facing in FacingNames)
        {
            antennaAnimator.Add(
                "tc_crocodile_antennaRings_" + facing,
                clip => clip.Append(rings.Node.ScaleTo(1, 0.9f).From(0.3f)).Join(rings.FadeTo(0, 0.9f).From(1f)).Loop()
            );
        }
    }

    private Node Part(Node parent, string art, Vector2 size, Vector2 at) =>
        Make.Picture(parent, GameArt.Get(this, art), art, size, at).Node;

    private void ToggleJoystick(bool on)
    {
        // From behind, the joystick and the arm are hidden, so there is nothing to move.
        if (!ShowsFace)
            return;
        var seconds = on ? 0.01f : JoystickTime;
        // A release may still be running when the next push comes, and the two would pull at the
        // same nodes.
        joystick.KillTweens();
        arm.KillTweens();
        joystick.TurnTo(on ? -45 : 0, seconds);
        arm.MoveXTo(on ? 12 : 0, seconds);
    }
}
