/*
 * Shows the motor as one image whose picture tells its state: Rest, Strain and Beam each swap it,
 * so OnCreated must have added the image before they are called.
 */
namespace Games.SpinSpin;

/// <summary>The little machine that holds the stick.</summary>
public sealed class SpinMotor : Component
{
    private Image look = null!;

    public SoundClip? SpinClip => GameSounds.Get(this, "spin");

    public void Rest() => look.Picture = GameArt.Get(this, "motor");

    public void Strain()
    {
        look.Picture = GameArt.Get(this, "motor_spinning");
        Node.PunchPosition(new Vector2(4, 0), 2, vibrations: 20);
    }

    public void Beam() => look.Picture = GameArt.Get(this, "motor_proud");

    protected override void OnCreated() => look = Node.Add<Image>();
}
