/*
 * Builds the scene around the controller in layers: the base makes the game, the generic template
 * gives it a level editor, and the sealed one adds the reef and a seahorse that shares the
 * partner's feelings. Each layer calls its base first, because it works on the game that comes
 * back.
 */
using Games.InGameEditor;

namespace Games.ThroughMaze;

public sealed class ThroughMazeTemplate : ThroughMazeTemplate<ThroughMazeController>
{
    private const float SeahorseSize = 200;

    public override string Qtype => "throughmaze";

    protected override AbstractGameController Build(Node root)
    {
        var game = (ThroughMazeController)base.Build(root);
        AddLandscape(game, "reef");
        // The reef fills the panel, so the seahorse swims beside the partner.
        var side = game.Screen.Side;
        // At most a third of the side panel: 150 on a panel 450 wide, 200 from 600 upwards.
        var size = MathF.Min(SeahorseSize, side.Size.X / 3);
        // Half a width in from the right edge, and the full SeahorseSize below the top even when
        // the picture is smaller. A side of 450 by 600 gives (150, 100).
        var foot = side.Size / 2 - new Vector2(size / 2, SeahorseSize);
        game.Buddy.ShareFeelingsWith(new Onlooker(game, side, "seahorse", size, foot));
        return game;
    }
}

public abstract class ThroughMazeTemplate<TGame> : PadMazeTemplate<TGame, ThroughMazeBoard>
    where TGame : ThroughMazeController, new()
{
    protected override AbstractGameController Build(Node root)
    {
        var game = (ThroughMazeController)base.Build(root);
        game.EditorSet = InGameLevelEditor.Create(root);
        return game;
    }

    /// <summary>Who gets out of the maze slides away below the landscape's frame.</summary>
    protected Image AddLandscape(ThroughMazeController game, string art)
    {
        var landscape = game.Screen.AddLandscape(Colour.White, Pictures.Get($"{Folder}/art/{art}"));
        // Makes the field a sibling of the landscape, so that both lie under the same parent and
        // its frame.
        game.Field.SetParent(landscape.Node.Parent!);
        return landscape;
    }
}
