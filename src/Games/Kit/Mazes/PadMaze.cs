namespace Games.Kit;

/// <summary>A maze in which one press of a direction pad is one move.</summary>
public abstract class PadMaze<TBoard> : BoardGame<TBoard, Direction>
    where TBoard : Board<Direction>
{
    private const float QuickRepeatSeconds = 0.1f;

    /// <summary>The pad that the guiding finger shows on the easiest questions; null in a game without the finger.</summary>
    protected virtual Direction? Finger => null;

    /// <summary>Which panel lies below the board, until the game tints it.</summary>
    protected virtual string Panel => "panel_green";

    protected virtual bool HasUndo => true;

    /// <summary>Once a pad is held for longer than a tap, it repeats more quickly than in other mazes.</summary>
    protected virtual bool WalksOn => false;

    protected virtual Node Pads() => GamePads.Arrows(Screen, Move);

    /// <summary>Board, partner, four pads with undo in their middle.</summary>
    public override void Furnish()
    {
        Furnish(GameScreen.Create(Node, Panel), smallBuddy: true);
        Screen.AddScenery(Folder);
        var pads = Pads();
        if (WalksOn)
        {
            foreach (var pad in pads.AllBelow<LongPressButton>(alsoInactive: true))
                pad.intervalAction = QuickRepeatSeconds;
        }
        if (HasUndo)
            UndoButton = GamePads.UndoAmid(pads, Undo);
    }

    protected override IEnumerable<Gesture> Gestures(Direction way) => [Gesture.Tap(GamePads.PlaceOf(Node, way))];

    protected override Direction Parse(string move) => ParseDirection(move);

    /// <summary>The other pads turn grey, and a hold on one of them ends.</summary>
    protected void AllowPads(WaySet ways)
    {
        foreach (var way in Ways.All)
        {
            var tag = PlayAssist.TagOf(GamePads.PadOf(way));
            var pad = Node.AllBelow<LongPressButton>().First(button => button.Node.Tag == tag);
            if (!ways.Has(way) || answering || !TakesInput)
                pad.Disable();
            else if (!pad.Pressed)
                pad.Reset();
        }
    }

    protected override void Guide()
    {
        if (Finger is { } way)
            PlayAssist.Tap(GamePads.PadOf(way));
    }
}
