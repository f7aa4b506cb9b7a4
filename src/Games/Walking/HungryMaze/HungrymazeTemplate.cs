namespace Games.HungryMaze;

public sealed class HungrymazeTemplate : PadMazeTemplate<HungrymazeController, HungrymazeBoard>
{
    public override string Qtype => "hungrymaze";

    protected override bool WalksOn => true;

    protected override AbstractGameController Build(Node root)
    {
        var game = (HungrymazeController)base.Build(root);
        game.Background = game.Screen.AddLandscape(Colour.Hex("#aebbe0"), Pictures.Get($"{Folder}/art/planet_0"));
        // The beams and the walker in them end at the panel's rim.
        var window = game.Background.Node.Parent!;
        game.Screen.Board.SetParent(window);
        return game;
    }
}
