namespace Games.DigMaze;

/// <summary>A pad maze whose board is sunk into the game's art/ground, below its art/sky.</summary>
public abstract class DigTemplate<TGame> : PadMazeTemplate<TGame, DigBoard>
    where TGame : DigGame, new()
{
    public override int PreviewNumber => 8;

    protected abstract Colour Frame { get; }

    protected override AbstractGameController Build(Node root)
    {
        var game = (TGame)base.Build(root);
        var window = game.Screen.AddLandscape(Frame, Pictures.Get($"{Folder}/art/sky")).Node.Parent!;
        var ground = Pictures.Get($"{Folder}/art/ground");
        game.SurfaceGround = Make.Picture(window, ground, "ground", ground.Size);
        return game;
    }
}
