namespace Games.Kit;

/// <summary>The usual screen of a <see cref="PadMaze{TBoard}"/>: board, partner, four pads with undo in their middle.</summary>
public abstract class PadMazeTemplate<TGame, TBoard> : GameTemplate
    where TGame : PadMaze<TBoard>, new()
    where TBoard : Board<Direction>
{
    private const float QuickRepeatSeconds = 0.1f;

    /// <summary>Which panel lies below the board, until the game tints it.</summary>
    protected virtual string Panel => "panel_green";

    protected virtual bool HasUndo => true;

    /// <summary>Once a pad is held for longer than a tap, it repeats more quickly than in other mazes.</summary>
    protected virtual bool WalksOn => false;

    protected virtual Node Pads(GameScreen screen, Action<Direction> onPress) => GamePads.Arrows(screen, onPress);

    protected override AbstractGameController Build(Node root)
    {
        var screen = GameScreen.Create(root, Panel);
        screen.AddScenery(Folder);
        return root.Add<TGame>(game =>
        {
            game.useRestart = true;
            game.Screen = screen;
            game.Field = new Node("field", screen.Board);
            game.Buddy = Buddy.Create(screen.Side, small: true);
            var pads = Pads(screen, game.Move);
            if (WalksOn)
            {
                foreach (var pad in pads.AllBelow<LongPressButton>())
                    pad.intervalAction = QuickRepeatSeconds;
            }
            if (HasUndo)
                game.UndoButton = GamePads.UndoAmid(pads, game.Undo);
        });
    }
}
