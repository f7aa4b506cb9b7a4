namespace Games.ExArrowBarrierMaze;

public sealed class ExArrowBarrierMazeTemplate : PadMazeTemplate<ExArrowBarrierMazeController, ExArrowBarrierMazeBoard>
{
    public override string Qtype => "exarrowbarriermaze";

    public override int PreviewNumber => 4;

    protected override bool WalksOn => true;

    protected override AbstractGameController Build(Node root)
    {
        var game = (ExArrowBarrierMazeController)base.Build(root);
        game.Ground = game.Screen.AddLandscape(Colour.Hex("#c9834a"), Pictures.Get($"{Folder}/art/savanna")).AddGround();
        return game;
    }
}
