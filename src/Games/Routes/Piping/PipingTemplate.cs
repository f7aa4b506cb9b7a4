using Games.InGameEditor;

namespace Games.Piping;

public sealed class PipingTemplate : GameTemplate
{
    public override string Qtype => "piping";

    protected override AbstractGameController Build(Node root)
    {
        var screen = GameScreen.Create(root);
        return root.Add<PipingController>(game =>
        {
            game.useRestart = true;
            game.Buddy = Buddy.Create(screen.Side);
            game.Grid = new Node("grid", screen.Board).Add<PipingGameGridController>();
            game.Editor = InGameLevelEditor.Create(root);
            game.Grid.Turned += PlayAssist.Finish;
            game.Grid.Completed += game.OnTrackCompleted;
        });
    }
}
