namespace Games.Kit.Dragging;

/// <summary>A board game that is played on a <see cref="DragTable"/>: board and tray side by side, and the partner below them.</summary>
public abstract class TableGame<TBoard, TMove> : BoardGame<TBoard, TMove>
    where TBoard : Board<TMove>
    where TMove : notnull
{
    protected DragTable Table { get; private set; } = null!;

    public override void SetToLeftHandMode() => Table.SetToLeftHandMode();

    /// <param name="frame">The game's picture below the cells.</param>
    /// <param name="tray">Its picture below the waiting pieces.</param>
    /// <param name="buttonsHeight">What the tray leaves free for <see cref="DragTable.Buttons"/>.</param>
    protected void Furnish(Colour ground, string frame, string tray, float buttonsHeight = 0)
    {
        var screen = GameScreen.CreateWide(Node);
        screen.Tint(ground);
        screen.AddScenery(Folder);
        Table = new DragTable(screen, Art(frame), Art(tray), buttonsHeight);
        Field = Table.Field;
        Furnish(screen);
    }
}
