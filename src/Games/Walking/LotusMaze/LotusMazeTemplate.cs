/*
 * Sets up the lotusmaze template with arrow pads and adds the garden backdrop to the game that the
 * base class builds.
 */
namespace Games.LotusMaze;

public sealed class LotusMazeTemplate : PadMazeTemplate<LotusMazeController, LotusMazeBoard>
{
    public override string Qtype => "lotusmaze";

    public override int PreviewNumber => 6;

    /// <summary>
    /// The controller is looked up when a pad is released, not when the pads are made.
    /// </summary>
    protected override Node Pads(GameScreen screen, Action<Direction> onPress) =>
        GamePads.Arrows(screen, onPress, _ => screen.Side.GetAbove<LotusMazeController>()!.OnReleaseButton());

    protected override AbstractGameController Build(Node root)
    {
        var game = (LotusMazeController)base.Build(root);
        game.Ground = game.Screen.AddLandscape(Colour.Hex("#d9705f"), Pictures.Get($"{Folder}/art/garden")).AddGround();
        return game;
    }
}
