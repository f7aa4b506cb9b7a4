namespace Games.Kit;

/// <summary>A game on a <see cref="GameScreen"/>, with the partner beside it and pictures and sounds in its own folder.</summary>
public abstract class MiniGame : SimpleGameController
{
    public GameScreen Screen { get; private set; } = null!;
    public Buddy Buddy { get; private set; } = null!;

    /// <summary>As in "Games/Walking/RiverMaze".</summary>
    protected string Folder => GameFolders.Of(GetType());

    public override void SetToLeftHandMode() => Screen.SetToLeftHandMode();

    /// <summary>Takes the screen, and puts the partner beside the board. What else the game needs follows in its own <see cref="AbstractGameController.Furnish"/>.</summary>
    protected virtual void Furnish(GameScreen screen, bool smallBuddy = false)
    {
        Screen = screen;
        Buddy = Buddy.Create(screen.Side, smallBuddy);
    }

    protected Picture Art(string name) => GameArt.Get(this, name);

    protected void Play(string sound) => PlayAudio(GameSounds.Get(this, sound));
}
