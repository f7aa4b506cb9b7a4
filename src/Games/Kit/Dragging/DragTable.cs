namespace Games.Kit.Dragging;

/// <summary>A square board and a tray side by side on a wide <see cref="GameScreen"/>, with room for buttons below the tray.</summary>
public sealed class DragTable
{
    private const float Height = 660;
    private const float TrayWidth = 580;
    private const float Gap = 30;

    /// <summary>What the picture of a frame takes of the board on each side.</summary>
    private const float FrameRim = 26;

    private readonly Node frame;
    private readonly Node column;

    /// <param name="framePicture">Lies below the board's cells.</param>
    /// <param name="buttonsHeight">What the tray leaves free for <see cref="Buttons"/>.</param>
    public DragTable(GameScreen screen, Picture framePicture, Picture trayPicture, float buttonsHeight = 0)
    {
        var table = Make.Box(screen.Board, "table", new Vector2(Height + Gap + TrayWidth, Height));
        table.Zoom = screen.FillScale(table.Size);
        screen.FitScenery(table);
        frame = Make.Picture(table, framePicture, "frame", new Vector2(Height), new Vector2(-(Gap + TrayWidth) / 2, 0)).Node;
        column = Make.Box(table, "column", new Vector2(TrayWidth, Height), new Vector2((Gap + Height) / 2, 0));
        var traySize = new Vector2(TrayWidth, Height - buttonsHeight);
        Tray = Make.Picture(column, trayPicture, "tray", traySize, new Vector2(0, buttonsHeight / 2)).Node;
        Buttons = Make.Box(column, "buttons", new Vector2(TrayWidth, buttonsHeight), new Vector2(0, -traySize.Y / 2));
    }

    public Node Tray { get; }
    public Node Buttons { get; }

    /// <summary>Takes the last question's board and pieces away.</summary>
    public void Clear()
    {
        frame.DestroyChildren();
        Tray.DestroyChildren();
    }

    /// <returns>An object for these cells that fills the frame.</returns>
    public Node Spread(CellField cells)
    {
        var field = Make.Box(frame, "field", cells.Size);
        field.Zoom = (Height - FrameRim * 2) / MathF.Max(cells.Size.X, cells.Size.Y);
        return field;
    }

    /// <summary>Board and tray change sides.</summary>
    public void SetToLeftHandMode() => (frame.X, column.X) = (-frame.X, -column.X);
}
