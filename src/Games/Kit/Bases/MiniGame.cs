namespace Games.Kit;

/// <summary>A game on a <see cref="GameScreen"/>, with the partner beside it and pictures and sounds in its own folder.</summary>
public abstract class MiniGame : SimpleGameController
{
    public GameScreen Screen { get; set; } = null!;
    public Buddy Buddy { get; set; } = null!;

    public override void SetToLeftHandMode() => Screen.SetToLeftHandMode();

    protected Picture Art(string name) => GameArt.Get(this, name);

    protected void Play(string sound) => PlayAudio(GameSounds.Get(this, sound));
}
